#pragma once

#include <optional>
#include <string>

#include "engine/Forward.h"
#include "engine/base/Service.h"
#include "engine/task/Task.h"

namespace com::tolvek {

/// The platform's sheet for passing something on to other people.
class ShareSheet : public Engine::Service<ShareSheet> {
 public:
  struct Payload {
    std::optional<std::string> text;
    const Engine::Sprite* image = nullptr;
  };

  virtual ~ShareSheet() = default;

  /// Opens the sheet, and answers whether the share went through.
  virtual Engine::Task<bool> Commit(Payload payload) = 0;
};

}  // namespace com::tolvek
