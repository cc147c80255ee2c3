#pragma once

#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/Service.h"
#include "engine/task/Task.h"
#include "platform/Namespaces.h"
#include "platform/store/PurchaseProduct.h"

namespace com::tolvek {

enum class ProductType { Consumable };

struct ProductDefinition {
  std::string Id;
  ProductType Type = ProductType::Consumable;
};

/// The store could not carry out what it was asked.
class StoreError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The app store. A paid transaction stays pending, across launches, until the game finishes it.
class Store : public Service<Store> {
 public:
  struct Listing {
    ProductDefinition definition;
    int referencePrice = 0;  ///< US cents.
    std::string titleTerm;   ///< Names it to the player.
  };
  struct Transaction {
    std::int64_t id = 0;
    std::string productId;

    void Fields(auto& field) {
      field("id", id);
      field("product", productId);
    }
  };

  virtual ~Store() = default;

  virtual Task<> Initialize(std::vector<Listing> catalogue) = 0;
  /// Blank for a product that the store does not know.
  virtual PurchaseProduct Product(const std::string& productId) const = 0;
  /// Answers nothing if the player chose not to pay. Throws `StoreError` if the payment failed.
  virtual Task<std::optional<Transaction>> Purchase(std::string productId) = 0;
  /// Oldest first.
  virtual std::vector<Transaction> Pending() const = 0;
  virtual void Finish(std::int64_t transactionId) = 0;
};

}  // namespace com::tolvek
