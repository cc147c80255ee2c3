/*
 * Stocks a shared performer with notes and turns their later hits into cool time. Action finds or
 * calls the performer, adds the notes and ends the run at once; OnHitUnit is the way back, called
 * for each note that strikes.
 */
#include "battle/specialmoves/moves/DestroyMelody.h"

#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"
#include "core/utility/RandomEx.h"

namespace Vessil::MainGame::Battle {

namespace {

DestroyMelodyObject* FindPlayingPerformer() {
  for (BattleObjectBase* object : BattleUtility::I()->BattleObject().BattleObjectList()) {
    auto* performer = dynamic_cast<DestroyMelodyObject*>(object);
    // One that is playing its end clip is about to be destroyed, so it can't be joined.
    if (performer && performer->Type() != DestroyMelodyObject::AnimationType::End) return performer;
  }
  return nullptr;
}

}  // namespace

void DestroyMelodyInvocation::Action() {
  hasFired = true;
  const int noteCount = ShotCount() + (IsReinforce3() && IsEquipped(SpecialMoveType::Grudge) ? 7 : 0);
  Performer().AddMusicNote(GetAttack() * (IsTransform() ? TransValueRate() * 7 : 1), AttackRange(), noteCount);
  EndAction();
  // This has to follow EndAction, which empties the gauge; cool time added earlier would have no
  // effect, as the move is not cooling while it runs.
  if (IsTransform()) AddCoolTimeAmount(TransValueRate() * 0.2f);
}

DestroyMelodyObject& DestroyMelodyInvocation::Performer() {
  // A change of form goes through Attack again, so that the performer can change its instrument.
  if (destroyMelodyObject && isPoetMelody == IsTransform()) return *destroyMelodyObject;

  if (!destroyMelodyObject) destroyMelodyObject = FindPlayingPerformer();
  if (!destroyMelodyObject) destroyMelodyObject = &GetAttackObject<DestroyMelodyObject>();
  isPoetMelody = IsTransform();
  destroyMelodyObject->Attack(HeroUnit(), *this, isPoetMelody, Keep([this] { OnHitUnit(); }));
  return *destroyMelodyObject;
}

void DestroyMelodyInvocation::OnHitUnit() {
  const float poetRate = IsTransform() ? TransValueRate() : 0;
  const float ownBonus = (IsReinforce1() ? 0.15f : 0) + poetRate * 0.15f;
  if (ownBonus > 0) AddCoolTime(ownBonus);

  const float otherBonus = (IsReinforce2() ? 0.2f : 0) + poetRate * 0.2f;
  if (otherBonus <= 0) return;
  std::vector<EquipSpecialMoveActionController*> others;
  for (const auto& other : EquipControllers()) {
    // Cool time given to a move that is ready or running would be lost, so only cooling ones enter
    // the draw.
    if (other->IsCooling() && other->SpecialMoveType() != SpecialMoveType::DestroyMelody) others.push_back(other.get());
  }
  if (!others.empty()) RandomEx::Select(others)->AddCoolTime(otherBonus);
}

void DestroyMelodyInvocation::Reset() {
  SpecialMoveInvocationBase::Reset();
  hasFired = false;
  // This only signs the move off. The performer plays out its stock and leaves by itself.
  if (DestroyMelodyObject* performer = std::exchange(destroyMelodyObject, nullptr)) performer->UseEnd(*this);
}

}  // namespace Vessil::MainGame::Battle
