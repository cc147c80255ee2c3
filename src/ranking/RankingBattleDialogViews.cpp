// What the lobby shows of a class.

#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "network/RankingBattleRestClient.h"
#include "ranking/RankingBattleDialog.h"
#include "ranking/RankingEmblem.h"
#include "rules/stages/StageCharacteristicsController.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr Color NormalBackColor = ColorDefine::LightBlue3;
constexpr Color CompetBackColorTop = Color::FromRgb(0xFFFFCC), CompetBackColorBottom = Color::FromRgb(0xE57EB2);

}  // namespace

// The entry point for showing a class. It fills in what is already known locally, then asks the
// server for the players and leaves the list in its loading state until the answer comes.
void RankingBattleDialog::SetRankingData(bool isLast, RankingClass rankingClass) {
  thisTimeObject->SetActive(!isLast);
  lastTimeObject->SetActive(isLast);
  rannkingClassName->SetText(RankingClassName(rankingClass));
  rannkingClassImage->SetSprite(RankingEmblem(rankingClass));
  SetScore(isLast);
  SetBattleCharacteristics();

  // Reserved before the request goes out, because an answer is accepted only if it matches the
  // reservation. In the other order, an answer that came at once would be compared with the
  // previous class.
  rankingBattleScroll->SetDataReservation(isLast, rankingClass);
  const auto show = [=, this](const RankingData& data) {
    // A slow answer may arrive when the dialog is hidden or another class or league has been
    // reserved since. It is dropped then, so it can't overwrite the newer list.
    if (GetNode().IsActiveInHierarchy() && rankingBattleScroll->IsReservation(isLast, rankingClass)) {
      rankingBattleScroll->SetData(data);
    }
  };
  RankingBattleRestClient::GetRankingData(rankingClass, isLast, Guard(this, show),
                                          Guard(this, [this](int errorCode) { OnError(errorCode); }));
}

void RankingBattleDialog::SetScore(bool isLast) {
  const RankingBattleSaveData& standing = Ranking().SaveData();
  // Each league has its own entry flag. Testing it first gives a player who sat out the abstention
  // text instead of a score, and keeps RankingOwnUserData() from being followed for a league not
  // entered.
  if (!(isLast ? standing.IsLastEntry : standing.IsEntry))
    return scoreText->SetText(Localization::GetText("Common/Abstention"));
  scoreText->SetText(
      NumberUnit::ToReadableString(isLast ? standing.LastScore : Ranking().RankingOwnUserData()->Score()));
}

void RankingBattleDialog::SetBackground() {
  // This goes by the class the player is in now, not by the class whose list is shown.
  const bool isCompet = Ranking().NowRankingClass() >= RankingBattleDataController::BattleCharacteristicsClass;
  normalBackImage->SetColor(isCompet ? CompetBackColorTop : NormalBackColor,
                            isCompet ? CompetBackColorBottom : NormalBackColor);
  competImage->SetActive(isCompet);
  topImage->SetSprite(isCompet ? competTopSprite : normalTopSprite);
}

void RankingBattleDialog::SetBattleCharacteristics() {
  // None below the champions' classes, and otherwise a help and a handicap.
  const SkillContents& skills = playerDataManager->StageCharacteristicsController().SkillContentList();
  skillPanel->SetActive(!skills.empty() && !IsLastRanking());
  // The shorter list sets the limit: three skills with two texts fill two rows. skillRequestList
  // shares the index, so it needs an entry for each text.
  for (std::size_t i = 0; i < std::min(skills.size(), skillTextList.size()); ++i) {
    skillRequestList[i]->SetData(*skills[i]);
    skillTextList[i]->SetRichText(skills[i]->SkillData().GetNoneRequestSkillText(false, false));
  }
}

void RankingBattleDialog::SetDopingTimer() {
  // Any earlier countdown is stopped first, since this method can run again while one is going. It
  // is also its own end action: when time is up it comes back here, finds the effect over and
  // hides the display.
  dopingEffectTimeText->StopCountdown();
  dopingObject->SetActive(Ranking().IsDopingEffect());
  if (!Ranking().IsDopingEffect()) return;
  dopingEffectTimeText->CountDownTo(Ranking().DopingEffectEndTime(), UserCommonManager::GetTimeFormatMinute,
                                    [this] { SetDopingTimer(); });
}

}  // namespace Vessil::MainGame::UI
