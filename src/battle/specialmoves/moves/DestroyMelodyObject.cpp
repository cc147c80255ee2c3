/*
 * Runs a musician who turns a stock of notes into attacks on the screen. Attack signs a user on
 * and settles the instrument, and AddMusicNote fills the stock. Each update moves notes from the
 * stock to the stave, steps them and puts spent ones into a pool. The notes reach enemies through
 * FindTarget and Strike. followUnit is set only by Attack, so that has to come before
 * AddMusicNote.
 */
#include "battle/specialmoves/moves/DestroyMelodyObject.h"

#include "battle/BattleUtility.h"
#include "battle/ISoldierUnitManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/units/SoldierUnitBase.h"

namespace Vessil::MainGame::Battle {

using MoveTools::PlayClip;

void DestroyMelodyObject::Fields(FieldList& field) {
  AttackObjectBase::Fields(field);
  field("violinAnimation", violinAnimation);
  field("harpAnimation", harpAnimation);
  field("stave", stave);
  field("originalViolinMusicNote", originalViolinMusicNote);
  field("originalHarpMusicNote", originalHarpMusicNote);
}

void DestroyMelodyObject::Attack(const SoldierUnitBase& hero, const Object& user, bool isPoet, Action<> onHit) {
  SetPosition(BattleUtility::I()->Camera().Position());
  followUnit = &hero;
  onHitUnit = std::move(onHit);
  userList[&user] = isPoet;
  // A known user's entry was just overwritten, so when the last poet changes back, the violin
  // returns.
  isPoetMelody = std::ranges::any_of(userList, [](const auto& entry) { return entry.second; });

  if (type == AnimationType::None) type = AnimationType::Start;
  if (!IsPerforming(isPoetMelody)) BringOnInstrument();
  if (IsPerforming(!isPoetMelody)) {
    BattleSkeletonAnimation& other = GetSkeletonAnimation(!isPoetMelody);
    PlayClip(other, AnimationNameEnd, false, [&other] { other.GetNode().SetActive(false); });
  }
}

// An instrument playing its end clip does not count. It is therefore brought on afresh when needed
// again, and is not sent off twice.
bool DestroyMelodyObject::IsPerforming(bool isPoet) const {
  BattleSkeletonAnimation& instrument = GetSkeletonAnimation(isPoet);
  return instrument.GetNode().IsActiveSelf() && instrument.FirstItem()->Name() != AnimationNameEnd;
}

void DestroyMelodyObject::BringOnInstrument() {
  BattleSkeletonAnimation& instrument = GetSkeletonAnimation(isPoetMelody);
  instrument.GetNode().SetActive(true);
  MoveTools::PlaySe(SeDefine::ViolinAppearance);
  PlayClip(instrument, AnimationNameStart, false, [this, &instrument] {
    // Only the first entrance moves the state on; an instrument that comes in later finds it at
    // Loop already.
    if (type == AnimationType::Start) type = AnimationType::Loop;
    PlayClip(instrument, AnimationNameLoop, true);
  });
}

void DestroyMelodyObject::AddMusicNote(NumeralEx damageRate, float range, int count) {
  attackRange = range;
  // The stock stays within 0 to 25: with 20 waiting, a count of 10 adds 5, and a negative count
  // adds nothing. Notes on the stave are not part of it.
  musicNoteCount += std::clamp(count, 0, NotoStockMaxCount - musicNoteCount);
  AttackParameter().Initialize(followUnit->SoldierParameter());
  DamageRate(damageRate);
  MoveTools::PlaySe(SeDefine::ViolinLoop);
}

void DestroyMelodyObject::ObjectUpdate() {
  SetPosition(BattleUtility::I()->Camera().Position());
  PlayStock();
  // The index moves on only past a note that stays, since DestroyMusicNote erases the current one
  // and the next takes its place.
  for (std::size_t i = 0; i < musicNoteList.size();) {
    MusicNote& note = *musicNoteList[i];
    note.Step();
    if (note.IsSpent()) {
      DestroyMusicNote(note);
    } else {
      ++i;
    }
  }

  // Setting the type to End makes this happen once, and tells a move looking for a performer to
  // pass this one by.
  if (type != AnimationType::End && userList.empty() && musicNoteCount == 0 && musicNoteList.empty()) {
    type = AnimationType::End;
    PlayClip(GetSkeletonAnimation(isPoetMelody), AnimationNameEnd, false, [this] { Destroy(); });
  }
  // Both are advanced because, during a change, one plays its end clip while the other comes in.
  for (BattleSkeletonAnimation* instrument : {violinAnimation, harpAnimation}) {
    if (instrument->GetNode().IsActiveSelf()) instrument->Advance(MoveTools::DeltaTime());
  }
}

void DestroyMelodyObject::PlayStock() {
  // New notes wait until the last ones have faded in, which spaces them out. With five notes
  // flying, two bursting and ten in stock, there is room for 7 - 5 = 2: the harp adds both, the
  // violin one.
  if (std::ranges::any_of(musicNoteList, &MusicNote::IsFadingIn)) return;
  const int room = NoteCount - static_cast<int>(std::ranges::count(musicNoteList, false, &MusicNote::IsBursting));
  for (int left = std::min({isPoetMelody ? 2 : 1, room, musicNoteCount}); left > 0; --left) GenerateMusicNote();
}

void DestroyMelodyObject::GenerateMusicNote() {
  // The pool holds notes of both kinds, so one of the right kind is looked for, and a new one is
  // made only if none is idle. For a new note the erase below finds nothing.
  const auto idle = std::ranges::find(poolMusicNoteList, isPoetMelody, &MusicNote::IsPoetMelody);
  MusicNote& note = idle != poolMusicNoteList.end()
                        ? **idle
                        : Instantiate(isPoetMelody ? *originalHarpMusicNote : *originalViolinMusicNote, *stave);
  std::erase(poolMusicNoteList, &note);
  musicNoteList.push_back(&note);
  --musicNoteCount;
  note.Appear(*this);
}

void DestroyMelodyObject::DestroyMusicNote(MusicNote& note) {
  std::erase(musicNoteList, &note);
  poolMusicNoteList.push_back(&note);
  note.GetNode().SetActive(false);
}

SoldierUnitBase* DestroyMelodyObject::FindTarget() const {
  return OpponentUnitManager().GetLeaderUnit(*followUnit, attackRange);
}

void DestroyMelodyObject::Strike(SoldierUnitBase& target) {
  MoveTools::Hit(target, AttackParameter());
  MoveTools::Shake(0.05f, 0.03f);
  onHitUnit();
  MoveTools::PlaySe(SeDefine::DestroyMelodyHit);
}

void DestroyMelodyObject::ClearContent() {
  AttackObjectBase::ClearContent();
  type = AnimationType::None;
  userList.clear();
  onHitUnit = {};
  musicNoteCount = 0;
  queue.clear();
  while (!musicNoteList.empty()) DestroyMusicNote(*musicNoteList.back());
  violinAnimation->GetNode().SetActive(false);
  harpAnimation->GetNode().SetActive(false);
}

}  // namespace Vessil::MainGame::Battle
