#include "look/controls/GUICheckBoxRoles.h"

#include "core/ui/Animate.h"
#include "core/ui/controls/GUIImage.h"
#include "look/panels/GUIDarkContent.h"

void GUICheckBoxRoles::build()
{
    constexpr double IconShare = 0.8;
    GUI_KQ_CheckBox::build();
    _highlightBG = makeHighlight(_styleGUICheckBoxRoles->colorGradHighlight);
    _iconImage = make<GUIImage>(contentBackground()->getContainer());
    _iconImage->styleGUIImage()->bImageCentered = true;
    _iconImage->styleGUIImage()->nTimeFadeIn = 0;
    _iconImage->move(_width * (1 - IconShare) / 2, _height * (1 - IconShare) / 2);
    _iconImage->setSize(IconShare * _width, IconShare * _height);
    _iconImage->loadImage(_iconSource);
}

void GUICheckBoxRoles::showSelection(bool bSelect)
{
    constexpr double Seconds = 0.5;
    // The base is not called, since it would show its tick beside the icon.
    _highlightBG->bIsVisible(bSelect);
    if (const Rgb nColor = _styleGUICheckBoxRoles->iconColor; nColor != UtilsColor::COLOR_WHITE)
        animateOrSet(_iconImage, Seconds, {TweenTo::tint(nColor, bSelect ? 1 : 0)});
}
