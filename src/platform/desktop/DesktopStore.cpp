/*
 * Sells the listings given to Initialize by way of a confirmation sheet. A confirmed purchase is
 * written to the ledger before it is answered, and stays pending there until Finish removes it.
 * Products that were not listed get an empty price and cannot be bought.
 */
#include "platform/desktop/DesktopStore.h"

#include <fmt/format.h>

#include "engine/base/Math.h"
#include "engine/task/Time.h"
#include "platform/desktop/sheets/Sheet.h"

namespace com::tolvek {

Task<> DesktopStore::Initialize(std::vector<Listing> catalogue) {
  for (const Listing& listing : catalogue) listings[listing.definition.Id] = listing;
  co_return;
}

PurchaseProduct DesktopStore::Product(const std::string& productId) const {
  const auto found = listings.find(productId);
  if (found == listings.end()) return {};
  const int cents = found->second.referencePrice;
  // Reference prices are in cents: 1205 gives "$12.05" and 12.05. The padding to two digits keeps
  // the 5 from reading as 50 cents.
  return {fmt::format("${}.{:02}", cents / 100, cents % 100), cents / 100.0, "USD"};
}

Task<std::optional<Store::Transaction>> DesktopStore::Purchase(std::string productId) {
  if (!listings.contains(productId)) co_return std::nullopt;
  Sheet& sheet = Sheet::Open("StoreSheet");
  sheet.SetSubject(listings.at(productId).titleTerm);
  sheet.SetDetail(Product(productId).LocalizedPriceString);
  if (co_await sheet.Answer() == Sheet::Dismissed) co_return std::nullopt;
  const auto add = [&](Ledger& stored) {
    // Saves remember these ids, so another device, or a ledger that starts over, must not repeat them.
    stored.lastId = std::max(stored.lastId + 1, SaturatingCast<std::int64_t>(Time::UnixNow() * 1000));
    stored.pending.push_back({stored.lastId, productId});
  };
  if (!ledger.Change(add)) throw StoreError("The purchase could not be stored");
  // Change has already put the edited ledger in place, so the last entry is the one just added.
  co_return ledger->pending.back();
}

// An id that is not pending removes nothing. If the write fails, the transaction stays pending.
void DesktopStore::Finish(std::int64_t transactionId) {
  ledger.Change([&](Ledger& stored) {
    std::erase_if(stored.pending, [&](const Transaction& transaction) { return transaction.id == transactionId; });
  });
}

}  // namespace com::tolvek
