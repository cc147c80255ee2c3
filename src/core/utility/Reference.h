#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <utility>

#include "core/Namespaces.h"

namespace Vessil::Utility {

/// A live, read-only view of a value that someone else owns: every read asks the owner again. Without a getter it
/// reads as false or zero.
template <class T>
class Reference {
 public:
  Reference() = default;
  explicit Reference(std::function<T()> funcValue) : funcValue(std::move(funcValue)) {}

  void SetReference(std::function<T()> getter) { funcValue = std::move(getter); }
  /// Takes over the other's present getter, and does not follow when that is replaced.
  void CopyReference(const Reference& other) { funcValue = other.funcValue; }
  void ClearReference() { funcValue = nullptr; }

  T Value() const { return funcValue ? funcValue() : T{}; }
  operator T() const { return Value(); }
  std::string ToString() const { return fmt::to_string(Value()); }

 private:
  std::function<T()> funcValue;
};

}  // namespace Vessil::Utility
