#pragma once

#include "runtime/display/Filter.h"

#include <QColor>
#include <QImage>

// The most rows of a shape that Qt paints without threads. With threads, most shapes take up to twenty times as long. Qt
// uses them for a shape that has 96 pieces of rows or more. A row has three pieces: its middle, and the smoothed pixels
// at both ends.
constexpr int RowsAtOnce = 31;

QColor recolored(const QColor& color, const ColorTransform& transform);
// Colours the image. Where nothing was drawn, nothing appears.
QImage recolored(const QImage& image, const ColorTransform& transform);

// Returns the shadow that looks like the glow: one that lies straight beneath its object.
DropShadowFilter shadowOf(const GlowFilter& glow);

// Applies a filter to a premultiplied picture. The picture needs room around what is drawn, as far as the filter
// reaches. `space` leads from the filter's lengths to the picture's pixels.
QImage filtered(const QImage& image, const Filter& filter, const QTransform& space);
