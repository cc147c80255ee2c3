/*
 * Draws one training as a button, both as a node of the skill tree and as an entry in the gym.
 * Initialize must come first, since SetData needs the skill manager and DataUpdate the protein
 * count. SetData binds a training and listens to its events; these, changes in protein and the two
 * flags all lead to DataUpdate. That method decides whether the training counts as unlocked and
 * passes the answer on to the frame and level drawing.
 */
#include "screens/training/TrainingPanel.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr Color Locked{0.5f, 0.5f, 0.5f, 1};

}  // namespace

std::string TrainingName(const TrainingData& training) {
  return Format(training.RequestFormatText(), training.SkillName());
}

// The part after the level: a slash and the highest level, such as 30, or the infinity text for a
// training without an end.
std::string TrainingLevelCap(const TrainingData& training) {
  using Localization::GetText;
  return GetText("Common/USlash") +
         (training.IsInfinite() ? GetText("Common/UInfinity") : std::to_string(training.MaxLevel()));
}

// Being able to pay is not enough: the training must also be active and below its highest level.
// Protein equal to the price suffices.
bool CanReinforce(const TrainingData& training, const ItemStatusData& protein) {
  return training.IsActive() && !training.IsMaxLevel() && protein.Quantity() >= training.ProteinCount();
}

void TrainingPanel::Initialize(const ItemStatusData& protein, const MainSkillManager& skills, Action<> onClick) {
  proteinStatusData = &protein;
  mainSkillManager = &skills;
  protein.OnChangeGameQuantityCallback.Subscribe(this, &TrainingPanel::DataUpdate);
  SetClick(std::move(onClick));
}

// The tree's way in, which places the panel and draws its branch. It adds to lineImageList without
// emptying it, so a second call would draw the branch twice.
void TrainingPanel::SetData(const TrainingPanelData& data, ZoomMap& map) {
  GetNode().SetPosition(data.Position);
  for (const auto& [from, to] : TrainingTree::Branch(data.Position, data.ConnectList)) {
    lineImageList.push_back(&map.CreateLine(from, to));
  }
  // Comes after the lines are made, so that the first redraw can style them too.
  SetData(*data.TrainingData);
}

void TrainingPanel::SetData(Data::TrainingData& data) {
  for (const auto event : {&TrainingData::OnOpen, &TrainingData::OnClearHeroLevel, &TrainingData::OnLevelUpCallback}) {
    // trainingData still holds the previous training here. The gym binds the same one again at
    // each DataUpdate, and without this step its events would pile up subscriptions.
    if (trainingData) (trainingData.Get()->*event).Unsubscribe(this);
    (data.*event).Subscribe(this, &TrainingPanel::DataUpdate);
  }
  trainingData = &data;
  releaseTermText->SetRichText(
      MainGameDefine::GetReleaseText(ReleaseRequestType::HeroLevel, static_cast<float>(data.NeedHeroLevel())));
  gaugeImage->SetSprite(data.IsInfinite() ? rainbowGaugeSprite : normalGaugeSprite);
  gaugeImage->SetColor(data.IsInfinite() ? Color::White() : ColorDefine::Yellow2);
  skillNameText->SetRichText(TrainingName(data));
  skillIcon->SetSprite(mainSkillManager->GetSkillIcon(data.SkillId()));
  // A newly bound training starts unselected, so a caller that wants the highlight calls SetSelect
  // afterwards. isTraining is left as it was.
  isSelect = false;
  DataUpdate();
}

void TrainingPanel::SetSelect(bool value) {
  // The exchange stores the new value and returns the old one, so an unchanged flag costs no
  // redraw.
  if (std::exchange(isSelect, value) != value) DataUpdate();
}

void TrainingPanel::SetTrainingNow(bool value) {
  if (std::exchange(isTraining, value) != value) DataUpdate();
}

void TrainingPanel::DataUpdate() {
  // Changes that arrive while the panel is hidden are not drawn, so whoever shows it has to
  // trigger a redraw, as the gym does by activating the node before SetData.
  if (!trainingData || !GetNode().IsActiveInHierarchy()) return;
  const Data::TrainingData& data = *trainingData;
  // A training that has gained a level keeps its unlocked look even when it is not active.
  const bool isUnlocked = data.IsActive() || data.Level() > 0;
  FrameLookUpdate(isUnlocked);
  LevelUpdate(isUnlocked);
  // The required hero level is shown while it is unmet, and no longer once the training has a
  // level.
  releaseTermText->GetNode().Parent()->SetActive(!data.IsClearHeroLevel() && data.Level() == 0);
  trainingNowText->GetNode().Parent()->SetActive(isTraining);
  selectImage->SetActive(isSelect || isTraining);
  // The badge marks a training that can be started now, so one already under way never carries it.
  noticeIcon->SetActive(!isTraining && CanReinforce(data, *proteinStatusData));
}

void TrainingPanel::FrameLookUpdate(bool isUnlocked) {
  const bool isMax = trainingData->IsMaxLevel();
  // The highest level overrides both of these frames. Below it, an unlocked training under way
  // gets the blue line, and the rest, locked ones included, the yellow.
  const Sprite* const unfinishedFrame = isUnlocked && isTraining ? blueLineFrameSprite : yellowLineFrameSprite;
  backFrameImage->SetSprite(isMax ? blueFrameSprite : unfinishedFrame);
  backFrameImage->SetColor(isUnlocked ? Color::White() : Locked);
  backFrameImage->SetGrey(!isUnlocked);
  skillIcon->SetGrey(!isUnlocked);
  skillNameText->SetColor(isMax ? Color::White() : ColorDefine::Black);
  // The lines follow this panel's own training: dotted until it reaches its highest level, then
  // clearLineSprite in yellow. In the gym the list is empty.
  for (Image* line : lineImageList) {
    line->SetSprite(isMax ? clearLineSprite : dotLineSprite);
    line->SetColor(isMax ? ColorDefine::Yellow2 : ColorDefine::LightBlue1);
  }
}

void TrainingPanel::LevelUpdate(bool isUnlocked) {
  const Data::TrainingData& data = *trainingData;
  const bool isMax = data.IsMaxLevel();
  skillValueText->SetColor(isUnlocked ? ColorDefine::Yellow2 : Locked);
  skillValueText->SetRichText(data.ChangeValue(data.Level(), isMax, data.GetNextValue(), ""));
  skillValueText->SetFontSize(isMax ? 18 : 16);

  const std::string cap = Define::ColorHtmlText(TrainingLevelCap(data), isUnlocked && !isMax ? "bddbed" : "");
  skillLevel->SetRichText(std::to_string(data.Level()) + Define::SizeHtmlText(cap, 17));
  skillLevel->SetColor(isMax ? ColorDefine::Yellow2 : isUnlocked ? Color::White() : Locked);
  // Both numbers are cast first, as whole-number division would give 0 below the highest level.
  // Level 3 of 12 fills 0.25. An infinite training ignores the share and shows a full bar.
  const float share = static_cast<float>(data.Level()) / static_cast<float>(data.MaxLevel());
  gaugeImage->SetFillAmount(data.IsInfinite() ? 1 : share);
}

void TrainingPanel::Fields(FieldList& field) {
  // Without this call the fields of the base button would not be listed.
  CommonScrollButton::Fields(field);
  field("backFrameImage", backFrameImage);
  field("blueFrameSprite", blueFrameSprite);
  field("yellowLineFrameSprite", yellowLineFrameSprite);
  field("blueLineFrameSprite", blueLineFrameSprite);
  field("gaugeImage", gaugeImage);
  field("normalGaugeSprite", normalGaugeSprite);
  field("rainbowGaugeSprite", rainbowGaugeSprite);
  field("clearLineSprite", clearLineSprite);
  field("dotLineSprite", dotLineSprite);
  field("skillIcon", skillIcon);
  field("skillNameText", skillNameText);
  field("skillValueText", skillValueText);
  field("skillLevel", skillLevel);
  field("trainingNowText", trainingNowText);
  field("releaseTermText", releaseTermText);
  field("noticeIcon", noticeIcon);
  field("selectImage", selectImage);
}

}  // namespace Vessil::MainGame::UI
