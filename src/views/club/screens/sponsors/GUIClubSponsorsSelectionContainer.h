#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUIClubSponsorsBtn;
class GUIImage;
class GUISponsorTerms;
class GUIText;
class GUITextCounter;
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
    void buildContract(double y, double w);
    void update();
    void showContract();
    void showOffers();
    void updateButtons();
    void onOffer();
    void onChangeButton();
    void onAccept();

    const Ref<SponsorDeals> _deals;
    Ref<GUIText> _txtInfo;
    Ref<GUITileList> _offers;
    Ref<KQSprite> _spContract;
    Ref<GUIImage> _imgLogo;
    Ref<GUIText> _txtName;
    Ref<GUITextCounter> _txtEnd;
    Ref<GUISponsorTerms> _terms;
    Ref<GUIClubSponsorsBtn> _btnShopSwitchReject;
    Ref<GUIClubSponsorsBtn> _btnAcceptContract;
    Ref<GUIText> _txtDecline;
};
