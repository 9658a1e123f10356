#include "look/controls/GUI_KQ_Spinner.h"

#include "runtime/input/PointerEvent.h"

void GUI_KQ_Spinner::build()
{
    // Plain among the grey rows, and light enough for the dark texts on it.
    constexpr ColorDescriptor Current = {0xC0CA33, 1};
    StyleGUIDataGrid& style = *styleGUISpinner()->styleItemsDatagrid;
    style.styleGUIDataGridRow->colorDescrHighlight = Current;
    style.bIsSelectable = true;
    GUISpinner::build();
    // Not the grid's own event: beyond the first and the last row there are pictures of others.
    getContent()->addEventListener(PointerEvent::CLICK, {this, &GUI_KQ_Spinner::onTap});
}

void GUI_KQ_Spinner::onTap(const PointerEvent& event)
{
    constexpr double Seconds = 1.5;
    if (!bEnabled())
        return;
    if (bAllowClick())
        roll(nRowsToCurrent(event.localPosition().y()), Seconds);
    // The grid has highlighted the row under the finger.
    highlightCurrentRow();
}

void GUI_KQ_Spinner::doSelectItemAt(int nIndex)
{
    GUISpinner::doSelectItemAt(nIndex);
    highlightCurrentRow();
}

void GUI_KQ_Spinner::highlightCurrentRow() { dgItems()->selectRow(getSelectedIndex()); }
