#pragma once

#include "engine/base/Enum.h"
#include "rules/tutorial/TutorialDataController.h"

namespace Drive {

/// Records every lesson in the save as done. It counts from the next time that the player's data is read.
inline void SkipLessons() {
  using namespace Vessil::MainGame::Data;
  TutorialDataController lessons;
  lessons.Initialize();
  for (const TutorialType type : Engine::EnumValues<TutorialType>()) {
    if (type != TutorialType::None && !lessons.IsTutorialComplete(type)) lessons.SetTutorialComplete(type);
  }
  lessons.SaveTutorial();
}

}  // namespace Drive
