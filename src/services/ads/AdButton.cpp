/*
 * Puts a rewarded video between a button's press and its reward. The two reward setters store the
 * kind and the callback and give the base button an action that runs GetReward, which asks
 * AdManager for the video unless none is due. The flags and the ad-skip pass decide between the
 * three looks, and SetAdObject must follow each change of them.
 */
#include "services/ads/AdButton.h"

#include <stdexcept>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "engine/scene/FieldList.h"
#include "services/ads/AdManager.h"
#include "ui/text/TextEx.h"

namespace Vessil {

namespace {

constexpr auto PlainActionRefusal = "専用関数を使用してください";

bool HasAdSkip() { return Director::I().UserCommon().IsAdSkip(); }

}  // namespace

void AdButton::SetClickReward(AdVideo kind, Action<> onReward) {
  // Names the base class because this class's own SetClick throws.
  CommonScrollButton::SetClick(BindReward(kind, std::move(onReward)));
}

void AdButton::SetUpReward(AdVideo kind, Action<> onReward) {
  CommonScrollButton::SetUp(BindReward(kind, std::move(onReward)));
}

// There is one kind and one callback per button, so a later binding also changes what an earlier
// action gives.
Action<> AdButton::BindReward(AdVideo kind, Action<> onReward) {
  adVideo = kind;
  onGetReward = std::move(onReward);
  return [this] { Start(this, GetReward()); };
}

void AdButton::SetAd(bool value) {
  isAd = value;
  SetAdObject();
}

void AdButton::SetAdIgnore(bool value) {
  isAdIgnore = value;
  SetAdObject();
}

void AdButton::SetUp(Action<>) { throw std::logic_error(PlainActionRefusal); }

void AdButton::SetClick(Action<>) { throw std::logic_error(PlainActionRefusal); }

void AdButton::SetText(std::string text) {
  for (TextEx* label : {adTextEx, freeTextEx, otherTextEx}) {
    // A button need not have every label, so missing ones are passed over.
    if (label) label->SetText(text);
  }
  CommonScrollButton::SetText(std::move(text));
}

void AdButton::SetRichText(std::string text) {
  for (TextEx* label : {adTextEx, freeTextEx, otherTextEx}) {
    if (label) label->SetRichText(text);
  }
  CommonScrollButton::SetRichText(std::move(text));
}

void AdButton::SetTextColor(Color color) {
  for (TextEx* label : {adTextEx, freeTextEx, otherTextEx}) {
    if (label) label->SetColor(color);
  }
}

Task<> AdButton::GetReward() {
  // With the pass even a waived video goes through the manager, so that it counts for quests.
  const bool isFree = !isAd || (isAdIgnore && !HasAdSkip());
  // A list may give this button to another row while the video runs.
  const Action<> promised = onGetReward;
  // A free reward never reaches the manager, thanks to the short circuit. Otherwise a false
  // answer, as after an unfinished video, gives nothing.
  if (isFree || co_await Director::I().Ad().Request(adVideo)) promised();
}

void AdButton::SetAdObject() {
  // Exactly one look applies. An ad button with the pass shows the free one; with isAd false the
  // plain one shows, whatever the pass says.
  const bool isWaived = isAdIgnore || HasAdSkip();
  if (adObject) adObject->SetActive(isAd && !isWaived);
  if (freeObject) freeObject->SetActive(isAd && isWaived);
  if (otherObject) otherObject->SetActive(!isAd);
}

void AdButton::Fields(FieldList& field) {
  CommonScrollButton::Fields(field);
  field("adObject", adObject, Optional{});
  field("adTextEx", adTextEx, Optional{});
  field("freeObject", freeObject, Optional{});
  field("freeTextEx", freeTextEx, Optional{});
  field("otherObject", otherObject, Optional{});
  field("otherTextEx", otherTextEx, Optional{});
  field("isAd", isAd);
  field("isAdIgnore", isAdIgnore);
}

void AdButton::Created() {
  CommonScrollButton::Created();
  SetAdObject();
  // The pass can change while the button exists, and its look has to follow.
  Director::I().UserCommon().OnAdSkipCallback.Subscribe(this, &AdButton::SetAdObject);
}

}  // namespace Vessil
