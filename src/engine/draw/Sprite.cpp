#include "engine/draw/Sprite.h"

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"

namespace Engine {

void Sprite::Release() {
  if (entry) atlas->Release(*entry);
}

const AtlasEntry* Sprite::Place() const {
  if (!atlas) return nullptr;
  Handle<AtlasEntry>* halved = atlas->HalvedPlaceOf(*this);
  Handle<AtlasEntry>& place = halved ? *halved : entry;
  try {
    if (!place) place = &atlas->Place(file, repeats);
    atlas->Use(*place);
  } catch (const ContentError& error) {
    Log::Defect(error.what());
    atlas = nullptr;
  }
  return place;
}

}  // namespace Engine
