/*
 * Binds the icon to a pass and shows it while the pass is active and has an end. The pass's change
 * event leads back to SetTime, so the icon can reappear after it has been hidden.
 */
#include "mainscreen/hud/ads/LimitedAdSkipIcon.h"

#include "core/clock/UserCommonManager.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/boosts/SpecialStatusData.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

void LimitedAdSkipIcon::SetData(SpecialStatusData& pass) {
  specialStatusData = &pass;
  ItemIcon::SetData(&pass);
  pass.OnChangeStatus.Subscribe(this, &LimitedAdSkipIcon::SetTime);
  SetTime();
}

void LimitedAdSkipIcon::SetTime() {
  // An inactive pass and an unlimited one both hide the icon, as neither has time left to count.
  const bool isLimited = specialStatusData->IsActive() && !specialStatusData->IsUnlimited();
  GetNode().SetActive(isLimited);
  // The countdown starts after the node is active, and a hidden icon starts none.
  if (isLimited) timeText->CountDownTo(specialStatusData->SaveData().LimitTime, UserCommonManager::GetTimeFormatHour);
}

void LimitedAdSkipIcon::Fields(FieldList& field) {
  ItemIcon::Fields(field);
  field("timeText", timeText);
}

}  // namespace Vessil::MainGame::UI
