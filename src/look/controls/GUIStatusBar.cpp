#include "look/controls/GUIStatusBar.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUITextHtml.h"
#include "look/controls/GUITextCounter.h"

void GUIStatusBar::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->bDrawOutline = false;
}

void GUIStatusBar::build()
{
    constexpr double IconShare = 0.75, TextMargins = 24, AboveAndBelow = 16, TwoLines = 36;
    GUI_KQ_Content::build();
    const double nIcon = IconShare * _height, nTextWidth = _width - nIcon - TextMargins;
    _icon = make<GUIImage>(getContainer());
    _icon->styleGUIImage()->bImageCentered = true;
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->setSize(nIcon, nIcon);

    const Ref<StyleGUIText>& style = _styleGUIStatusBar->styleGUITextLabel;
    style->nIdFormat = StyleGUIText::STD_S;
    style->sVAlign = GUI_Enum_Alignment::MIDDLE;
    style->bIsMultiline = style->bIsMultiline || _height >= TwoLines;
    _txtLabel = make<GUIText>(getContainer());
    _txtLabel->styleGUIText(style);
    _txtLabel->setSize(nTextWidth, _height - AboveAndBelow);
    _txtLabel->hide();
    _txtCounter = make<GUITextCounter>(getContainer());
    _txtCounter->styleGUIText(style);
    _txtCounter->setSize(nTextWidth, _height - AboveAndBelow);
    _txtCounter->hide();
    _txtCounter->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIStatusBar::onCountedDown});
}

void GUIStatusBar::onCountedDown(const ElementEvent& event) { dispatchEvent(event); }

void GUIStatusBar::setBar(qint32 nColor, const QString& sIcon, const QString& sText, bool bCentered, qint32 nCountdown)
{
    showIcon(sIcon);
    if (nColor != KEEP_COLOR)
        changeColor(Rgb(nColor));
    const bool bCountsDown = !sText.isEmpty() && nCountdown != NO_COUNTDOWN;
    _txtLabel->bIsVisible(!sText.isEmpty() && !bCountsDown);
    _txtCounter->bIsVisible(bCountsDown);
    const int nTextSize = StyleGUIText::getTextSize(_styleGUIStatusBar->styleGUITextLabel->nIdFormat);
    if (bCountsDown) {
        // Both texts have the same style, and a long text before may have made its letters smaller.
        _styleGUIStatusBar->styleGUITextLabel->nSize = nTextSize;
        _txtCounter->startCounter(nCountdown, sText);
        const GUIElement& time = *_txtCounter->txtCounter();
        place(_txtCounter, time.width(), time.height(), bCentered);
    } else if (!sText.isEmpty()) {
        showText(sText, nTextSize);
        place(_txtLabel, _txtLabel->width(), _txtLabel->height(), bCentered);
    } else {
        _icon->move((_width - _icon->width()) / 2, (_height - _icon->height()) / 2, Rounded);
    }
}

void GUIStatusBar::showText(const QString& sText, int nSize)
{
    constexpr double AboveAndBelow = 8;
    _txtLabel->setText(sText);
    if (!_styleGUIStatusBar->styleGUITextLabel->bIsMultiline)
        return _txtLabel->fitTextSize(nSize);
    _txtLabel->setTextSize(nSize);
    _txtLabel->fitInto(_height - AboveAndBelow);
}

void GUIStatusBar::showIcon(const QString& sIcon)
{
    _icon->bIsVisible(!sIcon.isEmpty());
    if (sIcon.isEmpty())
        return;
    _icon->styleGUIImage()->nTintColor = _styleGUIStatusBar->nColorIcon;
    _icon->loadImage(sIcon);
    _icon->tintImage();
}

void GUIStatusBar::place(GUIElement* text, double nTextWidth, double nTextHeight, bool bCentered)
{
    constexpr double Margin = 12, Gap = 8;
    const double nIcon = _icon->width();
    const double x = bCentered ? (_width - nIcon - Gap - nTextWidth) / 2 : Margin;
    _icon->move(x, (_height - nIcon) / 2, Rounded);
    text->move(_icon->x() + nIcon + Gap, (_height - nTextHeight) / 2, Rounded);
}

void GUIStatusBar::resetBar()
{
    if (_txtCounter->bIsVisible())
        _txtCounter->stopCounter();
}

void GUIStatusBar::changeColor(Rgb nColor)
{
    styleGUI_KQ_Content()->colorGradDescrBG.aColor = {nColor};
    redrawBackground();
}
