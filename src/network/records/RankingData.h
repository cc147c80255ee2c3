#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/define/RankingClass.h"
#include "core/utility/NumeralEx.h"
#include "engine/data/Record.h"
#include "network/records/LocalizeText.h"

namespace Vessil::Data::Network {

/// A big number as it travels.
struct ServerNumeralEx {
  std::int64_t Mantissa = 0;
  std::int16_t DigitIndex = 0;

  operator NumeralEx() const { return NumeralEx(Mantissa, DigitIndex); }
  Json GetValue() const { return ToJson(*this); }

  void Fields(auto& field) {
    field("va", Mantissa);
    field("di", DigitIndex);
  }
};

/// A number that names no class reads as the lowest.
constexpr RankingClass ToRankingClass(int number) {
  const bool isClass = number >= 0 && number <= static_cast<int>(RankingClass::CompetGod);
  return isClass ? RankingClass{number} : RankingClass::Beginner;
}

/// The running league. Its times are seconds from the moment of the reply.
struct RankingLeagueData {
  int UpdateToken = 0;  ///< The league's number.
  bool IsHeld = false;
  std::int64_t RemainingTime = 0;
  int NextLeagueTime = 0;
  int SkillId = 0;

  void Fields(auto& field) {
    field("ut", UpdateToken);
    field("isHeld", IsHeld);
    field("rt", RemainingTime);
    field("nht", NextLeagueTime);
    field("sid", SkillId);
  }
};

/// Where the player stands in the last league that the server saw them in.
struct RankingOwnUserData {
  ServerNumeralEx ServerScore;
  int ClassNumber = 0;
  int ClassPopulation = 0;
  int ClassOrder = 0;   ///< From 1; 0 without an entry.
  int UpdateToken = 0;  ///< That league's number.

  NumeralEx Score() const { return ServerScore; }
  Vessil::RankingClass RankingClass() const { return ToRankingClass(ClassNumber); }

  void Fields(auto& field) {
    field("sc", ServerScore);
    field("rc", ClassNumber);
    field("cp", ClassPopulation);
    field("cr", ClassOrder);
    field("pv", UpdateToken);
  }
};

/// One line of a class's ranking.
struct RankingOtherUserData {
  std::string UserId;
  std::string UserName;
  int Level = 0;
  std::string CombatPoint;
  int ClassNumber = 0;
  int ClassOrder = 0;
  int ComradeId = 0;
  int ComradeEvolution = 0;
  int CostumeNumber = 0;
  ServerNumeralEx ServerScore;

  NumeralEx Score() const { return ServerScore; }
  RankingClass RankingClassType() const { return ToRankingClass(ClassNumber); }

  void Fields(auto& field) {
    field("ui", UserId);
    field("un", UserName);
    field("lv", Level);
    field("cm", CombatPoint);
    field("rc", ClassNumber);
    field("cr", ClassOrder);
    field("ci", ComradeId);
    field("ce", ComradeEvolution);
    field("cosi", CostumeNumber);
    field("sc", ServerScore);
  }
};

/// A class's ranking, best first.
struct RankingData {
  std::vector<RankingOtherUserData> ListUser;

  void Fields(auto& field) { field("lu", ListUser); }
};

struct RankingBattleMaintenanceData {
  bool IsMaintenance = false;
  LocalizeText Description;

  void Fields(auto& field) {
    field("rankingMaint", IsMaintenance);
    field("rankingMaintDesc", Description);
  }
};

}  // namespace Vessil::Data::Network
