/*
 * Draws one step of the ladder in one of three states: open, paid earlier, or being paid now.
 * Initialize fixes the step's look and reward, then SetStatus or GetReward picks the state, and
 * both go through SetStamp. Initialize has to come first, since SetStamp needs to know whether the
 * step is special.
 */
#include "screens/invitation/FriendRewardPanel.h"

#include "core/Director.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr Color DefaultColor{1, 89 / 255.f, 186 / 255.f, 1}, SpecialColor{1, 38 / 255.f, 74 / 255.f, 1};
constexpr float DefaultAlpha = 0.1f, SpecialAlpha = 0.15f;
constexpr int CountSize = 28;

}  // namespace

void FriendRewardPanel::Initialize(int count, bool isSpecialStep, IItemStatusData* item, const INumeralEx& itemCount) {
  const std::string number = Define::SizeHtmlText(std::to_string(count), CountSize);
  panelText->SetRichText(Format(Localization::GetText("Common/FriendCount"), number));
  isSpecial = isSpecialStep;
  panelColor->SetColor(isSpecial ? SpecialColor : DefaultColor);
  coverImage->SetAlpha(isSpecial ? SpecialAlpha : DefaultAlpha);
  itemCountIcon->SetData(item, itemCount);
  // The sound hangs on the animation's callback rather than on GetReward, so that it keeps time
  // with the stamp's movement.
  stampAnimator->SetFunctionCallback([](int) { Director::I().Sound().PlayUISe(SeDefine::LoginBonusStamp); });
}

// A step paid earlier goes to Wait, not Stamp, so that reopening the dialog does not replay the
// stamping.
void FriendRewardPanel::SetStatus(bool isGetReward) { SetStamp(isGetReward ? StampType::Wait : StampType::None); }

void FriendRewardPanel::GetReward() { SetStamp(StampType::Stamp); }

void FriendRewardPanel::SetStamp(StampType type) {
  const bool isPaid = type != StampType::None;
  // The rays invite the player to a special reward still to be had: step 5 loses them once paid,
  // and step 4 has none at all.
  sunburst->SetActive(isSpecial && !isPaid);
  blackCoverObject->SetActive(isPaid);
  stampAnimator->Play(EnumName(type));
}

void FriendRewardPanel::Fields(FieldList& field) {
  field("panelText", panelText);
  field("panelColor", panelColor);
  field("coverImage", coverImage);
  field("sunburst", sunburst);
  field("itemCountIcon", itemCountIcon);
  field("blackCoverObject", blackCoverObject);
  field("stampAnimator", stampAnimator);
  field("heroParent", heroParent);
}

}  // namespace Vessil::MainGame::UI
