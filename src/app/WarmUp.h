#pragma once

namespace Vessil {

/// Does, between the launch and the first frame, what would otherwise stall a later one. It changes nothing that the
/// game does, so a run that shows nothing can leave it out.
void WarmUp();

}  // namespace Vessil
