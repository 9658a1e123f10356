#pragma once

#include "runtime/display/Color.h"

// The colours that tell good from bad on the grey rows in lists of footballers: the green and the red of darker grounds
// are lost there.
namespace GreyRows {

constexpr Rgb Good = 0xDDEF4E;
constexpr Rgb Bad = 0xFFB8B8;

} // namespace GreyRows
