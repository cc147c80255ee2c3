#include "platform/desktop/DesktopOfferwall.h"

#include <algorithm>

#include "engine/task/Waits.h"
#include "platform/desktop/sheets/OfferRow.h"
#include "platform/desktop/sheets/Sheet.h"
#include "platform/store/Store.h"

namespace com::tolvek {

namespace {

std::int64_t Today() { return static_cast<std::int64_t>(Time::UnixNow() / 86400); }

}  // namespace

Task<bool> DesktopOfferwall::Connect(std::string) {
  co_await NextFrame();
  isConnected = fault != Fault::Offline;
  co_return isConnected;
}

Task<> DesktopOfferwall::RequestContent(std::string) {
  co_await NextFrame();
  co_await WaitWhile([this] { return fault == Fault::Silent; });
  isContentReady = fault != Fault::Offline;
}

Task<bool> DesktopOfferwall::ShowContent(std::string) {
  isContentReady = false;
  // What was done while the clock was ahead counts as done today.
  account.Change([](Account& stored) {
    for (std::int64_t& day : stored.dayDone) day = std::min(day, Today());
  });
  Sheet& sheet = Sheet::Open("OfferwallSheet");
  bool isStored = true;
  const std::vector<OfferRow*> rows = sheet.GetNode().GetComponentsInChildren<OfferRow>();
  for (std::size_t i = 0; i < rows.size(); ++i) {
    if (i < account->dayDone.size() && account->dayDone[i] >= Today()) rows[i]->ShowDone();
    rows[i]->OnCompleted.Subscribe(this, [this, i, reward = rows[i]->Reward(), &isStored, &sheet] {
      isStored = Credit(i, reward);
      if (!isStored) sheet.Close();
    });
  }
  co_await sheet.Answer();
  if (!isStored) throw StoreError("An offer's reward could not be stored");
  co_return true;
}

bool DesktopOfferwall::Credit(std::size_t offer, int reward) {
  return account.Change([&](Account& stored) {
    stored.balance += reward;
    stored.dayDone.resize(std::max(stored.dayDone.size(), offer + 1));
    stored.dayDone[offer] = Today();
  });
}

Task<std::optional<int>> DesktopOfferwall::GetBalance() {
  if (fault == Fault::Offline) co_return std::nullopt;
  co_return account->balance;
}

Task<std::optional<int>> DesktopOfferwall::Spend(int amount) {
  if (fault != Fault::None || amount < 0 || amount > account->balance) co_return std::nullopt;
  if (!account.Change([&](Account& stored) { stored.balance -= amount; })) co_return std::nullopt;
  co_return account->balance;
}

}  // namespace com::tolvek
