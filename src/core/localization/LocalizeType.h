/*
 * Numbers the display languages from 1, with 0 for none, as the value that language lookups switch
 * on.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The display languages.
enum class LocalizeType {
  None = 0,
  Japanese = 1,
  English = 2,
  Korean = 3,
  TraditionalChinese = 4,
  SimplifiedChinese = 5,
  Spanish = 6,
  French = 7,
  Portuguese = 8,
  German = 9,
  Italian = 10,
  Vietnamese = 11,
  Thai = 12,
  Indonesian = 13,
};

}  // namespace Vessil
