#pragma once

#include "elements/clubSettings/GUIDesignPreview.h"

class Data_v_avatar;
class GUIAvatar;

// Shows one of the game's logos in the club's colours, with a shadow below it.
class GUILogoPreview : public GUIDesignPreview {
public:
    // Where logo and shadow are.
    struct Place {
        // The size of the logo, as a share of the panel.
        double nLogo;
        // How many points the logo stands above the middle.
        double nRaised;
        // How far the shadow is from the upper edge, as a share of the panel's height.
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
