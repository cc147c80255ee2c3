/*
 * Plays one effect over a run of levels: a start clip, a loop while levels keep coming, then an
 * end clip.
 */
#include "mainscreen/levels/LevelUpGlow.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::UI {

void LevelUpGlow::Play() {
  // Must be read before the time is overwritten, or every call would seem to continue a series.
  const bool isNewSeries = !IsInSeries();
  levelUpTime = Time::Now();
  if (!isNewSeries) return;
  // The previous series may still be in its end clip, and its routine would hide the effect under
  // the new one.
  routine.Stop();
  routine = StartRoutine(GlowRoutine());
}

void LevelUpGlow::Stop() {
  levelUpTime = 0;
  routine.Stop();
  levelUpEffect->GetNode().SetActive(false);
}

bool LevelUpGlow::IsInSeries() const {
  constexpr double SeriesGap = 0.1;
  return Time::Now() - levelUpTime <= SeriesGap;
}

Task<> LevelUpGlow::GlowRoutine() {
  const auto isPlayed = [this] { return levelUpEffect->State().Current()->IsComplete(); };
  levelUpEffect->GetNode().SetActive(true);
  levelUpEffect->Play("Start", false);
  co_await WaitUntil(isPlayed);
  levelUpEffect->Play("Roop", true);
  // Levels 0.05 seconds apart keep the loop going; a pause of 0.3 ends it.
  co_await WaitWhile([this] { return IsInSeries(); });
  levelUpEffect->Play("End", false);
  co_await WaitUntil(isPlayed);
  levelUpEffect->GetNode().SetActive(false);
}

void LevelUpGlow::Fields(FieldList& field) { field("levelUpEffect", levelUpEffect); }

}  // namespace Vessil::MainGame::UI
