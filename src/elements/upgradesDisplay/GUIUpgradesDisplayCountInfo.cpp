/*
 * Puts an icon and a text into a clickable element whose width follows the text.
 */
#include "elements/upgradesDisplay/GUIUpgradesDisplayCountInfo.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"

void GUIUpgradesDisplayCountInfo::build()
{
    constexpr double Gap = 2;
    // The bubble that opens has a sound of its own.
    styleGUIButtonBehavior()->bPlaySounds = false;
    GUIClickLayer::build();

    const auto image = make<GUIImage>(getContent());
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->tint(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    image->setSize(_height, _height);
    image->loadImage(u"icons/building_upgrades.swf"_s);

    _text = makeText(getContent(), {.x = _height + Gap, .h = _height},
                     greyText().bold().vAlign(GUI_Enum_Alignment::MIDDLE));
    // Comes last, because setText() needs _text; it also gives the element a fitting width from
    // the start.
    setText(u"0"_s);
}

void GUIUpgradesDisplayCountInfo::setText(const QString& sText)
{
    // The text is set before it is measured. At a height of 20 it starts at x = 22, so a text 8
    // wide makes the element 30 wide.
    _text->setText(sText);
    resize(_text->x() + _text->textWidth());
}
