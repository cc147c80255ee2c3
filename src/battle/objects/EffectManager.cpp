/*
 * Lends out effects from a pool keyed by `EffectType` and takes each one back when it raises
 * `OnComplete`. The longer `GetEffect` overloads go through `Prepare`, which sets order, layer and
 * speed, and then start a clip by index or name. The skeleton is put on the original of a type, so
 * the copies made from it need no lookup of their own.
 */
#include "battle/objects/EffectManager.h"

#include "engine/assets/AssetField.h"
#include "engine/skeleton/SkeletonData.h"

namespace Vessil::MainGame::Battle {

void EffectManager::Fields(FieldList& field) {
  ObjectManager::Fields(field);
  field("slashEffect", slashEffect);
  field("hitEffect", hitEffect);
  field("unitDeadEffect", unitDeadEffect);
  field("reviveEffect", reviveEffect);
  field("avoidanceeEffect", avoidanceeEffect);
  field("withstandEffect", withstandEffect);
}

// The caller has to start a clip, since its end is what sends the effect back; an effect that
// never plays stays out until `Reflesh`.
EffectObject& EffectManager::GetEffect(EffectType effectType) {
  EffectObject& effect = GetObject(effectType);
  // The type is captured because the effect must go back under the key it was taken with.
  // `EffectObject::ClearContent` drops this subscription, so each taking makes a new one.
  effect.OnComplete.Subscribe(this, [this, &effect, effectType] { ReturnObject(effect, effectType); });
  return effect;
}

EffectObject& EffectManager::GetEffect(EffectType effectType, int sortingOrder, SortingLayer layer, int index,
                                       float timeScale) {
  EffectObject& effect = Prepare(effectType, sortingOrder, layer, timeScale);
  effect.SetAnimation(index);
  return effect;
}

EffectObject& EffectManager::GetEffect(EffectType effectType, int sortingOrder, SortingLayer layer,
                                       std::string_view animationName, float timeScale) {
  EffectObject& effect = Prepare(effectType, sortingOrder, layer, timeScale);
  effect.SetAnimation(animationName);
  return effect;
}

EffectObject& EffectManager::Prepare(EffectType effectType, int sortingOrder, SortingLayer layer, float timeScale) {
  EffectObject& effect = GetEffect(effectType);
  effect.SetSortingOrder(sortingOrder);
  effect.SetSortingLayerName(layer);
  effect.SetTimeScale(timeScale);
  return effect;
}

void EffectManager::CreateOriginalCallback(EffectObject& original, const EffectType& effectType) {
  original.SetSkeletonEntry(SkeletonOf(effectType));
  original.SetPosition({});
  ObjectManager::CreateOriginalCallback(original, effectType);
}

const SkeletonData* EffectManager::SkeletonOf(EffectType effectType) const {
  switch (effectType) {
    case EffectType::SlashEffect: return slashEffect;
    case EffectType::UnitDeadEffect: return unitDeadEffect;
    case EffectType::ReviveEffect: return reviveEffect;
    case EffectType::AvoidanceeEffect: return avoidanceeEffect;
    case EffectType::WithstandEffect: return withstandEffect;
    // `HitEffect` has no case of its own and is served here.
    default: return hitEffect;
  }
}

}  // namespace Vessil::MainGame::Battle
