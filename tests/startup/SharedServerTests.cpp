/*
 * Runs two homes against the real server program and checks invitations and ranking between them.
 * ServerProcess starts the program, reads its address from the first line of output, and stops it
 * at the end. Compete gives each home an account with a ranking score, and Ask turns a client call
 * with callbacks into a plain return value for whichever home was launched last.
 */
#include <fmt/format.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "data/save/DataStore.h"
#include "engine/assets/Assets.h"
#include "network/FriendInvitationRestClient.h"
#include "network/RankingBattleRestClient.h"
#include "support/LaunchFixture.h"

namespace Vessil {
namespace {

/// The real quillo-server, in a process of its own and on a free port.
class ServerProcess {
 public:
  explicit ServerProcess(std::string dataFolder) {
    int ends[2];
    if (pipe(ends) != 0) throw std::runtime_error("cannot make a pipe");
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    const std::string program = Assets::FolderBesideProgram("bin") + "/quillo-server";
    // Port 0 lets the system choose a free port, which is why the address must be read back from
    // the output.
    const char* const arguments[] = {program.c_str(), "--port", "0", "--data", dataFolder.c_str(), nullptr};
    const int error = posix_spawn(&id, program.c_str(), &actions, nullptr, const_cast<char**>(arguments), environ);
    posix_spawn_file_actions_destroy(&actions);
    // This copy of the write end has to be closed before reading. Otherwise a server that dies
    // without a line would leave read waiting forever.
    close(ends[1]);
    // The address is the last word of its first line.
    for (char c = 0; read(ends[0], &c, 1) == 1 && c != '\n';) url = c == ' ' ? "" : url + c;
    close(ends[0]);
    // Thrown only after both ends are closed, since no destructor runs for an object whose
    // constructor throws.
    if (error != 0) throw std::runtime_error("cannot start " + program);
  }
  ServerProcess(const ServerProcess&) = delete;
  ~ServerProcess() {
    kill(id, SIGTERM);
    int status = -1;
    waitpid(id, &status, 0);
    // Zero means that the server caught the signal and exited with code 0. Death by the signal
    // itself would give another status.
    EXPECT_EQ(status, 0) << "the server did not stop in good order";
  }

  const std::string& Url() const { return url; }

 private:
  pid_t id = 0;
  std::string url;
};

class SharedServerTest : public Testing::LaunchFixture {
 protected:
  SharedServerTest() { options.application.serverUrl = server.Url(); }
  // Members of this class are destroyed before those of the base, so without this the game would
  // outlive its server.
  ~SharedServerTest() override { game.reset(); }

  /// Makes an account, has it fight a ranking battle, and answers its id.
  std::string Compete(const std::string& home, int levels) {
    Launch(home);
    Play(fmt::format("start\nset levels {}\nranking\nwait 3\ndie\nbattle Normal\nexpect rankingScore > 0", levels));
    EXPECT_THAT(Trace(), testing::HasSubstr("POST /rb/entry 200"));
    return DataStore::User::LoadUserId();
  }

  /// What a client operation answers with.
  template <class T>
  T Ask(auto operation, auto... inputs) {
    std::optional<T> answer;
    operation(inputs..., [&](const T& value) { answer = value; }, Action<int>());
    // The answer arrives through the callback while the game runs. If none comes within the limit,
    // value() throws and the test fails.
    game->WaitUntil([&] { return answer.has_value(); }, 1);
    return answer.value();
  }

  ServerProcess server{folder / "server"};
};

TEST_F(SharedServerTest, TwoHomesInviteEachOtherAndMeetInTheRanking) {
  // The guest is made last and so is the running home, and the invitations below are sent in its
  // name. Its own id must be refused.
  const std::string host = Compete("host", 100), guest = Compete("guest", 2000);
  const auto invitedBy = [this](const std::string& id) {
    return Ask<bool>(FriendInvitationRestClient::Invitation, id);
  };
  EXPECT_FALSE(invitedBy(guest));
  EXPECT_TRUE(invitedBy(host));
  EXPECT_TRUE(invitedBy(host)) << "a repeat answers as the first did, and counts once";

  Launch("host");
  Play("until tapToStartObject");
  // Two accepted calls for the same guest still count as one invitation.
  EXPECT_EQ(Director::I().Storage().Get(TempKey::FriendInvitationCount, 0), 1);
  const auto own = Ask<RankingOwnUserData>(RankingBattleRestClient::GetRankingBattleOwnData);
  const auto list = Ask<RankingData>(RankingBattleRestClient::GetRankingData, own.RankingClass(), false).ListUser;
  const auto hostLine = std::ranges::find(list, host, &RankingOtherUserData::UserId);
  const auto guestLine = std::ranges::find(list, guest, &RankingOtherUserData::UserId);
  ASSERT_TRUE(hostLine != list.end() && guestLine != list.end());
  EXPECT_EQ(hostLine->ClassOrder, own.ClassOrder);
  EXPECT_EQ(hostLine->UserName, DataStore::UserSetting::LoadUserName());
  // A smaller order is a higher place, and the guest fought with 2000 levels against 100.
  EXPECT_LT(guestLine->ClassOrder, hostLine->ClassOrder) << "the stronger hero comes first";
}

}  // namespace
}  // namespace Vessil
