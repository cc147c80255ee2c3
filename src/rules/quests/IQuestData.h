#pragma once

#include "core/define/MissionType.h"
#include "core/utility/IntegerEx.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// A small goal with a counter and a target, as the screens see it. A quest never grants its own reward: whoever claims
/// it does, once `GetReward` has said yes.
class IQuestData : public Object {
 public:
  virtual Vessil::MissionType MissionType() const = 0;
  virtual int Id() const = 0;
  virtual int Value() const = 0;
  /// The target.
  virtual int QuestValue() const = 0;
  virtual bool IsReceive() const = 0;
  bool IsPossibleGetReward() const { return !IsReceive() && Value() >= QuestValue(); }
  /// Whether the claim takes a rewarded video.
  virtual bool IsAd() const { return false; }
  virtual float Order() const { return static_cast<float>(Id()); }
  virtual int ItemId() const = 0;
  virtual IntegerEx ItemCount() const = 0;

  virtual void SetValue(int value) = 0;
  virtual bool GetReward() = 0;

  /// The counter was written, even with the number it had.
  Event<> OnValueChenge;
  Event<> OnGetReward;
  Event<> OnChangePossibleGetReward;
};

}  // namespace Vessil::MainGame::Data
