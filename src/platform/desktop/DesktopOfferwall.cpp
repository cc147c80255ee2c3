/*
 * Runs a wall of offers against one stored account that holds the balance, its id and the day each
 * offer was last done. ShowContent opens the sheet, passes each completed row to Credit and waits
 * until the sheet is answered; GetBalance and Spend work on the same account. The public `fault`
 * field steers the calls into their failure paths.
 */
#include "platform/desktop/DesktopOfferwall.h"

#include <algorithm>

#include "engine/base/Math.h"
#include "engine/task/Waits.h"
#include "platform/desktop/sheets/OfferRow.h"
#include "platform/desktop/sheets/Sheet.h"
#include "platform/store/Store.h"

namespace com::tolvek {

namespace {

// Whole days since 1970 in UTC, so offers open again at midnight UTC and not 24 hours after they
// were done.
std::int64_t Today() { return static_cast<std::int64_t>(Time::UnixNow() / 86400); }

}  // namespace

Task<bool> DesktopOfferwall::Connect(std::string) {
  co_await NextFrame();
  isConnected = fault != Fault::Offline;
  co_return isConnected;
}

Task<> DesktopOfferwall::RequestContent(std::string) {
  co_await NextFrame();
  // Keeps the request pending for as long as the fault is Silent. The Offline check comes after
  // the wait, so it sees the fault as it is by then.
  co_await WaitWhile([this] { return fault == Fault::Silent; });
  isContentReady = fault != Fault::Offline;
}

Task<bool> DesktopOfferwall::ShowContent(std::string) {
  isContentReady = false;
  Sheet& sheet = Sheet::Open("OfferwallSheet");
  bool isStored = true;
  const std::vector<OfferRow*> rows = sheet.GetNode().GetComponentsInChildren<OfferRow>();
  for (int i = 0; i < std::ssize(rows); ++i) {
    if (IsDone(i)) rows[i]->ShowDone();
    rows[i]->OnCompleted.Subscribe(this, [this, i, reward = rows[i]->Reward(), &isStored, &sheet] {
      isStored = Credit(i, reward);
      // Closing the sheet resumes the wait below, which then throws instead of answering true.
      if (!isStored) sheet.Close();
    });
  }
  co_await sheet.Answer();
  if (!isStored) throw StoreError("An offer's reward could not be stored");
  co_return true;
}

bool DesktopOfferwall::IsDone(int offer) const {
  return offer < std::ssize(account->dayDone) && account->dayDone[offer] == Today();
}

bool DesktopOfferwall::Credit(int offer, int reward) {
  return account.Change([&](Account& stored) {
    if (stored.balance == 0) {
      // Saves remember the id, so another device, or an account that starts over, must not repeat it.
      stored.balanceId = std::max(stored.balanceId + 1, SaturatingCast<std::int64_t>(Time::UnixNow() * 1000));
    }
    stored.balance += reward;
    // Offers skipped so far are filled with day 0, which does not count as today: crediting offer
    // 3 first makes four entries.
    if (offer >= std::ssize(stored.dayDone)) stored.dayDone.resize(offer + 1);
    stored.dayDone[offer] = Today();
  });
}

Task<std::optional<OfferwallService::Balance>> DesktopOfferwall::GetBalance() {
  if (fault == Fault::Offline) co_return std::nullopt;
  co_return Balance{account->balance, account->balanceId};
}

Task<std::optional<OfferwallService::Balance>> DesktopOfferwall::Spend(int amount) {
  // A negative amount would raise the balance, so it is refused. Spending exactly the whole
  // balance is allowed, and the next Credit then starts a new id.
  if (fault != Fault::None || amount < 0 || amount > account->balance) co_return std::nullopt;
  const auto spend = [&](Account& stored) {
    stored.balance -= amount;
    ++stored.balanceId;
  };
  if (!account.Change(spend)) co_return std::nullopt;
  co_return Balance{account->balance, account->balanceId};
}

}  // namespace com::tolvek
