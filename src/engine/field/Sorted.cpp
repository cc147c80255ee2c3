/*
 * Adds the layer and order to a component's field list.
 */
#include "engine/field/Sorted.h"

#include "engine/scene/FieldList.h"

namespace Engine {

void Sorted::SortingFields(FieldList& field) {
  field("layer", layer);
  field("order", order);
}

}  // namespace Engine
