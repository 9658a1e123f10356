#pragma once

#include "runtime/display/Filter.h"

#include <QColor>
#include <QImage>

// The functions below work on single pixels: colour transforms and filters.

QColor recolored(const QColor& color, const ColorTransform& transform);
// Colours the image. Where nothing was drawn, nothing appears.
QImage recolored(const QImage& image, const ColorTransform& transform);

// Returns the shadow that looks like the glow: one that lies straight beneath its object.
DropShadowFilter shadowOf(const GlowFilter& glow);

// Applies a filter to a premultiplied picture, with room around what is drawn for the filter's reach. `space` leads
// from the filter's lengths to the picture's pixels.
QImage filtered(const QImage& image, const Filter& filter, const QTransform& space);
