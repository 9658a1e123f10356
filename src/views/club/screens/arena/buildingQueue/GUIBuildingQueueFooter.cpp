#include "views/club/screens/arena/buildingQueue/GUIBuildingQueueFooter.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/MakeButton.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingInfo.h"
#include "views/club/screens/arena/buildingQueue/GUIDragTargetSlotBuilding.h"

static constexpr double Margin = 6;
// The colour of texts on gold.
static constexpr Rgb DarkText = 0x5E3C00;

static Ref<GUIImage> addIcon(Sprite* parent, const QString& sIcon, double x, double y, double nSize, Rgb nColor)
{
    const auto icon = make<GUIImage>(parent);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(nColor);
    icon->setSize(nSize, nSize);
    icon->move(x, y);
    icon->loadImage(sIcon);
    return icon;
}

static Ref<GUIText> addText(Sprite* parent, double x, double w, Rgb nColor)
{
    return makeText(parent, {x, 0, w}, colorText(nColor).wrapped());
}

void GUISecondBuilderBox::build()
{
    GUI_KQ_Content::build();
    const auto picture = make<GUIImage>(getContainer());
    picture->setSize(_width, _height);
    picture->loadImage(u"images/bg_premium_feature_box.swf"_s);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventAccount::TYPE,
                                                        {this, &GUISecondBuilderBox::showMembership});
    showMembership();
}

void GUISecondBuilderBox::showMembership()
{
    constexpr double Icon = 32, Box = 44;
    const bool bIsMember = DataStorage::dataAccount()->v_is_premium;
    if (_parts && bIsMember == _bIsMember)
        return;
    _bIsMember = bIsMember;
    if (_parts)
        _parts->destroy();
    _parts = make<GUIElement>(getContainer());
    const double xText = bIsMember ? Margin + Box + Margin : Margin;
    const Ref<GUIText> text = addText(_parts, xText, _width - xText - Margin, DarkText);
    text->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    text->setLocaText(
        u"label_secondconstructionslot"_s,
        Value::record({{u"status"_s, GLocale::getLang(bIsMember ? u"label_active"_s : u"label_inactive"_s)}}));
    if (bIsMember) {
        text->move(Unset, (_height - text->textHeight()) / 2, Rounded);
        const auto box = make<GUI_KQ_Content>(_parts);
        box->move(Margin, (_height - Box) / 2);
        box->setSize(Box, Box);
        addIcon(box->getContainer(), u"icons/header_shop.swf"_s, (Box - Icon) / 2, (Box - Icon) / 2, Icon, DarkText);
    } else {
        text->move(Unset, Margin);
        buildShopButton();
    }
}

void GUISecondBuilderBox::buildShopButton()
{
    constexpr double ButtonHeight = 30;
    makeButton<GUIStarsButton>(_parts, {Margin, _height - Margin - ButtonHeight, _width - 2 * Margin, ButtonHeight},
                               u"label_activate_caps"_s, {this, &GUISecondBuilderBox::leadToShop})
        ->addIcon(u"icons/header_shop.swf"_s);
}

void GUISecondBuilderBox::leadToShop() { ShopFront::current().show(ShopFront::PREMIUM); }

void GUIJobTrash::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_STADIUM_RED}, {1}, {0}};
}

void GUIJobTrash::build()
{
    constexpr double PictureWidth = 82, Icon = 40;
    // A job that is dropped this far beside the trash still lands in it.
    constexpr double Reach = 40;
    GUI_KQ_Content::build();
    _panel = make<GUI_KQ_Content>(getContainer());
    _panel->move(Margin, Margin);
    _panel->setSize(PictureWidth, _height - 2 * Margin);
    addIcon(_panel->getContainer(), u"icons/waste_bin.swf"_s, (PictureWidth - Icon) / 2, (_panel->height() - Icon) / 2,
            Icon, UtilsColor::COLOR_GRAY_DARK);
    const double xText = PictureWidth + 3 * Margin;
    const Ref<GUIText> text = addText(getContainer(), xText, _width - xText - Margin, UtilsColor::COLOR_WHITE);
    text->setLocaText(u"text_deletejob"_s);
    text->move(Unset, (_height - text->textHeight()) / 2, Rounded);

    _slot = make<GUIDragTargetSlotBuilding>(getContainer());
    _slot->styleGUIDragTargetSlot()->bIsReplaceable = false;
    _slot->styleGUIDragTargetSlot()->nDragOffset = Reach;
    _slot->styleGUIDragTargetSlotBuilding()->bDrawOutline = true;
    // The outline leaves room for a handle at the left.
    _slot->move(-GUIBuildingInfo::GAP_HANDLE, 0);
    _slot->setSize(_width + GUIBuildingInfo::GAP_HANDLE, _height);
}

void GUIJobTrash::warn(bool bWarn)
{
    constexpr double Redness = 0.65;
    _panel->colorTransform(bWarn ? tint(UtilsColor::COLOR_STADIUM_RED, Redness) : ColorTransform());
}
