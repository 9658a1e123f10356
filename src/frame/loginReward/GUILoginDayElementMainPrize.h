#pragma once

#include "frame/loginReward/GUILoginDayElement.h"

class GUIMovie;

// The large tile of the last day of a long marathon, with the main prize.
class GUILoginDayElementMainPrize : public GUILoginDayElement {
public:
    using GUILoginDayElement::GUILoginDayElement;

    // Let the prize glow while the day is selected.
    void select() override;
    void reset() override;
    // A missed day is inactive, and this tile looks the same then.
    void activate() override { _bIsActive = true; }
    void deactivate() override { _bIsActive = false; }
    // Darkens the tile once the player has the prize. A missed day gets no cross here.
    void setCompleted(bool bIsCompleted = true) override;

protected:
    void build() override;
    // The film that build() loads is the background.
    void drawBackground() override {}
    void showReward() override;

private:
    Ref<GUIText> makeCaption(double y, double nWidth, bool bBold);
    void showWhetherSelected();
    // Ends the blinking in the film once the player has the prize.
    void updateBlinking();

    // The film that fills the tile, behind all else.
    Ref<GUIMovie> _movie;
    Ref<GUIText> _txtName;
};
