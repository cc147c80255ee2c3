/*
 * Declares a pool of effects with two ways of use: take one bare and set it up by hand, or take
 * one with order, layer and speed set and its clip already started.
 */
#pragma once

#include "battle/objects/EffectObject.h"

namespace Vessil::MainGame::Battle {

enum class EffectType { SlashEffect, HitEffect, UnitDeadEffect, ReviveEffect, AvoidanceeEffect, WithstandEffect };

/// The pool of one-shot effects. The caller places an effect; it comes back by itself when its clip ends.
class EffectManager : public ObjectManager<EffectObject, EffectType> {
 public:
  /// Not yet playing.
  EffectObject& GetEffect(EffectType effectType);
  // A single argument after the layer is a speed, even when written as a whole number:
  // `GetEffect(type, order, layer, 2)` plays clip 0 at time scale 2. To choose a clip, pass both
  // the clip and the speed.
  EffectObject& GetEffect(EffectType effectType, int sortingOrder, SortingLayer layer, float timeScale = 1) {
    return GetEffect(effectType, sortingOrder, layer, 0, timeScale);
  }
  EffectObject& GetEffect(EffectType effectType, int sortingOrder, SortingLayer layer, int index, float timeScale);
  EffectObject& GetEffect(EffectType effectType, int sortingOrder, SortingLayer layer, std::string_view animationName,
                          float timeScale);

  void Reflesh() { AllReturn(); }

  void Fields(FieldList& field) override;

 protected:
  void CreateOriginalCallback(EffectObject& original, const EffectType& effectType) override;

 private:
  EffectObject& Prepare(EffectType effectType, int sortingOrder, SortingLayer layer, float timeScale);
  const SkeletonData* SkeletonOf(EffectType effectType) const;

  // A new effect type needs a pointer here, a line in `Fields` and a case in `SkeletonOf`; without
  // the case it shows the hit effect.
  const SkeletonData* slashEffect = nullptr;
  const SkeletonData* hitEffect = nullptr;
  const SkeletonData* unitDeadEffect = nullptr;
  const SkeletonData* reviveEffect = nullptr;
  const SkeletonData* avoidanceeEffect = nullptr;
  const SkeletonData* withstandEffect = nullptr;
};

}  // namespace Vessil::MainGame::Battle
