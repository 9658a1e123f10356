#pragma once

#include "elements/clubSettings/GUIDesignPreview.h"

class Data_v_avatar;
class GUIAvatar;

// Shows how one of the game's logos looks in the club's colours.
class GUILogoPreview : public GUIDesignPreview {
public:
    // The logo's size and the place of its shadow, as shares of the panel, and by how many points the logo stands above
    // the middle.
    struct Place {
        double nLogo;
        double nRaised;
        double yShadow;
    };
    GUILogoPreview(Sprite* spParent, const Place& place) : GUIDesignPreview(spParent), _place(place) {}

    void setData(const Ref<Data_v_avatar>& logo);

protected:
    void build() override;

private:
    const Place _place;
    Ref<GUIAvatar> _avatar;
};
