#include "engine/draw/Sprite.h"

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"

namespace Engine {

void Sprite::Release() {
  if (atlas && atlas->Remove(region)) region = {};
}

void Sprite::Place() const {
  try {
    region = atlas->Place(file, repeats);
  } catch (const ContentError& error) {
    Log::Defect(error.what());
    atlas = nullptr;
  }
}

}  // namespace Engine
