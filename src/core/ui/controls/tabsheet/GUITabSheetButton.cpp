#include "core/ui/controls/tabsheet/GUITabSheetButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/Animate.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"

void GUITabSheetButton::build()
{
    GUIButtonBehavior::build();
    _spBgHighlight = SpritePool::getSprite(getContent());
    _spBgHighlight->alpha(0);
    drawHighlight(_spBgHighlight);
    if (_styleGUITabSheetButton->bShowIconNotText)
        return buildIcon(std::floor(Style::MARGIN_S() * 0.75 + 0.5));
    buildLabel(_sContext);
    _txtLabel->setAlign(GUI_Enum_Alignment::CENTER);
    _txtLabel->setSize(_width);
    _txtLabel->fitTextSize(_styleGUITabSheetButton->styleGUIText->resolveSize());
}

void GUITabSheetButton::buildLabel(const QString& sText)
{
    const StyleGUITabSheetButton& style = *_styleGUITabSheetButton;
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
    _img->styleGUIImage()->bImageTinted = true;
    _img->styleGUIImage()->nTintColor = textColor();
    _img->styleGUIImage()->nTimeFadeIn = 0;
    const double h = _height - 2 * nMargin;
    if (_sAdditionalContext.isEmpty()) {
        _img->setSize(_width - 2 * nMargin, h);
        _img->move(nMargin, nMargin, true);
    } else {
        _img->setSize(h, h);
        buildLabel(_sAdditionalContext);
        const double nTotal = h + Gap + _txtLabel->width();
        const double xStart = std::floor((_width - nTotal) / 2 + 0.5);
        const bool bTextRight = _styleGUITabSheetButton->sAdditionalTextAlignment == GUI_Enum_Alignment::RIGHT;
        _img->move(bTextRight ? xStart : xStart + _txtLabel->width() + Gap, nMargin, true);
        _txtLabel->move(bTextRight ? xStart + h + Gap : xStart);
    }
    if (!_sContext.isEmpty())
        _img->loadImage(_sContext);
}

void GUITabSheetButton::drawHighlight(KQSprite* spBgHighlight)
{
    Pen(spBgHighlight).drawRoundRect(0, 0, _width, _height, _styleGUITabSheetButton->rounding, {0xFFFFFF, 0.5});
}

Rgb GUITabSheetButton::textColor() const { return _styleGUITabSheetButton->nColorText; }

void GUITabSheetButton::highlight(bool bHighlight)
{
    constexpr double Seconds = 0.2;
    GUIButtonBehavior::highlight(bHighlight);
    const Rgb nColor = bHighlight ? _styleGUITabSheetButton->nColorTextHighlight : textColor();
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
    animateOrSet(_spBgHighlight, Seconds, {TweenTo::alpha(bHighlight)});
}
