/*
 * Prices and sells from a catalogue held in memory, while purchases live in a stored ledger.
 * Initialize has to come first, since Product and Purchase look ids up in `listings`.
 */
#pragma once

#include <map>

#include "platform/desktop/Stored.h"
#include "platform/store/Store.h"

namespace com::tolvek {

/// A store that shows the reference prices, asks for confirmation and charges nothing.
class DesktopStore : public Store {
 public:
  Task<> Initialize(std::vector<Listing> catalogue) override;
  PurchaseProduct Product(const std::string& productId) const override;
  Task<std::optional<Transaction>> Purchase(std::string productId) override;
  std::vector<Transaction> Pending() const override { return ledger->pending; }
  void Finish(std::int64_t transactionId) override;

 private:
  struct Ledger {
    // Kept apart from `pending`, so that ids go on rising after finished transactions have left
    // the list.
    std::int64_t lastId = 0;
    std::vector<Transaction> pending;

    void Fields(auto& field) {
      field("lastId", lastId);
      field("pending", pending);
    }
  };

  std::map<std::string, Listing> listings;
  Stored<Ledger> ledger{"store"};
};

}  // namespace com::tolvek
