#include "engine/device/backend/DesktopDevice.h"

#include <SDL.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <ctime>

#include "engine/Runtime.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/device/Pacing.h"
#include "engine/http/HttpClient.h"
#include "engine/input/Composer.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/text/Utf8.h"

namespace Engine {
namespace {

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

constexpr Clock::duration BatteryReadingInterval = 10s;

/// Unlike the steady clock this runs on while the machine sleeps, as the game clock must.
double SecondsSinceBoot() {
  timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

template <class T>
using SdlOwned = std::unique_ptr<T, decltype(&SDL_free)>;

/// The key labelled V; on a keyboard without Latin letters, the one that other keyboards label so.
SDL_Scancode PasteKey() {
  const SDL_Scancode labelled = SDL_GetScancodeFromKey(SDLK_v);
  return labelled == SDL_SCANCODE_UNKNOWN ? SDL_SCANCODE_V : labelled;
}

/// A key without a Latin letter types its own even with Ctrl. Whatever else comes then, an input method has finished.
bool IsLetterOfShortcut(const SDL_Event& event, const SDL_Event& previous) {
  if (event.type != SDL_TEXTINPUT || previous.type != SDL_KEYDOWN || !(previous.key.keysym.mod & KMOD_CTRL))
    return false;
  return Utf8::Decode(event.text.text) == std::u32string(1, previous.key.keysym.sym);
}

void HandleKey(const SDL_KeyboardEvent& key) {
  Input& input = Input::I();
  if (key.keysym.mod & KMOD_CTRL && key.keysym.scancode == PasteKey()) input.TypeText(Device::I().Clipboard());
  switch (key.keysym.sym) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      if (!key.repeat) input.PressBack();
      break;
    case SDLK_BACKSPACE: input.PressKey(Key::Backspace); break;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: input.PressKey(Key::Enter); break;
  }
}

/// SDL turns SIGTERM into a request to quit, and a closed terminal should be one too, except under `nohup`.
void QuitOnHangUp() {
  if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

}  // namespace

DesktopDevice::DesktopDevice(const std::string& title) : window(GlWindow::Kind::OnScreen, title, DesktopScreen) {
  SDL_SetWindowMinimumSize(window.Native(), RoundToInt(DesktopScreen.x / 4), RoundToInt(DesktopScreen.y / 4));
  SDL_EnableScreenSaver();
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  QuitOnHangUp();
  std::signal(SIGPIPE, SIG_IGN);  // Whoever reads the log may leave.
}

void DesktopDevice::ShowFailure(const std::string& title, const std::string& text) {
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), nullptr);
}

void DesktopDevice::Run(Runtime& runtime) {
  double now = SecondsSinceBoot();
  for (bool wasHidden = false; !World::I().IsQuitRequested();) {
    const Clock::time_point frameStart = Clock::now();
    const double previous = std::exchange(now, SecondsSinceBoot());
    const double seconds = now - previous;
    // The player may have set the machine's time since the last frame.
    Time::I().SetUnixNow(UnixNow() - seconds);
    const int frames = std::exchange(wasHidden, false) ? 1 : Pacing::FramesFor(seconds);
    for (int frame = 0; frame < frames && !World::I().IsQuitRequested(); ++frame) runtime.Tick(seconds / frames);
    if (isHidden) {
      SleepWhileHidden();
      wasHidden = true;
    } else {
      window.Show(runtime.Draw(), Assets::I().SpriteAtlas(), frameRate);
      window.AwaitFrame(frameStart, frameRate);
    }
  }
}

double DesktopDevice::UnixNow() {
  return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

void DesktopDevice::SleepWhileHidden() {
  for (SDL_Event event; isHidden && !World::I().IsQuitRequested();) {
    // A reply that came during a long sleep would be lost.
    HttpClient::I().WaitForReplies(0.1);
    const int patience = HttpClient::I().InFlight() > 0 ? 0 : -1;
    if (SDL_WaitEventTimeout(&event, patience)) HandleWindowEvent(event);
  }
  // The release of a press that was under way is among the events just dropped.
  Input::I().ReleasePointer();
}

void DesktopDevice::FollowTextFocus() {
  const Component* focus = Input::I().TextFocus();
  // Text input brings up the input method, which must not swallow keys while no field wants them, nor carry what was
  // begun in one field into the next.
  const bool hasMoved = std::exchange(textFocus, focus) != focus;
  if (SDL_IsTextInputActive() && (hasMoved || !focus)) SDL_StopTextInput();
  if (focus && !SDL_IsTextInputActive()) SDL_StartTextInput();

  const auto* composer = dynamic_cast<const Composer*>(focus);
  if (!composer) return;
  const Vec2 windowSize = window.Size();
  const Rect box = GlWindow::Letterbox(ScreenSize(), windowSize);
  const float scale = box.width / ScreenSize().x;
  const Rect place = Affine::From(box.Min(), 0, {scale, scale}).Bounds(composer->CompositionRect());
  SDL_Rect pixels{RoundToInt(place.x), RoundToInt(windowSize.y - place.Max().y), std::max(RoundToInt(place.width), 1),
                  RoundToInt(place.height)};
  SDL_SetTextInputRect(&pixels);
}

void DesktopDevice::PumpEvents() {
  FollowTextFocus();
  FollowBrowsers();
  for (SDL_Event event, previous{}; SDL_PollEvent(&event); previous = event) {
    HandleWindowEvent(event);
    if (!IsLetterOfShortcut(event, previous)) HandleInputEvent(event);
  }
}

void DesktopDevice::HandleWindowEvent(const SDL_Event& event) {
  if (event.type == SDL_QUIT) World::I().RequestQuit();
  if (event.type != SDL_WINDOWEVENT) return;
  switch (event.window.event) {
    case SDL_WINDOWEVENT_EXPOSED: window.Renderer().Invalidate(); break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: hasFocus = true; break;
    case SDL_WINDOWEVENT_FOCUS_LOST: hasFocus = false; break;
    case SDL_WINDOWEVENT_MINIMIZED: isHidden = true; break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_SHOWN: isHidden = false; break;
  }
}

void DesktopDevice::HandleInputEvent(const SDL_Event& event) {
  Input& input = Input::I();
  switch (event.type) {
    case SDL_MOUSEMOTION: input.MovePointer(ToCanvas(event.motion.x, event.motion.y)); break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) break;
      input.MovePointer(ToCanvas(event.button.x, event.button.y));
      event.button.state == SDL_PRESSED ? input.PressPointer() : input.ReleasePointer();
      break;
    case SDL_MOUSEWHEEL: input.Scroll(event.wheel.preciseY); break;
    case SDL_TEXTINPUT: input.TypeText(event.text.text); break;
    case SDL_TEXTEDITING: input.ComposeText(event.edit.text); break;
    case SDL_TEXTEDITING_EXT: input.ComposeText(SdlOwned<char>(event.editExt.text, SDL_free).get()); break;
    case SDL_KEYDOWN: HandleKey(event.key); break;
  }
}

Vec2 DesktopDevice::ToCanvas(int windowX, int windowY) const {
  const Vec2 windowSize = window.Size();
  const Rect box = GlWindow::Letterbox(ScreenSize(), windowSize);
  const Vec2 pixelCenter{static_cast<float>(windowX) + 0.5f, windowSize.y - static_cast<float>(windowY) - 0.5f};
  return (pixelCenter - box.Min()) * (ScreenSize().x / box.width);
}

std::string DesktopDevice::Locale() const {
  const SdlOwned<SDL_Locale> preferred(SDL_GetPreferredLocales(), SDL_free);
  if (!preferred || !preferred->language) return "en";
  return preferred->language + (preferred->country ? std::string("-") + preferred->country : "");
}

std::optional<float> DesktopDevice::BatteryLevel() const {
  if (Clock::now() >= nextBatteryReading) {
    nextBatteryReading = Clock::now() + BatteryReadingInterval;
    int percent = -1;
    isCharging = SDL_GetPowerInfo(nullptr, &percent) == SDL_POWERSTATE_CHARGING;
    batteryLevel = percent < 0 ? std::nullopt : std::optional(static_cast<float>(percent) / 100);
  }
  return batteryLevel;
}

std::string DesktopDevice::Clipboard() const {
  const SdlOwned<char> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

void DesktopDevice::SetClipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

// SDL would do this too, but never learns whether a browser came up.
void DesktopDevice::OpenUrl(const std::string& url) {
  std::string program = "xdg-open", address = url;
  char* arguments[] = {program.data(), address.data(), nullptr};
  // In a session of its own, or Ctrl+C in the game's terminal would close it, too.
  posix_spawnattr_t session;
  posix_spawnattr_init(&session);
  posix_spawnattr_setflags(&session, POSIX_SPAWN_SETSID);
  pid_t browser = 0;
  const int error = posix_spawnp(&browser, program.c_str(), nullptr, &session, arguments, environ);
  posix_spawnattr_destroy(&session);
  if (error != 0) return OnUnopened.Raise(url);
  browsers[browser] = url;
}

void DesktopDevice::FollowBrowsers() {
  for (auto browser = browsers.begin(); browser != browsers.end();) {
    int status = 0;
    const bool isRunning = waitpid(browser->first, &status, WNOHANG) == 0;
    if (isRunning) {
      ++browser;
      continue;
    }
    const std::string url = browser->second;
    browser = browsers.erase(browser);
    if (status != 0) OnUnopened.Raise(url);
  }
}

void DesktopDevice::SetSleepAllowed(bool isAllowed) { isAllowed ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver(); }

}  // namespace Engine
