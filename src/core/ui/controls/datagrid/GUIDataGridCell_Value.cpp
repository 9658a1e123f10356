/*
 * Draws the number of a grid cell as a bar or a circle, with or without a tendency. Each build()
 * makes the element once, gives it the column's shared style if there is one, and has place() fit
 * and hide it. Each later setValue() goes through showIfSet(), which sets visibility and sort key
 * together, and draws only when there is a number. So build() must come before setValue(), which
 * uses the element unchecked.
 */
#include "core/ui/controls/datagrid/GUIDataGridCell_Value.h"

#include "core/ui/controls/GUITendencyBar.h"
#include "core/ui/controls/GUITendencyCircle.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Given.h"

namespace {

// Returns the radius of the circle in a cell of that height.
int radiusFor(double nHeight)
{
    constexpr double High = 24;
    // A height of exactly 24 still gets the small circle: 24 gives 6, 25 gives 8.
    return nHeight > High ? 8 : 6;
}

} // namespace

CellValue::operator Value() const
{
    // setValue() and keyOf() look the values up by these keys, so a key renamed here must be
    // renamed there too.
    return recordOfGiven(
        {{u"nValue"_s, nValue}, {u"nTendency"_s, nTendency}, {u"nColor"_s, nColor}, {u"nTextFormat"_s, nTextFormat}});
}

bool GUIDataGridCell_Value::showIfSet(GUIElement* element, const Value& nValue)
{
    element->bIsVisible(!nValue.isNone());
    // Without a number the key becomes -1, so that the key of an earlier number does not stay.
    _oSort = keyOfNumber(nValue);
    return !nValue.isNone();
}

void GUIDataGridCell_Value::place(GUIElement* element, double nHeight)
{
    element->setSize(_width - 2 * nMargin());
    // A circle of radius 8 in a cell 30 high takes 16 and gets y = 7.
    element->move(nMargin(), (_height - nHeight) / 2);
    element->hide();
}

void GUIDataGridCell_TendencyBar::build()
{
    _tendencyBar = make<GUITendencyBar>(this);
    if (auto* shared = style<StyleGUITendencyBar>())
        _tendencyBar->styleGUITendencyBar(shared);
    place(_tendencyBar, _tendencyBar->height());
}

void GUIDataGridCell_TendencyBar::setValue(const Value& oValue)
{
    const Value nValue = oValue[u"nValue"_s];
    if (showIfSet(_tendencyBar, nValue))
        _tendencyBar->setValueAndTendency(nValue.toNumber(), oValue[u"nTendency"_s].toNumber());
}

void GUIDataGridCell_ValueCircle::build()
{
    // Circles have a margin of their own, whatever the column says.
    nMargin(Style::MARGIN_STD());
    _valueCircle = make<GUIValueCircle>(this);
    if (auto* shared = style<StyleGUIValueCircle>())
        _valueCircle->styleGUIValueCircle(shared);
    const int nRadius = _valueCircle->styleGUIValueCircle()->nRadius = radiusFor(_height);
    place(_valueCircle, 2 * nRadius);
}

void GUIDataGridCell_ValueCircle::setValue(const Value& oValue)
{
    const Value nValue = numberIn(oValue, u"nValue"_s);
    if (!showIfSet(_valueCircle, nValue))
        return;
    // A value without a colour keeps the colour set before.
    if (oValue.has(u"nColor"_s))
        _valueCircle->styleGUIValueCircle()->styleGUIText->nColor = oValue[u"nColor"_s].toUInt();
    _valueCircle->setValue(nValue.toNumber());
    if (oValue.has(u"nTextFormat"_s))
        _valueCircle->txtLabel()->setTextFormat(oValue[u"nTextFormat"_s].toUInt(), GUIText::AtOnce);
}

void GUIDataGridCell_TendencyCircle::build()
{
    nMargin(Style::MARGIN_STD());
    _tendencyCircle = make<GUITendencyCircle>(this);
    if (auto* shared = style<StyleGUITendencyCircle>())
        _tendencyCircle->styleGUITendencyCircle(shared);
    const int nRadius = radiusFor(_height);
    // Follows the shared style, so that the cell's height decides the radius.
    _tendencyCircle->styleGUITendencyCircle()->styleGUIValueCircle->nRadius = nRadius;
    place(_tendencyCircle, 2 * nRadius);
}

void GUIDataGridCell_TendencyCircle::setValue(const Value& oValue)
{
    const Value nValue = oValue[u"nValue"_s];
    if (!showIfSet(_tendencyCircle, nValue))
        return;
    if (oValue.has(u"nColor"_s))
        _tendencyCircle->styleGUITendencyCircle()->styleGUIValueCircle->styleGUIText->nColor =
            oValue[u"nColor"_s].toUInt();
    _tendencyCircle->setValueAndTendency(nValue.toNumber(), oValue[u"nTendency"_s].toNumber());
}
