#include "engine/draw/Sprite.h"

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"

namespace Engine {

Sprite::OwnPlace& Sprite::OwnPlace::operator=(const OwnPlace&) {
  Release();
  entry = nullptr;
  return *this;
}

void Sprite::OwnPlace::Release() const {
  if (entry) entry->isReleased = true;
}

void Sprite::Release() {
  for (const OwnPlace& place : places) place.Release();
}

const AtlasEntry* Sprite::Place() const {
  if (!atlas) return nullptr;
  Handle<AtlasEntry>& place = places[atlas->IsHalving()].entry;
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
