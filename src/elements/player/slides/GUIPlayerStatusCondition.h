#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"

class GUIDataGrid;
class GUIImage;
class GUIPlayCardButton;
class GUIText;

// How fit a footballer is, and which yellow or red cards he has in each competition. If he is the player's own, a
// button leads to the game's cards that make him fitter.
class GUIPlayerStatusCondition : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void init() override;
    void build() override;
    void update() override;

private:
    void buildBars(double x, double nWidth);
    void buildWarnings();
    void updateHealth();
    void onPlayCard();

    Ref<GUIDataGrid> _bars;
    Ref<GUIImage> _healthIcon;
    Ref<GUIText> _txtHealth;
    Ref<GUIPlayCardButton> _btnCard;
    // The pictures of the yellow or red cards: in the league, the cup and the international masters.
    QList<Ref<GUIImage>> _warnings;
};
