/*
 * Shows a tinted splash image with a text on it and, if the style asks for it, a countdown below.
 * build() makes the parts and places a single line; setText() with a second line places text and
 * countdown anew. The style decides in build() whether there is a countdown, and later calls go by
 * whether _txtTimer exists.
 */
#include "look/controls/badges/GUISplashBadge.h"

#include "core/error/GameError.h"
#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUITextCounter.h"

namespace {

// The gap between the text and the countdown.
constexpr double Gap = 6;

// The size is filled in before the text, so a "%1" inside the text is not taken for a placeholder.
QString sized(const QString& sText, int nSize) { return u"<size \"%1\">%2</size>"_s.arg(nSize).arg(sText); }

} // namespace

void GUISplashBadge::build()
{
    Precondition::checkBool(_width == _height, u"No square geometry!"_s);
    const StyleGUISplashBadge& style = *_styleGUISplashBadge;
    const auto image = make<GUIImage>(getContent());
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->tint(style.nTintColor);
    image->setSize(_width, _height);
    image->loadImage(u"images/splash.swf"_s);

    _txtOffer =
        makeText<GUITextHtml>(getContent(), {.w = _width}, whiteText().size(style.nOfferTextSize).bold().center());
    setText(_sText);
    const double nHeight = _txtOffer->height();
    // With a countdown the text ends at half the height: in a badge of 100, a text 30 high starts
    // at 20 and the countdown at 56. Without one, the text starts at 35.
    _txtOffer->move(0, style.bShowTimer ? _height / 2 - nHeight : (_height - nHeight) / 2, Rounded);

    if (style.bShowTimer) {
        _txtTimer = make<GUITextCounter>(getContent());
        _txtTimer->styleGUIText()->nIdFormat = style.nTimerTextSize;
        _txtTimer->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
        _txtTimer->styleGUITextCounter()->bResizeText = false;
        _txtTimer->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
        // The countdown's end is sent on with the badge as its element, so listeners need not know
        // the inner counter.
        _txtTimer->addEventListener(
            ElementEvent::COMPLETE_EVENT,
            {this, [this] { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }});
        _txtTimer->setSize(_width);
        _txtTimer->move(0, _height / 2 + Gap);
    }
    rotation(style.nTextRotation);
    if (style.bDrawShadow && Settings::FILTER_ON())
        filters({style.filterDropShadow});
}

// Needs the text that build() makes. A single line is only fitted, not moved, which is why build()
// places it after calling this.
void GUISplashBadge::setText(const QString& sText, const QString& sTextSecondLine)
{
    if (sTextSecondLine.isEmpty()) {
        _txtOffer->setText(sText);
        return _txtOffer->fitIntoLine();
    }
    // Above a second line the first one is a little larger. If a countdown follows, both lie mostly in the upper half.
    constexpr int Larger = 2;
    constexpr double ShareAbove = 0.75;
    const StyleGUISplashBadge& style = *_styleGUISplashBadge;
    _txtOffer->styleGUIText()->bIsMultiline = true;
    _txtOffer->setText(sized(sText, StyleGUIText::getTextSize(style.nOfferTextSize) + Larger) + u"<br>"_s +
                       sized(sTextSecondLine, StyleGUIText::getTextSize(style.nSecondTextSize)));
    const double nHeight = _txtOffer->height();
    // With a countdown in a badge of 100, a text 40 high starts at 50 - 30 = 20 and ends at 60, so
    // the countdown moves to 66.
    _txtOffer->move(0, _txtTimer ? _height / 2 - ShareAbove * nHeight : (_height - nHeight) / 2, Rounded);
    if (_txtTimer)
        _txtTimer->move(0, _txtOffer->getPosition().y() + nHeight + Gap);
}

void GUISplashBadge::setTimer(qint32 nTime)
{
    if (_txtTimer)
        _txtTimer->startCounter(nTime);
}
