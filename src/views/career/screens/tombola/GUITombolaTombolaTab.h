#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_tombola;
class GUITombolaCountdown;
class PrizeConfig;
class TombolaDrawings;

// What can be won in the next prize draw, and how long it is until then.
class GUITombolaTombolaTab : public GUIElement {
public:
    GUITombolaTombolaTab(Sprite* spParent, const Ref<TombolaDrawings>& drawings)
        : GUIElement(spParent),
          _drawings(drawings)
    {}

protected:
    void build() override;

private:
    void buildPrize(KQSprite* parent, double w, double h, const PrizeConfig& prize);
    // Counts down to the next draw, as soon as it is known.
    void update();
    // The time of the draw has come.
    void onCountdown();

    const Ref<TombolaDrawings> _drawings;
    Ref<GUITombolaCountdown> _countdown;
};
