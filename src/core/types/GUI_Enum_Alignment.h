#pragma once

#include "runtime/base/Literal.h"

// Where something stands in a box, or at which of its corners.
struct GUI_Enum_Alignment {
    static constexpr Literal NONE = u"none";
    // Lets the element decide; an input field does so by the text direction.
    static constexpr Literal AUTO = u"auto";
    static constexpr Literal CENTER = u"center";
    static constexpr Literal LEFT = u"left";
    static constexpr Literal RIGHT = u"right";
    static constexpr Literal TOP = u"top";
    static constexpr Literal TOPLEFT = u"topleft";
    static constexpr Literal TOPRIGHT = u"topright";
    static constexpr Literal MIDDLE = u"middle";
    static constexpr Literal BOTTOM = u"bottom";
    static constexpr Literal BOTTOMLEFT = u"bottomleft";
    static constexpr Literal BOTTOMRIGHT = u"bottomright";
};
