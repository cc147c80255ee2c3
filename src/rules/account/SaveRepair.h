#pragma once

#include "core/Namespaces.h"
#include "data/save/SaveFileKind.h"

/// What the title does about save files that are lost or damaged. A failed write throws `FileError`.
namespace Vessil::SaveRepair {

/// Holds a copy of the save files, in a folder named after the Unix time, for each occasion that some were given up.
inline constexpr const char* SetAsideFolder = "saves-set-aside";

void CopyAside();
/// Opens the file to find out.
bool IsBroken(Data::SaveFileKind kind);
/// Whether a file is broken that `RenewReplaceableFiles` cannot make again.
bool HasBrokenProgress();
/// Starts over the files that hold no progress, where they are lost or broken: the settings, the partner apps' password
/// and the second copy of the user id.
void RenewReplaceableFiles();

}  // namespace Vessil::SaveRepair
