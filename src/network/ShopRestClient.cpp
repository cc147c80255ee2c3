/*
 * Fetches the shop's items, reading them from the payload's "list" member before handing them to
 * the caller.
 */
#include "network/ShopRestClient.h"

#include "network/api/ShopApi.h"
#include "network/request/Delivery.h"

namespace Vessil::Network::ShopRestClient {

void GetItemShopData(Action<const std::vector<ItemShopData>&> completed, Action<int> onError) {
  Subscribe(Api::ShopApi::GetItemShopData(), ListIn<ItemShopData>("list"), completed, {onError});
}

}  // namespace Vessil::Network::ShopRestClient
