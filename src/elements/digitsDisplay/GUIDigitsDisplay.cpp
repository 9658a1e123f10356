#include "elements/digitsDisplay/GUIDigitsDisplay.h"

#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"

static constexpr double Gap = 8;

void GUIDigitsDisplay::init()
{
    GUI_KQ_Content::init();
    _styleDigitsDisplay = make<StyleGUIDigitsDisplay>();
    styleGUI_KQ_Content()->bDrawBackground = false;
}

void GUIDigitsDisplay::build()
{
    GUI_KQ_Content::build();
    const StyleGUIDigitsDisplay& style = *_styleDigitsDisplay;
    const double nMargin = style.nDecimalPointMarginX;
    addDigits(_aDigitsLeft, style.nDigitsLeft, 0);
    const double xEnd = style.nDigitsLeft * (style.styleDigit->nDigitSize + Gap) - Gap;
    if (style.hasDecimalPoint)
        addPoint(xEnd + nMargin);
    // Without a point, this width and the two margins make the usual gap between digits.
    constexpr double InPlaceOfPoint = 6;
    addDigits(_aDigitsRight, style.nDigitsRight,
              xEnd + 2 * nMargin + (style.hasDecimalPoint ? style.nDecimalPointSize : InPlaceOfPoint));
}

void GUIDigitsDisplay::addDigits(QList<Ref<GUIDigit>>& aDigits, int nCount, double x)
{
    const Ref<StyleGUIDigit>& style = _styleDigitsDisplay->styleDigit;
    const double nSize = style->nDigitSize;
    for (int i = 0; i < nCount; ++i) {
        const auto digit = make<GUIDigit>(getContainer());
        digit->styleDigit(style);
        digit->setSize(nSize, nSize);
        digit->move(x + i * (nSize + Gap), 0);
        aDigits.append(digit);
    }
}

void GUIDigitsDisplay::addPoint(double x)
{
    const StyleGUIDigitsDisplay& style = *_styleDigitsDisplay;
    const double yDigits =
        GUIText::calcTextCenteredY(style.styleDigit->nDigitSize, style.styleDecimalPointText_nIdFormat) - 1;
    makeText(
        getContainer(),
        {x, std::isnan(style.nDecimalPointMarginY) ? yDigits : style.nDecimalPointMarginY, style.nDecimalPointSize},
        colorText(style.styleDecimalPointText_nColor)
            .size(style.styleDecimalPointText_nIdFormat)
            .bold(style.styleDecimalPointText_bBold))
        ->setText(Settings::DECIMAL_SEPARATOR());
}

void GUIDigitsDisplay::setValue(double nValue)
{
    const StyleGUIDigitsDisplay& style = *_styleDigitsDisplay;
    const QList<Ref<GUIDigit>> aDigits = _aDigitsLeft + _aDigitsRight;
    QString sValue =
        style.hasDecimalPoint ? QString::number(nValue, 'f', style.nDigitsRight).remove(u'.') : Value(nValue).toText();
    if (!style.hasDecimalPoint && sValue.size() > aDigits.size())
        return;
    sValue = sValue.rightJustified(aDigits.size(), u'0');
    // The first box also takes the digits that are too many, such as the 1 of a strength of 10,5. All others take one.
    qsizetype nTaken = 1 + sValue.size() - aDigits.size(), nPosition = 0;
    for (GUIDigit* digit : aDigits) {
        digit->setLabel(sValue.mid(nPosition, nTaken));
        nPosition += std::exchange(nTaken, 1);
    }
}

void GUIDigitsDisplay::setCovered(bool bWithLabel)
{
    for (const Ref<GUIDigit>& digit : _aDigitsLeft + _aDigitsRight) {
        if (bWithLabel)
            digit->setLocaLabel(u"label_questionmark"_s);
        else
            digit->setLabel({});
    }
}

QList<Ref<GUIElement>> GUIDigitsDisplay::getDigits() const
{
    QList<Ref<GUIElement>> aDigits;
    for (const Ref<GUIDigit>& digit : _aDigitsLeft + _aDigitsRight)
        aDigits.append(digit);
    return aDigits;
}
