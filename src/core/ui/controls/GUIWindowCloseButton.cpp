#include "core/ui/controls/GUIWindowCloseButton.h"

void GUIWindowCloseButton::init()
{
    GUIButton::init();
    // Tests find the button by this name.
    name(u"closeWindow"_s);
    // Rounds the corners by more than fits, which makes the button a circle.
    styleGUIButton()->rounding.setAll(15);
    styleGUIButton()->colorDescrBG = {0xA4A4A4, 1};
    styleGUIButtonBehavior()->bStandardSound = false;
    _width = _height = 18;
}

void GUIWindowCloseButton::build()
{
    GUIButton::build();
    // The icon of what is not ticked is a cross.
    addIcon(u"icons/checkmark_off.swf"_s, GUI_Enum_Alignment::CENTER);
}
