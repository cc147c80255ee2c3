/*
 * Presents how a league ended for the player: promoted, relegated or staying. OpenDialog fills in
 * score, place and both classes, starts the scene and its sound through Begin, and then sets off
 * the matching animation. OnChangeIcon, registered by name for the animation, swaps the old emblem
 * for the new one, which is why the new class is kept in nowRankingClass.
 */
#include "ranking/results/RankingBattleClassChangeDialog.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "ranking/RankingEmblem.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void RankingBattleClassChangeDialog::OpenDialog(const NumeralEx& score, int order, RankingClass lastRankingClass,
                                                RankingClass newRankingClass, RankingClassChangeDirectionType direction,
                                                Action<> onClose) {
  // The outcome comes from the direction alone, not from comparing the two classes. If neither
  // flag is set, the player stays.
  const bool isUp = direction == RankingClassChangeDirectionType::RankUp;
  const bool isDown = direction == RankingClassChangeDirectionType::RankDown;
  nowRankingClass = newRankingClass;
  scoreText->SetText(NumberUnit::ToReadableString(score));
  // Places start at 1, so 0 or a negative order reads as outside the ranked places.
  orderText->SetText(order > 0 ? Format(GetText("Common/OrderPlace"), order) : GetText("Common/OutsideOrderRange"));
  lastClassText->SetText(RankingClassName(lastRankingClass));
  nowClassText->SetText(RankingClassName(nowRankingClass));
  statusText->SetText(GetText(isUp     ? "Common/RankingBattlePromotionMessage"
                              : isDown ? "Common/RankingBattleDemotionMessage"
                                       : "Common/RankingBattleStayMessage"));
  // Starts with the old emblem; OnChangeIcon later replaces it with the new one.
  iconImage->SetSprite(RankingEmblem(lastRankingClass));
  nextIconImage->SetSprite(RankingEmblem(nowRankingClass));
  // Shown for a move either way, whereas the promotion part below is for a rise only.
  changeObject->SetActive(isUp || isDown);
  promotionObject->SetActive(isUp);

  if (isUp) {
    constexpr float FanfareDelay = 0.6f;
    Director::I().Sound().PlayUISe(SeDefine::CommonDialogOpen);
    // A promotion has two sounds: the dialog's own plays at once, and the fanfare is given a delay
    // so that it follows.
    Begin(std::move(onClose), SeDefine::RankUpRankingBattle, FanfareDelay);
  } else {
    // Staying uses the same sound as relegation.
    Begin(std::move(onClose), SeDefine::RankDownRankingBattle);
  }
  // Set last, when texts, emblems and visible parts are in place. The three names must match the
  // triggers in the animator.
  animator->SetTrigger(isUp ? "Up" : isDown ? "Down" : "Stay");
}

void RankingBattleClassChangeDialog::OnChangeIcon() { iconImage->SetSprite(RankingEmblem(nowRankingClass)); }

void RankingBattleClassChangeDialog::EndAnimation() {
  // The closing sound is started before the base class carries out the ending.
  Director::I().Sound().PlayUISe(SeDefine::CommonDialogClose);
  TapThroughScene::EndAnimation();
}

void RankingBattleClassChangeDialog::ClipMethods(ClipMethodList& method) {
  // The animation finds the method by this string, so the string has to stay the same even if the
  // method is renamed.
  method("OnChangeIcon", [this] { OnChangeIcon(); });
}

void RankingBattleClassChangeDialog::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("scoreText", scoreText);
  field("orderText", orderText);
  field("lastClassText", lastClassText);
  field("nowClassText", nowClassText);
  field("statusText", statusText);
  field("iconImage", iconImage);
  field("nextIconImage", nextIconImage);
  field("changeObject", changeObject);
  field("promotionObject", promotionObject);
}

}  // namespace Vessil::MainGame::UI
