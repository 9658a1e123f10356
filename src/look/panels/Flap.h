#pragma once

class Pen;
struct ColorGradientDescriptor;

// Draws the tongue that hangs from the lower edge y of a panel, nWidth wide, into the strip with the dots of its
// slides.
void drawFlap(Pen& pen, double nWidth, double y, const ColorGradientDescriptor& fill);
// Draws the white line above the flap, which fades out towards its ends. They keep nMargin from the panel's sides.
void drawFlapEdge(Pen& pen, double nWidth, double y, double nMargin);
