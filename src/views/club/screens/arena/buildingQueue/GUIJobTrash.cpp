#include "views/club/screens/arena/buildingQueue/GUIJobTrash.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingInfo.h"
#include "views/club/screens/arena/buildingQueue/GUIDragTargetSlotBuilding.h"

void GUIJobTrash::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_STADIUM_RED}, {1}, {0}};
}

void GUIJobTrash::build()
{
    constexpr double Margin = 6, PictureWidth = 82, Icon = 40;
    // A job that is dropped this far beside the trash still lands in it.
    constexpr double Reach = 40;
    GUI_KQ_Content::build();
    _panel = make<GUI_KQ_Content>(getContainer());
    _panel->move(Margin, Margin);
    _panel->setSize(PictureWidth, _height - 2 * Margin);
    const auto icon = make<GUIImage>(_panel->getContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(UtilsColor::COLOR_GRAY_DARK);
    icon->move((PictureWidth - Icon) / 2, (_panel->height() - Icon) / 2);
    icon->setSize(Icon, Icon);
    icon->loadImage(u"icons/waste_bin.swf"_s);

    const double xText = PictureWidth + 3 * Margin;
    const Ref<GUIText> text = makeText(getContainer(), {xText, 0, _width - xText - Margin}, whiteText().wrapped());
    text->setLocaText(u"text_deletejob"_s);
    text->move(Unset, (_height - text->textHeight()) / 2, Rounded);

    _slot = make<GUIDragTargetSlotBuilding>(getContainer());
    _slot->styleGUIDragTargetSlot()->bIsReplaceable = false;
    _slot->styleGUIDragTargetSlot()->nDragOffset = Reach;
    _slot->styleGUIDragTargetSlotBuilding()->bDrawOutline = true;
    // A slot has room for a job's handle to the left of its outline. This one begins that much further left, so
    // that its outline goes around the trash.
    _slot->move(-GUIBuildingInfo::GAP_HANDLE, 0);
    _slot->setSize(_width + GUIBuildingInfo::GAP_HANDLE, _height);
}

void GUIJobTrash::warn(bool bWarn)
{
    constexpr double Redness = 0.65;
    _panel->colorTransform(bWarn ? tint(UtilsColor::COLOR_STADIUM_RED, Redness) : ColorTransform());
}
