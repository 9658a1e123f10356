#pragma once

#include "elements/digitsDisplay/GUIDigit.h"
#include "look/panels/GUI_KQ_Content.h"

class StyleGUIDigitsDisplay : public Object {
public:
    int nDigitsLeft = 1;
    int nDigitsRight = 1;
    bool hasDecimalPoint = false;
    // The style of all boxes.
    Ref<StyleGUIDigit> styleDigit = make<StyleGUIDigit>();

    // The gap beside the point, and its size. With these values the right boxes stand as far from the left ones as
    // boxes do from each other, with a point and without.
    double nDecimalPointMarginX = 1;
    double nDecimalPointSize = 6;
    // The point's place from above. Unset, the point stands on the line of the digits.
    double nDecimalPointMarginY = GUIElement::Unset;
    Rgb styleDecimalPointText_nColor = GUIDigit::COLOR_LABEL;
    bool styleDecimalPointText_bBold = true;
    quint32 styleDecimalPointText_nIdFormat = 3;
};

// A short number, one character to a box, perhaps with a point. Slot-machine reels can lie over its boxes to reveal it.
class GUIDigitsDisplay : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows the value, rounded to the boxes behind the point. Without a point, a value that is too long changes
    // nothing.
    void setValue(double nValue);
    // Shows question marks or, without a label, empty boxes.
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
