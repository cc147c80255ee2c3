/*
 * Shows the profile of a comrade, or of the hero if the pointer is null. SetData is the one way
 * in, for opening as well as for paging: it stores the pointer, sets what both cases share and
 * passes on to the comrade or hero part. Both parts end in SetFacts, which shows the known facts
 * and puts placeholders for the rest. A comrade that is not open yet has its name and profile
 * masked.
 */
#include "screens/comrades/dialogs/ProfileDialog.h"

#include <cstdlib>
#include <sstream>

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "mainscreen/frame/CharacterFigure.h"
#include "rules/comrades/ComradeStatusController.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

namespace {

// Kept as text because a birthday can be unknown.
struct Birthday {
  const char *month, *day;

  /// Each language lists what it calls the months: their names, or their numbers.
  std::string Text() const {
    std::istringstream months(GetText("Comrade/Months"));
    std::string name;
    for (int left = std::atoi(month); left > 0; --left) months >> name;
    return Format(GetText("Comrade/Birthday2"), name, day);
  }
};

// The table below is read with at(), so a comrade with an id above 12 needs an entry there first,
// or showing its profile throws.
constexpr Birthday HeroBirthday{"3", "2"};
/// By comrade id.
constexpr std::array<Birthday, 13> BirthdayList{{{"??", "??"},
                                                 {"1", "15"},
                                                 {"10", "16"},
                                                 {"2", "21"},
                                                 {"8", "6"},
                                                 {"8", "29"},
                                                 {"7", "23"},
                                                 {"6", "19"},
                                                 {"4", "9"},
                                                 {"5", "26"},
                                                 {"9", "3"},
                                                 {"11", "28"},
                                                 {"12", "13"}}};
constexpr int UnknownProfileLength = 164;

/// With a zero-width space after each, so that the line can be broken and keeps its size.
std::string UnknownProfile() {
  std::string text;
  for (int i = 0; i < UnknownProfileLength; ++i) text += "?\u200B";
  return text;
}

}  // namespace

// The controller is kept by reference for later taps and must outlive the dialog's buttons.
void ProfileDialog::Initialize(const ComradeStatusController& controller) {
  const auto page = [this, &controller](int step) {
    const auto& all = controller.ComradeStatusDataList();
    // Paging goes by id and wraps round where GetComrade finds none. If the last id is 12, a step
    // right asks for 13, gets null and goes to the front of the list. A step left from the first
    // goes to the back.
    const ComradeStatusData* next = controller.GetComrade(statusData->Id() + step);
    SetData(next ? next : (step < 0 ? all.back() : all.front()).get());
  };
  leftButton->SetClick([page] { page(-1); });
  rightButton->SetClick([page] { page(1); });
}

void ProfileDialog::OpenDialog(const ComradeStatusData* comrade) {
  SetData(comrade);
  OpenDialog();
}

void ProfileDialog::SetData(const ComradeStatusData* comrade) {
  statusData = comrade;
  figure->Show(comrade);
  // The hero has no paging. This also keeps the page function from reading a null statusData.
  leftButton->GetNode().SetActive(comrade);
  rightButton->GetNode().SetActive(comrade);
  // The parent is switched so that the count disappears together with what surrounds it. It shows
  // from the first evolution on.
  evolutionCountText->GetNode().Parent()->SetActive(comrade && comrade->EvolutionCount() > 0);
  openTermText->GetNode().SetActive(comrade && !comrade->IsOpen());
  profileText->SetColor(comrade && !comrade->IsOpen() ? ColorDefine::CommonRare : ColorDefine::Black);
  comrade ? SetComradeData(*comrade) : SetHeroData();
}

// Each evolution uncovers one fact, so at count 2 the birthday and tastes show, while likes and
// dislike are still covered. The term for opening is written in any case, but SetData shows it
// only for a comrade that is not open.
void ProfileDialog::SetComradeData(const ComradeStatusData& comrade) {
  const auto about = [&](std::string_view key) { return GetText(LocalizeSheet::Comrade, key, comrade.Id()); };
  nameText->SetText(comrade.IsOpen() ? comrade.Name() : "???");
  evolutionCountText->SetText(std::to_string(comrade.EvolutionCount()));
  openTermText->SetRichText(
      MainGameDefine::GetReleaseText(comrade.ReleaseRequestType(), comrade.ReleaseValue(), true, true));
  profileText->SetText(comrade.IsOpen() ? about("ComradeProfile") : UnknownProfile());
  SetFacts(
      {BirthdayList.at(comrade.Id()).Text(), about("ComradeTastes"), about("ComradeLikes"), about("ComradeDislike")},
      comrade.EvolutionCount());
}

// Passing the number of text fields as the known count uncovers all the facts. The evolution count
// and the opening term are left alone, as SetData has hidden them.
void ProfileDialog::SetHeroData() {
  nameText->SetText(GetText("Common/Quillomar"));
  profileText->SetText(GetText("Comrade/HeroProfile"));
  SetFacts({HeroBirthday.Text(), GetText("Comrade/HeroTastes"), GetText("Comrade/HeroLikes"),
            GetText("Comrade/HeroDislike")},
           static_cast<int>(factTexts.size()));
}

// Both lists need at least four entries, or at() throws. The text is written even if it is hidden.
// With a known count of 1, the first fact shows and the other three show their placeholder.
void ProfileDialog::SetFacts(const std::array<std::string, 4>& facts, int knownCount) {
  for (int i = 0; i < std::ssize(facts); ++i) {
    factTexts.at(i)->SetText(facts[i]);
    factTexts[i]->GetNode().SetActive(i < knownCount);
    releaseRequestObjects.at(i)->SetActive(i >= knownCount);
  }
}

void ProfileDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("figure", figure);
  field("nameText", nameText);
  field("evolutionCountText", evolutionCountText);
  field("openTermText", openTermText);
  field("profileText", profileText);
  field("leftButton", leftButton);
  field("rightButton", rightButton);
  field("factTexts", factTexts);
  field("releaseRequestObjects", releaseRequestObjects);
}

}  // namespace Vessil::MainGame::UI
