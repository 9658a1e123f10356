#include "elements/digitsDisplay/GUIDigit.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"

StyleGUIDigit::StyleGUIDigit() : styleGUITextLabel(make<StyleGUIText>()), styleGUIImage(make<StyleGUIImage>()) {}

void GUIDigit::build()
{
    StyleGUIText& styleLabel = *_styleDigit->styleGUITextLabel;
    styleLabel.bBold = _styleDigit->bBoldLabel;
    styleLabel.nColor = COLOR_LABEL;
    styleLabel.sAlign = GUI_Enum_Alignment::CENTER;

    _spBG = SpritePool::getSprite(this);
    _txtLabel = make<GUIText>(this);
    _txtLabel->styleGUIText(_styleDigit->styleGUITextLabel);
    _txtLabel->setSize(_width - 2 * _styleDigit->nTextMargin);
    setLabelPosition(_styleDigit->nTextMargin, GUIText::calcTextCenteredY(_height, styleLabel.nIdFormat) - 1);
    if (_styleDigit->bDrawBG)
        drawBackground();
}

void GUIDigit::drawBackground()
{
    const StyleGUIDigit& style = *_styleDigit;
    const bool bBarrel = style.sBackgroundStyle == StyleGUIDigit::GUI_DIGIT_BACKGROUND_STYLE_BARREL;
    if (!bBarrel && style.sBackgroundStyle != StyleGUIDigit::GUI_DIGIT_BACKGROUND_STYLE_STANDARD)
        return;
    Pen(_spBG).drawButtonBackground(_width, _height, style.rounding, style.colorGradDescrBG,
                                    bBarrel ? LineStyleDescriptor{Graphics::NoLine} : style.lineStyleDescrEdge,
                                    style.lineStyleDescrOutline);
    if (bBarrel)
        drawBarrel();
}

void GUIDigit::drawBarrel()
{
    const auto& [upToDown, downToUp] = _styleDigit->oBarrelDrakeningGradientDescription;
    const Rounding& rounding = _styleDigit->rounding;
    const double nUpper = std::ceil(_height / 3), nLower = std::ceil(_height / 5);

    const Ref<Shape> shMask = ShapePool::getShape(this);
    // Only the area of a mask counts. Its colour is not seen.
    Pen(shMask).drawRoundRect(0, 0, _width, _height, rounding, {0xFFFF00, 0.1});
    _spBG->mask(shMask);

    Pen pen(ShapePool::getShape(this));
    pen.drawRoundRect(0, 0, _width, nUpper, Rounding(rounding.nTL, rounding.nTR, 0, 0), upToDown);
    pen.drawRoundRect(0, _height - nLower, _width, nLower, Rounding(0, 0, rounding.nBL, rounding.nBR), downToUp);
}

void GUIDigit::setLabelPosition(double x, double y, const QString& sAlign, double w)
{
    _txtLabel->move(x, y);
    if (!std::isnan(x) && std::isnan(w))
        w = _width - x - _styleDigit->nTextMargin;
    if (!std::isnan(w))
        _txtLabel->resize(w);
    if (!sAlign.isEmpty())
        _txtLabel->setAlign(sAlign);
}

void GUIDigit::setLabel(const QString& sLabel)
{
    _txtLabel->setText(sLabel);
    showLabel();
}

void GUIDigit::setLocaLabel(const QString& sLocaId, const Value& oReplace)
{
    _txtLabel->setLocaText(sLocaId, oReplace);
    showLabel();
}

void GUIDigit::showLabel()
{
    _txtLabel->show();
    // The box is as wide as its label, which setLabelPosition() may have resized. Icons get their place by that width.
    _width = _txtLabel->width() + 2 * _styleDigit->nTextMargin;
    if (_imgIcon)
        _imgIcon->hide();
}

void GUIDigit::addIcon(const QString& sIcon, const QString& sAlign, bool bHideBG)
{
    if (!_imgIcon) {
        makeIcon(sAlign);
        _spBG->visible(!bHideBG);
    }
    _txtLabel->hide();
    _imgIcon->loadImage(sIcon);
    _imgIcon->show();
}

void GUIDigit::makeIcon(const QString& sAlign)
{
    const double nMargin = Style::MARGIN_S(), nSide = std::min(_width, _height) - nMargin;
    const double nRestX = _width - nSide, nRestY = _height - nSide;
    QPointF place(nRestX / 2, nRestY / 2);
    if (sAlign == GUI_Enum_Alignment::TOP)
        place.setY(0);
    else if (sAlign == GUI_Enum_Alignment::BOTTOM)
        place.setY(nRestY);
    else if (sAlign == GUI_Enum_Alignment::LEFT)
        place.setX(nMargin);
    else if (sAlign == GUI_Enum_Alignment::RIGHT)
        place.setX(nRestX - nMargin);

    _imgIcon = make<GUIImage>(this);
    _imgIcon->styleGUIImage(_styleDigit->styleGUIImage);
    _imgIcon->styleGUIImage()->bImageCentered = true;
    _imgIcon->setSize(nSide, nSide);
    _imgIcon->move(place.x(), place.y());
    // Puts the icon into the label's place in the drawing order, so that the shades of a drum fall on it.
    swapChildren(_imgIcon, _txtLabel);
}
