#pragma once

#include <stdexcept>

namespace Vessil::Data {

/// A save file, or the cloud copy of the save files, is damaged.
class SaveDataError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace Vessil::Data
