#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class ElementMouseEvent;
class GUIDataGrid;
class GUIText;
class GUITile;

// Shows a footballer's contract, and below it the new ones that he would sign: for how long, and at which wage.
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
    // The offers, one for each length of a contract, in the order of the configuration.
    std::vector<Offer> _offers;
};
