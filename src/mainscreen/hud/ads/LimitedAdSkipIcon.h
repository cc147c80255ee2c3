#pragma once

#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The icon of an ad-skip pass that will run out, with the time that it has left.
class LimitedAdSkipIcon : public ItemIcon {
 public:
  using ItemIcon::SetData;
  void SetData(SpecialStatusData& pass);

  void Fields(FieldList& field) override;

 private:
  void SetTime();

  CountdownText* timeText = nullptr;
  const SpecialStatusData* specialStatusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
