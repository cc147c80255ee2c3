#pragma once

#include <string>
#include <string_view>

/// Drawing, storing and checking passwords and tokens.
namespace Server::Secrets {

/// Characters from the system's secure source, each equally likely.
std::string Draw(size_t length,
                 std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789");
std::string NewToken();
std::string NewPassword();

std::string HashPassword(std::string_view password);
bool MatchesPassword(std::string_view password, std::string_view stored);
/// Takes the same time wherever the texts differ.
bool Equal(std::string_view a, std::string_view b);

/// Digests in lower-case hexadecimal.
std::string Sha256(std::string_view text);
std::string Md5(std::string_view text);

}  // namespace Server::Secrets
