#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class ElementMouseEvent;
class GUIDataGrid;
class GUIText;
class GUITile;

// How long a footballer stays and what he earns, and for how long and for what he would stay on.
class GUIPlayerContractActualNew : public GUIPlayerDecisionSlide {
public:
    using GUIPlayerDecisionSlide::GUIPlayerDecisionSlide;

protected:
    void init() override;
    void build() override;
    void update() override;

private:
    struct Offer {
        Ref<GUITile> tile;
        Ref<GUIText> txtWage;
    };

    void buildOffers();
    void onOffer(const ElementMouseEvent& event);

    Ref<GUIDataGrid> _contract;
    // The offers, one for each length of a contract, in the order of the configuration. The long contract that follows
    // them comes by a card.
    std::vector<Offer> _offers;
};
