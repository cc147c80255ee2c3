/*
 * Runs the built quillo-drive program through the shell and judges it by its exit code and output.
 * DriveProgram gives each run a temporary folder; Script and Tour turn the .drive files into
 * parameterized tests, and the DriveTest cases feed in short scripts to pin down error messages,
 * lint findings and repeatability.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sys/wait.h>

#include "core/localization/Languages.h"
#include "engine/assets/Assets.h"
#include "engine/base/Enum.h"
#include "support/TemporaryFolder.h"

namespace Drive {
namespace {

namespace fs = std::filesystem;
using Engine::Assets;
using testing::HasSubstr;

constexpr std::string_view OptionsPrefix = "# options:";

/// Runs the real program, as a player's script would, in a folder of its own.
struct DriveProgram {
  int Run(const std::string& arguments) {
    // The arguments go in unquoted, so a caller can pass several or a redirection such as "<
    // script". The home folder lies in the temporary one, so runs of the same DriveProgram share
    // it.
    const int status = std::system(fmt::format("cd {:?} && {:?}/quillo-drive --home home {} >output 2>&1",
                                               folder.Path(), Assets::FolderBesideProgram("bin"), arguments)
                                       .c_str());
    output = Engine::AssetFile{.path = folder / "output"}.Read();
    // The -1 stands for a program that did not exit by itself, as after a crash, so it never
    // equals an expected code.
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
  }
  int Play(std::string_view script) {
    folder.Write("script", script);
    // Read from standard input, the script has no file name, so errors start with "input:" and the
    // line.
    return Run("< script");
  }

  Testing::TemporaryFolder folder;
  std::string output;
};

std::vector<fs::path> ScriptsIn(const fs::path& folder) {
  std::vector<fs::path> scripts;
  for (const fs::path& file : fs::directory_iterator(Assets::FolderBesideProgram("scripts") / folder)) {
    if (file.extension() == ".drive") scripts.push_back(file);
  }
  // A directory is listed in no fixed order, so sorting keeps the order of the tests steady.
  std::ranges::sort(scripts);
  return scripts;
}

/// Every `.drive` file beside this one is a test. Each line of `# options: ...` at its top is one run's command line.
class Script : public testing::TestWithParam<fs::path> {};

TEST_P(Script, Passes) {
  std::vector<std::string> runs;
  std::ifstream file(GetParam());
  // Stops at the first line that is not an options line, so later ones are ignored. Two such lines
  // give two runs, each in a new folder.
  for (std::string line; std::getline(file, line) && line.starts_with(OptionsPrefix);)
    runs.push_back(line.substr(OptionsPrefix.size()));
  // A script without options still runs once.
  if (runs.empty()) runs.emplace_back();
  for (const std::string& options : runs) {
    DriveProgram drive;
    EXPECT_EQ(drive.Run(fmt::format("{} {:?}", options, GetParam().string())), 0) << options << '\n' << drive.output;
  }
}

// GoogleTest allows only letters, digits and underscores in these names, so script file names must
// keep to them.
INSTANTIATE_TEST_SUITE_P(Drive, Script, testing::ValuesIn(ScriptsIn(".")),
                         [](const auto& info) { return info.param.stem().string(); });

/// The scripts of tour/ lint every screen, in each language. Their screenshots are for people, and are left out here.
class Tour : public testing::TestWithParam<Vessil::LocalizeType> {};

TEST_P(Tour, Passes) {
  for (const fs::path& path : ScriptsIn("tour")) {
    std::string options, script;
    std::ifstream file(path);
    // The line break is added even when a "shot" line is dropped, so line numbers in errors still
    // match the file on disk.
    for (std::string line; std::getline(file, line); script += '\n') {
      // Unlike in Script, only the last options line counts, and it may stand anywhere in the
      // file.
      if (line.starts_with(OptionsPrefix)) options = line.substr(OptionsPrefix.size());
      if (!line.starts_with("shot ")) script += line;
    }
    DriveProgram drive;
    drive.folder.Write("script", script);
    EXPECT_EQ(drive.Run(fmt::format("--locale {} {} script", Vessil::CodesOf(GetParam()).tag, options)), 0)
        << path.filename() << '\n'
        << drive.output;
  }
}

std::vector<Vessil::LocalizeType> Languages() {
  std::vector<Vessil::LocalizeType> languages = Engine::EnumValues<Vessil::LocalizeType>();
  // None is no language to start the program in.
  std::erase(languages, Vessil::LocalizeType::None);
  return languages;
}

INSTANTIATE_TEST_SUITE_P(Drive, Tour, testing::ValuesIn(Languages()),
                         [](const auto& info) { return std::string(Engine::EnumName(info.param)); });

TEST(DriveTest, TheSameSeedAndScriptGiveTheSameSaveWhetherOrNotItIsDrawn) {
  const auto play = [](std::string_view look) {
    DriveProgram drive;
    // An empty look leaves a blank line where "lint" would stand, so both scripts have equal line
    // numbers. The values printed by the get lines are what is compared.
    EXPECT_EQ(drive.Play(fmt::format("start\nset levels 150\nwait 20\n{}\nranking\nwait 6\ndie\nwait 12\nrestart 1\n"
                                     "start\nget stage\nget item 300002\nget item 300003\nget rankingScore\n",
                                     look)),
              0);
    return drive.output;
  };
  EXPECT_EQ(play(""), play("lint"));
}

TEST(DriveTest, TheTraceListsEachRequestWithItsStatus) {
  DriveProgram drive;
  // Has /appdata answered with 503, so that the trace shows a failed request beside a good one.
  drive.folder.Write("script", "net 503 /appdata\nuntil StandardCommonDialog\n");
  ASSERT_EQ(drive.Run("--trace requests script"), 0) << drive.output;
  EXPECT_THAT(Engine::AssetFile{.path = drive.folder / "requests"}.Read(),
              testing::AllOf(HasSubstr("GET /time 200\n"), HasSubstr("GET /appdata 503\n")));
}

TEST(DriveTest, StopsAtTheFirstFailureAndNamesItsLine) {
  const std::pair<const char*, const char*> cases[] = {
      {"dance", "no such command"},
      {"wait soon", "not a number"},
      {"wait 1 2", "too many arguments"},
      {"tap \"open", "not closed"},
      {"tap hiddenButton", "nothing visible"},
      {"tap scrolledAway", "is out of sight, at 520 868"},
      {"tap coveredButton", "is covered by"},
      {"taplink a", "no such link"},
      {"until scrolledAway 1", "not visible after 1 s"},
      {"expect nodes < 1", "it is"},
      {"lint", "overflows"},
  };
  DriveProgram drive;
  for (const auto& [line, reason] : cases) {
    // The line under test is the third, after the comment and the open, hence "input:3:". The exit
    // code is 1 even though a valid command follows.
    EXPECT_EQ(drive.Play(fmt::format("# A comment.\nopen Faults\n{}\nget nodes\n", line)), 1) << line;
    EXPECT_THAT(drive.output, testing::AllOf(HasSubstr(fmt::format("input:3: {}: ", line)), HasSubstr(reason)));
  }
  // The same screen passes with links that exist, so the failures above are due to their lines and
  // not to the screen.
  EXPECT_EQ(drive.Play("open Faults\ntaplink within\ntaplink b\ntaplink\n"), 0) << drive.output;
}

TEST(DriveTest, LintNamesEachKindOfFaultAndPassesWhatOnlyLooksLikeOne) {
  const char* faults[] = {
      "offEdge .* leaves the screen",
      "cut .* is cut by the mask .*slit",
      "cutAcross .* is cut by the mask .*list",
      "over .* lies on the text .*under",
      "split is split inside a word",
      "place shows an unfilled place",
      "tag shows a tag",
      "tiny .* is too small: 10.8 units",
      "lostButton is off the screen",
      "buriedButton lies mostly under .*topButton",
      "underWideTab lies mostly under .*wideTab",
      "underTabs lies mostly under .*narrowTab",
  };
  DriveProgram drive;
  EXPECT_EQ(drive.Play("open LintFaults\nlint\n"), 1);
  // All patterns are sought in the output of one run, so lint must report every fault and not stop
  // at the first.
  for (const char* fault : faults) EXPECT_THAT(drive.output, testing::ContainsRegex(fault));
  EXPECT_EQ(drive.Play("open LintLookAlikes\nlint\n"), 0) << drive.output;
}

TEST(DriveTest, TheMonkeyFailsOnADeadEndAndOnWhatLintFinds) {
  // Both home and monkey must notice that deadButton leads nowhere. In the last case the monkey
  // stops on a layout fault, without any lint line in the script.
  const std::pair<const char*, const char*> cases[] = {
      {"open DeadEnd\nhome", "no way back .*deadButton"},
      {"open DeadEnd\nmonkey 40", "no way back .*deadButton"},
      {"open LintFaults\nmonkey 10", "leaves the screen"},
  };
  DriveProgram drive;
  for (const auto& [lines, reason] : cases) {
    EXPECT_EQ(drive.Play(fmt::format("start\n{}\n", lines)), 1) << lines;
    EXPECT_THAT(drive.output, testing::ContainsRegex(reason));
  }
}

}  // namespace
}  // namespace Drive
