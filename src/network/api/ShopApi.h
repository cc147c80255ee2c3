#pragma once

#include "network/request/Senders.h"

/// The endpoint behind `ShopRestClient`.
namespace Vessil::Network::Api::ShopApi {

inline ServerCall GetItemShopData() { return PostWithJWT("/shop"); }

}  // namespace Vessil::Network::Api::ShopApi
