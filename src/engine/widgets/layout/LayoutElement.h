#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/widgets/layout/LayoutSource.h"

namespace Engine {

/// Overrides what its node asks of a group or is fitted to. A negative value overrides nothing.
class LayoutElement final : public Component {
 public:
  void SetPreferredSize(Vec2 value) { Change(preferred, value); }
  void SetPreferredHeight(float value) { SetPreferredSize({preferred.x, value}); }
  void SetMinSize(Vec2 value) { Change(min, value); }
  /// The parent's group leaves such a node where its anchors put it.
  bool IgnoresLayout() const { return ignoreLayout; }

  LayoutSizes Amend(int axis, LayoutSizes sizes) const;

  void Fields(FieldList& field) override;
  void FieldsChanged() override;

 private:
  void Change(Vec2& setting, Vec2 value);

  Vec2 min{-1, -1}, max{-1, -1}, preferred{-1, -1}, flexible{-1, -1};
  bool ignoreLayout = false;
};

}  // namespace Engine
