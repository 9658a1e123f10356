#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUIClubSponsorsBtn;
class GUIClubSponsorsContractWidget;
class GUIText;
class GUITileList;
class SponsorDeals;

// The club's sponsor, or those who would like to be.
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
    void onContractEnd();
    void showOffers();
    void updateButtons();
    void onOffer();
    void onChangeButton();
    void onAccept();

    const Ref<SponsorDeals> _deals;
    Ref<GUIText> _txtInfo;
    Ref<GUITileList> _offers;
    Ref<GUIClubSponsorsContractWidget> _contract;
    Ref<GUIClubSponsorsBtn> _btnShopSwitchReject;
    Ref<GUIClubSponsorsBtn> _btnAcceptContract;
    Ref<GUIText> _txtDecline;
};
