#pragma once

#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/Forward.h"
#include "engine/draw/Coverage.h"
#include "engine/draw/Picture.h"

namespace Engine {

/// An atlas entry's pixels, margins and all, as a texture holds them.
struct DecodedPicture {
  std::vector<Picture> levels;  ///< Premultiplied, each half the size of the last.
  /// A large picture with a texture of its own leaves out the clear rows above and below; this many above.
  int firstRow = 0;
  Coverage coverage;  ///< In texture coordinates, as if no row were left out.
};

/// Turns picture files into pixels on threads of its own.
class PictureDecoder {
 public:
  ~PictureDecoder();

  /// The result throws `ContentError` if the file is no picture.
  std::future<DecodedPicture> Decode(const AtlasEntry& entry, int mostLevels);
  /// Puts the entry before all that still wait.
  void Hurry(const AtlasEntry& entry);

 private:
  struct Job {
    const AtlasEntry* entry;  ///< Only compared.
    std::packaged_task<DecodedPicture()> work;
  };

  void Work();

  std::mutex mutex;
  std::condition_variable wake;
  std::deque<Job> jobs;
  bool isClosing = false;
  std::vector<std::jthread> threads;
};

}  // namespace Engine
