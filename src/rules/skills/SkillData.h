#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/master/SkillMasterData.h"
#include "data/master/SkillRequestMasterData.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/base/OrderedMap.h"

namespace Vessil::MainGame::Data {

/// One passive effect: its type and target, its value, and the request that must hold before it counts. It also words
/// itself for the screens. A subclass hands over its master row and answers `Value` and `IsValidity`.
///
/// Texts are built on first use and kept. A "format" text still has places to fill: the effect slot "{0}" in a request,
/// or the value slot "<color={0}>{1}</color>" in an effect.
class SkillData : public Object {
 public:
  static constexpr const char* RequestValueColor = "#0055ff";
  static constexpr const char* ValueColor = "#ff360e";
  static constexpr const char* NegativeValueColor = "#0055ff";
  /// Link id, colour, text.
  static constexpr const char* ValueLinkFormat = "<color={1}><u><link=\"{0}\">{2}</link></u></color>";
  static constexpr const char* ValueColorFormat = "<color={0}>{1}</color>";

  Vessil::SkillType SkillType() const { return kind.Skill; }
  /// The weapon or guardian that the skill is aimed at.
  int StatusId() const { return kind.StatusId; }
  SpecialMoveType SkillSpecialMove() const { return kind.SpecialMove; }
  SpecialMoveCategory SkillSpecialMoveCategory() const { return kind.Category; }
  KnowledgeType SkillKnowledge() const { return kind.Knowledge; }
  /// The type plus the target's number: the key under which the skill is totalled.
  int SkillId() const { return skillId; }

  /// The row's place in the chain of a parent whose skills open one after another.
  virtual int SkillNumber() const { return 0; }
  /// At the present level; a percentage for most types.
  virtual float Value() const = 0;
  virtual float TextValue() const { return Value(); }
  /// Whether the row itself is in force, whatever its request says.
  virtual bool IsValidity() const = 0;
  /// 0 for none.
  virtual int SkillRequestId() const { return 0; }

  /// An empty row when there is no request.
  const SkillRequestMasterData& MainSkillRequestData() const;
  /// The rows that a `MultiRequest` stands for.
  const std::vector<const SkillRequestMasterData*>& SubSkillRequestDataList() const;

  const std::string& SkillName() const;
  /// The requests and the effect with its value.
  const std::string& SkillText() const;
  /// The effect with its value. Unless `isSkillOnly`, a counted request ("for every 2 ...") is worded around it, with
  /// a line break before the effect if `isNewline`.
  std::string GetNoneRequestSkillText(bool isSkillOnly, bool isNewline) const;
  std::string GetNoneRequestSkillText(std::string_view color, float value, bool isSkillOnly, bool isNewline) const;
  std::string GetNoneRequestSkillText(Color color, float value, bool isSkillOnly, bool isNewline) const;
  /// "10% → 12%", the next value in `color` (hexadecimal digits).
  std::string ChangeValue(int level, bool isMaxLevel, float nextValue, std::string_view color) const;

  const std::string& FormatText() const;
  const std::string& NoneRequestFormatText() const;
  const std::string& RequestFormatText() const;
  std::string GetRequestFormatText(std::string_view requestColorCode) const;
  std::string GetRequestFormatText(Color color) const;
  /// The requests alone; empty when there are none.
  const std::string& RequestText() const;
  /// One line for each request that can block the skill, by the request's id.
  const OrderedMap<int, std::string>& RequestTextList() const;
  std::string GetRequestText(bool isFormat, std::string_view requestColorCode) const;

  std::string ToReadableString(float value) const;
  /// `ValueColor` for a value that helps and `NegativeValueColor` for one that hurts.
  static const char* GetValueColor(float value, Vessil::SkillType skillType);

  /// Forgets every text and request row kept so far.
  void ResetStatus() { cache = {}; }

 protected:
  SkillData() = default;
  explicit SkillData(const SkillMasterData& row) { Initialize(row); }

  /// Makes this the skill that `row` names.
  void Initialize(const SkillMasterData& row);

 private:
  using Text = std::optional<std::string>;
  struct Cache {
    Text skillName, skillText, formatText, noneRequestFormatText, requestText, requestFormatText, perCountText;
    float textValue = 0;  ///< What `skillText` was built from.
    std::optional<OrderedMap<int, std::string>> requestTextList;
    const SkillRequestMasterData* mainRequest = nullptr;
    std::vector<const SkillRequestMasterData*> subRequests;
  };

  /// The main row, or the rows that it stands for.
  std::vector<const SkillRequestMasterData*> Requests() const;
  std::string JoinRequests(bool isCounted, bool isEnd, std::string_view color) const;

  int skillId = 0;
  SkillClassification kind;
  mutable Cache cache;
};

}  // namespace Vessil::MainGame::Data
