#pragma once

namespace Engine {}

namespace com::tolvek {
using namespace ::Engine;
}
