#pragma once

#include <CLI/App.hpp>

#include "app/Application.h"

namespace Vessil {

/// Adds what every program with the game in it takes: `--home` and `--server`.
void AddOptions(CLI::App& line, Application::Options& options);

}  // namespace Vessil
