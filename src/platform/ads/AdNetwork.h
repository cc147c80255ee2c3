#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Service.h"
#include "engine/task/Task.h"
#include "platform/Namespaces.h"
#include "platform/ads/AdRevenue.h"

namespace com::tolvek {

/// A supplier of rewarded videos. It holds one loaded ad at a time.
class AdNetwork {
 public:
  /// A show ends with `onClosed` or `onFailed`. `onEarned` may come as late as the frame after `onClosed`.
  struct Listener {
    Action<> onEarned, onClosed;
    Action<const std::string&> onFailed;
    Action<const AdRevenue&> onPaid;
  };

  virtual ~AdNetwork() = default;

  virtual Task<> StartUp(std::string key) = 0;
  virtual Task<bool> Load(std::string unitId) = 0;
  virtual bool CanShow(const std::string& unitId) const = 0;
  virtual void Show(const std::string& unitId, Listener listener) = 0;
  /// Forgets the loaded ad.
  virtual void Discard() = 0;
  virtual void OpenDebugger() = 0;
};

/// The two networks that the server may choose between.
class AdNetworks : public Service<AdNetworks> {
 public:
  AdNetworks(AdNetwork& direct, AdNetwork& mediation) : direct(direct), mediation(mediation) {}

  AdNetwork& direct;
  AdNetwork& mediation;
};

}  // namespace com::tolvek
