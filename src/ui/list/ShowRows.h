#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/scene/Node.h"

namespace Vessil {

/// Shows the first `count` rows of a short list and hides the rest. Rows that are missing are copies of the first.
template <class Row>
void ShowRows(std::vector<Row*>& rows, std::size_t count) {
  while (rows.size() < count) rows.push_back(&Instantiate(*rows.front(), *rows.front()->GetNode().Parent()));
  for (std::size_t i = 0; i < rows.size(); ++i) rows[i]->GetNode().SetActive(i < count);
}

}  // namespace Vessil
