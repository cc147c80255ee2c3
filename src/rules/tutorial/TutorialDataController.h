#pragma once

#include <array>
#include <cstdint>

#include "core/Namespaces.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// The lessons. The hundreds choose one of three bit sets, which a reincarnation treats differently; the rest is the
/// lesson's bit in it.
enum class TutorialType {
  None = 0,

  // Cleared if the player asks to see the lessons again.
  StartTutorial = 1,
  RankingBattleTutorial = 2,
  HeroDeadTutorial = 3,
  KizunaBoostTutorial = 4,
  TacticsTutorial = 5,
  KnowledgeTutorial = 6,
  HiddenTreasureTutorial = 7,
  TrainingTutorial = 8,
  AdventureTutorial = 9,
  LabTutorial = 10,
  HiddenTreasureDungeonTutorial = 11,
  ChallengeDungeonTutorial = 12,
  BossTutorial = 13,  ///< Belongs to the first.

  // Never cleared.
  TrackingCheck = 100,
  GuardianTutorial = 101,
  SacredTreasureTutorial = 102,
  GuardianOrbTutorial = 103,
  PreviousLifeDungeon = 104,

  // Always cleared.
  Reincarnation = 200,
};

/// Remembers which lessons are finished, and, until the scene ends, which one is running.
class TutorialDataController : public Object {
 public:
  using TutorialType = Data::TutorialType;

  void Initialize();

  TutorialType NowTutorialType() const { return nowTutorialType; }
  bool IsTutorial() const { return nowTutorialType != TutorialType::None; }
  void StartTutorial(TutorialType type) { nowTutorialType = type; }
  void EndTutorial();

  bool IsTutorialComplete(TutorialType type) const;
  /// Does not end the running lesson.
  void SetTutorialComplete(TutorialType type);
  /// The bit set that holds the lesson.
  std::int64_t GetTutorialProgress(TutorialType type) const;
  static int GetShift(TutorialType type) { return static_cast<int>(type) % 100; }

  void SaveTutorial();

  Event<> OnTutorialEnd, OnTutorialComplete;

 private:
  bool isDirty = false;
  std::array<std::int64_t, 3> progress{};
  TutorialType nowTutorialType = TutorialType::None;
};

}  // namespace Vessil::MainGame::Data
