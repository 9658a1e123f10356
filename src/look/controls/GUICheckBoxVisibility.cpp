#include "look/controls/GUICheckBoxVisibility.h"

#include "core/ui/controls/GUIImage.h"

void GUICheckBoxVisibility::init()
{
    GUICheckBoxRoles::init();
    styleGUICheckBox()->styleGUITextLabel->nIdFormat = StyleGUIText::STD_S;
    styleGUICheckBoxRoles()->colorGradHighlight = {{UtilsColor::COLOR_GRAY_MIDDLE}, {1}, {0}};
}

void GUICheckBoxVisibility::build()
{
    GUICheckBoxRoles::build();
    iconImage()->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
    setLocaLabel(u"label_visibility"_s);
    // Loads the first picture, the closed eye.
    showSelection(false);
}

void GUICheckBoxVisibility::showSelection(bool bSelect)
{
    GUICheckBoxRoles::showSelection(bSelect);
    iconImage()->loadImage(bSelect ? u"icons/ysq_eyeopen.swf"_s : u"icons/ysq_eyeclosed.swf"_s);
}
