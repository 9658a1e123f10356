#include "views/club/screens/arena/buildingQueue/GUISecondBuilderBox.h"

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

static constexpr double Margin = 6;
// The colour of text and icon on the box's golden ground.
static constexpr Rgb DarkBrown = 0x5E3C00;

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
    constexpr double Icon = 44;
    const bool bIsMember = DataStorage::dataAccount()->v_is_premium;
    if (_parts && bIsMember == _bIsMember)
        return;
    _bIsMember = bIsMember;
    if (_parts)
        _parts->destroy();
    _parts = make<GUIElement>(getContainer());
    const double xText = bIsMember ? Margin + Icon + Margin : Margin;
    const Ref<GUIText> text =
        makeText(_parts, {xText, Margin, _width - xText - Margin}, colorText(DarkBrown).small().wrapped());
    text->setLocaText(
        u"label_secondconstructionslot"_s,
        Value::record({{u"status"_s, GLocale::getLang(bIsMember ? u"label_active"_s : u"label_inactive"_s)}}));
    if (bIsMember) {
        text->move(Unset, (_height - text->textHeight()) / 2, Rounded);
        buildMemberIcon(Icon);
    } else {
        buildShopButton();
    }
}

void GUISecondBuilderBox::buildMemberIcon(double nSize)
{
    constexpr double Border = 6;
    const auto ground = make<GUI_KQ_Content>(_parts);
    ground->move(Margin, (_height - nSize) / 2);
    ground->setSize(nSize, nSize);
    const auto icon = make<GUIImage>(ground->getContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(DarkBrown);
    icon->move(Border, Border);
    icon->setSize(nSize - 2 * Border, nSize - 2 * Border);
    icon->loadImage(u"icons/header_shop.swf"_s);
}

void GUISecondBuilderBox::buildShopButton()
{
    constexpr double ButtonHeight = 30;
    makeButton<GUIStarsButton>(_parts, {Margin, _height - Margin - ButtonHeight, _width - 2 * Margin, ButtonHeight},
                               u"label_activate_caps"_s, {this, &GUISecondBuilderBox::leadToShop})
        ->addIcon(u"icons/header_shop.swf"_s);
}

void GUISecondBuilderBox::leadToShop() { ShopFront::current().show(ShopFront::PREMIUM); }
