#pragma once

#include <memory>
#include <vector>

#include "battle/Forward.h"
#include "battle/specialmoves/SpecialMoveKnobs.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Battle {

/// Decides when one special move fires, works out the numbers that it plays by, and owns the invocations that carry it
/// out. There is one subclass for each way in which a move comes to fire.
class SpecialMoveActionControllerBase : public Object {
 public:
  SpecialMoveActionControllerBase(const SpecialMoveActionControllerBase&) = delete;

  virtual void Initialize(const SpecialMoveContext& value) { context = value; }
  /// One battle step.
  virtual void Update();
  /// False, with no effect, if the move cannot fire now.
  virtual bool StartAction();
  virtual void EndAction() { OnEndAction.Raise(); }
  /// Reads the passive skills again.
  virtual void StatusUpdate();
  /// Between battles.
  virtual void Reset();
  /// Before the controller is dropped.
  virtual void Clear() { Reset(); }

  virtual bool IsAuto() const { return true; }
  virtual bool IsPossibleAction() const = 0;
  virtual bool EqualData(const SpecialMoveStatusData& status) const { return false; }
  virtual bool EqualData(const SkillContent& content) const { return false; }

  Vessil::SpecialMoveType SpecialMoveType() const { return knobs->Type; }
  const std::shared_ptr<SpecialMoveKnobs>& Knobs() const { return knobs; }
  const SpecialMoveContext& Context() const { return context; }

  Event<> OnStartAction;
  Event<> OnEndAction;

 protected:
  using InvocationList = std::vector<std::shared_ptr<SpecialMoveInvocationBase>>;

  /// For a move that the player collects.
  explicit SpecialMoveActionControllerBase(const SpecialMoveStatusData& status);
  /// For the move that a skill names.
  SpecialMoveActionControllerBase(const SkillContent& content, const ISpecialMoveStatusData& status, RarityType rarity);

  class MainSkillManager& MainSkillManager() const;
  /// The slot that the move is equipped in, or -1.
  int EquipIndex() const;
  /// Adds the bonus of moves that skills fire.
  void ApplySkillAttackUp();

  /// Makes an invocation of the move, and lists it.
  SpecialMoveInvocationBase& GetInvocation();
  /// Runs it, with `EndAction` to follow.
  void StartInvocation(SpecialMoveInvocationBase& invocation);
  void DropEndedInvocations();

  InvocationList specialMoveInvocationList;

 private:
  std::shared_ptr<SpecialMoveKnobs> knobs;
  SpecialMoveContext context;
  InvocationList updating;  ///< Kept only to spare allocations.
};

}  // namespace Vessil::MainGame::Battle
