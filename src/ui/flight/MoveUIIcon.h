#pragma once

#include "core/Namespaces.h"
#include "core/define/SeDefine.h"
#include "engine/Forward.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"

namespace Vessil {

/// How flying icons move: they drift apart, and then gather speed towards their target.
struct MoveTiming {
  float moveTime = 1;              ///< Seconds of the flight proper.
  float rangeTime = 0.75f;         ///< Seconds of the opening drift.
  float futilityRange = 50;        ///< The mean length of the drift,
  float futilityRandomRange = 10;  ///< and how much it varies either way.
};

/// One small picture on its way from where something was gained to the counter that shows it. It flies on while its
/// screen is closed, so that what it carries always arrives.
class MoveUIIcon : public Component {
 public:
  struct Flight {
    Vec2 start, target;  ///< On the canvas.
    MoveTiming timing;
    float delay = 0;  ///< Seconds before it appears.
    float wait = 0;   ///< Seconds that it then lingers.
    SeDefine se = SeDefine::None;
  };

  virtual void Initialize();
  void SetSprite(const Sprite* sprite);
  void SetMoveEndCallback(Action<> callback) { moveEndCallback = std::move(callback); }
  void Movement(const Flight& flight, Action<> onEnd);
  /// Arrives at once, in silence. Does nothing unless it is flying.
  void EnforceEnd();

  void Fields(FieldList& field) override;

 protected:
  /// Moves the icon along its path; `drift` is where the opening drift ends, from the start.
  virtual Task<> MoveRoutine(Flight flight, Vec2 drift);
  /// Where the icon is at `time`, having covered `share` of the way.
  void Place(const Flight& flight, Vec2 drift, float time, float share);

 private:
  Task<> Fly(Flight flight, Vec2 drift);

  Image* image = nullptr;
  bool isMovement = false;
  TaskHandle routine;
  Action<> moveEndCallback, endCallback;
};

/// A larger flying icon that backs away from its target before it rushes in.
class SacredBoxIcon : public MoveUIIcon {
 public:
  void Initialize() override;

 protected:
  Task<> MoveRoutine(Flight flight, Vec2 drift) override;
};

}  // namespace Vessil
