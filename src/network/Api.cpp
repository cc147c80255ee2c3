/*
 * Builds the text of the error dialogs that lead back to the title, and opens them through the
 * host. The public functions differ in title and body and meet in OpenReturnTopDialog.
 */
#include "network/Api.h"

#include <fmt/format.h>

#include "core/localization/Localization.h"
#include "network/ApiSession.h"
#include "network/request/Payload.h"

namespace Vessil::Network::Api {
namespace {

std::string Text(std::string_view key) { return Localization::GetText(LocalizeSheet::ErrorMessageList, key); }

std::string DescribeError(const std::string& codeText) {
  if (codeText.empty()) return fmt::format("{}\n{}", Text("UnknownError"), Text("Reload1"));
  // A code that is not a number is looked up as 0. If the term has no text, the general message
  // stands in, but the code is still shown as it came.
  const std::string term =
      Localization::Term(LocalizeSheet::ErrorMessageList, "ErrorMessageList", ParseNumber<int>(codeText).value_or(0));
  const std::string message = Localization::HasText(term) ? Localization::GetText(term) : Text("UnknownError");
  return fmt::format("{}\n{}\n({} : {})", message, Text("Reload1"), Text("ErrorCode"), codeText);
}

void OpenReturnTopDialog(std::string_view titleKey, const std::string& text) {
  ApiHost& host = ApiSession::I().host;
  // Releases a held loading dialog before the error dialog opens.
  host.HoldLoading(false);
  host.OpenReturnTopDialog(Text(titleKey), text);
}

}  // namespace

void ReturnTop() { ErrorReturnTop(Text("Reload1"), {}); }

// A given body wins even if it is empty, and the code is then ignored.
void ErrorReturnTop(const std::optional<std::string>& bodyText, const std::string& errorCodeStr) {
  OpenReturnTopDialog("CheckNetworkStatus", bodyText ? *bodyText : DescribeError(errorCodeStr));
}

void NotSavedReturnTop() { OpenReturnTopDialog("NotSavedTitle", Localization::GetText("Title/CannotSave")); }

}  // namespace Vessil::Network::Api
