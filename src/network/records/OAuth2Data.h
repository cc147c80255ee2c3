#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Namespaces.h"

namespace Vessil::Data::Network {

/// A sign-in provider, or a set of them as bits.
enum class OAuth2AccountType { None = 0, Google = 1, Apple = 2 };

/// Providers by the names that the sign-in host gives them, and sets of providers.
namespace OAuth2Response {

constexpr const char* Name(OAuth2AccountType type) {
  return type == OAuth2AccountType::Google ? "Google" : type == OAuth2AccountType::Apple ? "SignInWithApple" : "";
}
constexpr OAuth2AccountType GetType(std::string_view name) {
  for (const auto type : {OAuth2AccountType::Google, OAuth2AccountType::Apple}) {
    if (name == Name(type)) return type;
  }
  return OAuth2AccountType::None;
}
constexpr bool IsFlag(OAuth2AccountType a, OAuth2AccountType b) { return static_cast<int>(a) & static_cast<int>(b); }
constexpr OAuth2AccountType Add(OAuth2AccountType a, OAuth2AccountType b) {
  return OAuth2AccountType{static_cast<int>(a) | static_cast<int>(b)};
}
constexpr OAuth2AccountType Delete(OAuth2AccountType a, OAuth2AccountType b) {
  return OAuth2AccountType{static_cast<int>(a) & ~static_cast<int>(b)};
}

}  // namespace OAuth2Response

/// One provider linked to this account.
struct OAuthStatusData {
  std::string Status;
  std::string ProviderName;
  std::string Name;

  OAuth2AccountType Type() const { return OAuth2Response::GetType(ProviderName); }

  void Fields(auto& field) {
    field("status", Status);
    field("providerName", ProviderName);
    field("name", Name);
  }
};

struct OAuthStatusDataList {
  std::vector<OAuthStatusData> List;

  void Fields(auto& field) { field("list", List); }
};

/// The game account that the signed-in identity is linked to.
struct CognitoUserData {
  std::string Id;                  ///< Empty when there is none.
  std::int64_t LastLoginTime = 0;  ///< Unix seconds.
  std::string NickName;

  void Fields(auto& field) {
    field("id", Id);
    field("lat", LastLoginTime);
    field("name", NickName);
  }
};

}  // namespace Vessil::Data::Network
