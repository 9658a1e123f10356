#include "elements/clubSettings/GUILogoPreview.h"

#include "core/ui/controls/GUIImage.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"

void GUILogoPreview::build()
{
    constexpr double ShadowWidth = 240, ShadowHeight = 22;
    GUIDesignPreview::build();
    const double w = getContainerWidth(), h = getContainerHeight();
    const auto shadow = make<GUIImage>(getContainer());
    shadow->setSize(ShadowWidth, ShadowHeight);
    shadow->move((w - ShadowWidth) / 2, _place.yShadow * h, Rounded);
    shadow->loadImage(u"avatar/avatar_shadow.swf"_s);
    _avatar = make<GUIAvatar>(getContainer());
    _avatar->setSize(_place.nLogo * w, _place.nLogo * h);
    _avatar->move((w - _avatar->width()) / 2, (h - _avatar->height()) / 2 - _place.nRaised, Rounded);
}

void GUILogoPreview::setData(const Ref<Data_v_avatar>& logo)
{
    // Shows the design also for a club that has a picture of its own.
    constexpr bool ForceStandardLogo = true;
    _avatar->setData(logo, ForceStandardLogo);
}
