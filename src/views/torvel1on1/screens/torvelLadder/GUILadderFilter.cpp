#include "views/torvel1on1/screens/torvelLadder/GUILadderFilter.h"

#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"

void GUIContextLadderFilter::init()
{
    AGUIContextFilter::init();
    _width = 206;
    _height = 198;
}

void GUIContextLadderFilter::build()
{
    constexpr double Inset = 8;
    AGUIContextFilter::build();
    setLocaTitle(u"label_filtertype_caps"_s, Value::record({{u"0"_s, GLocale::getLang(_sLocaName)}}));
    const QList<ListFilter::Choice>& choices = filter().choices;
    const bool bFlags = !choices.isEmpty() && !choices.first().sCcode.isEmpty();
    const double y = styleGUIContextContainer()->nHeightTitleBar + Inset;
    _wheel = make<GUI_KQ_Spinner>(getContainer());
    _wheel->setSize(_width - 2 * Inset, _height - y - Inset);
    _wheel->move(Inset, y);
    _wheel->addItemColumn(u"label"_s, bFlags ? 0.75 : 1, classOf<GUIDataGridCell_TextBold>());
    if (bFlags)
        _wheel->addItemColumn(u"flag"_s, 0.25, classOf<GUIDataGridCell_Flag>());
    for (const ListFilter::Choice& choice : choices) {
        Value item = Value::record({{u"label"_s, bFlags ? choice.sCcode.toUpper() : choice.sLabel}});
        if (bFlags)
            item.set(u"flag"_s, CellFlag{.country = choice.sCcode});
        _wheel->addItem(make<ItemData>(item));
    }
    _wheel->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIContextLadderFilter::onTurn});
}

void GUIContextLadderFilter::mark(int nSelected)
{
    // Without a choice the wheel stands at its first entry, which counts as chosen from then on.
    if (_wheel->getNumOfItems() > 0)
        _wheel->selectItemAt(std::max(0, nSelected));
}

void GUIContextLadderFilter::onTurn()
{
    const int nIndex = _wheel->getSelectedIndex();
    choose(filter().choices[nIndex].value.isNone() ? NO_FILTER_SELECTED : nIndex);
}
