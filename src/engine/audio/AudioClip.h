#pragma once

#include <memory>

#include "engine/assets/Asset.h"

namespace Engine {

/// A sound file, checked and measured. Its samples stay on disk until a backend first plays it.
class AudioClip : public Asset {
 public:
  /// A backend's own copy of the samples, shared with the voices that are playing it.
  struct Buffer {
    virtual ~Buffer() = default;
  };

  AudioClip(AssetFile file, float length) : file(std::move(file)), length(length) {}
  static std::unique_ptr<AudioClip> Load(const AssetFile& file);

  const AssetFile& File() const { return file; }
  /// In seconds.
  float Length() const { return length; }

  std::shared_ptr<Buffer>& BackendBuffer() const { return buffer; }
  void Release() override { buffer.reset(); }

 private:
  AssetFile file;
  float length;
  mutable std::shared_ptr<Buffer> buffer;
};

}  // namespace Engine
