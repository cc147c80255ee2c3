#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/text/Label.h"

namespace Vessil {

/// A label that tells when its text is set, by code or by a change of language.
class TextMeshEx : public Label {
 public:
  using Label::Label;

  Event<> OnChangeText;

 protected:
  void TextSet() override { OnChangeText.Raise(); }
};

}  // namespace Vessil
