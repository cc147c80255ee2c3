#pragma once

#include "battle/specialmoves/MoveTools.h"
#include "battle/units/BattleSkeletonAnimation.h"
#include "engine/Forward.h"
#include "engine/base/Handle.h"

namespace Vessil::MainGame::Battle {

/// One note of Destroy melody, stepped by its performer. It bobs in a queue until it is the head and
/// has a target, then homes in on it and bursts. If the target dies first, it flies back to the end of the queue.
/// Lengths are world units from the performer's stave.
class MusicNote : public Component {
 public:
  class IPerformer {
   public:
    /// Null with no enemy in range.
    virtual SoldierUnitBase* FindTarget() const = 0;
    virtual void Strike(SoldierUnitBase& target) = 0;

    std::vector<const MusicNote*> queue;  ///< The head first. The notes join and leave it themselves.

   protected:
    ~IPerformer() = default;
  };

  static constexpr Rect RectHitBox = MoveTools::CenteredRect({0.32f, 0.32f});
  static constexpr float Space = 0.4f;
  static constexpr Vec2 StartPosition{Space * -3, 4.2f};
  static constexpr float MoveSpeed = 1, AttackSpeed = 4.5f;
  static constexpr float AttackAngle = 360;  ///< Degrees a second.
  static constexpr std::string_view AnimationNameList[] = {"Note1", "Note2", "Note3", "Note4"};

  bool IsPoetMelody() const { return isPoetMelody; }
  bool IsFadingIn() const { return alpha < 1; }
  bool IsBursting() const { return phase == Phase::Burst; }
  bool IsSpent() const { return IsBursting() && skeletonAnimation->FirstItem()->IsComplete(); }

  void Appear(IPerformer& owner);
  void Step();

  void Fields(FieldList& field) override;

 private:
  enum class Phase { Queue, Attack, Return, Burst };

  struct Flight {
    float angle = 90;    ///< Degrees.
    float turnSign = 1;  ///< The way it wheels until its goal first comes in front.
    bool isAhead = false;
    float headTimer = 0, speedTimer = 0, angleTimer = 0;
  };

  bool IsHead() const { return !performer->queue.empty() && performer->queue.front() == this; }
  /// Where the queue has it, `shift` places further back.
  float QueueX(int shift) const;
  void StartWaiting();
  void Wait(float deltaTime);
  void Fly(float deltaTime);
  void TurnBack();
  void SteerTowards(Vec2 goal, float deltaTime);
  void Burst();

  BattleSkeletonAnimation* skeletonAnimation = nullptr;
  SmoothMotion* motion = nullptr;
  bool isPoetMelody = false;

  IPerformer* performer = nullptr;
  Phase phase = Phase::Queue;
  float alpha = 0;
  float restY = 0, bobDegrees = 0;
  Flight flight;
  Handle<SoldierUnitBase> target;
};

}  // namespace Vessil::MainGame::Battle
