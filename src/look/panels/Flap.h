#pragma once

class Pen;
struct ColorGradientDescriptor;

// A panel with slides has a flap at its lower edge, which hangs into the strip with the slides' dots.

// Draws the flap. The panel is nWidth wide, and y is its lower edge.
void drawFlap(Pen& pen, double nWidth, double y, const ColorGradientDescriptor& fill);
// Draws the white line along the panel's lower edge, above the flap. It fades out towards its ends, which keep nMargin
// from the panel's sides.
void drawFlapEdge(Pen& pen, double nWidth, double y, double nMargin);
