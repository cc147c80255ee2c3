/*
 * Guards each offer-wall call with a connection check and passes it on to the shared service,
 * which holds the connection, the content and the balance. Content must be ready before
 * `ShowOfferwall`, which otherwise answers false without trying to load it.
 */
#include "services/ads/TapjoyController.h"

#include "core/BuildSettings.h"
#include "engine/task/Waits.h"

namespace Vessil {

bool TapjoyController::IsConnected() const { return OfferwallService::I().IsConnected(); }

Task<bool> TapjoyController::Connect() {
  // An existing connection answers true without connecting again.
  co_return IsConnected() || co_await OfferwallService::I().Connect(std::string(BuildSettings::OfferwallSdkKey));
}

Task<bool> TapjoyController::RequestOfferwall() {
  if (!IsConnected()) co_return false;
  OfferwallService& service = OfferwallService::I();
  // Content that is already loaded is used as it is, with no new request.
  if (service.IsContentReady(OfferwallPlacementName)) co_return true;

  TaskHandle request = Start(this, service.RequestContent(OfferwallPlacementName));
  // With a patience of 20, a request made at real time 100 is given up at 120.
  const double deadline = Time::RealNow() + RequestPatience;
  co_await WaitUntil([&] { return !request.IsRunning() || Time::RealNow() >= deadline; });
  request.Stop();
  co_return service.IsContentReady(OfferwallPlacementName);
}

Task<bool> TapjoyController::ShowOfferwall() {
  if (!IsConnected() || !OfferwallService::I().IsContentReady(OfferwallPlacementName)) co_return false;
  co_return co_await OfferwallService::I().ShowContent(OfferwallPlacementName);
}

Task<std::optional<OfferwallService::Balance>> TapjoyController::GetCurrencyBalance() {
  if (!IsConnected()) co_return std::nullopt;
  co_return co_await OfferwallService::I().GetBalance();
}

Task<std::optional<OfferwallService::Balance>> TapjoyController::SpendCurrency(int amount) {
  if (!IsConnected()) co_return std::nullopt;
  co_return co_await OfferwallService::I().Spend(amount);
}

}  // namespace Vessil
