#include "frame/cardDeck/GUICardDeckCategoryButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "runtime/time/Tween.h"

#include <numbers>

static constexpr double BadgeHeight = 12;

void GUICardDeckCategoryButton::init()
{
    GUIButtonBehavior::init();
    // The button has a highlight of its own, which stays after the tap.
    styleGUIButtonBehavior()->colorTransformHighlight = {};
}

void GUICardDeckCategoryButton::build()
{
    constexpr double Margin = 12, BadgeText = 3, BadgeY = 2, LightAtSide = 5;
    GUIButtonBehavior::build();
    Pen pen(getContent());
    pen.drawRect(0, 0, _width, _height, _nColor);
    pen.lineStyle(1, UtilsColor::COLOR_WHITE, 0.4, LineCaps::None);
    pen.drawLine(0, 0.5, _width, 0.5);
    pen.drawGradientLine(
        _width - 0.5, 1, _width - 0.5, 1 + LightAtSide,
        {{UtilsColor::COLOR_WHITE, UtilsColor::COLOR_WHITE}, {0.4, 0}, {0, 255}, std::numbers::pi / 2});

    _spHighlight = SpritePool::getSprite(getContent());
    Pen(_spHighlight).drawRect(0, 0, _width, _height, {UtilsColor::COLOR_WHITE, 0.3});
    _spHighlight->visible(false);

    const auto icon = make<GUIImage>(getContent());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
    icon->setSize(_width - 2 * Margin, _height - 2 * Margin);
    icon->move(Margin, Margin);
    icon->loadImage(u"icons/cd_"_s + _sCategory + u".swf"_s);

    _spAmount = SpritePool::getSprite(getContent());
    _spAmount->y(BadgeY);
    _spAmount->visible(false);
    _txtAmount = makeText(_spAmount, {.x = BadgeText, .h = BadgeHeight}, whiteText().size(StyleGUIText::STD_XXS));
}

void GUICardDeckCategoryButton::setAmount(int nAmount)
{
    constexpr double Margins = 7, FromEdge = 2;
    _spAmount->visible(nAmount > 0);
    if (nAmount <= 0)
        return;
    _txtAmount->setText(QString::number(nAmount));
    const double nWidth = _txtAmount->textWidth() + Margins;
    Pen pen(_spAmount);
    pen.clear();
    pen.drawRoundRect(0, 0, nWidth, BadgeHeight, Rounding(2, 2, 2, 2), 0x424242);
    _spAmount->x(_width - nWidth - FromEdge);
}

void GUICardDeckCategoryButton::showPressedHighlight(bool bShow) { _spHighlight->visible(bShow); }

void GUICardDeckCategoryButton::flash()
{
    constexpr double Seconds = 0.5;
    getContent()->colorTransform(tint(UtilsColor::COLOR_WHITE, 0.8));
    tween(getContent(), Seconds, {TweenTo::colorTransform({})});
}
