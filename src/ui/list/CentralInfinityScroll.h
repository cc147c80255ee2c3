#pragma once

#include "engine/base/Handle.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil {

/// A cell of a carousel.
class ICentralInfinityScrollChild {
 public:
  /// 0 at the middle of the viewport, 1 at its edge, and more beyond.
  virtual void SetCentralDistanceRate(float rate) = 0;

 protected:
  ~ICentralInfinityScrollChild() = default;
};

/// What a carousel does whatever its cells are; screens use `CentralInfinityScroll`.
class CentralScrollBase : public InfinityScrollBase {
 public:
  /// Pads both ends, so that the first and the last item can reach the middle.
  void SettinePadding();
  /// Centres the nearest item.
  void MoveCentralAnimation(float time = AnimationMoveTime, Action<int> callback = {});
  /// Finds the cell nearest the middle, and tells every cell its distance.
  void SetCentral();

  void ResetInfo() override;
  void OnScrollMove() override;
  void Fields(FieldList& field) override;
  void Enabled() override { StartSnap(); }

 protected:
  /// Another cell, or another item, is now nearest the middle.
  virtual void OnChangeCentral() {}

  Handle<Component> central;

 private:
  int NearestIndex() const;
  bool IsMovedByOthers() const;
  void StartSnap();
  Task<> MoveCentralRoutine();

  float autoScrollSpeed = 1000;  ///< Units a real second. The glide starts once a fling is down to a tenth of it.
  int centralIndex = 0;
  TaskHandle moveCentralRoutine;
};

/// A recycling list with one item a line that, once let go, glides to put the nearest item in the middle.
template <std::derived_from<ICentralInfinityScrollChild> T>
class CentralInfinityScroll : public CommonInfinityScroll<T, CentralScrollBase> {
  using List = CommonInfinityScroll<T, CentralScrollBase>;

 public:
  void Initialize(int maxCount, List::ChangeCallback onChange, List::InitializeCallback onInitialize = {},
                  List::IrregularItems irregularItems = {}) override {
    this->SettinePadding();
    List::Initialize(maxCount, std::move(onChange), std::move(onInitialize), std::move(irregularItems));
    this->SetCentral();
  }

  /// The cell nearest the middle; null if there is none, or it is an irregular cell of another type.
  T* Central() const { return dynamic_cast<T*>(this->central.Get()); }
};

}  // namespace Vessil
