#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil {

/// Message dialogs, error dialogs, the loading indicator and web pages, for the whole application. It destroys each of
/// its dialogs once it has closed, and all of them at a scene change.
///
/// Texts are already localized, and an empty title hides the ribbon. `isClose` says whether the button, or a tap on a
/// dialog without one, also closes it. `isError` puts it in the layer above the loading indicator.
class DialogManager : public Component {
 public:
  /// No buttons. With neither a callback nor `isClose`, the player cannot get rid of it.
  StandardCommonDialog& OpenDialog0(std::string title, std::string body, Action<> callback = {}, bool isClose = true,
                                    bool isError = false);
  StandardCommonDialog& OpenDialog1(std::string title, std::string body, std::string buttonText,
                                    Action<> buttonCallback = {}, bool isClose = true, bool isError = false);
  /// "No" then "yes", or with `isFlip` the reverse; with no second text, "yes" alone. The callback learns which was
  /// pressed. The back key, the close button and the close area press "no" if there is one.
  StandardCommonDialog& OpenDialog(std::string title, std::string body, std::string buttonText, std::string buttonText2,
                                   bool isClose, bool isClose2, Action<bool> buttonCallback, bool isFlip = false,
                                   bool isError = false);
  StandardCommonDialog& OpenDialog2(std::string title, std::string body, std::string buttonText,
                                    std::string buttonText2, bool isClose, bool isClose2, Action<bool> buttonCallback,
                                    bool isFlip = false, bool isError = false);

  // Each opens its dialog when awaited, and answers once the dialog has gone: true, or with two buttons whether "yes"
  // was pressed.
  Task<bool> OpenDialog0Observable(std::string title, std::string body, bool isClose = true, bool isError = false);
  Task<bool> OpenDialog1Observable(std::string title, std::string body, std::string buttonText, bool isClose = true,
                                   bool isError = false);
  Task<bool> OpenDialog2Observable(std::string title, std::string body, std::string buttonText, std::string buttonText2,
                                   bool isClose = true, bool isClose2 = true, bool isFlip = false,
                                   bool isError = false);
  Task<> OpenDialog0Anync(std::string title, std::string body);
  Task<bool> OpenDialog2Anync(std::string title, std::string body, std::string buttonText, std::string buttonText2,
                              bool isClose = true, bool isClose2 = true, bool isFlip = false, bool isError = false);

  // These take the loading indicator down, even a held one.
  void OpenErrorDialog(int errorCode, Action<> onCloseAction = {});
  Task<> OpenErrorDialogAsync(int errorCode);
  void OpenErrorDialogToSplash(int errorCode);
  /// One serves all the files: while it is open, this opens no other.
  SaveDataBreakDialog& OpenSaveDataBreakDialog();

  /// Whether any of these or of the web pages is up.
  bool IsOpenDialog() const;

  // Nothing is counted: one request hides the indicator, whoever showed it, unless it is held by hand.
  void ShowLoadingDialog();
  void HideLoadingDialog();
  void ShowLoadingDialogManual();
  void HideLoadingDialogManual();
  bool IsActiveLoadingDialog() const;
  bool IsLoadingManual() const { return isLoadingManual; }
  void SetIsLoadingManual(bool value) { isLoadingManual = value; }

  void AddWebViewData(std::string url, bool isFullWindow);
  void ClearWebViewData();
  /// Shows the queued pages one after another, then calls back.
  void OpenWebViewList(Action<> callback = {});
  void OpenWebView(std::string url, bool isFullWindow = false, Action<> callback = {});
  WebView* GetCurrentWebViewDailog() const;

  void AddDialogList(BaseDialog& dialog);
  void RemoveDialogList(BaseDialog& dialog);
  void RemoveAllDialog();

  void Fields(FieldList& field) override;
  void Created() override;

 private:
  StandardCommonDialog& CreateDialog(std::string title, const std::string& body, bool isError);
  /// Lists the dialog, and answers what takes it away again.
  Action<> Adopt(BaseDialog& dialog);

  Node* dialogRoot = nullptr;
  Node* errorDialogRoot = nullptr;
  StandardCommonDialog* dialogTemplate = nullptr;
  SaveDataBreakDialog* saveDataBreakDialogTemplate = nullptr;
  Node* loadingDialog = nullptr;
  WebViewManager* webViewManager = nullptr;
  std::vector<Handle<BaseDialog>> dialogList;
  bool isLoadingManual = false;
};

}  // namespace Vessil
