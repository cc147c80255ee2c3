/*
 * Runs the HTTP server as a program of its own until it receives SIGINT or SIGTERM. The command
 * line fills `options` and `address`, then the signals are blocked, the server starts and the main
 * thread sleeps in `sigwait`. Leaving the `try` block destroys the server, which ends the serving.
 * A failure to start prints one line and exits with 1.
 */
#include <CLI/CLI.hpp>
#include <csignal>
#include <cstdio>

#include "server/base/Texts.h"
#include "server/http/HttpServer.h"

int main(int argc, char** argv) {
  Server::Options options;
  Server::HttpAddress address{.port = 8080};

  CLI::App flags("Quillo's server, for several devices to share.", "quillo-server");
  flags.add_option("--data", options.dataFolder, "Folder for the database")
      ->required()
      ->check([](const std::string& folder) { return folder.empty() ? "the name is empty" : ""; });
  flags.add_option("--port", address.port, "Port; 0 takes a free one")->capture_default_str()->check(CLI::Range(65535));
  flags.add_option("--host", address.host, "Address to listen on")->capture_default_str();
  auto* key =
      flags.add_option("--private-key", address.privateKey, "The certificate's key (PEM)")->check(CLI::ExistingFile);
  auto* certificate = flags.add_option("--certificate", address.certificate, "Serve HTTPS with this certificate (PEM)")
                          ->check(CLI::ExistingFile)
                          ->needs(key);
  // The need goes both ways, so either file without the other is refused while parsing.
  key->needs(certificate);
  options.AddTo(flags);
  // Returns from `main` by itself after a bad option or `--help`.
  CLI11_PARSE(flags, argc, argv);

  // Blocked before any thread starts, so that only the wait below receives them.
  sigset_t stopSignals;
  sigemptyset(&stopSignals);
  sigaddset(&stopSignals, SIGINT);
  sigaddset(&stopSignals, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &stopSignals, nullptr);
  std::signal(SIGPIPE, SIG_IGN);  // Whoever reads the log may leave.

  try {
    if (Server::Texts::Page("sign_in").empty()) {
      throw std::runtime_error("The folder assets/Pages is missing beside the program's own");
    }
    const Server::HttpServer server(options, address);
    std::printf("Serving at %s\n", server.Url().c_str());
    // Into a pipe or file the output is buffered, so without this the line would stay unseen
    // during the wait.
    std::fflush(stdout);
    int received = 0;
    sigwait(&stopSignals, &received);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "quillo-server: %s\n", error.what());
    return 1;
  }
}
