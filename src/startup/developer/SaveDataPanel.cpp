/*
 * Shows one save slot and runs its three actions. SetData stores the slot number and digest that
 * the actions use later, and decides whether the slot counts as empty. Each action first refuses
 * what makes no sense, then asks, and only then calls the server. Upload and Delete report through
 * ReportChange, which refreshes the list, while Download changes the local save and leaves the
 * slot as it was.
 */
#include "startup/developer/SaveDataPanel.h"

#include "core/utility/Cryption.h"
#include "engine/base/Log.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "engine/widgets/TextInput.h"
#include "network/DebugRestClient.h"
#include "startup/developer/DeveloperTools.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil {

using namespace DeveloperTools;

// Has to run before an upload or a deletion, since ReportChange copies `onChanged` when the
// request is made.
void SaveDataPanel::Initialize(Action<> action) {
  onChanged = std::move(action);
  dlButton->SetClick([this] { Download(); });
  upButton->SetClick([this] { Upload(); });
  deleteButton->SetClick([this] { Delete(); });
}

void SaveDataPanel::SetData(int slot, const DebugSaveData& data) {
  constexpr Color Empty{0, 0, 0, 1}, Filled{0, 0, 1, 1};
  index = slot;
  md5 = data.MD5;
  // A cleared slot holds the empty text.
  isInitData = md5.empty() || md5 == Cryption::GetMD5Hash("");
  saveDataNumberText->SetText(Format("セーブデータ {0}", index));
  saveDataNumberText->SetColor(isInitData ? Empty : Filled);
  // The same field shows the stored title and takes the one for the next upload, so Upload reads
  // it from here.
  saveDataNameText->SetText(isInitData ? "" : data.Title);
  saveDataDateText->SetText(isInitData ? "" : data.Date);
}

void SaveDataPanel::Download() {
  if (isInitData) return Notice("データがないのでダウンロードできません。");
  // Slot and digest are copied when the button is pressed, so refreshing the panel while the
  // question is open does not change what is fetched or which digest it is checked against.
  Confirm(Format("セーブデータ {0} をDLしますか？", index), [slot = index, digest = md5] {
    DebugRestClient::DownloadData(slot, [digest](const std::optional<std::string>& saveData) {
      // Without data, or with data that OverWrite refuses, the game is not reloaded and no success
      // is announced.
      if (!saveData || !OverWrite(*saveData, digest)) return;
      ReloadPlayer();
      Notice("データ切り替え完了");
    });
  });
}

void SaveDataPanel::Upload() {
  const std::string title = saveDataNameText->Text();
  // Only a missing title is refused. A slot that is already filled goes to the same question, and
  // a yes sends the upload for it.
  if (title.empty()) return Notice("セーブ名が設定されていません。");
  Confirm(Format("セーブデータ {0}\n「{1}」をUPしますか？", index, title), [this, title] {
    DebugRestClient::UploadData(index, title, ReportChange("セーブデータのアップロード完了", "アップロード完了"));
  });
}

void SaveDataPanel::Delete() {
  if (isInitData) return Notice("削除するデータがありません。");
  Confirm(Format("セーブデータ {0} を削除しますか？", index),
          [this] { DebugRestClient::DeleteData(index, ReportChange("セーブデータ削除完了", "セーブデータ削除完了")); });
}

// Builds the reply handler for both requests. It holds copies of the texts and of `onChanged` in
// place of the panel itself, and a failed request ends in it without a message.
Action<bool> SaveDataPanel::ReportChange(std::string logLine, std::string notice) const {
  return [logLine, notice, then = onChanged](bool isSuccess) {
    if (!isSuccess) return;
    Log::Info(logLine);
    // The list is refreshed when the notice is closed, not when the reply arrives.
    Notice(notice, then);
  };
}

void SaveDataPanel::Fields(FieldList& field) {
  field("saveDataNumberText", saveDataNumberText);
  field("saveDataNameText", saveDataNameText);
  field("saveDataDateText", saveDataDateText);
  field("dlButton", dlButton);
  field("upButton", upButton);
  field("deleteButton", deleteButton);
}

}  // namespace Vessil
