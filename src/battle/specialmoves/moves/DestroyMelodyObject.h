#pragma once

#include <map>
#include "battle/hits/AttackObjectBase.h"
#include "battle/specialmoves/moves/MusicNote.h"

namespace Vessil::MainGame::Battle {

/// The performer behind Destroy melody: a violinist, or in poet mode a harpist, who rides with the camera and plays a
/// stock of notes onto the screen. It leaves when no move uses it any more and every note is spent.
class DestroyMelodyObject : public AttackObjectBase, private MusicNote::IPerformer {
 public:
  enum class AnimationType { None, Start, Loop, End };

  static constexpr std::string_view AnimationNameStart = "Start", AnimationNameLoop = "Roop", AnimationNameEnd = "End";
  static constexpr int NotoStockMaxCount = 25;
  /// The most on screen at once, not counting those that burst.
  static constexpr int NoteCount = 7;

  AnimationType Type() const { return type; }

  /// Registers a user, and shows the harp if any user is a poet. `onHit` replaces the callback before it.
  void Attack(const SoldierUnitBase& hero, const Object& user, bool isPoet, Action<> onHit);
  void UseEnd(const Object& user) { userList.erase(&user); }
  /// The rate and range also hold for the notes that are already there.
  void AddMusicNote(NumeralEx damageRate, float range, int count);

  void Fields(FieldList& field) override;
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  SoldierUnitBase* FindTarget() const override;
  void Strike(SoldierUnitBase& target) override;

  BattleSkeletonAnimation& GetSkeletonAnimation(bool isPoet) const {
    return isPoet ? *harpAnimation : *violinAnimation;
  }
  bool IsPerforming(bool isPoet) const;
  void BringOnInstrument();
  void PlayStock();
  void GenerateMusicNote();
  void DestroyMusicNote(MusicNote& note);

  BattleSkeletonAnimation* violinAnimation = nullptr;
  BattleSkeletonAnimation* harpAnimation = nullptr;
  Node* stave = nullptr;  ///< Holds the notes.
  MusicNote* originalViolinMusicNote = nullptr;
  MusicNote* originalHarpMusicNote = nullptr;

  AnimationType type = AnimationType::None;
  bool isPoetMelody = false;
  std::map<const Object*, bool> userList;  ///< Whether each is a poet. The keys only tell users apart.
  const SoldierUnitBase* followUnit = nullptr;
  float attackRange = 0;
  int musicNoteCount = 0;  ///< In stock, not yet on screen.
  std::vector<MusicNote*> poolMusicNoteList, musicNoteList;
  Action<> onHitUnit;
};

}  // namespace Vessil::MainGame::Battle
