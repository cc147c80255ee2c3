/*
 * Keeps the player's consent choice in a stored value, and opens the form only while none has been
 * made or when asked to.
 */
#include "platform/desktop/DesktopConsent.h"

#include "platform/desktop/sheets/Sheet.h"

namespace com::tolvek {

Task<std::string> DesktopConsent::Update(bool) { co_return ""; }

Task<std::string> DesktopConsent::ShowFormIfRequired() {
  if (CanRequestAds()) co_return "";
  co_return co_await ShowPrivacyOptionsForm();
}

Task<std::string> DesktopConsent::ShowPrivacyOptionsForm() {
  const int answer = co_await Sheet::Open("ConsentSheet").Answer();
  // A dismissed form is no error and, by the short circuit, stores nothing. Answer 0 means Basic,
  // any other Personal.
  if (answer == Sheet::Dismissed || Remember(answer == 0 ? Choice::Basic : Choice::Personal)) co_return "";
  co_return "The choice could not be stored";
}

bool DesktopConsent::Remember(Choice value) {
  return choice.Change([&](Choice& stored) { stored = value; });
}

}  // namespace com::tolvek
