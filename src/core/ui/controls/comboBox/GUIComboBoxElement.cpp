/*
 * Draws a row's background in one of two colours, and draws it anew as the finger comes and goes.
 * The row's record supplies the separator and keeps the data that derived classes show.
 */
#include "core/ui/controls/comboBox/GUIComboBoxElement.h"

#include "core/drawing/Pen.h"

// For drawBackground().
static constexpr bool Highlighted = true;

// An empty record stands in for missing data, so that setDisplayingData() has a record to write
// into.
GUIComboBoxElement::GUIComboBoxElement(Sprite* spParent, const Value& oData)
    : GUIButtonBehavior(spParent),
      _oData(oData.isNone() ? Value::record() : oData)
{}

void GUIComboBoxElement::build()
{
    GUIButtonBehavior::build();
    drawBackground(!Highlighted);
}

void GUIComboBoxElement::setDisplayingData(const Value& oDisplayingData)
{
    _oData.set(u"displayingData"_s, oDisplayingData);
}

// A negative value brings back the usual colour. Nothing is drawn here, so the colours show from
// the next drawBackground() on.
void GUIComboBoxElement::setCustomColors(int nColorBG, int nColorHighlight)
{
    _nColorBG = nColorBG < 0 ? DEFAULT_COLOR : Rgb(nColorBG);
    _nColorHighlight = nColorHighlight < 0 ? HIGHLIGHT_COLOR : Rgb(nColorHighlight);
}

void GUIComboBoxElement::onMouseDown()
{
    drawBackground(Highlighted);
    GUIButtonBehavior::onMouseDown();
}

void GUIComboBoxElement::onMouseUp()
{
    // Drawn before the base class does its work, since a listener to its events may destroy the
    // element.
    drawBackground(!Highlighted);
    GUIButtonBehavior::onMouseUp();
}

void GUIComboBoxElement::rollOut(bool bAnimated)
{
    drawBackground(!Highlighted);
    GUIButtonBehavior::rollOut(bAnimated);
}

void GUIComboBoxElement::drawBackground(bool bHighlight)
{
    Pen pen(getContent());
    pen.clear();
    pen.drawRect(0, 0, width(), height(), bHighlight ? _nColorHighlight : _nColorBG);
    if (_oData[u"bDrawSeparator"_s].toBool()) {
        pen.lineStyle(1, 0xD5D5D5);
        pen.drawLine(0, 0, width(), 0);
    }
}
