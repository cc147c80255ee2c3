#pragma once

#include <cstdint>
#include <vector>

#include "platform/desktop/Stored.h"
#include "platform/offerwall/OfferwallService.h"

namespace com::tolvek {

/// A wall of house offers, each of which pays once a day.
class DesktopOfferwall : public OfferwallService, public Object {
 public:
  enum class Fault { None, Offline, Silent, SpendRefused };

  bool IsConnected() const override { return isConnected; }
  Task<bool> Connect(std::string key) override;
  bool IsContentReady(const std::string&) const override { return isContentReady; }
  Task<> RequestContent(std::string placement) override;
  Task<bool> ShowContent(std::string placement) override;
  Task<std::optional<Balance>> GetBalance() override;
  Task<std::optional<Balance>> Spend(int amount) override;

  Fault fault = Fault::None;

 private:
  struct Account {
    int balance = 0;
    std::int64_t balanceId = 0;
    std::vector<std::int64_t> dayDone;  ///< The latest of each offer, in days since 1970.

    void Fields(auto& field) {
      field("balance", balance);
      field("balanceId", balanceId);
      field("dayDone", dayDone);
    }
  };

  bool IsDone(int offer) const;
  /// Answers whether it could be stored.
  bool Credit(int offer, int reward);

  Stored<Account> account{"offerwall"};
  bool isConnected = false, isContentReady = false;
};

}  // namespace com::tolvek
