#pragma once

#include <functional>
#include <map>

#include "core/Namespaces.h"
#include "core/define/ShopItemType.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "services/purchase/PurchaseData.h"

namespace Vessil {

/// The catalogue of what can be sold, its prices, and the buying. A paid purchase stays pending at the store until the
/// shop has granted and saved it, so neither a scene change nor an exit nor an error can lose it.
class PurchaseManager : public Component {
 public:
  /// Answers true once the purchase is granted and saved. After an exception, or false without `NoteGrant`, it comes
  /// again with the next `Initialize`.
  using PurchaseCallback = std::function<bool(ShopItemType, const PurchaseProduct&)>;

  static const std::map<ShopItemType, PurchaseData>& PurchaseItemDataList();

  /// Readies the store, and hands over any purchase left from before. Set the callback first.
  Task<> Initialize();
  PurchaseProduct GetProduct(ShopItemType shopItemType) const;
  void Buy(ShopItemType shopItemType);
  /// For the callback, just before it grants: notes the purchase in the save, so that the note and the goods are
  /// written together. A noted purchase is never handed over again, even if the store was not told in time.
  void NoteGrant();
  /// Finishes the noted purchases. Call it when the game has been saved.
  void FinishGranted();
  /// Replaces the callback, which lasts as long as its owner.
  void SetPurchaseCallback(const Object* owner, PurchaseCallback callback);

 private:
  Task<> Purchase(std::string productId);
  void Deliver(const Store::Transaction& transaction);

  Handle<const Object> callbackOwner;
  PurchaseCallback onPurchase;
  std::int64_t deliveredId = 0;  ///< The transaction that the callback was last given.
};

}  // namespace Vessil
