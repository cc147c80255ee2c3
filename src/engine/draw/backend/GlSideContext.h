#pragma once

#include <functional>
#include <future>
#include <mutex>

namespace Engine {

/// A second graphics context that shares its objects with the one current at its making, for other threads to use.
class GlSideContext {
 public:
  /// Without one, or if the driver offers none, work is done by whoever asks for its result.
  explicit GlSideContext(bool isWanted);
  GlSideContext(const GlSideContext&) = delete;
  /// All work must be over.
  ~GlSideContext();

  /// Has `make` make an object, and gives its name.
  std::future<unsigned> Make(std::function<unsigned()> make);

 private:
  void *display = nullptr, *context = nullptr;
  std::mutex inUse;
};

}  // namespace Engine
