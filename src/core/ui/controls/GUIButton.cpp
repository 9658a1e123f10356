#include "core/ui/controls/GUIButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"

void GUIButton::init()
{
    GUIButtonBehavior::init();
    _width = Style::BUTTON_WIDTH();
    _height = Style::BUTTON_HEIGHT();
    _styleGUIButton->styleGUITextLabel->sAlign = GUI_Enum_Alignment::CENTER;
    _styleGUIButton->styleGUIImage->nTimeFadeIn = 0;
    // highlight() of the base class must not tint the whole button: only the background is tinted here.
    styleGUIButtonBehavior()->colorTransformHighlight = {};
}

void GUIButton::build()
{
    GUIButtonBehavior::build();
    _spBG = SpritePool::getSprite(getContent());
    _txtLabel = make<GUIText>(getContent());
    _txtLabel->styleGUIText(_styleGUIButton->styleGUITextLabel);
    _txtLabel->styleGUIText()->bBold = _styleGUIButton->bBoldLabel;
    setLabelPosition(_styleGUIButton->nTextMargin,
                     GUIText::calcTextCenteredY(_height, _txtLabel->styleGUIText()->nIdFormat));
    drawSurface();
}

void GUIButton::drawSurface()
{
    Pen pen(_spBG);
    pen.clear();
    drawBackground();
    // Lets the whole button take the finger, also where nothing is drawn.
    Pen(_spBG).drawRect(0, 0, _width, _height, {0, 0});
    // Draws an area around the button that takes the finger too. It lies behind all parts, so that a finger on a
    // neighbouring button reaches that one. Here the middle of the button is at 0, 0.
    const double nExtra = _styleGUIButton->nMobileHitareaExtra;
    Pen around(this);
    around.clear();
    around.drawRect(-_width / 2 - nExtra, (-_height - nExtra) / 2, _width + 2 * nExtra, _height + nExtra, {0, 0});
}

void GUIButton::drawBackground()
{
    const StyleGUIButton& style = *_styleGUIButton;
    if (style.bDrawBG)
        Pen(_spBG).drawRoundRect(0, 0, _width, _height, style.rounding, style.colorDescrBG);
}

void GUIButton::setLabel(const QString& sLabel)
{
    _txtLabel->setText(sLabel);
    onLabelChanged();
}

void GUIButton::setLocaLabel(const QString& sLocaId, const Value& oReplace)
{
    _txtLabel->setLocaText(sLocaId, oReplace);
    onLabelChanged();
}

void GUIButton::onLabelChanged()
{
    if (!_styleGUIButton->bIsAutoSized)
        return fitLabel();
    const int nLabel = GUIText::calcTextWidth(_txtLabel->sText(), _txtLabel->styleGUIText());
    _txtLabel->setSize(nLabel);
    _width = nLabel + 2 * _styleGUIButton->nTextMargin;
    // Keeps the left edge in its place, since the button is placed by its middle.
    doMove();
    drawSurface();
}

void GUIButton::setLabelPosition(double x, double y, const QString& sAlign, double w)
{
    _txtLabel->move(x, y);
    if (std::isnan(w) && !std::isnan(x))
        w = _width - x - _styleGUIButton->nTextMargin;
    if (!std::isnan(w)) {
        _txtLabel->setSize(w);
        fitLabel();
    }
    if (!sAlign.isEmpty())
        _txtLabel->setAlign(sAlign);
}

// Makes the label smaller where it has no room, as in some languages: a smaller text says more than one that is cut.
void GUIButton::fitLabel()
{
    if (!_txtLabel->styleGUIText()->bIsMultiline)
        _txtLabel->fitIntoLine();
}

void GUIButton::addIcon(const QString& sIcon, const QString& sAlign, bool bHideBG)
{
    if (!_imgIcon) {
        _spBG->visible(!bHideBG);
        const double nMargin = _styleGUIButton->nIconMargin, nTextMargin = _styleGUIButton->nTextMargin;
        const double nSize = std::min(_width, _height) - nMargin;
        double x = (_width - nSize) / 2, y = (_height - nSize) / 2;
        const auto centeredY = [&](double nHeight) {
            return GUIText::calcTextCenteredY(nHeight, _txtLabel->styleGUIText()->nIdFormat);
        };
        if (sAlign == GUI_Enum_Alignment::BOTTOM) {
            y = _height - nSize;
            setLabelPosition(Unset, centeredY(y));
        } else if (sAlign == GUI_Enum_Alignment::TOP) {
            y = 0;
            setLabelPosition(Unset, nSize + centeredY(_height - nSize));
        } else if (sAlign == GUI_Enum_Alignment::LEFT) {
            x = nMargin;
            setLabelPosition(x + nSize + nTextMargin);
        } else if (sAlign == GUI_Enum_Alignment::RIGHT) {
            x = _width - nSize - nMargin;
            setLabelPosition(Unset, Unset, {}, x - 2 * nTextMargin);
        }
        _imgIcon = make<GUIImage>(getContent());
        _imgIcon->styleGUIImage(_styleGUIButton->styleGUIImage);
        _imgIcon->styleGUIImage()->bImageCentered = true;
        _imgIcon->setSize(nSize, nSize);
        _imgIcon->move(x, y);
        // Puts the label in front of the icon.
        getContent()->swapChildren(_imgIcon, _txtLabel);
    }
    _imgIcon->loadImage(sIcon);
}

void GUIButton::highlight(bool bHighlight)
{
    GUIButtonBehavior::highlight(bHighlight);
    if (bEnabled())
        _spBG->colorTransform(bHighlight ? _styleGUIButton->colorTransformHighlightBG : ColorTransform());
}

void GUIButton::setSelectionState(bool bSelect, double nAlpha, Rgb nColor)
{
    _spBG->colorTransform(bSelect ? tint(nColor, nAlpha) : ColorTransform());
}

void GUIButton::bRedColored(bool bRed)
{
    _styleGUIButton->colorDescrBG.nColor = bRed ? UtilsColor::COLOR_RED : 0x000000;
    // A red button has the quieter sound, as for closing something.
    styleGUIButtonBehavior()->bStandardSound = !bRed;
}

void GUIButton::redraw()
{
    drawSurface();
    _txtLabel->styleGUIText(_styleGUIButton->styleGUITextLabel);
    // Sets the same text again, so that it takes the style.
    setLabel(_txtLabel->sText());
}
