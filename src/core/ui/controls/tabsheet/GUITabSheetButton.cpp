/*
 * Builds the face of a tab from the texts and style set beforehand, and recolours it when the
 * selection changes. build() lays down a transparent highlight first, then adds either a label
 * alone or an icon with an optional label. highlight() later works on whichever of these exist and
 * fades the highlight in or out.
 */
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/Animate.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/util/MathUtils.h"

void GUITabSheetButton::build()
{
    GUIButtonBehavior::build();
    _spBgHighlight = SpritePool::getSprite(getContent());
    _spBgHighlight->alpha(0);
    drawHighlight(_spBgHighlight);
    if (_styleGUITabSheetButton->bShowIconNotText)
        return buildIcon(MathUtils::round(Style::MARGIN_S() * 0.75));
    buildLabel(_sContext);
    // Only a label without an icon spans the whole tab. Beside an icon it keeps its own width,
    // which buildIcon() adds up.
    _txtLabel->setAlign(GUI_Enum_Alignment::CENTER);
    _txtLabel->setSize(_width);
    _txtLabel->fitTextSize(_styleGUITabSheetButton->styleGUIText->resolveSize());
}

void GUITabSheetButton::buildLabel(const QString& sText)
{
    const StyleGUITabSheetButton& style = *_styleGUITabSheetButton;
    // Overwrites the colour in the text style, so a colour set there directly is lost; nColorText
    // decides.
    style.styleGUIText->nColor = style.nColorText;
    _txtLabel = make<GUIText>(getContent());
    _txtLabel->styleGUIText(style.styleGUIText);
    _txtLabel->setText(sText);
    _txtLabel->move(0, GUIText::calcTextCenteredY(_height, style.styleGUIText->nIdFormat));
}

void GUITabSheetButton::buildIcon(double nMargin)
{
    constexpr double Gap = 8;
    _img = make<GUIImage>(getContent());
    _img->styleGUIImage()->bImageCentered = true;
    _img->styleGUIImage()->tint(_styleGUITabSheetButton->nColorText);
    const double h = _height - 2 * nMargin;
    if (_sAdditionalContext.isEmpty()) {
        _img->setSize(_width - 2 * nMargin, h);
        _img->move(nMargin, nMargin, Rounded);
    } else {
        _img->setSize(h, h);
        buildLabel(_sAdditionalContext);
        // Puts icon and text into the middle together.
        const double nTotal = h + Gap + _txtLabel->width();
        // With a width of 200, h = 28 and a text 64 wide, the total is 100 and xStart is 50. Text
        // on the right: icon at 50, text at 86. Text on the left: text at 50, icon at 122.
        const double xStart = MathUtils::round((_width - nTotal) / 2);
        const bool bTextRight = _styleGUITabSheetButton->sAdditionalTextAlignment == GUI_Enum_Alignment::RIGHT;
        _img->move(bTextRight ? xStart : xStart + _txtLabel->width() + Gap, nMargin, Rounded);
        if (bTextRight)
            _txtLabel->move(xStart + h + Gap, _txtLabel->y() - 1);
        else
            _txtLabel->move(xStart);
    }
    // Without a path nothing is loaded, but the icon's place beside the text stays reserved.
    if (!_sContext.isEmpty())
        _img->loadImage(_sContext);
}

void GUITabSheetButton::drawHighlight(KQSprite* spBgHighlight)
{
    Pen(spBgHighlight).drawRoundRect(0, 0, _width, _height, _styleGUITabSheetButton->rounding, {0xFFFFFF, 0.5});
}

void GUITabSheetButton::highlight(bool bHighlight)
{
    constexpr double Seconds = 0.2;
    GUIButtonBehavior::highlight(bHighlight);
    const Rgb nColor = bHighlight ? _styleGUITabSheetButton->nColorTextHighlight : _styleGUITabSheetButton->nColorText;
    if (_txtLabel)
        _txtLabel->setColor(nColor);
    if (_img) {
        _img->styleGUIImage()->nTintColor = nColor;
        _img->tintImage();
        if (_styleGUITabSheetButton->bHighlightWithIconFilter && Settings::FILTER_ON())
            _img->filters(
                bHighlight ? std::vector<Filter>{GlowFilter{.color = 0xFFFFFF, .alpha = 0.3, .blurX = 16, .blurY = 16}}
                           : std::vector<Filter>{});
    }
    // The bool serves as the target alpha: 1 when selected, else 0.
    animateOrSet(_spBgHighlight, Seconds, {TweenTo::alpha(bHighlight)});
}
