/*
 * Builds a pack card from its offer in one pass, then lets DataUpdate refresh just the title as
 * purchases are counted. Layouts differ in which parts they have, so the optional ones are tested
 * before use. For the premium pass, SetPassData has to follow Initialize, because it replaces the
 * countdown set there.
 */
#include "shop/packs/SpecialItemPackPanel.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "rules/account/UserStatusManager.h"
#include "shop/OfferTab.h"

namespace Vessil::MainGame::UI {

namespace {

/// In percent of the title's.
constexpr float SaleCountSize(ShopItemFrame frame) { return frame == ShopItemFrame::Vertical1 ? 100 : 70; }

/// 0 for an offer that never resets.
std::int64_t PeriodEnd(ShopItemStatus status) {
  const UserCommonManager& clock = Director::I().UserCommon();
  switch (status) {
    case ShopItemStatus::Daily: return clock.NextDayTime();
    case ShopItemStatus::Weekly: return clock.NextWeekTime();
    case ShopItemStatus::Weekly2: return clock.NextWeek2Time();
    default: return 0;
  }
}

/// From the digits of an HTML colour.
std::optional<Color> ParseColor(const std::string& digits) {
  // Text that ParseField rejects by throwing becomes an empty result, so a bad colour in a row
  // leaves the layout's own colour standing and the card is still built.
  try {
    Color color;
    ParseField(color, "#" + digits);
    return color;
  } catch (const std::exception&) {
    return std::nullopt;
  }
}

/// The comrades that are for sale show as shadows, whichever item it is that brings them.
bool IsSilhouette(SpecialStatusType type) {
  return type == SpecialStatusType::Comrade11Release || type == SpecialStatusType::Comrade12Release;
}

}  // namespace

void SpecialItemPackPanel::Initialize(const PlayerDataManager& player, const Data::ShopData& offer,
                                      const Node* animation, Action<> onClick) {
  shopData = &offer;
  GetNode().SetName(std::string(EnumName(offer.ShopItemType())));
  saleButton->SetClick(std::move(onClick));
  SetColors();
  if (discriptionText) {
    discriptionText->SetRichText(Localization::GetText(LocalizeSheet::Shop, "ItemPackDescription", offer.Group()));
  }
  // The premium pass skips the item list, as its featured item comes through SetPassData. For
  // other packs, too few icons end the setup here, before the price, decoration, title and
  // countdown are set.
  if (offer.ShopItemType() != ShopItemType::PremiumPass && !SetItems(player)) {
    return Log::Error("アイテムアイコンの数が足りません。" + GetNode().Name());
  }
  saleButton->SetText(PriceText(offer));
  if (animationParent && animation) Instantiate(*animation, *animationParent);
  DataUpdate();
  SetLimitText(PeriodEnd(offer.ShopItemStatus()));
}

void SpecialItemPackPanel::SetColors() {
  const ShopMasterData& row = shopData->MasterData();
  const auto title = ParseColor(row.TitleColor);
  // The gradation takes both ends together, so one unreadable colour leaves it untouched. The
  // title's colour is applied independently.
  const auto top = ParseColor(row.FrameTopColor), bottom = ParseColor(row.FrameBottomColor);
  if (titleImage && title) titleImage->SetColor(*title);
  if (top && bottom) panelGradation->SetColor(*top, *bottom);
}

bool SpecialItemPackPanel::SetItems(const PlayerDataManager& player) {
  const std::vector<ShopItemData>& items = shopData->MasterData().ShopItemDataList;
  // Three items on a layout with four icons fill three and hide the last. Five items on the same
  // layout fill four, and the result is false.
  for (std::size_t index = 0; auto* icon : itemNameIconList) {
    icon->GetNode().SetActive(index < items.size());
    if (index >= items.size()) continue;
    const auto [id, count] = items[index++];
    icon->SetData(player.GetItemStatusData(id), Define::GetValue(id, count));
    if (IsSilhouette(player.UserStatusManager().GetType(id))) icon->SetIconColor(Color::Black());
  }
  return items.size() <= itemNameIconList.size();
}

// The amount is fixed at one, and a layout without a main icon still gets the new countdown.
void SpecialItemPackPanel::SetPassData(IItemStatusData* guardian, std::int64_t limitTime) {
  if (mainItemIcon) mainItemIcon->SetData(guardian, IntegerEx(1));
  SetLimitText(limitTime);
}

void SpecialItemPackPanel::DataUpdate() {
  // The title is built from scratch on each call, so the purchase count is never appended twice.
  // One purchase out of three puts "1/3" into the localized pattern; a limit of 0 or less adds
  // nothing.
  std::string title = Localization::GetText(LocalizeSheet::Shop, "ItemPackTitle", shopData->Group());
  if (const std::int64_t limit = shopData->MasterData().SaleCount; limit > 0) {
    const std::string count =
        Format(Localization::GetText("Other/Fit"), Format("{0}/{1}", shopData->BuyCount(), limit));
    title +=
        Define::LanguageSpace(Localization::Language()) +
        Define::ColorHtmlText(Define::SizeHtmlTextPercent(count, SaleCountSize(shopItemFrame)), ColorDefine::Yellow2);
  }
  titleText->SetRichText(std::move(title));
}

void SpecialItemPackPanel::SetLimitText(std::int64_t limitTime) {
  // An end time of 0 lies before the current time, so offers that never reset show no countdown.
  // An end equal to the current time still counts as running.
  const bool isLimited = limitTime >= Director::I().UserCommon().NowTimeValue();
  limitText->GetNode().SetActive(isLimited);
  if (isLimited) limitText->CountDownTo(limitTime);
}

void SpecialItemPackPanel::Fields(FieldList& field) {
  field("shopItemFrame", shopItemFrame);
  // Fields marked Optional may be missing from a layout and stay null; the code checks each of
  // them before use. The others are used unchecked.
  field("titleImage", titleImage, Optional{});
  field("panelGradation", panelGradation);
  field("titleText", titleText);
  field("discriptionText", discriptionText, Optional{});
  field("limitText", limitText);
  field("itemNameIconList", itemNameIconList);
  field("saleButton", saleButton);
  field("animationParent", animationParent, Optional{});
  field("mainItemIcon", mainItemIcon, Optional{});
}

}  // namespace Vessil::MainGame::UI
