/*
 * Picks the gradient of the band into which a share falls.
 */
#include "core/types/ValueBands.h"

#include "core/error/GameError.h"

const ColorGradientDescriptor& ValueBands::gradientAt(double nRatio) const
{
    if (aCueValuePoints.empty() || aCueValuePoints.size() != vectValueBarGradientColorsKQ.size())
        GameError::error(u"Color count not matchs the ratio count"_s);
    const auto last = aCueValuePoints.end() - 1;
    // Leaves the last band out of the search, so 1.2 ends there; 0.4 still counts as the first.
    const auto found = std::find_if(aCueValuePoints.begin(), last, [&](double nEnd) { return nRatio <= nEnd; });
    return vectValueBarGradientColorsKQ[found - aCueValuePoints.begin()];
}
