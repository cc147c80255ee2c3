/*
 * Takes a user id, asks the debug server for that user's backups and shows them in pages. Search
 * passes the reply through Arrange to SetBackUps, which stores the list and calls ShowPage, and a
 * row's button leads through Download to Adopt. Adopt replaces the local save but puts this
 * device's own id, password and cooperation data back over it. That relies on Enabled having read
 * the id and password before the save is replaced.
 */
#include "startup/developer/ChangeBackUpDataManager.h"

#include <algorithm>

#include "data/save/DataStore.h"
#include "engine/base/Log.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "engine/text/Utf8.h"
#include "engine/widgets/TextInput.h"
#include "network/DebugRestClient.h"
#include "network/request/Payload.h"
#include "startup/developer/BackUpDataPanel.h"
#include "startup/developer/DeveloperTools.h"
#include "ui/button/CommonButton.h"

namespace Vessil {
namespace {

// Search refuses an id of another length before it calls the server.
constexpr std::size_t UserIdLength = 9;

/// From "yyMMddHHmmss"; empty for anything else.
std::string DateText(const std::string& digits) {
  if ((digits.size() + 1) / 2 != 6) return {};
  // Takes the digits in pairs, so "240315093000" reads as 24年03月15日 09:30:00.
  const auto piece = [&](std::size_t index) { return digits.substr(2 * index, 2); };
  return Format("{0}年{1}月{2}日 {3}:{4}:{5}", piece(0), piece(1), piece(2), piece(3), piece(4), piece(5));
}

}  // namespace

std::vector<DebugBackUpData> ChangeBackUpDataManager::Arrange(std::vector<DebugBackUpData> backUps) {
  for (DebugBackUpData& backUp : backUps) {
    // The key "240315093000.bin" gives 240315093000, and a key without ".bin" is parsed whole. One
    // that does not parse gets 0, which leaves its date empty and sorts it behind the dated ones.
    backUp.SortKey = ParseNumber<std::int64_t>(backUp.KeyName.substr(0, backUp.KeyName.find(".bin"))).value_or(0);
    backUp.Date = DateText(std::to_string(backUp.SortKey));
  }
  // Backups with equal keys stay in the order in which they came.
  std::ranges::stable_sort(backUps, std::greater{}, &DebugBackUpData::SortKey);
  return backUps;
}

void ChangeBackUpDataManager::Created() {
  userIdInputField->SetFilter([](const std::string&, char32_t added) { return Utf8::ToAscii(added); });
  backButton->SetClick([this] { GetNode().SetActive(false); });
  environmentButton->SetClick([this] { SetIsDevelop(!isDevelop); });
  searchButton->SetClick([this] { Search(); });
  resetButton->SetClick([this] { SetBackUps({}); });
  leftButton->SetClick([this] { ShowPage(pageCount - 1); });
  rightButton->SetClick([this] { ShowPage(pageCount + 1); });
  // These two calls give the environment label, the reset button and the rows their first state,
  // by the same path as later changes.
  SetIsDevelop(false);
  SetBackUps({});
}

void ChangeBackUpDataManager::Enabled() {
  // Read again each time the screen is enabled and held in memory, since a downloaded save brings
  // another user's id and password.
  ownUserId = DataStore::User::LoadUserId();
  ownPassword = DataStore::User::LoadPassWord();
}

void ChangeBackUpDataManager::SetIsDevelop(bool value) {
  isDevelop = value;
  environmentButton->SetText(isDevelop ? "開発" : "本番");
}

// A reply without a value changes nothing, and an empty one is only logged, so in both cases the
// list shown before stays.
void ChangeBackUpDataManager::Search() {
  const std::string& id = userIdInputField->Text();
  if (id.size() != UserIdLength) return Log::Error("ユーザーIDのフォーマットが正しくありません。");
  DebugRestClient::SearchBackUpData(
      id, isDevelop, Guard(this, [this](const std::optional<std::vector<DebugBackUpData>>& found) {
        if (found) found->empty() ? Log::Info("バックアップデータがありません。") : SetBackUps(Arrange(*found));
      }));
}

void ChangeBackUpDataManager::SetBackUps(std::vector<DebugBackUpData> backUps) {
  debugBackUpDataList = std::move(backUps);
  resetButton->SetIsEnable(!debugBackUpDataList.empty());
  resetButton->SetGrey(debugBackUpDataList.empty());
  // A new list may be shorter than the old one, so the view goes back to the first page.
  ShowPage(0);
}

// Shows the backups from `page * OnePageMaxCount` on, one to a row, and hides the rows left over.
// The number of rows has to equal OnePageMaxCount, or neighbouring pages would overlap or skip
// entries.
void ChangeBackUpDataManager::ShowPage(int page) {
  pageCount = page;
  int number = page * OnePageMaxCount;
  for (BackUpDataPanel* panel : backUpDataPanelList) {
    const bool exists = number < std::ssize(debugBackUpDataList);
    panel->GetNode().SetActive(exists);
    if (!exists) continue;
    const DebugBackUpData& backUp = debugBackUpDataList[number];
    // The key is copied into the callback, which therefore doesn't depend on the list staying as
    // it is.
    panel->SetData(number++, backUp, [this, key = backUp.KeyName] { Download(key); });
  }
  leftButton->GetNode().SetActive(page > 0);
  // `number` has moved on once for each filled row, so it is now the first backup not shown. With
  // 25 backups, page 2 starts at 20 and ends with 25, and the button is hidden.
  rightButton->GetNode().SetActive(number < std::ssize(debugBackUpDataList));
}

void ChangeBackUpDataManager::Download(const std::string& key) {
  const auto adopt = [this](const std::optional<DebugBackUpData>& backUp) {
    if (backUp) Adopt(*backUp);
  };
  DebugRestClient::DownloadBackUpData(userIdInputField->Text(), key, isDevelop, Guard(this, adopt));
}

void ChangeBackUpDataManager::Adopt(const DebugBackUpData& backUp) const {
  // The cooperation data has to be read before OverWrite, which replaces the files it comes from.
  const std::string cooperationPassword = DataStore::Cooperation::LoadPassword();
  const auto clearedMissions = DataStore::Cooperation::LoadClearMissionList();
  // A refused save ends here, before any of the writes below.
  if (!DeveloperTools::OverWrite(backUp.SaveData, backUp.MD5)) return;
  DataStore::User::SaveUserId(ownUserId);
  DataStore::User::SavePassWord(ownPassword);
  DataStore::Cooperation::SavePassword(cooperationPassword);
  DataStore::Cooperation::SaveClearMissionListList(clearedMissions);
  DataStore::SaveAuthenticationId();
  // Comes after the identity is written back, so that the running game takes up the restored
  // values and not those of the backup.
  DeveloperTools::ReloadPlayer();
  DeveloperTools::Notice("差し替え完了");
}

void ChangeBackUpDataManager::Fields(FieldList& field) {
  field("searchButton", searchButton);
  field("resetButton", resetButton);
  field("environmentButton", environmentButton);
  field("userIdInputField", userIdInputField);
  field("leftButton", leftButton);
  field("rightButton", rightButton);
  field("backButton", backButton);
  field("backUpDataPanelList", backUpDataPanelList);
}

}  // namespace Vessil
