/*
 * Loads, pads, premultiplies and shrinks pictures on worker threads, and hands each result back
 * through a future. `Decode` copies what it needs from the entry and queues a task; `Work` takes
 * tasks from the front, where `Hurry` moves an urgent one. The mutex guards the queue and the
 * closing flag, while the decoding itself runs unlocked.
 */
#include "engine/draw/PictureDecoder.h"

#include <malloc.h>

#include <cstring>

#include "engine/draw/Atlas.h"

namespace Engine {
namespace {

constexpr int ThreadCount = 3;
/// Clear rows are left out if they come to this many pixels.
constexpr int PixelsWorthSaving = 1 << 19;

/// What a thread needs to know of an entry, which may be gone before its turn comes.
struct Order {
  std::string file;
  int width, height, margin;
  Vec2 corner, textureSize;
  bool hasOwnTexture, isHalved;
  int mostLevels;
};

Picture Blank(int width, int height) {
  return {width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * height * 4)};
}

void Premultiply(Picture& picture) {
  for (std::uint8_t *pixel = picture.bytes.data(), *end = pixel + picture.bytes.size(); pixel < end; pixel += 4) {
    // Opaque pixels would come out unchanged. For the others the division rounds: 200 at alpha 128
    // gives (25600 + 127) / 255 = 100.
    if (pixel[3] == 255) continue;
    for (int channel = 0; channel < 3; ++channel) pixel[channel] = (pixel[channel] * pixel[3] + 127) / 255;
  }
}

/// Repeats the picture's edge outwards, so that filtering never reads a neighbour.
Picture WithMargins(Picture source, int width, int height, int margin) {
  if (source.width == width && source.height == height) return source;
  Picture result = Blank(width, height);
  std::uint8_t* out = result.bytes.data();
  for (int y = 0; y < result.height; ++y) {
    // Positions outside the source clamp to its edge: with a margin of 2, rows 0, 1 and 2 of the
    // result all copy row 0.
    const std::uint8_t* row = source.At(0, std::clamp(y - margin, 0, source.height - 1));
    for (int x = 0; x < result.width; ++x, out += 4) {
      std::memcpy(out, row + 4 * std::clamp(x - margin, 0, source.width - 1), 4);
    }
  }
  return result;
}

Picture Halved(const Picture& source) {
  Picture result = Blank(std::max(source.width / 2, 1), std::max(source.height / 2, 1));
  // A source one pixel wide has no right neighbour, so its pixel counts twice, as does a single
  // row. An odd last column is left out: a width of 5 gives 2.
  const int right = source.width > 1 ? 4 : 0;
  std::uint8_t* out = result.bytes.data();
  for (int y = 0; y < result.height; ++y) {
    const std::uint8_t *upper = source.At(0, 2 * y), *lower = source.At(0, std::min(2 * y + 1, source.height - 1));
    for (int x = 0; x < result.width; ++x, upper += 8, lower += 8) {
      for (int i = 0; i < 4; ++i) *out++ = (upper[i] + upper[i + right] + lower[i] + lower[i + right] + 2) / 4;
    }
  }
  return result;
}

/// Answers how many rows went from the top.
int DropClearRows(Picture& picture, const Coverage& coverage) {
  if (coverage.ink.empty()) return 0;
  const float inkBottom = std::ranges::max(coverage.ink, {}, [](const Box& box) { return box.max.y; }).max.y;
  // The first box alone gives the top, which relies on the ink being ordered from the top down.
  // The bottom has to be searched for.
  const int top = std::max(RoundToInt(coverage.ink.front().min.y) - Atlas::Cell, 0);
  const int bottom = std::min(RoundToInt(inkBottom) + Atlas::Cell, picture.height);
  // At a width of 2048, 256 rows must go before the cut is made.
  if ((picture.height - (bottom - top)) * picture.width < PixelsWorthSaving) return 0;

  const std::ptrdiff_t rowBytes = picture.width * 4;
  // The bottom is cut first, while row numbers still count from the old top.
  picture.bytes.resize(bottom * rowBytes);
  picture.bytes.erase(picture.bytes.begin(), picture.bytes.begin() + top * rowBytes);
  picture.height = bottom - top;
  return top;
}

DecodedPicture Fill(const Order& order) {
  const int scale = order.isHalved ? 2 : 1;
  Picture picture =
      WithMargins(Picture::Load(order.file), order.width * scale, order.height * scale, order.margin * scale);
  // Averaging comes after this, or the colour of clear pixels would bleed into their neighbours.
  Premultiply(picture);
  if (order.isHalved) picture = Halved(picture);
  // Measured before rows are dropped, so the coverage still counts from the full picture's top.
  DecodedPicture result{.coverage = Coverage::Of(picture)};
  if (order.hasOwnTexture) result.firstRow = DropClearRows(picture, result.coverage);
  result.levels.push_back(std::move(picture));
  // Ends at a single pixel, which is four bytes, if the wanted number of levels is not reached
  // sooner.
  while (std::ssize(result.levels) < order.mostLevels && result.levels.back().bytes.size() > 4) {
    result.levels.push_back(Halved(result.levels.back()));
  }

  const auto toUv = [&](Box& box) {
    for (Vec2* point : {&box.min, &box.max}) {
      // Pixel 10 of an entry whose corner is at 50 in a texture 200 wide becomes 60 / 200 = 0.3.
      for (const int axis : {0, 1}) (*point)[axis] = ((*point)[axis] + order.corner[axis]) / order.textureSize[axis];
    }
  };
  std::ranges::for_each(result.coverage.ink, toUv);
  toUv(result.coverage.solid);
  return result;
}

/// One thread at a time: where a sanitizer has replaced the allocator, two first calls at once crash.
void Trim() {
  static std::mutex mutex;
  const std::scoped_lock lock(mutex);
  malloc_trim(0);
}

}  // namespace

PictureDecoder::~PictureDecoder() {
  // The flag is set under the lock, so no thread can miss it between its check and its sleep.
  // `threads` is the last member and so is destroyed first, joining the workers while the queue
  // and mutex still exist. Jobs not yet begun are dropped.
  const std::scoped_lock lock(mutex);
  isClosing = true;
  wake.notify_all();
}

std::future<DecodedPicture> PictureDecoder::Decode(const AtlasEntry& entry, int mostLevels) {
  const auto point = [](float x, float y) { return Vec2{x, y}; };
  const Order order{entry.file,
                    entry.width,
                    entry.height,
                    entry.margin,
                    point(entry.x, entry.y),
                    point(entry.texture->Width(), entry.texture->Height()),
                    entry.ownTexture != nullptr,
                    entry.isHalved,
                    mostLevels};
  // One more thread starts with each of the first three calls. The lock does not cover this, so
  // calls must not overlap.
  if (threads.size() < ThreadCount) threads.emplace_back([this] { Work(); });

  const std::scoped_lock lock(mutex);
  jobs.push_back({&entry, std::packaged_task<DecodedPicture()>([order] { return Fill(order); })});
  wake.notify_one();
  // Still under the lock, since a worker could otherwise take the job away first.
  return jobs.back().work.get_future();
}

void PictureDecoder::Hurry(const AtlasEntry& entry) {
  const std::scoped_lock lock(mutex);
  const auto job = std::ranges::find(jobs, &entry, &Job::entry);
  // The jobs that stood before it move back by one and keep their order. A job already taken is
  // not found, and nothing happens.
  if (job != jobs.end()) std::rotate(jobs.begin(), job, job + 1);
}

void PictureDecoder::Work() {
  const auto isCalled = [this] { return isClosing || !jobs.empty(); };
  while (true) {
    std::unique_lock lock(mutex);
    // The second wait has no time limit, so memory is trimmed once in each idle spell. It checks
    // the queue before sleeping, so a job added during the trim is not missed.
    if (!wake.wait_for(lock, std::chrono::seconds(1), isCalled)) {
      // The pictures have been uploaded by now, and the allocator would keep their memory.
      lock.unlock();
      Trim();
      lock.lock();
      wake.wait(lock, isCalled);
    }
    if (isClosing) return;
    Job job = std::move(jobs.front());
    jobs.pop_front();
    lock.unlock();
    // The task stores whatever `Fill` throws in the future, so a bad file does not end the thread.
    job.work();
  }
}

}  // namespace Engine
