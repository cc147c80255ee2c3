/*
 * Turns the text of a key list into a track. ParseKeyList cuts it at the commas, ParseKey reads
 * each piece, and SpreadTimes fills in the missing times, which must happen before their order can
 * be checked. Last, the keys are split up by number: the track gets one curve for each number of a
 * value, with a key in it for each written key.
 */
#include "engine/animation/KeyList.h"

#include "engine/base/Enum.h"
#include "engine/scene/FieldList.h"

namespace Engine {
namespace {

struct WrittenKey {
  std::optional<float> time;
  std::vector<float> numbers;
  Ease ease = Ease::Smooth;
};

float Number(std::string_view text) {
  float number = 0;
  ParseField(number, text);
  return number;
}

WrittenKey ParseKey(std::string_view text, std::vector<std::string>& texts) {
  WrittenKey key;
  if (const std::size_t colon = text.find(':'); colon != text.npos) {
    const auto time = SplitFieldList(text.substr(0, colon));
    if (time.size() != 1) RejectField(text, "a key of the form time: value");
    key.time = Number(time.front());
    text.remove_prefix(colon + 1);
  }
  std::vector<std::string_view> words = SplitFieldList(text);
  if (words.empty()) RejectField(text, "a key with a value");
  // A lone word is the value, even if it is also the name of an ease.
  if (const auto ease = words.size() > 1 ? ParseEnum<Ease>(words.back()) : std::nullopt) {
    key.ease = *ease;
    words.pop_back();
  }

  const std::string_view first = words.front();
  if (std::string_view("+-.0123456789").find(first.front()) != text.npos) {
    for (const std::string_view word : words) key.numbers.push_back(Number(word));
  } else if (words.size() > 1) {
    RejectField(text, "one value and an ease");
  } else if (first.starts_with('#')) {
    Color color;
    ParseField(color, first);
    key.numbers = {color.r, color.g, color.b, color.a};
  } else if (first == "true" || first == "false") {
    key.numbers = {first == "true" ? 1.f : 0.f}, key.ease = Ease::Step;
  } else {
    // A curve holds numbers, so a text is stored as its index in texts. Step replaces any ease
    // that was written, since an index between two others would mean nothing.
    key.numbers = {static_cast<float>(texts.size())}, key.ease = Ease::Step;
    texts.emplace_back(first);
  }
  return key;
}

// Needs at least one key. With times 0, none, none, 3 the second key goes a third of the way from
// 0 to 3, to 1, and the third halfway from 1 to 3, to 2. A single key without a time gets 0.
void SpreadTimes(std::vector<WrittenKey>& keys, float length) {
  if (!keys.front().time) keys.front().time = 0;
  if (!keys.back().time) keys.back().time = length;
  for (std::size_t i = 1; i < keys.size(); ++i) {
    std::size_t timed = i;
    while (!keys[timed].time) ++timed;
    if (timed > i) keys[i].time = Lerp(*keys[i - 1].time, *keys[timed].time, 1.f / static_cast<float>(timed - i + 1));
  }
}

}  // namespace

AnimatorState::Track ParseKeyList(std::string_view text, float length) {
  AnimatorState::Track track;
  std::vector<WrittenKey> keys;
  // The <= lets an empty text, or the end after a last comma, still count as a piece, so keys is
  // never empty below.
  for (std::size_t start = 0; start <= text.size();) {
    const std::size_t end = std::min(text.find(',', start), text.size());
    keys.push_back(ParseKey(text.substr(start, end - start), track.texts));
    start = end + 1;
  }
  SpreadTimes(keys, length);
  if (!std::ranges::is_sorted(keys, {}, &WrittenKey::time) || *keys.back().time > length) {
    RejectField(text, "keys in order of time, within the state's length");
  }
  // Fewer texts than keys means that texts and numbers are mixed.
  if (!track.texts.empty() && track.texts.size() != keys.size()) RejectField(text, "keys of one kind");

  for (const WrittenKey& key : keys) track.curves.resize(std::max(track.curves.size(), key.numbers.size()));
  for (const WrittenKey& key : keys) {
    // A single number goes to every curve: in "0, 1 2 3" the first key counts as 0 0 0.
    const bool servesAll = key.numbers.size() == 1;
    if (!servesAll && key.numbers.size() != track.curves.size()) RejectField(text, "keys of one kind");
    for (std::size_t i = 0; i < track.curves.size(); ++i) {
      track.curves[i].keys.push_back({*key.time, key.numbers[servesAll ? 0 : i], key.ease});
    }
  }
  return track;
}

}  // namespace Engine
