#include <fcntl.h>
#include <unistd.h>

#include <CLI/CLI.hpp>
#include <iostream>
#include <optional>
#include <random>

#include "app/Application.h"
#include "app/CommandLine.h"
#include "app/WarmUp.h"
#include "core/localization/Localization.h"
#include "engine/assets/Assets.h"
#include "engine/device/backend/DesktopDevice.h"
#include "startup/developer/DebugTopManager.h"

int main(int argc, char** argv) {
  // The next file or socket would take the number of a closed standard stream, and would be sent the log.
  for (const int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO}) {
    if (fcntl(stream, F_GETFD) < 0) open("/dev/null", O_RDWR);
  }

  Vessil::Application::Options options;
  std::string launchLink;

  CLI::App line("Quillo, an idle adventure of a cat and its comrades.", "quillo");
  Vessil::AddOptions(line, options);
  line.get_option("--home")->default_str("quillo in the XDG data folder");
  line.add_option("link", launchLink, "A link to open");
#ifndef NDEBUG
  line.add_flag_callback(
      "--developer", [&] { options.firstScene = Vessil::DebugTopManager::Scene; }, "Starts in the save tools");
#endif
  CLI11_PARSE(line, argc, argv);

  try {
    if (options.home.empty()) options.home = Vessil::Application::DefaultHome();
    Engine::DesktopDevice device("Quillo");
    device.launchLink = launchLink;
    options.engine = {.seed = std::random_device()(), .unixNow = device.UnixNow(), .isSilent = false};
    std::optional<Vessil::Application> application(std::in_place, device, options);
    if (const auto icon = Engine::Assets::I().Locate("Title/WindowIcon.png")) {
      device.SetIcon(Engine::Picture::Load(icon->path));
    }
    Vessil::WarmUp();
    device.Run(application->GetRuntime());
    // Looked up while the game still has a language.
    const std::string title = Vessil::Localization::GetText("ErrorMessageList/NotSavedTitle");
    const std::string text = Vessil::Localization::GetText("ErrorMessageList/NotSavedAtQuit");
    const bool isSaved = application->Quit();
    // The box is a process of its own, which must not hold on to the home folder if this one is killed.
    application.reset();
    if (isSaved) return 0;
    Engine::DesktopDevice::ShowFailure(title, text);
    return 1;
  } catch (const std::exception& error) {
    std::cerr << "quillo: " << error.what() << '\n';
    Engine::DesktopDevice::ShowFailure("Quillo cannot run", error.what());
    return 1;
  }
}
