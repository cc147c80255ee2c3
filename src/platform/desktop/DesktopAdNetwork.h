#pragma once

#include <string>
#include <utility>

#include "platform/ads/AdNetwork.h"

namespace com::tolvek {

/// An ad network whose only ad is the house card.
class DesktopAdNetwork : public AdNetwork, public Object {
 public:
  /// The ways in which a real network lets a game down.
  enum class Fault { None, NoFill, Silent, Expired, DisplayError };

  explicit DesktopAdNetwork(std::string name) : name(std::move(name)) {}

  Task<> StartUp(std::string key) override;
  Task<bool> Load(std::string unitId) override;
  bool CanShow(const std::string& unitId) const override { return unitId == loadedUnit && fault != Fault::Expired; }
  void Show(const std::string& unitId, Listener listener) override;
  void Discard() override { loadedUnit.clear(); }
  void OpenDebugger() override;

  Fault fault = Fault::None;

 private:
  Task<> Play(std::string unitId, Listener listener);

  std::string name, loadedUnit;
};

}  // namespace com::tolvek
