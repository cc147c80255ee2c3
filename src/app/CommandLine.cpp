/*
 * Ties two command-line options to fields of `Application::Options`, each with a check that
 * returns its complaint, or an empty string to accept the value.
 */
#include "app/CommandLine.h"

#include <CLI/CLI.hpp>

#include "engine/http/backend/CurlHttpClient.h"

namespace Vessil {

void AddOptions(CLI::App& line, Application::Options& options) {
  line.add_option("--home", options.home, "The folder for saves")->check([](const std::string& folder) {
    return folder.empty() ? "the name is empty" : "";
  });
  // Without this option no check runs and `serverUrl` keeps its value.
  line.add_option("--server", options.serverUrl, "A server to use in place of the local one")
      ->check([](const std::string& url) {
        return CurlHttpClient::IsAllowed(url) ? "" : url + " is neither https:// nor, on this machine, http://";
      });
}

}  // namespace Vessil
