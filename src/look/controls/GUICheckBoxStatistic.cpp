#include "look/controls/GUICheckBoxStatistic.h"

#include "look/panels/GUI_KQ_Content.h"

void GUICheckBoxStatistic::build()
{
    GUI_KQ_CheckBox::build();
    _highlightBG = makeHighlight(_styleGUICheckBoxStatistic->colorGradHighlight,
                                 _styleGUICheckBoxStatistic->lineStyleDescrOutline);
}

void GUICheckBoxStatistic::showSelection(bool bSelect)
{
    GUI_KQ_CheckBox::showSelection(bSelect);
    _highlightBG->bIsVisible(bSelect);
}
