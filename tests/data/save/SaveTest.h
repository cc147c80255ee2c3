/*
 * Gives the save tests a fresh store, clock and disk for each test, and counts the store's
 * callbacks.
 */
#pragma once

#include <gtest/gtest.h>

#include "core/utility/Cryption.h"
#include "data/save/DataStore.h"
#include "data/save/SaveValues.h"
#include "engine/base/Log.h"
#include "engine/task/Time.h"
#include "support/FaultyFileSystem.h"

namespace Vessil::Data {

/// A save store over a disk in memory.
class SaveTest : public testing::Test {
 protected:
  SaveTest() {
    Log::SetEnabled(false);
    Restart();
  }

  /// A new process on the same disk.
  void Restart() {
    // Replaces the old store, so unsynced values are lost while the disk stays. The callbacks
    // belong to the store and must be set again.
    store.emplace(files);
    store->OnFileBroken = [this] { ++brokenDialogs; };
    store->OnReset = [this] { ++resets; };
    brokenDialogs = resets = 0;
  }

  static std::string PathOf(SaveFileKind kind) { return "saves/" + DataStore::GetSaveFileName(kind); }
  static bool Restore(const std::string& text) { return DataStore::OverWrite(text, Cryption::GetMD5Hash(text)); }

  Log log;
  Time time;
  FaultyFileSystem files;
  // Declared after files, so that it is destroyed before the disk it works on.
  std::optional<SaveStore> store;
  int brokenDialogs = 0;
  int resets = 0;
};

}  // namespace Vessil::Data
