/*
 * Fills one row of the backup list with a number, a date and a key, and gives its button the
 * callback that the caller supplies, so the row need not know how a download works.
 */
#include "startup/developer/BackUpDataPanel.h"

#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil {

void BackUpDataPanel::SetData(int number, const DebugBackUpData& backUp, Action<> onDownload) {
  titleText->SetText(Format("セーブデータ {0}", number));
  dateText->SetText(backUp.Date);
  fileDataText->SetText(backUp.KeyName);
  dlButton->SetClick(std::move(onDownload));
}

void BackUpDataPanel::Fields(FieldList& field) {
  field("titleText", titleText);
  field("dateText", dateText);
  field("fileDataText", fileDataText);
  field("dlButton", dlButton);
}

}  // namespace Vessil
