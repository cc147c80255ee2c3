#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Service.h"
#include "engine/scene/Node.h"

namespace Engine {

/// The layouts of the asset tree (see docs/layouts.md). Each is built once, into a prototype that is never active, and
/// cloned from then on. A key is a path below `Layouts` such as "Scenes/Title", or just the file's name if no other
/// has it. Whatever is wrong with a layout is thrown as a `ContentError`. Also gives the `World` its scenes.
class Templates : public Service<Templates> {
 public:
  Templates();
  ~Templates();

  /// A new copy, as the last child of `parent`.
  Node& Instantiate(std::string_view key, Node& parent) { return Engine::Instantiate(Prototype(key), parent); }
  /// The same, answering the component on its root.
  template <class T>
  T& Instantiate(std::string_view key, Node& parent) {
    const T* component = Prototype(key).GetComponent<T>();
    if (!component) RejectRoot(key);
    return Engine::Instantiate(*component, parent);
  }

  Node& Prototype(std::string_view key);
  std::vector<std::string> Keys();

  /// Adds a layout or a library that is in no file.
  void AddSource(const std::string& key, std::string_view xml);

 private:
  /// Read on first use, by when all asset roots are known.
  TemplateLibrary& Library();
  [[noreturn]] static void RejectRoot(std::string_view key);

  std::unique_ptr<TemplateLibrary> library;
  std::map<const XmlElement*, std::unique_ptr<Node>> prototypes;  ///< Null while being built.
};

}  // namespace Engine
