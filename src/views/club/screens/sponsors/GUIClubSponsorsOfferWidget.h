#pragma once

#include "look/controls/GUITile.h"

class Data_sponsor_club;
class GUIImage;
class GUISponsorTerms;
class GUIText;

// A sponsor's offer, which the player can select.
class GUIClubSponsorsOfferWidget : public GUITile {
public:
    using GUITile::GUITile;

    void setData(const Ref<Data_sponsor_club>& offer, const QString& sPicture);
    const Ref<Data_sponsor_club>& offerData() const { return _offer; }

protected:
    void build() override;

private:
    Ref<Data_sponsor_club> _offer;
    Ref<GUIImage> _imgLogo;
    Ref<GUIText> _txtName;
    Ref<GUISponsorTerms> _terms;
};
