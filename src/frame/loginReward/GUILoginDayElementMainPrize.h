#pragma once

#include "frame/loginReward/GUILoginDayElement.h"

class GUIMovie;

// The last day of a long marathon, with the pack for which it is all worth it.
class GUILoginDayElementMainPrize : public GUILoginDayElement {
public:
    using GUILoginDayElement::GUILoginDayElement;

    void setData(const Day& day) override;
    void select() override;
    void reset() override;
    void activate() override { _bIsActive = true; }
    void deactivate() override { _bIsActive = false; }
    void setCompleted(bool bIsCompleted = true) override;

protected:
    void build() override;
    void drawBackground() override {}

private:
    Ref<GUIText> makeCaption(double y, double nWidth, bool bBold);
    void hideBlinking();

    Ref<GUIMovie> _movie;
    Ref<GUIText> _txtName;
};
