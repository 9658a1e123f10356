#pragma once

class Pen;
struct ColorGradientDescriptor;

constexpr double FlapInset = 37;

// The tongue that hangs from the lower edge y of a panel, nWidth wide, into the strip with the dots of its slides.
void drawFlap(Pen& pen, double nWidth, double y, const ColorGradientDescriptor& fill);
