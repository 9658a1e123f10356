/*
 * Lays out a bar with a button on the left and a centred text in the space that remains, and
 * reports a tap on the button as a click of the bar itself. The setters pass their values straight
 * to the elements that build() makes, so they need a bar that is built.
 */
#include "look/controls/datagrid/GUIDataGridPageableOverlay.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/MakeButton.h"

void GUIDataGridPageableOverlay::build()
{
    constexpr double ButtonWidth = 150, Space = 12, Edge = 4;
    // Only the button takes taps.
    mouseEnabled(false);
    // The ground is opaque: over a light row the white text could hardly be read.
    Pen(this).drawRect(0, 0, _width, _height, 0x6F85A7);
    _btnAction = makeButton(this, {Space, Edge, ButtonWidth, std::floor(_height - 2 * Edge)}, {},
                            {this, &GUIDataGridPageableOverlay::onButton});

    // The text begins at 12 + 150 + 12 = 174 and ends 12 before the right edge: a bar 500 wide
    // leaves it 314.
    const double xText = Space + ButtonWidth + Space;
    _txtInfo = makeText(this, {xText, 0, _width - xText - Space, _height}, whiteText().center());
}

void GUIDataGridPageableOverlay::onButton() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

void GUIDataGridPageableOverlay::setBtnLocaLabel(const QString& sLocaId) { _btnAction->setLocaLabel(sLocaId); }

void GUIDataGridPageableOverlay::setInfoText(const QString& sLocaId, int nFrom, int nTo)
{
    _txtInfo->setLocaText(sLocaId, Value::record({{u"lownumber"_s, nFrom}, {u"highnumber"_s, nTo}}));
}

void GUIDataGridPageableOverlay::setState(bool bEnabled) { enableIf(_btnAction, bEnabled); }
