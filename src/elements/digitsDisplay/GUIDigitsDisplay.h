#pragma once

#include "core/ui/text/GUIText.h"
#include "elements/digitsDisplay/GUIDigit.h"
#include "look/panels/GUI_KQ_Content.h"

class StyleGUIDigitsDisplay : public Object {
public:
    int nDigitsLeft = 1;
    int nDigitsRight = 1;
    bool hasDecimalPoint = false;
    // The style of all boxes.
    Ref<StyleGUIDigit> styleDigit = make<StyleGUIDigit>();

    // The gap on either side of the point, and its width. By default they add up to the gap between other boxes.
    double nDecimalPointMarginX = 1;
    double nDecimalPointSize = 6;
    // The point's y. Unset puts it on the line of the digits.
    double nDecimalPointMarginY = GUIElement::Unset;
    Rgb styleDecimalPointText_nColor = GUIDigit::COLOR_LABEL;
    bool styleDecimalPointText_bBold = true;
    quint32 styleDecimalPointText_nIdFormat = StyleGUIText::STD_L;
};

// A short number, one character to a box, perhaps with a point. Slot-machine reels can lie over its boxes to reveal it.
class GUIDigitsDisplay : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows the value. With a point it is rounded to the boxes behind that. Without a point, a value that has more
    // digits than there are boxes is ignored.
    void setValue(double nValue);
    // Hides the value: the boxes show question marks or, without a label, nothing.
    void setCovered(bool bWithLabel = true);
    void clear() { setCovered(false); }

    // Returns the digits from left to right.
    QList<Ref<GUIElement>> getDigits() const;

    const Ref<StyleGUIDigitsDisplay>& styleDigitsDisplay() const { return _styleDigitsDisplay; }
    void styleDigitsDisplay(const Ref<StyleGUIDigitsDisplay>& style) { _styleDigitsDisplay = style; }

protected:
    void init() override;
    void build() override;

private:
    void addDigits(QList<Ref<GUIDigit>>& aDigits, int nCount, double x);
    void addPoint(double x);

    Ref<StyleGUIDigitsDisplay> _styleDigitsDisplay;
    QList<Ref<GUIDigit>> _aDigitsLeft;
    QList<Ref<GUIDigit>> _aDigitsRight;
};
