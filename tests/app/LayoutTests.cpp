/*
 * Clones every template once, with the game's components registered beforehand; the `try` sits
 * inside the loop, so one run reports each template that throws a `ContentError` instead of ending
 * at the first.
 */
#include <gtest/gtest.h>

#include "app/Components.h"
#include "core/localization/TermStore.h"
#include "engine/base/ContentError.h"
#include "engine/templates/Templates.h"
#include "support/HeadlessEngine.h"

namespace Vessil {
namespace {

TEST(ShippedLayoutsTest, EveryTemplateBuilds) {
  Engine::VirtualDevice device;
  Engine::MemoryFileSystem files;
  const Engine::Runtime runtime(device, files, {});
  const TermStore terms;
  RegisterGameComponents();
  Engine::Templates& templates = Engine::Templates::I();
  for (const std::string& key : templates.Keys()) {
    try {
      templates.Prototype(key).Clone();
    } catch (const Engine::ContentError& error) {
      ADD_FAILURE() << error.what();
    }
  }
}

}  // namespace
}  // namespace Vessil
