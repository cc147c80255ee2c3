#pragma once

#include <stdexcept>

#include "core/Namespaces.h"
#include "engine/http/HttpClient.h"

namespace Vessil::Network {

/// A failure that the request layer has recognised. Its message is the error code in decimal, if it has one.
struct RestException : std::runtime_error {
  explicit RestException(const std::string& code = {}) : runtime_error(code) {}
};

/// HTTP 400.
struct BadRequestException : RestException {
  using RestException::RestException;
};
/// HTTP 401, or a login that was answered without a token.
struct InvalidJWTException : RestException {
  using RestException::RestException;
};
/// HTTP 404.
struct NotFoundException : RestException {
  using RestException::RestException;
};
/// HTTP 403 and 500.
struct InternalServerErrorException : RestException {
  using RestException::RestException;
};
/// A success that lacks what the caller needs from it.
struct BadResultException : RestException {
  BadResultException() : RestException("50013") {}
};
struct NotReachableException : RestException {};

struct TimeoutException : std::runtime_error {
  TimeoutException() : runtime_error("The server did not answer in time") {}
};

/// The exchange broke off, or ended with an error status.
struct WebRequestErrorException : std::runtime_error {
  explicit WebRequestErrorException(HttpResponse from)
      : runtime_error(from.error.empty() ? "HTTP " + std::to_string(from.status) : from.error),
        response(std::move(from)) {}

  HttpResponse response;
};

/// Throws the exception of an HTTP status, and returns if that status has none.
inline void ThrowException(int responseCode, const std::string& errorCode) {
  switch (responseCode) {
    case 400: throw BadRequestException(errorCode);
    case 401: throw InvalidJWTException(errorCode);
    case 403: throw InternalServerErrorException("40300");
    case 404: throw NotFoundException(errorCode);
    case 500: throw InternalServerErrorException(errorCode);
    default: return;
  }
}

}  // namespace Vessil::Network
