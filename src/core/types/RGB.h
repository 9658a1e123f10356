#pragma once

#include <QtGlobal>

// A colour taken apart. Its channels run from 0 to 255.
struct RGB {
    explicit RGB(quint32 nColor) : r(nColor >> 16 & 0xFF), g(nColor >> 8 & 0xFF), b(nColor & 0xFF), a(nColor >> 24) {}

    quint32 nColor() const { return a << 24 | r << 16 | g << 8 | b; }

    quint32 r;
    quint32 g;
    quint32 b;
    quint32 a;
};
