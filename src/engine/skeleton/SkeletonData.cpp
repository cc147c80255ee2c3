/*
 * Turns a JSON rig into SkeletonData and checks it on the way, so that playing can rely on its
 * indices and order. FromJson reads bones, then slots, then clips, because each is checked against
 * what came before. The helpers report bad data as JsonError, which Load rethrows as a
 * ContentError with the file's path. The lookups search by name from the front, so the first of
 * two equal names wins.
 */
#include "engine/skeleton/SkeletonData.h"

#include "engine/assets/Assets.h"
#include "engine/base/ContentError.h"
#include "engine/base/Enum.h"
#include "engine/data/Json.h"

namespace Engine {
namespace {

void Require(bool condition, const std::string& fault) {
  if (!condition) throw JsonError(fault);
}

float Number(const Json& json) { return static_cast<float>(json.AsDouble()); }

/// An index below `size`, or -1 where `lowest` allows it.
int Index(const Json& json, int lowest, std::size_t size) {
  const std::int64_t index = json.AsInteger();
  // The size is made signed, or -1 would compare as a huge number. With a lowest of -1, a size of
  // 3 allows -1 to 2, and an empty list only -1.
  Require(index >= lowest && index < static_cast<std::int64_t>(size), "an index is out of range");
  return static_cast<int>(index);
}

// The result refers into the JSON, which must outlive it.
const Json::Array& Tuple(const Json& json, std::size_t size) {
  Require(json.AsArray().size() == size, "a list has the wrong length");
  return json.AsArray();
}

template <class T>
int IndexOfName(const std::vector<T>& list, std::string_view name) {
  const auto found = std::ranges::find(list, name, &T::name);
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

void ReadCurve(const Json& curves, std::string_view name, Curve& curve) {
  const Json* keys = curves.Find(name);
  // A missing curve is no error and stays without keys.
  if (!keys) return;
  for (const Json& key : keys->AsArray()) {
    const Json::Array& parts = Tuple(key, 3);
    const std::optional<Ease> ease = ParseEnum<Ease>(parts[2].AsString());
    Require(ease.has_value(), "unknown ease");
    curve.keys.push_back({Number(parts[0]), Number(parts[1]), *ease});
  }
  // Equal times pass; only a step back in time is refused.
  Require(std::ranges::is_sorted(curve.keys, {}, &Curve::Key::time), "keys are out of order");
}

SkeletonData::Slot ReadSlot(const Json& json, std::size_t boneCount) {
  SkeletonData::Slot slot{json.At("name").AsString(), Index(json.At("bone"), 0, boneCount)};
  // A slot with a box ends here: it has no pictures, and its rest picture stays -1.
  if (const Json* box = json.Find("box")) {
    const Json::Array& sides = Tuple(*box, 4);
    slot.box = Rect{Number(sides[0]), Number(sides[1]), Number(sides[2]), Number(sides[3])};
    return slot;
  }
  for (const Json& key : json.At("pictures").AsArray()) {
    // A null keeps its place in the list, so the indices after it still match the file. Only a key
    // that finds no sprite is an error.
    slot.pictures.push_back(key.IsNull() ? nullptr : Assets::I().GetSprite(key.AsString()));
    Require(key.IsNull() || slot.pictures.back(), "no picture " + key.Dump());
  }
  slot.restPicture = Index(json.At("shown"), -1, slot.pictures.size());
  slot.isAdditive = json.At("additive").AsBool();
  return slot;
}

SkeletonClip ReadClip(const Json& json, const SkeletonData& data) {
  SkeletonClip clip{json.At("name").AsString(), Number(json.At("duration"))};
  // AnimationState divides by the duration when a clip loops, so it must not be 0.
  Require(clip.duration > 0, "a clip has no length");
  for (const Json& event : json.At("events").AsArray()) {
    // An event past the end is pulled back to it, from 1.02 to 1.0 in a clip of 1 s, so that
    // playing can still reach it.
    clip.events.push_back({Tuple(event, 2)[1].AsString(), std::min(Number(event.AsArray()[0]), clip.duration)});
  }
  Require(std::ranges::is_sorted(clip.events, {}, &SkeletonEvent::time), "events are out of order");

  // Every bone gets an entry, and those the file leaves out keep empty curves. An index given
  // twice adds to the same curves, whose order is then checked as a whole.
  clip.bones.resize(data.bones.size());
  for (const Json& curves : json.At("bones").AsArray()) {
    SkeletonClip::BoneCurves& bone = clip.bones[Index(curves.At("index"), 0, clip.bones.size())];
    ReadCurve(curves, "x", bone.x);
    ReadCurve(curves, "y", bone.y);
    ReadCurve(curves, "rotation", bone.rotation);
    ReadCurve(curves, "scaleX", bone.scaleX);
    ReadCurve(curves, "scaleY", bone.scaleY);
  }
  clip.slots.resize(data.slots.size());
  for (const Json& curves : json.At("slots").AsArray()) {
    SkeletonClip::SlotCurves& slot = clip.slots[Index(curves.At("index"), 0, clip.slots.size())];
    ReadCurve(curves, "red", slot.red);
    ReadCurve(curves, "green", slot.green);
    ReadCurve(curves, "blue", slot.blue);
    ReadCurve(curves, "alpha", slot.alpha);
    ReadCurve(curves, "picture", slot.picture);
  }
  return clip;
}

}  // namespace

const SkeletonEvent* SkeletonClip::FindEvent(std::string_view eventName) const {
  const int index = IndexOfName(events, eventName);
  return index < 0 ? nullptr : &events[index];
}

std::unique_ptr<SkeletonData> SkeletonData::Load(const AssetFile& file) {
  std::string error;
  const std::optional<Json> json = Json::Parse(file.Read(), &error);
  if (!json) throw ContentError(file.path, 1, error);
  try {
    auto data = std::make_unique<SkeletonData>(FromJson(*json));
    // The key comes from the file and not the JSON, so data made by FromJson alone has none.
    data->key = file.key;
    return data;
  } catch (const JsonError& fault) {
    throw ContentError(file.path, 1, fault.what());
  }
}

SkeletonData SkeletonData::FromJson(const Json& json) {
  SkeletonData data;
  data.pictureScale = Number(json.At("pictureScale"));
  data.mixSeconds = Number(json.At("mix"));
  for (const Json& bone : json.At("bones").AsArray()) {
    // The parent is checked against the bones read so far, which rules out cycles: the third bone
    // may name 0, 1 or -1.
    data.bones.push_back({bone.At("name").AsString(),
                          Index(bone.At("parent"), -1, data.bones.size()),
                          {Number(bone.At("x")), Number(bone.At("y"))},
                          Number(bone.At("rotation"))});
  }
  for (const Json& slot : json.At("slots").AsArray()) data.slots.push_back(ReadSlot(slot, data.bones.size()));
  std::vector<SkeletonClip> clips;
  for (const Json& clip : json.At("clips").AsArray()) clips.push_back(ReadClip(clip, data));
  // Copies of the data share this one list, so a pointer to a clip holds while any of them
  // remains.
  data.clips = std::make_shared<const std::vector<SkeletonClip>>(std::move(clips));
  return data;
}

// Data held by a shared_ptr gains one more owner. Otherwise the result points here but owns
// nothing, and does not prolong the data's life.
std::shared_ptr<const SkeletonData> SkeletonData::Keep() const {
  if (auto copy = weak_from_this().lock()) return copy;
  // The assets own this one, and keep it.
  return {std::shared_ptr<void>(), this};
}

int SkeletonData::FindBone(std::string_view boneName) const { return IndexOfName(bones, boneName); }

int SkeletonData::FindSlot(std::string_view slotName) const { return IndexOfName(slots, slotName); }

const SkeletonClip* SkeletonData::FindClip(std::string_view clipName) const {
  const int index = IndexOfName(*clips, clipName);
  return index < 0 ? nullptr : &(*clips)[index];
}

}  // namespace Engine
