#pragma once

#include <vector>

#include "engine/base/Action.h"
#include "network/records/ItemShopData.h"

/// The server's shop list. Callbacks follow the rules in network/Api.h.
namespace Vessil::Network::ShopRestClient {

void GetItemShopData(Action<const std::vector<ItemShopData>&> completed, Action<int> onError = {});

}  // namespace Vessil::Network::ShopRestClient
