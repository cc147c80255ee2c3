#pragma once

#include "engine/scene/FieldList.h"
#include "ui/list/InfinityScrollBase.h"

namespace Vessil {

/// A recycling list or grid of cells of type `T`, which may be any component. It knows nothing of the items: its owner
/// gives their count, and a callback that fills a cell for an index. A screen derives its own list from it, registers
/// that, and writes `<List class="QuestList" template="@QuestCell" cellSize="520 110"/>`.
template <std::derived_from<Component> T, std::derived_from<InfinityScrollBase> Base = InfinityScrollBase>
class CommonInfinityScroll : public Base {
 public:
  using ChangeCallback = Action<T&, int>;
  /// Is given the cells that have just been created, before they are first filled.
  using InitializeCallback = Action<const std::vector<T*>&>;
  using IrregularItems = InfinityScrollBase::IrregularItems;

  /// Later calls change only the count and the irregular cells: the first callbacks stay.
  virtual void Initialize(int maxCount, ChangeCallback onChange, InitializeCallback onInitialize = {},
                          IrregularItems irregularItems = {}) {
    if (!this->IsInitialize()) {
      changeCallback = std::move(onChange);
      initializeCallback = std::move(onInitialize);
    }
    this->Build(maxCount, std::move(irregularItems));
  }

  T& Template() const { return *cellTemplate; }
  /// The cells that exist, from `FirstIndex` on.
  std::vector<T*> ItemList() const { return Typed(this->Cells()); }
  /// Null if no cell shows that item now.
  T* GetItem(int index) const {
    if (index < this->FirstIndex() || index > this->LastIndex()) return nullptr;
    return static_cast<T*>(this->Cells()[index - this->FirstIndex()]);
  }
  /// Whether a cell that `term` accepts shows in part.
  bool IsInside(const std::function<bool(T&)>& term) const { return this->IsAnyInside(Untyped(term), false); }
  /// Whether one shows whole.
  bool IsPerfectInside(const std::function<bool(T&)>& term) const { return this->IsAnyInside(Untyped(term), true); }

  void Fields(FieldList& field) override {
    Base::Fields(field);
    field("template", cellTemplate);
  }

 private:
  static std::vector<T*> Typed(std::span<Component* const> list) {
    std::vector<T*> typed;
    for (Component* cell : list) typed.push_back(static_cast<T*>(cell));
    return typed;
  }
  static auto Untyped(const std::function<bool(T&)>& term) {
    return [&term](Component& cell) { return term(static_cast<T&>(cell)); };
  }

  Component& MakeCell(Node& content) final { return Instantiate(*cellTemplate, content); }
  void CellsCreated(std::span<Component* const> created) final { initializeCallback(Typed(created)); }
  void BindCell(Component& cell, int index) final { changeCallback(static_cast<T&>(cell), index); }

  T* cellTemplate = nullptr;
  ChangeCallback changeCallback;
  InitializeCallback initializeCallback;
};

}  // namespace Vessil
