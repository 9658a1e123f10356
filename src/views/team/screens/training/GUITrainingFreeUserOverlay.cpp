/*
 * Darkens its whole area and lays a panel over it that advertises the full schedule, with a button
 * that leads to the shop. The panel holds a picture, a heading and a light box with icon, text and
 * button, and each is placed by the fixed sizes in build().
 */
#include "views/team/screens/training/GUITrainingFreeUserOverlay.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/rules/ShopFront.h"
#include "look/controls/GUIPremiumIcon.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/training/GUITrainingDay.h"

void GUITrainingFreeUserOverlay::build()
{
    constexpr double Margin = 10, PanelWidth = 295, PanelHeight = 181, InfoWidth = 263, InfoHeight = 128, Icon = 33,
                     ButtonWidth = 168;
    // Half transparent, so that what lies beneath can still be seen.
    Pen(getContent()).drawRect(0, 0, _width, _height, {0x000000, 0.5});
    const Ref<KQSprite> panel = SpritePool::getSprite(getContent());
    // The panel lies over the sessions of the days, and not over their cards.
    panel->x(Margin);
    panel->y(GUITrainingDay::CARDS_HEIGHT);
    // Cuts off what a picture may draw beyond its own edges.
    panel->scrollRect(QRectF(0, 0, PanelWidth, PanelHeight));
    // Made before the heading and the box, so that it lies behind them.
    const auto picture = make<GUIImage>(panel);
    picture->setSize(PanelWidth, PanelHeight);
    picture->loadImage(u"images/bg_premium_info.swf"_s);

    makeText(panel, {Margin, Margin, PanelWidth - 2 * Margin}, greyBoldText().large().center(),
             u"unique_fullschedule_caps"_s);

    const Ref<KQSprite> info = SpritePool::getSprite(panel);
    // Centred across the panel at (295 - 263) / 2 = 16, and 10 above its lower edge at 181 - 128 -
    // 10 = 43.
    info->x((PanelWidth - InfoWidth) / 2);
    info->y(PanelHeight - InfoHeight - Margin);
    const Ref<Shape> ground = ShapePool::getShape(info);
    Pen(ground).drawRect(0, 0, InfoWidth, InfoHeight, 0xF2F2F2);
    if (Settings::FILTER_ON())
        ground->filters({GlowFilter{.color = 0x000000, .alpha = 0.3, .blurX = 8, .blurY = 8, .strength = 2}});
    const auto premium = make<GUIPremiumIcon>(info);
    premium->setSize(Icon, Icon);
    premium->move(Margin, Margin, Rounded);
    // Begins at 53, to the right of the icon, and is 200 wide, which leaves the margin of 10 free
    // at the right.
    makeText(info, {Icon + 2 * Margin, Margin, InfoWidth - Icon - 3 * Margin}, noteText(), u"text_fullschedule"_s);

    makeButton<GUIStarsButton>(info,
                               {(InfoWidth - ButtonWidth) / 2, InfoHeight - Style::BUTTON_HEIGHT() - Margin,
                                ButtonWidth, Style::BUTTON_HEIGHT()},
                               u"label_goshop_caps"_s, {this, &GUITrainingFreeUserOverlay::onShop}, u"trainingShop"_s);
}

void GUITrainingFreeUserOverlay::onShop() { ShopFront::current().show(ShopFront::PREMIUM); }
