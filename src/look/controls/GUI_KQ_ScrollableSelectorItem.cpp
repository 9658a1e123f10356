#include "look/controls/GUI_KQ_ScrollableSelectorItem.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "runtime/input/PointerEvent.h"

void GUI_KQ_ScrollableSelectorItem::build()
{
    GUI_KQ_Content::build();
    addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUI_KQ_ScrollableSelectorItem::onPress});
    enable();
}

void GUI_KQ_ScrollableSelectorItem::enable()
{
    _bEnabled = true;
    addEventListener(PointerEvent::CLICK, {this, &GUI_KQ_ScrollableSelectorItem::onTap});
    mouseEnabled(true);
    mouseChildren(true);
    buttonMode(true);
}

void GUI_KQ_ScrollableSelectorItem::disable()
{
    _bEnabled = false;
    deselect();
    removeEventListener(PointerEvent::CLICK, {this, &GUI_KQ_ScrollableSelectorItem::onTap});
    mouseEnabled(false);
    mouseChildren(false);
    buttonMode(false);
}

void GUI_KQ_ScrollableSelectorItem::onTap() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

void GUI_KQ_ScrollableSelectorItem::onPress()
{
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::PRESS_EVENT, this));
}

void GUI_KQ_ScrollableSelectorItem::select()
{
    if (!_bSelected)
        setSelectState(true);
}

void GUI_KQ_ScrollableSelectorItem::deselect()
{
    if (_bSelected)
        setSelectState(false);
}

void GUI_KQ_ScrollableSelectorItem::setSelectState(bool bSelected)
{
    _bSelected = bSelected;
    if (!_shSelectionMark) {
        constexpr bool ForMask = true;
        _shSelectionMark = ShapePool::getShape(getContent());
        Pen mark(_shSelectionMark);
        mark.lineStyle(lineStyleDescriptor);
        drawSelectionShape(mark, !ForMask);
        if (dropShadowSelected)
            _shSelectionMark->filters({*dropShadowSelected});
        _shBGMask = ShapePool::getShape(getContent());
        Pen mask(_shBGMask);
        mask.beginFill(0xFF0000);
        drawSelectionShape(mask, ForMask);
        mask.endFill();
    }
    _shSelectionMark->visible(bSelected);
    _shBGMask->visible(bSelected);
    getBGContainer()->mask(bSelected ? _shBGMask.get() : nullptr);
    styleGUI_KQ_Content()->bDrawOutline = !bSelected;
    redrawBackground();
}

// Draws the same shape as outline and as mask. Derived items may draw a different one for each.
void GUI_KQ_ScrollableSelectorItem::drawSelectionShape(Pen& pen, bool)
{
    constexpr double Notch = 10;
    const double nInset = lineStyleDescriptor.nThickness / 2, nFifth = _width / 5;
    pen.moveTo(0, nInset);
    pen.lineTo(2 * nFifth, nInset);
    pen.lineTo(2.5 * nFifth, Notch);
    pen.lineTo(3 * nFifth, nInset);
    pen.lineTo(_width, nInset);
    pen.lineTo(_width, _height - nInset);
    pen.lineTo(0, _height - nInset);
    pen.lineTo(0, nInset);
}
