#pragma once

#include <unistd.h>

namespace Engine {

/// Owns the result of `open`, which is negative when the call failed.
class FileDescriptor {
 public:
  explicit FileDescriptor(int value) : value(value) {}
  FileDescriptor(const FileDescriptor&) = delete;
  FileDescriptor& operator=(const FileDescriptor&) = delete;
  ~FileDescriptor() {
    if (IsOpen()) close(value);
  }

  bool IsOpen() const { return value >= 0; }
  int Get() const { return value; }

 private:
  int value;
};

}  // namespace Engine
