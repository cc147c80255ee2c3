/*
 * Turns a template key into a finished node tree that callers clone. The library finds the file's
 * root element, Planner makes a plan of it, and BuildTemplate makes the nodes, which are kept
 * under the address of that element. A key and a bare file name for one file therefore share a
 * prototype. The library itself is loaded by whichever call needs it first.
 */
#include "engine/templates/Templates.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/templates/Planner.h"
#include "engine/templates/TemplateBuilder.h"
#include "engine/templates/TemplateLibrary.h"

namespace Engine {

Templates::Templates() {
  World::I().SetSceneFactory([](const std::string& name) { return I().Prototype("Scenes/" + name).Clone(); });
}

Templates::~Templates() = default;

Node& Templates::Prototype(std::string_view key) {
  const XmlElement* file = Library().FindTemplate(key);
  if (!file) throw ContentError(fmt::format("unknown template \"{}\"", key));
  // The entry goes in as null before the build starts. Meeting a null entry again means that
  // building this file has asked for the file itself.
  const auto [entry, isNew] = prototypes.try_emplace(file);
  if (!isNew && !entry->second) file->Fail("this refers to itself");
  if (!isNew) return *entry->second;
  try {
    entry->second = BuildTemplate(*Planner(Library()).Plan(*file));
  } catch (const ContentError& error) {
    // Without this the null entry would stay, and the next request would report a self-reference
    // instead of the real error.
    prototypes.erase(entry);
    // An error that already starts with this file's name needs no addition; one from another file
    // also gets the name of its user.
    if (std::string_view(error.what()).starts_with(file->file)) throw;
    throw ContentError(fmt::format("{} (used by {})", error.what(), file->file));
  }
  return *entry->second;
}

std::vector<std::string> Templates::Keys() { return Library().TemplateKeys(); }

void Templates::AddSource(const std::string& key, std::string_view xml) { Library().Add(key, xml); }

TemplateLibrary& Templates::Library() {
  if (library) return *library;
  constexpr std::string_view Folder = "Layouts/", Extension = ".xml";
  auto loaded = std::make_unique<TemplateLibrary>();
  for (const std::string& key : Assets::I().KeysIn("Layouts")) {
    const AssetFile file = *Assets::I().Locate(key);
    if (!file.path.ends_with(Extension)) continue;
    const std::string path = key.substr(Folder.size());
    // "Layouts/Scenes/Title.xml" becomes "Scenes/Title"; a key with no extension passes unchanged,
    // since rfind then gives npos.
    loaded->Add(path.substr(0, path.rfind(Extension)), file.Read());
  }
  // Stored only after every file has parsed, so an exception leaves no half-filled library and the
  // next call starts over.
  return *(library = std::move(loaded));
}

void Templates::RejectRoot(std::string_view key) {
  throw ContentError(fmt::format("the root of template \"{}\" lacks the component asked for", key));
}

}  // namespace Engine
