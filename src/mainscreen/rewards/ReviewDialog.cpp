/*
 * Wires the dialog's two buttons, each of which does its job and then closes the dialog: one leads
 * to the store review, the other to the support page.
 */
#include "mainscreen/rewards/ReviewDialog.h"

#include "core/define/UrlDefine.h"
#include "core/utility/RequestStoreReview.h"
#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

void ReviewDialog::Initialize(Action<> onReview) {
  reviewButton->SetClick([this, onReview] {
    // The caller is told before the review is requested and the dialog closes.
    onReview();
    RequestStoreReview::Request();
    CloseDialog();
  });
  opinionOrRequestButton->SetClick([this] {
    Device::I().OpenUrl(UrlDefine::Support());
    CloseDialog();
  });
}

void ReviewDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("reviewButton", reviewButton);
  field("opinionOrRequestButton", opinionOrRequestButton);
}

}  // namespace Vessil::MainGame::UI
