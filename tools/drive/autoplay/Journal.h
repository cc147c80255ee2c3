#pragma once

#include <bitset>
#include <iosfwd>
#include <set>
#include <string>

#include "drive/autoplay/Chores.h"
#include "engine/task/Time.h"

namespace Drive::Autoplay {

/// Prints what befell the player, a line for each thing: the seconds played since the command began, a tab, and words.
class Journal {
 public:
  explicit Journal(std::ostream& out) : out(out) {}

  double Seconds() const { return Time::RealNow() - start; }

  void Note(const std::string& words);
  /// Only the first time in this command.
  void First(const std::string& words);
  /// Notes the stages, hero levels, missions and lessons that are new since the last look. The first look only takes
  /// stock.
  void Observe(const PlayerDataManager& player);
  /// One line of `name=value` pairs on where the player stands.
  void Summarize(const PlayerDataManager& player);

 private:
  struct Standing {
    int life = -1, stage = 0, heroLevel = 0, mission = 0;
    std::bitset<64> lessons = {};  ///< Those that are done, in the order of their types.
  };

  std::ostream& out;
  const double start = Time::RealNow();
  Standing last;
  std::set<std::string> firsts;
};

}  // namespace Drive::Autoplay
