/*
 * Shows the party's knowledge counts, once at the start and again whenever the controller reports
 * a change.
 */
#include "screens/comrades/party/KnowledgeCounts.h"

#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

void KnowledgeCounts::Initialize(const ComradeStatusController& controller) {
  const auto knowledgeCountReflesh = [this, &controller] {
    // Types count from 1: the first text shows KnowledgeType 1, the second 2.
    for (int type = 1; auto* text : countTexts) {
      text->SetText(std::to_string(controller.KnowleadgeCountList().at(KnowledgeType{type++})));
    }
  };
  knowledgeCountReflesh();
  controller.OnChangeKnowledge.Subscribe(this, knowledgeCountReflesh);
}

void KnowledgeCounts::Fields(FieldList& field) { field("countTexts", countTexts); }

}  // namespace Vessil::MainGame::UI
