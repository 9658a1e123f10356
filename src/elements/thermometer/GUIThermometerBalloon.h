#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;

// The grip of a thermometer, with the value in a balloon above it. The element's own position is the balloon's tip.
class GUIThermometerBalloon : public GUIElement {
public:
    static constexpr double BUBBLE_HEIGHT = 34;
    // The balloon's distance from the middle of the tube.
    static constexpr double ABOVE_TUBE = 5;

    using GUIElement::GUIElement;

    // Moves the grip to x, and shows the value.
    void update(double x, const QString& sValue);

protected:
    void build() override;

private:
    Ref<GUIText> _txtValue;
};
