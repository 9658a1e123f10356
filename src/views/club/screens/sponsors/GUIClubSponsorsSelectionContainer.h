#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUIClubSponsorsBtn;
class GUIClubSponsorsContractWidget;
class GUIText;
class GUITileList;
class SponsorDeals;

// Shows the club's sponsor, whose contract the player can end. A club without one sees offers, to accept or to
// exchange.
class GUIClubSponsorsSelectionContainer : public GUI_KQ_Container {
public:
    GUIClubSponsorsSelectionContainer(Sprite* spParent, const Ref<SponsorDeals>& deals)
        : GUI_KQ_Container(spParent),
          _deals(deals)
    {}

protected:
    void build() override;

private:
    void update();
    // Called when the contract runs out while it is shown.
    void onContractEnd();
    void showOffers();
    void updateButtons();
    void onOffer();
    void onAccept();

    const Ref<SponsorDeals> _deals;
    Ref<GUIText> _txtInfo;
    Ref<GUITileList> _offers;
    Ref<GUIClubSponsorsContractWidget> _contract;
    // Exchanges the offers, or ends the contract.
    Ref<GUIClubSponsorsBtn> _btnChange;
    Ref<GUIClubSponsorsBtn> _btnAccept;
    // What the player must know before he ends the contract.
    Ref<GUIText> _txtEnding;
};
