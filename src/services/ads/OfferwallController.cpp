/*
 * Takes one offer-wall placement through connecting, requesting content and showing it. Each step
 * after `Connect` checks the connection itself and answers false or nothing without it. Readiness
 * is asked of the service every time, not remembered here.
 */
#include "services/ads/OfferwallController.h"

#include "core/BuildSettings.h"
#include "engine/task/Waits.h"
#include "platform/offerwall/OfferwallService.h"

namespace Vessil {

bool OfferwallController::IsConnected() const { return OfferwallService::I().IsConnected(); }

Task<bool> OfferwallController::Connect() {
  co_return IsConnected() || co_await OfferwallService::I().Connect(std::string(BuildSettings::OfferwallSdkKey));
}

Task<bool> OfferwallController::RequestOfferwall() {
  if (!IsConnected()) co_return false;
  OfferwallService& service = OfferwallService::I();
  if (service.IsContentReady(OfferwallPlacementName)) co_return true;

  TaskHandle request = Start(this, service.RequestContent(OfferwallPlacementName));
  const double deadline = Time::RealNow() + RequestPatience;
  // Ends when the request finishes or the deadline passes, whichever comes first.
  co_await WaitUntil([&] { return !request.IsRunning() || Time::RealNow() >= deadline; });
  // A request that outlived the deadline is stopped here. The answer comes from the service's
  // readiness, not from how the wait ended.
  request.Stop();
  co_return service.IsContentReady(OfferwallPlacementName);
}

Task<bool> OfferwallController::ShowOfferwall() {
  if (!IsConnected() || !OfferwallService::I().IsContentReady(OfferwallPlacementName)) co_return false;
  co_return co_await OfferwallService::I().ShowContent(OfferwallPlacementName);
}

Task<std::optional<int>> OfferwallController::GetCurrencyBalance() {
  if (!IsConnected()) co_return std::nullopt;
  co_return co_await OfferwallService::I().GetBalance();
}

Task<std::optional<int>> OfferwallController::SpendCurrency(int amount) {
  if (!IsConnected()) co_return std::nullopt;
  co_return co_await OfferwallService::I().Spend(amount);
}

}  // namespace Vessil
