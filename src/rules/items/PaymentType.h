#pragma once

namespace Vessil::MainGame::Data {

/// How a grant was come by. Only gems keep the two apart.
enum class PaymentType { Free, Paid };

}  // namespace Vessil::MainGame::Data
