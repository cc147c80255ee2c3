#include "engine/Runtime.h"

#include "engine/Components.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "engine/audio/backend/OpenAlBackend.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/device/Device.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/DrawPass.h"
#include "engine/files/Preferences.h"
#include "engine/http/backend/CurlHttpClient.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentRegistry.h"
#include "engine/scene/World.h"
#include "engine/templates/Templates.h"
#include "engine/text/Fonts.h"

namespace Engine {

/// Each may use those above it.
struct Runtime::Services : Object {
  Services(FileSystem& files, const Settings& settings)
      : random(settings.seed), preferences(files), audio(settings.isSilent ? nullptr : OpenSoundDevice()) {}

  Log log;
  SharedRandom random;
  Preferences preferences;
  Assets assets;
  Fonts fonts;
  Audio audio;
  CurlHttpClient http;
  ComponentRegistry components;
  World world;
  Templates templates;
  std::optional<Input> input;
  DrawPass drawPass;
};

Runtime::Runtime(Device& device, FileSystem& files, const Settings& settings)
    : device(device), services(std::make_unique<Services>(files, settings)) {
  Time::I().SetUnixNow(settings.unixNow);
  services->world.OnFrameStart.Subscribe(services.get(), [this] { BeginFrame(); });
  // Only now, so that it delivers in the same frame what `BeginFrame` has fed it.
  services->input.emplace();
  RegisterEngineComponents(services->components);
}

Runtime::~Runtime() { services->world.Clear(); }

void Runtime::Tick(double realSeconds) { services->world.Tick(realSeconds); }

const DrawList& Runtime::Draw() {
  services->assets.SpriteAtlas().BeginFrame();
  return services->drawPass.Run(services->world.Root(), device.ScreenSize(), Time::StepFraction());
}

void Runtime::BeginFrame() {
  services->assets.Update();
  // Through the service, since a test may have put its own client in front.
  HttpClient::I().Update();
  services->audio.Advance(Time::UnscaledDelta());
  device.PumpEvents();
  FollowFocus();
  FollowScreenSize();
}

// Some canvases outlive every scene, and nothing else would make them measure the screen again.
void Runtime::FollowScreenSize() {
  if (screenSize == device.ScreenSize()) return;
  screenSize = device.ScreenSize();
  services->world.Root().InvalidateLayout();
}

void Runtime::FollowFocus() {
  // Leaving is focus loss, then pause; coming back is the reverse.
  const bool isHidden = device.IsHidden();
  if (isPaused && !isHidden) SetPaused(false);
  if (hasFocus != (device.HasFocus() && !isHidden)) {
    hasFocus = !hasFocus;
    services->world.SetFocus(hasFocus);
  }
  if (!isPaused && isHidden) SetPaused(true);
}

void Runtime::SetPaused(bool value) {
  isPaused = value;
  services->audio.SetSuspended(value);
  services->world.SetPaused(value);
}

}  // namespace Engine
