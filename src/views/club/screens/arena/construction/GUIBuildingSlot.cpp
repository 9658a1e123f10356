#include "views/club/screens/arena/construction/GUIBuildingSlot.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/Animate.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "look/controls/badges/GUIBanderole.h"
#include "runtime/input/PointerEvent.h"
#include "views/club/screens/arena/construction/GUIPriceTag.h"

void GUIBuildingSlot::build()
{
    constexpr double ThumbX = 10, ThumbY = 8, NameShare = 0.56, BesideThumb = 12, StarSize = 12;
    _spBackground = SpritePool::getSprite(this);
    drawBackground();

    _previewBuilding = make<GUIBuildingPreviewThumb>(this);
    _previewBuilding->setSize(_style->nImageWidth, _height - 2 * ThumbY);
    _previewBuilding->move(ThumbX, ThumbY);

    const double x = ThumbX + _style->nImageWidth + BesideThumb;
    const auto text = [&](bool bBold) { return makeText(this, {}, whiteText().small().bold(bBold)); };
    _txtName = text(true);
    _txtName->setSize(std::round(_width * NameShare));
    _txtName->move(x, 2 * ThumbY);
    _txtPriceLabel = text(false);
    _txtPriceLabel->setSize();
    _price = make<GUIPriceTag>(this, _txtPriceLabel->styleGUIText(), StarSize);

    mouseChildren(false);
    buttonMode(true);
    addEventListener(PointerEvent::CLICK, {this, &GUIBuildingSlot::onClick});
}

void GUIBuildingSlot::drawBackground()
{
    constexpr double Rim = 2;
    Pen pen(_spBackground);
    pen.drawRoundRect(0, 0, _width, _height, _style->rounding, _style->colorGradOutline);
    pen.lineStyle(1, UtilsColor::COLOR_WHITE, 0.8);
    pen.drawRoundRect(Rim, Rim, _width - 2 * Rim, _height - 2 * Rim, _style->rounding, _style->colorGradDarkBG);
}

void GUIBuildingSlot::showBuilding(const QString& sThumb, const QString& sName)
{
    constexpr double BelowName = 8;
    _previewBuilding->loadMovie(sThumb);
    _txtName->setText(sName);
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    _txtPriceLabel->move(_txtName->x(), _txtName->y() + _txtName->textHeight() + BelowName);
}

void GUIBuildingSlot::showPrice(const QString& sLabel, const QString& sMoney, const QString& sStars)
{
    constexpr double BehindLabel = 4;
    _txtPriceLabel->setText(sLabel);
    _price->setPrice(sMoney, sStars);
    _price->move(_txtPriceLabel->x() + _txtPriceLabel->textWidth() + BehindLabel, _txtPriceLabel->y());
}

void GUIBuildingSlot::colorPrice(Rgb nMoney, Rgb nStars) { _price->setColors(nMoney, nStars); }

void GUIBuildingSlot::drawBanderole(Rgb nColor, const QString& sIcon, const QString& sIcon2)
{
    constexpr double Margin = 5, BesideIcon = 2, BetweenIcons = 2;
    removeBanderole();
    const double w = _style->nFlagWidth, h = _height - 2 * Margin, nIcon = w - 2 * BesideIcon;
    _flag = make<GUIElement>(this);
    _flag->move(_width - Margin - w, Margin);
    Pen(_flag.get())
        .drawRoundRect(0, 0, w, h, Rounding(0, _style->rounding.nTR - 1, 0, _style->rounding.nBR - 1), nColor);
    const auto icon = [&](const QString& sPath, double y) {
        const auto image = make<GUIImage>(_flag);
        image->styleGUIImage()->bImageCentered = true;
        image->styleGUIImage()->nTimeFadeIn = 0;
        image->styleGUIImage()->tint(nColor == _style->nColorGrey ? UtilsColor::COLOR_GRAY_DARK
                                                                  : UtilsColor::COLOR_WHITE);
        image->setSize(nIcon, nIcon);
        image->move(BesideIcon, y);
        image->loadImage(sPath);
    };
    if (sIcon2.isNull())
        return icon(sIcon, (h - nIcon) / 2);
    icon(sIcon, h / 2 - BetweenIcons - nIcon);
    icon(sIcon2, h / 2 + BetweenIcons);
}

void GUIBuildingSlot::removeBanderole()
{
    if (_flag)
        std::exchange(_flag, nullptr)->destroy();
}

void GUIBuildingSlot::showOffer(bool bIsOffer)
{
    constexpr double Size = 22;
    if (!bIsOffer && !_offerMark)
        return;
    if (!_offerMark) {
        _offerMark = make<GUIBanderole>(_previewBuilding, QString());
        _offerMark->setSize(Size, Size);
        _offerMark->move(_previewBuilding->width() - Size - 1, 1);
    }
    _offerMark->bIsVisible(bIsOffer);
}

void GUIBuildingSlot::setClickStatus(bool bSelect)
{
    constexpr double Bright = 1.2;
    // A selected slot turns its background upside down, so that the shades look pressed.
    _spBackground->rotation(bSelect ? 180 : 0);
    _spBackground->x(bSelect ? _width : 0);
    _spBackground->y(bSelect ? _height : 0);
    animateOrSet(this, _style->nTweenTime, {TweenTo::brightness(bSelect ? Bright : 1)});
}

void GUIBuildingSlot::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }
