#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class Timeline;

// How many copies of a card there are, in a bubble that points at the card.
class GUICardAmount : public GUIElement {
public:
    static constexpr int SIZE = 26;
    // The distance from the bubble's point to its body.
    static constexpr int X_OFFSET_PEAK = 5;

    using GUIElement::GUIElement;

    void setAmount(int nAmount);
    int nAmount() const { return _nAmount; }

    // Nods at the card now and then, while the player has animations on.
    void startAnimation();
    void stopAnimation();

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIText> _txtAmount;
    Ref<Timeline> _animation;
    double _nRestingX = 0;
    int _nAmount = -1;
};
