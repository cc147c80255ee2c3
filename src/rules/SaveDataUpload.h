#pragma once

namespace Vessil::MainGame::Data {

/// Whether a save also goes to the server.
enum class SaveDataUpload {
  Not,
  Normal,  ///< Unless an upload has only just been sent.
  Force,
};

}  // namespace Vessil::MainGame::Data
