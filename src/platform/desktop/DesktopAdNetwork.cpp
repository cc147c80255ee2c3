/*
 * Plays an ad network with a card of its own, while `fault` decides how loading or showing fails.
 * Load notes the unit that CanShow compares with, and Play reports payment at once and closing
 * after the card's answer.
 */
#include "platform/desktop/DesktopAdNetwork.h"

#include "engine/base/Enum.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "platform/desktop/sheets/AdCard.h"

namespace com::tolvek {

Task<> DesktopAdNetwork::StartUp(std::string) { co_await NextFrame(); }

Task<bool> DesktopAdNetwork::Load(std::string unitId) {
  co_await NextFrame();
  // Holds the load until the fault changes. The next line reads it afresh, so a switch from Silent
  // to NoFill yields false.
  co_await WaitWhile([this] { return fault == Fault::Silent; });
  if (fault == Fault::NoFill) co_return false;
  loadedUnit = unitId;
  co_return true;
}

void DesktopAdNetwork::Show(const std::string& unitId, Listener listener) {
  if (fault == Fault::DisplayError) return listener.onFailed("DisplayError");
  Start(this, Play(unitId, std::move(listener)));
}

Task<> DesktopAdNetwork::Play(std::string unitId, Listener listener) {
  AdCard& card = Sheet::Open<AdCard>("AdCard");
  card.OnEarned.Subscribe(this, listener.onEarned);
  listener.onPaid({.currency = "USD", .network = name, .unitId = unitId});
  co_await card.Answer();
  listener.onClosed();
}

void DesktopAdNetwork::OpenDebugger() {
  Sheet::Open("ListSheet").SetDetail(Format("{0}\n{1}\n{2}", name, loadedUnit, EnumName(fault)));
}

}  // namespace com::tolvek
