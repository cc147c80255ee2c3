#pragma once

namespace Engine {

/// Makes the glyphs that texts in every language use, which would otherwise hold up the first frame to show each.
void PrepareCommonGlyphs();

}  // namespace Engine
