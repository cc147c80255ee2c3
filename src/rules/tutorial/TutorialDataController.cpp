/*
 * Keeps finished lessons as single bits in three 64-bit sets, each loaded and saved as its own
 * record. A lesson's number picks the set and the bit for both reading and writing. Starting or
 * ending a lesson leaves the bits alone.
 */
#include "rules/tutorial/TutorialDataController.h"

#include "data/save/DataStore.h"

namespace Vessil::MainGame::Data {

namespace {

enum ProgressSet { Basic, NotReset, AlwaysReset };

// 13 falls in set 0 and 104 in set 1; from 200 up it is set 2, which keeps the index within the
// array.
int SetOf(TutorialType type) { return std::min<int>(static_cast<int>(type) / 100, AlwaysReset); }
// 101 gives bit 1, the value 2. The shift is kept below 64, the width of the set.
std::int64_t BitOf(TutorialType type) { return std::int64_t{1} << TutorialDataController::GetShift(type) % 64; }

}  // namespace

void TutorialDataController::Initialize() {
  nowTutorialType = TutorialType::None;
  progress[Basic] = DataStore::Tutorial::LoadTutorial();
  progress[NotReset] = DataStore::Tutorial::LoadNotResetTutorial();
  progress[AlwaysReset] = DataStore::Tutorial::LoadAlwaysResetTutorial();
}

void TutorialDataController::EndTutorial() {
  nowTutorialType = TutorialType::None;
  OnTutorialEnd.Raise();
}

std::int64_t TutorialDataController::GetTutorialProgress(TutorialType type) const { return progress[SetOf(type)]; }

bool TutorialDataController::IsTutorialComplete(TutorialType type) const {
  return (GetTutorialProgress(type) & BitOf(type)) != 0;
}

void TutorialDataController::SetTutorialComplete(TutorialType type) {
  progress[SetOf(type)] |= BitOf(type);
  isDirty = true;
  OnTutorialComplete.Raise();
}

void TutorialDataController::SaveTutorial() {
  // Clears the mark as it tests it, so a second call without changes writes nothing.
  if (!std::exchange(isDirty, false)) return;
  DataStore::Tutorial::SaveTutorial(progress[Basic]);
  DataStore::Tutorial::SaveNotResetTutorial(progress[NotReset]);
  DataStore::Tutorial::SaveAlwaysResetTutorial(progress[AlwaysReset]);
}

}  // namespace Vessil::MainGame::Data
