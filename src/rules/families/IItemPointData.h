#pragma once

namespace Vessil::MainGame::Data {

/// Something owned that is worth points towards its family's level.
class IItemPointData {
 public:
  virtual ~IItemPointData() = default;

  virtual bool Has() const = 0;
  virtual int Level() const = 0;
  virtual int MaxLevel() const = 0;
  virtual bool IsMaxLevel() const { return Level() >= MaxLevel(); }
  /// Points for owning it,
  virtual int GetItemPoint() const = 0;
  /// for each level after the first,
  virtual int LevelUpItemPoint() const = 0;
  /// and for reaching the highest.
  virtual int LevelMaxBonusItemPoint() const = 0;
};

}  // namespace Vessil::MainGame::Data
