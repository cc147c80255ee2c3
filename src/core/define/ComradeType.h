/*
 * Numbers the twelve comrades from 1, and keeps 0 for no comrade.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

enum class ComradeType {
  None = 0,
  Comrade1 = 1,
  Comrade2 = 2,
  Comrade3 = 3,
  Comrade4 = 4,
  Comrade5 = 5,
  Comrade6 = 6,
  Comrade7 = 7,
  Comrade8 = 8,
  Comrade9 = 9,
  Comrade10 = 10,
  Comrade11 = 11,
  Comrade12 = 12,
};

}  // namespace Vessil
