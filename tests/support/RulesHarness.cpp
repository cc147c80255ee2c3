/*
 * Builds the game's managers around a headless engine so that the rules can run with no screen.
 * Surroundings owns the set-up, and the harness exposes parts of it through references. Requests
 * are recorded and answered inside the process. Boot() makes a player from the tables and the
 * store; Reload() and NextDay() both end in Crash(), which drops the player, moves the clock and
 * boots again.
 */
#include "support/RulesHarness.h"

#include "core/clock/Timer.h"
#include "core/define/LinkSettings.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/SaveStore.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "network/ApiSession.h"
#include "network/records/PassHeldData.h"
#include "services/ads/AdManager.h"
#include "services/notifications/NotificationManager.h"
#include "services/tracking/TrackingManager.h"
#include "support/SampleTables.h"
#include "ui/sound/SoundManager.h"

namespace Testing {

using namespace Vessil;
using namespace Vessil::MainGame::Data;

namespace {

constexpr const char* ServerUrl = "http://127.0.0.1:1";

class AnsweringHttpClient : public HttpClient {
 public:
  // The answer is worked out at once but handed over in Update(), so a caller never gets its reply
  // while still inside Send().
  RequestId Send(HttpRequest request, Reply reply) override {
    pending[++lastId] = {answer(request), std::move(reply)};
    return RequestId{lastId};
  }
  void Cancel(RequestId id) override { pending.erase(static_cast<std::uint64_t>(id)); }
  void Update() override {
    // Taking the batch out first leaves `pending` empty for the replies: one that sends again adds
    // to the new map, is answered in the next Update(), and does not disturb this loop. The map is
    // ordered by id, so replies arrive in the order of sending.
    for (const auto& [id, exchange] : std::exchange(pending, {})) exchange.second(exchange.first);
  }
  std::size_t InFlight() const override { return pending.size(); }
  void WaitForReplies(double) override {}

  std::function<HttpResponse(const HttpRequest&)> answer;

 private:
  std::map<std::uint64_t, std::pair<HttpResponse, Reply>> pending;
  std::uint64_t lastId = 0;
};

template <class T>
T* AddManager() {
  return &World::I().PersistentRoot().CreateChild().AddComponent<T>();
}

}  // namespace

struct RulesHarness::Surroundings {
  Surroundings() {
    Log::SetEnabled(false);
    director.managers = {
        .userCommonManager = AddManager<UserCommonManager>(),
        .soundManager = AddManager<SoundManager>(),
        .adManager = AddManager<AdManager>(),
        .notificationManager = AddManager<NotificationManager>(),
        .trackingManager = AddManager<TrackingManager>(),
        .resource = &resource,
        .skeletonDataAsset = &skeletons,
        .masterData = &masterData,
        .storage = &storage,
    };
    session.jwt = session.cooperationJwt = "token";
  }
  // Runs before any member is destroyed, so the world is cleared while the stores and the director
  // still exist.
  ~Surroundings() { World::I().Clear(); }

  // The order of the members matters: `store` takes the engine's files, `skeletons` takes
  // `resource` and `session` takes `apiHost`, so each must be declared after what it is given.
  HeadlessEngine engine;
  AnsweringHttpClient http;
  SaveStore store{engine.files};
  Timer timer;
  LinkSettings links{ServerUrl};
  RecordingApiHost apiHost;
  ApiSession session{ServerConfig(ServerUrl), apiHost};
  ResourceManager resource;
  SkeletonDataAssetManager skeletons{resource};
  MasterDataManager masterData;
  TemporaryDataStorage storage;
  Director director;
};

RulesHarness::RulesHarness()
    : surroundings(std::make_unique<Surroundings>()),
      engine(surroundings->engine),
      tables(surroundings->masterData.EditTables()),
      storage(surroundings->storage),
      apiHost(surroundings->apiHost) {
  tables = SampleTables();
  storage.Add(TempKey::PassData, PassHeldData{1, "first season", SeasonEndTime});
  // `server` is looked up on each request, so a test may set or change it after construction.
  surroundings->http.answer = [this](const HttpRequest& request) {
    requests.push_back(request);
    return server ? server(request) : HttpResponse{.status = 200, .body = R"({"data":{}})"};
  };
  DataStore::SaveAuthenticationId();
  // The loading scene takes a while, and the upload throttle counts from start-up.
  engine.runtime.Tick(1);
  Director::I().UserCommon().Synchronize(StartTime);
}

RulesHarness::~RulesHarness() = default;

void RulesHarness::Boot() {
  // Destroys the old player before the new one is constructed; the assignment alone would have
  // both alive for a moment.
  player.reset();
  player = std::make_unique<PlayerDataManager>();
  player->Initialize(allies, enemies);
}

void RulesHarness::Reload(std::int64_t secondsAway) {
  player->SaveData(SaveDataUpload::Not);
  Crash(secondsAway);
}

// The clock moves only once the player, the timers and the open saves are gone, so the time away
// passes with no player there to react to it.
void RulesHarness::Crash(std::int64_t secondsAway) {
  player.reset();
  Timer::Clear();
  surroundings->store.CloseAll();
  Director::I().UserCommon().Synchronize(Now() + secondsAway);
  Boot();
}

void RulesHarness::NextDay(bool isNewWeek) {
  DataStore::Login::SaveLoginCount(DataStore::Login::LoadLoginCount() + 1);
  DataStore::Login::EnableResetWeekly(isNewWeek);
  Reload(UserCommonManager::Day);
}

void RulesHarness::Skip(std::int64_t seconds) {
  Director::I().UserCommon().Synchronize(Now() + seconds);
  engine.Step();
}

void RulesHarness::Give(int id, double count) { player->AddItem(AddItemData(id, count), PaymentType::Free); }

ItemStatusData& RulesHarness::Item(ItemType type) const {
  return *player->ItemStatusController().GetItemStatusData(type);
}

double RulesHarness::Count(ItemType type) const { return NumeralEx(Item(type).RealQuantity()).GetValueD(); }

int RulesHarness::RequestCount(std::string_view pathEnd) const {
  return static_cast<int>(std::ranges::count_if(requests, [&](auto& sent) { return sent.Path().ends_with(pathEnd); }));
}

}  // namespace Testing
