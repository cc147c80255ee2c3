/*
 * Fills one day's panel with its number and item icons, and offers the animator states by which
 * the dialog shows it waiting, being stamped or stamped. The day must be stored before Items is
 * called, since that builds its list from it.
 */
#include "mainscreen/hud/login/LoginBonusPanel.h"

#include "core/Director.h"
#include "core/define/SpecialStatusType.h"
#include "core/localization/Localization.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "rules/PlayerDataManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void LoginBonusPanel::Initialize(const PlayerDataManager& playerDataManager, const LoginBonusMasterData& day) {
  loginBonusMasterData = day;
  daysText->SetText(Format(Localization::GetText("Common/Days"), day.Day));

  const std::vector<AddItemData> items = Items();
  // The icon already in the panel serves as the first one and as the model for the rest: three
  // items add two copies beside it.
  std::vector<ItemCountIcon*> icons{itemCountIcon};
  while (icons.size() < items.size()) icons.push_back(&Instantiate(*itemCountIcon, *itemCountIcon->GetNode().Parent()));

  for (std::size_t i = 0; i < items.size(); ++i) {
    ItemCountIcon& icon = *icons[i];
    IItemStatusData* item = playerDataManager.GetItemStatusData(items[i].Id);
    // An item that the player data does not know leaves its icon hidden.
    icon.GetNode().SetActive(item);
    if (!item) continue;
    icon.SetOnceNoneText(true);
    icon.SetData(item, items[i].Count);
    // Each icon moves to the front in turn, so items A, B and C end up in the sibling order C, B,
    // A.
    icon.GetNode().SetAsFirstSibling();
    // Who the comrade is stays a surprise.
    const auto* boost = dynamic_cast<const SpecialStatusData*>(item);
    // The icon is coloured black; other boosts keep their own colours.
    if (boost && boost->Type() == SpecialStatusType::Comrade10Release) icon.SetIconColor(Color::FromRgb(0));
  }
}

std::vector<AddItemData> LoginBonusPanel::Items() const {
  std::vector<AddItemData> items;
  for (const auto& item : loginBonusMasterData.LoginBonusItemDataList) items.emplace_back(item.Id, item.Count);
  return items;
}

// "StampWait" is the resting state of a day already stamped, and is also used when the stamping is
// cut short.
void LoginBonusPanel::SetAnimationWait(bool isWait) { animator->Play(isWait ? "Wait" : "StampWait"); }

// LoginBonusDialog awaits this task before it goes on to show the gains.
Task<> LoginBonusPanel::StartStamp() { return PlayRoutine(animator, "Stamp"); }

void LoginBonusPanel::ClipMethods(ClipMethodList& method) {
  // The clip itself calls for the sound, which keeps it in step with the picture.
  method("StampSe", [] { Director::I().Sound().PlayUISe(SeDefine::LoginBonusStamp); });
}

void LoginBonusPanel::Fields(FieldList& field) {
  field("daysText", daysText);
  field("itemCountIcon", itemCountIcon);
  field("animator", animator);
}

}  // namespace Vessil::MainGame::UI
