/*
 * Finds the request rows of a skill and builds its texts, keeping both in a mutable cache that
 * const getters fill on first use. JoinRequests words either the blocking or the counted requests;
 * the single phrases come from SkillWording. FormatText puts the effect into the slot of the
 * request text, and SkillText then fills in the colour and value. `Initialize` sets the type and
 * target that the wording depends on, and drops whatever was cached before.
 */
#include "rules/skills/SkillData.h"

#include <algorithm>
#include <ranges>

#include "core/Director.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "data/master/MasterDataManager.h"
#include "engine/text/Format.h"
#include "rules/skills/SkillWording.h"

namespace Vessil::MainGame::Data {

namespace {

/// The kinds that never block a skill, but multiply its value.
bool IsCounted(const SkillRequestMasterData& request) {
  using enum SkillRequestType;
  return request.Type == KnowledgePerCount || request.Type == SpecialMoveCategoryPerCount ||
         request.Type == EmptySpecialMoveCount;
}

// Names the effects for which a lower value is the better one, such as cool times and costs.
bool IsLessBetter(SkillType type) {
  using enum SkillType;
  switch (type) {
    case AllSpecialMoveCoolTime:
    case Defence:
    case EnemySpeedDown:
    case TrainingTimeShorting:
    case HeroUseGoldRate:
    case ComradeUseMatatabiRate:
    case SkillSpecialMoveCoolTime:
    case SpecialMoveCoolTime:
    case SpecialMoveCategoryCoolTime: return true;
    // The comparison covers all the slot cool times, provided that they are numbered in one run.
    default: return SpecialMoveSlot1CoolTime <= type && type <= SpecialMoveSlot6CoolTime;
  }
}

// Null means either no request (id 0) or an id without a row. Otherwise the pointer leads into the
// master list itself, and the cache holds on to it.
const SkillRequestMasterData* FindRequest(int id) {
  if (id == 0) return nullptr;
  const auto& rows = Director::I().MasterData().SkillRequestMasterDataList();
  const auto row = std::ranges::find(rows, id, &SkillRequestMasterData::Id);
  return row == rows.end() ? nullptr : &*row;
}

template <class T>
const T& Keep(std::optional<T>& kept, auto build) {
  // An empty text counts as built too, because the optional is then set. The returned reference
  // holds until the cache entry is reset.
  if (!kept) kept = build();
  return *kept;
}

}  // namespace

void SkillData::Initialize(const SkillMasterData& row) {
  skillId = row.SkillId;
  kind = Define::GetSkillType(skillId);
  // Texts and request rows kept from an earlier row would otherwise be served for the new skill.
  ResetStatus();
}

const SkillRequestMasterData& SkillData::MainSkillRequestData() const {
  static const SkillRequestMasterData none;
  // A set pointer means that the lookup is done. A missing row is recorded as the shared empty
  // one, so it is not searched for again.
  if (cache.mainRequest) return *cache.mainRequest;

  const SkillRequestMasterData* found = FindRequest(SkillRequestId());
  cache.mainRequest = found ? found : &none;
  if (cache.mainRequest->Type == SkillRequestType::MultiRequest) {
    for (const int id : cache.mainRequest->MultiRequestIdList) {
      const SkillRequestMasterData* part = FindRequest(id);
      // Parts without a row are dropped, and so are nested multi-requests, which keeps the
      // expansion one level deep and rules out cycles.
      if (part && part->Type != SkillRequestType::MultiRequest) cache.subRequests.push_back(part);
    }
  }
  return *cache.mainRequest;
}

const std::vector<const SkillRequestMasterData*>& SkillData::SubSkillRequestDataList() const {
  // Called for its side effect: it fills `subRequests`, which would be empty before the first
  // lookup.
  MainSkillRequestData();
  return cache.subRequests;
}

std::vector<const SkillRequestMasterData*> SkillData::Requests() const {
  const SkillRequestMasterData& main = MainSkillRequestData();
  if (main.Type == SkillRequestType::MultiRequest) return SubSkillRequestDataList();
  if (main.Type == SkillRequestType::None) return {};
  return {&main};
}

std::string SkillData::JoinRequests(bool isCounted, bool isEnd, std::string_view color) const {
  const auto requests = Requests();
  std::string text;
  // Works from the last request to the first, wrapping the text so far. For A, B, C it words C,
  // joins B in front of it, then A, so they read in order. Only the last request of the wanted
  // sort receives `isEnd`; the ones before it are always worded as not final.
  for (const SkillRequestMasterData* request : std::views::reverse(requests)) {
    if (IsCounted(*request) != isCounted) continue;
    text = text.empty() ? SkillWording::GetRequestText(*request, isEnd, color)
                        : Format(Localization::GetText("Skill/SkillRequest_MultiRequest"),
                                 SkillWording::GetRequestText(*request, false, color), text);
  }
  return text;
}

std::string SkillData::GetRequestText(bool isFormat, std::string_view requestColorCode) const {
  const std::string text = JoinRequests(false, isFormat, requestColorCode);
  // Without blocking requests the bare slot stands in, so that formatting an effect into it yields
  // just the effect.
  return text.empty() ? "{0}" : text;
}

const std::string& SkillData::RequestText() const {
  return Keep(cache.requestText, [this] { return JoinRequests(false, false, RequestValueColor); });
}

const OrderedMap<int, std::string>& SkillData::RequestTextList() const {
  return Keep(cache.requestTextList, [this] {
    OrderedMap<int, std::string> lines;
    for (const SkillRequestMasterData* request : Requests()) {
      // Lines are keyed by request id, so a request listed twice appears once.
      if (!IsCounted(*request)) lines[request->Id] = SkillWording::GetRequestText(*request, false, RequestValueColor);
    }
    return lines;
  });
}

const std::string& SkillData::RequestFormatText() const {
  return Keep(cache.requestFormatText, [this] { return GetRequestFormatText(RequestValueColor); });
}

std::string SkillData::GetRequestFormatText(std::string_view requestColorCode) const {
  return GetRequestText(true, requestColorCode);
}

std::string SkillData::GetRequestFormatText(Color color) const {
  return GetRequestFormatText("#" + Define::ColorDigits(color));
}

const std::string& SkillData::SkillName() const {
  return Keep(cache.skillName, [this] { return SkillWording::Name(*this); });
}

const std::string& SkillData::NoneRequestFormatText() const {
  return Keep(cache.noneRequestFormatText, [this] { return SkillWording::Effect(*this); });
}

const std::string& SkillData::FormatText() const {
  // The effect's own colour and value slots stay open here; SkillText fills them in a second step.
  return Keep(cache.formatText, [this] { return Format(RequestFormatText(), NoneRequestFormatText()); });
}

const std::string& SkillData::SkillText() const {
  const float value = TextValue();
  // Stores the new value and drops the text only if it differs, so a rise from 10 to 12 rebuilds
  // the text while the format text stays cached.
  if (std::exchange(cache.textValue, value) != value) cache.skillText.reset();
  return Keep(cache.skillText,
              [&] { return Format(FormatText(), GetValueColor(value, SkillType()), ToReadableString(value)); });
}

std::string SkillData::GetNoneRequestSkillText(bool isSkillOnly, bool isNewline) const {
  return GetNoneRequestSkillText(GetValueColor(TextValue(), SkillType()), TextValue(), isSkillOnly, isNewline);
}

std::string SkillData::GetNoneRequestSkillText(Color color, float value, bool isSkillOnly, bool isNewline) const {
  return GetNoneRequestSkillText("#" + Define::ColorDigits(color), value, isSkillOnly, isNewline);
}

std::string SkillData::GetNoneRequestSkillText(std::string_view color, float value, bool isSkillOnly,
                                               bool isNewline) const {
  // Built anew on each call, because the colour and value come from the caller.
  const std::string effect = Format(NoneRequestFormatText(), color, ToReadableString(value));
  // Final wording is asked for here, as the text must keep a slot for the effect. It is always in
  // `ValueColor`, so one cached copy serves every caller's colour.
  const std::string& perCount = Keep(cache.perCountText, [this] { return JoinRequests(true, true, ValueColor); });
  if (isSkillOnly || perCount.empty()) return effect;
  return Format(perCount, isNewline ? "\n" + effect : effect);
}

std::string SkillData::ChangeValue(int level, bool isMaxLevel, float nextValue, std::string_view color) const {
  return SkillWording::Change(*this, level, isMaxLevel, nextValue, color);
}

std::string SkillData::ToReadableString(float value) const { return SkillWording::Value(*this, value); }

const char* SkillData::GetValueColor(float value, Vessil::SkillType skillType) {
  // Zero counts as helpful in both directions. A value of -10 helps for Defence, where less is
  // better, but hurts for an ordinary effect; Reinforce4 is shown as helpful whatever its value.
  const bool isHelp = skillType == SkillType::Reinforce4 || (IsLessBetter(skillType) ? value <= 0 : value >= 0);
  return isHelp ? ValueColor : NegativeValueColor;
}

}  // namespace Vessil::MainGame::Data
