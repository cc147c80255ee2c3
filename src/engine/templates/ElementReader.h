#pragma once

#include "engine/Forward.h"

namespace Engine {

/// A component with a language of its own inside templates, such as the animator's states and clips.
///
/// Its element makes no node: the component joins the node that the element is written in, the element's attributes
/// are its fields, and its children are left for it to read. `use="Name"` stands for the library element of the same
/// kind and that name. What it reads must be in its `Fields`, or clones will lack it.
class ElementReader {
 public:
  /// Called with the library element, if any, then with the component's own if that has children. By then the whole
  /// template's nodes, components and fields are in place. The element lives as long as the `Templates`.
  virtual void ReadElement(const XmlElement& element) = 0;
};

}  // namespace Engine
