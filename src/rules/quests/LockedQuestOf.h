#pragma once

#include "data/master/QuestMasterData.h"
#include "rules/quests/QuestOf.h"

namespace Vessil::MainGame::Data {

/// A quest of the quest table. It counts nothing until its unlock rule is met, which is worked out at every start.
template <class Save, int Cap>
class LockedQuestOf : public QuestOf<QuestMasterData, Save, Cap> {
  using Base = QuestOf<QuestMasterData, Save, Cap>;

 public:
  using Base::Base;

  bool IsAd() const final { return this->master.IsAd; }
  float Order() const final { return this->master.Order; }
  int ItemId() const final { return this->master.ItemId; }
  IntegerEx ItemCount() const final { return IntegerEx(this->master.ItemCount); }

  Vessil::ReleaseRequestType ReleaseRequestType() const { return this->master.ReleaseRequestType; }
  float ReleaseValue() const { return this->master.ReleaseValue; }
  bool IsRelease() const { return isRelease; }

  void SetReleaseFlag(bool flag) {
    isRelease = flag;
    if (flag) OnRelease.Raise();
  }

  void SetValue(int value) final {
    if (isRelease) Base::SetValue(value);
  }

  Event<> OnRelease;

 private:
  bool isRelease = false;
};

}  // namespace Vessil::MainGame::Data
