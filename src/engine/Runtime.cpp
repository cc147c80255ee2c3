#include "engine/Runtime.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/device/Device.h"
#include "engine/draw/DrawPass.h"
#include "engine/files/Preferences.h"
#include "engine/http/HttpClient.h"
#include "engine/scene/World.h"

namespace Engine {

/// Each may use those above it.
struct Runtime::Services : Object {
  Services(Device& device, FileSystem& files, const Settings& settings) : random(settings.seed), preferences(files) {}

  Log log;
  SharedRandom random;
  Preferences preferences;
  Assets assets;
  World world;
  DrawPass drawPass;
};

Runtime::Runtime(Device& device, FileSystem& files, const Settings& settings)
    : device(device), services(std::make_unique<Services>(device, files, settings)) {
  Time::I().SetUnixNow(settings.unixNow);
  services->world.OnFrameStart.Subscribe(services.get(), [this] { BeginFrame(); });
}

Runtime::~Runtime() { services->world.Clear(); }

void Runtime::Tick(double realSeconds) { services->world.Tick(realSeconds); }

const DrawList& Runtime::Draw() {
  return services->drawPass.Run(services->world.Root(), device.ScreenSize(), Time::StepFraction());
}

void Runtime::BeginFrame() {
  services->assets.Update();
  if (!HttpClient::IsNull()) HttpClient::I().Update();
  device.PumpEvents();
  FollowFocus();
}

void Runtime::FollowFocus() {
  // Leaving is focus loss, then pause; coming back is the reverse.
  World& world = services->world;
  const bool isHidden = device.IsHidden();
  if (isPaused && !isHidden) world.SetPaused(isPaused = false);
  if (hasFocus != (device.HasFocus() && !isHidden)) world.SetFocus(hasFocus = !hasFocus);
  if (!isPaused && isHidden) world.SetPaused(isPaused = true);
}

}  // namespace Engine
