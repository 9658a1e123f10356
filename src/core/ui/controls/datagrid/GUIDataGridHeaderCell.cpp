/*
 * Draws the head of a grid column as a text or a picture, keeps the column's settings, and turns
 * pointer events into one click event. A press starts a timer and a release stops it. If the timer
 * runs out first, the press counts as long: it may open a tooltip, and the click that follows is
 * swallowed. _bWasHeld carries that decision from the timer to the click.
 */
#include "core/ui/controls/datagrid/GUIDataGridHeaderCell.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

SortType GUIDataGridHeaderCell::nSortType() const
{
    // ByCell means that the column has no sort type of its own and takes that of its cell class.
    return _params.nSortType == SortType::ByCell ? _classCell.nSortType : _params.nSortType;
}

void GUIDataGridHeaderCell::changeCells(const ClassCell& classCell, const Ref<Object>& style)
{
    // Must come before _classCell changes, because an empty alignment is read from the class. If
    // the old class says "left" and the new one "center", "left" is now fixed in the column.
    _params.sAlign = sAlign();
    _params.style = style;
    // Drops a sort type given for the old cells, so that the new class decides.
    _params.nSortType = SortType::ByCell;
    _classCell = classCell;
}

void GUIDataGridHeaderCell::build()
{
    // Draws nothing in a grid without a header, where the object only describes its column.
    if (_height <= 0)
        return;
    const StyleGUIDataGridHeaderCell& style = *_styleGUIDataGridHeaderCell;
    Pen pen(this);
    pen.lineStyle(style.nWidthOutline, style.colorDescrOutline.nColor, style.colorDescrOutline.nAlpha);
    pen.drawRoundRect(0, 0, _width, _height, style.rounding, style.colorGradDescrBG);
    if (_params.sImage.isEmpty())
        makeLabel();
    else
        makeImage();
    addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIDataGridHeaderCell::onPress});
    addEventListener(PointerEvent::MOUSE_UP, {this, &GUIDataGridHeaderCell::onRelease});
    // Without this, a press that slides off the head would still count as long after a second.
    addEventListener(PointerEvent::RELEASE_OUTSIDE, {this, &GUIDataGridHeaderCell::onRelease});
    addEventListener(PointerEvent::CLICK, {this, &GUIDataGridHeaderCell::onClick});
}

void GUIDataGridHeaderCell::makeLabel()
{
    const QString sLabel =
        _params.sLocaId.isEmpty() ? _params.sLabel : GLocale::getLang(_params.sLocaId, _params.oReplace);
    const LabelLook look =
        colorText(_params.nColor.value_or(_styleGUIDataGridHeaderCell->nColorText)).bold(_params.bBold);
    _txt = makeText(this, {0, 0, _width, _height}, look.align(_params.sAlign));
    _txt->setText(sLabel);
    // A text that does not fit between the margins has the whole width.
    const double nMargin = _styleGUIDataGridHeaderCell->nMarginX, nBetween = _width - 2 * nMargin;
    // With a width of 100 and margins of 5, a text up to 90 wide starts at 5, and a wider one
    // keeps x = 0 and all 100.
    if (GUIText::calcTextWidth(sLabel, _txt->styleGUIText()) <= nBetween) {
        _txt->move(nMargin);
        _txt->setSize(nBetween);
    }
    _txt->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

void GUIDataGridHeaderCell::makeImage()
{
    const double x = _styleGUIDataGridHeaderCell->nMarginX, y = _styleGUIDataGridHeaderCell->nMarginY;
    _img = make<GUIImage>(this);
    _img->styleGUIImage()->bImageCentered = true;
    if (_params.nColor) {
        _img->styleGUIImage()->tint(*_params.nColor);
    }
    // The margin counts on both sides: 100 by 24 with margins 5 and 2 leaves 90 by 20.
    _img->setSize(_width - 2 * x, _height - 2 * y);
    _img->move(x, y);
    _img->loadImage(_params.sImage);
}

// The functions below tell a long press, which explains the column, from a click.

void GUIDataGridHeaderCell::onPress()
{
    constexpr double SecondsToHold = 1;
    // Forgets an earlier long press, which would otherwise swallow this click too.
    _bWasHeld = false;
    delayedCall(SecondsToHold, {this, &GUIDataGridHeaderCell::onHeld});
}

void GUIDataGridHeaderCell::onHeld()
{
    // A long press never sorts, even if there is nothing to explain.
    _bWasHeld = true;
    if (_params.sTooltipKey.isEmpty())
        return;
    // Made at the first long press and used again for later ones.
    if (!_tooltip)
        _tooltip = make<GUIClickTooltip>(this, GUI_Enum_Alignment::BOTTOM);
    _tooltip->setLocaText(_params.sTooltipKey);
    constexpr int Milliseconds = 2000;
    _tooltip->hideAutomatically(true, Milliseconds);
    _tooltip->open();
}

void GUIDataGridHeaderCell::onRelease() { cancelDelayedCall({this, &GUIDataGridHeaderCell::onHeld}); }

void GUIDataGridHeaderCell::onClick()
{
    // The release leaves the flag as it is, so it still tells here how long the press was.
    if (!_bWasHeld)
        dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}
