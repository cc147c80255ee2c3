#pragma once

#include <array>

#include "mainscreen/frame/ScreenHost.h"
#include "screens/quests/beginner/BeginnerQuestDayButton.h"
#include "screens/quests/beginner/BeginnerQuestInfinityScroll.h"
#include "ui/animation/AnimatorCallback.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// The quests of a new player's first seven logins, a tab for each day. The claim that finishes a day also pays the
/// day's reward and stamps it, and the one that finishes them all pays the grand prize.
class BeginnerQuestDialog : public TaskDialog {
 public:
  static constexpr int QuestDayCount = 7;
  static constexpr std::array<Color, QuestDayCount> DayColorList{
      Color::FromRgb(0xFF7366), Color::FromRgb(0xFFCF40), Color::FromRgb(0x82E550), Color::FromRgb(0x24B29B),
      Color::FromRgb(0x66BFFF), Color::FromRgb(0x8080FF), Color::FromRgb(0xDC6DF2)};

  void Initialize(const ScreenHost& screenHost);
  /// Makes every day's badge report to that one. Call it before `Initialize`.
  void AddConnectNoticeIcon(NoticeIcon& icon);
  void OpenDialog() override;
  void SelectDay(int day);

  void Fields(FieldList& field) override;

 private:
  void InitializeDay(int day);
  void InitializeAllComplete();
  BeginnerQuestDayButton& DayButton(int day) const { return *daysSelectButtonList.at(day - 1); }
  bool IsAllReceived(int day) const;
  void SetNoticeIcon(int day);
  void UpdateCompleteRewardItemIcon(int day);
  void ShowItems(const std::vector<ItemCountIcon*>& icons, const std::vector<AddItemData>& items) const;
  void PlayAnimation(int day, std::string_view animationName);

  void CompleteCheck(int day);
  Task<> Celebrate(int day, bool isAllComplete);
  void RequestReview(int day);

  CountdownText* remainingTimeText = nullptr;
  std::vector<AnimatorCallback*> stampAnimatorList;
  std::vector<ItemCountIcon*> completeRewardItemIconList;
  std::vector<Image*> completeRewardItemIconGetCoverList;
  Image* daysBackImage = nullptr;
  TextEx* daysText = nullptr;
  BeginnerQuestInfinityScroll* questInfinityScroll = nullptr;
  std::vector<BeginnerQuestDayButton*> daysSelectButtonList;
  CommonButton* allCompleteRewardButton = nullptr;
  BaseDialog* allCompleteRewardDialog = nullptr;
  std::vector<ItemCountIcon*> allCompleteRewardItemIconList;
  BaseDialog* allCompleteDialog = nullptr;
  std::vector<ItemCountIcon*> allCompleteDialogItemIconList;
  int selectDay = 1;
  std::array<bool, QuestDayCount> isCompleteList{};
  const ScreenHost* host = nullptr;
};

/// Stands in the hub for the dialog, and makes it only for a player whose beginner quests are running.
class BeginnerQuestScreen : public Component, public IScreen {
 public:
  void Join(const ScreenHost& host) override;
  void Fields(FieldList& field) override { field("template", beginnerQuestDialogTemplate); }

 private:
  BeginnerQuestDialog* beginnerQuestDialogTemplate = nullptr;
};

}  // namespace Vessil::MainGame::UI
