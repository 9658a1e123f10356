#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;

// The value above the grip of a thermometer. Its tip is at its place.
class GUIThermometerBalloon : public GUIElement {
public:
    static constexpr double BUBBLE_HEIGHT = 34;

    using GUIElement::GUIElement;

    void update(double x, const QString& sValue);

protected:
    void build() override;

private:
    Ref<GUIText> _txtValue;
};
