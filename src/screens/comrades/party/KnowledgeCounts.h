#pragma once

#include <vector>

#include "rules/comrades/ComradeStatusController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// How many knowledges of each element are in effect over the whole party.
class KnowledgeCounts : public Component {
 public:
  void Initialize(const ComradeStatusController& controller);

  void Fields(FieldList& field) override;

 private:
  std::vector<TextEx*> countTexts;  ///< In the order of `KnowledgeType`.
};

}  // namespace Vessil::MainGame::UI
