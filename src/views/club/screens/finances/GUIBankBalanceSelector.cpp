#include "views/club/screens/finances/GUIBankBalanceSelector.h"

#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataFinance.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/club/screens/finances/BalanceSeason.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

// The first entry of each list is the day, week or season that still goes on.
static constexpr int Present = 0;
static constexpr Rgb TextColor = 0x707070;

void GUIBankBalanceSelector::build()
{
    constexpr double Gap = 12, Height = 146, RowHeight = 32, yTitle = 10, yRows = 36;
    constexpr int Rows = 3;
    const auto balance = make<GUI_KQ_Content>(getContent());
    balance->styleGUI_KQ_Content()->colorGradDescrBG = {{0xF9F9F9}, {1}, {0}};
    balance->styleGUI_KQ_Content()->bDrawOutline = false;
    balance->styleGUIContent()->rounding.setAll(0);
    balance->setSize(_width, Height);
    if (Settings::FILTER_ON())
        balance->filters({GUIScreenFinances::DROP_SHADOW});
    makeText(balance->getContainer(), {Gap, yTitle, _width - 2 * Gap}, colorText(TextColor).bold(),
             u"label_yourbalance"_s);
    _grid = bareTable(balance->getContainer(), RowHeight);
    _grid->styleGUIDataGrid()->bHasOutline = _grid->styleGUIDataGrid()->bHasAdditionalRowSeperatorLines = true;
    _grid->styleGUIDataGrid()->bHasAdditionalCellSeperatorLines = true;
    _grid->setSize(_width - 2 * Gap, Rows * RowHeight);
    _grid->move(Gap, yRows);
    _grid->addColumn(u"label"_s, 0.62, classOf<GUIDataGridCell_Text>(), aligned(GUI_Enum_Alignment::LEFT));
    _grid->addColumn(u"value"_s, 0.38, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));

    const double y = Height + Gap;
    const auto periods = make<GUIInfoContainer>(getContent());
    periods->styleGUIContainer()->bHasTitleBar = false;
    periods->styleGUIInfoContainer()->dropShadowFilter = GUIScreenFinances::DROP_SHADOW;
    periods->setSize(_width, _height - y - Gap);
    periods->move(0, y);
    _tabs = make<GUI_KQ_TabSheet>(periods->getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = int(_contents.size());
    // The season's icon has another colour while its tab is selected. The other two stay as they are.
    _tabs->styleGUI_KQ_TabSheet()->aIconsSelected = {{}, {}, u"icons/calendar_saison_on_click.swf"_s};
    _tabs->styleGUI_KQ_TabSheet()->aIconsUnselected = {{}, {}, u"icons/calendar_saison_no_action.swf"_s};
    _tabs->setSize(_width - 2 * Gap, periods->height() - 2 * Gap);
    _tabs->move(Gap, Gap);
    for (const QString& sIcon :
         {u"icons/calendar_tag.swf"_s, u"icons/calendar_woche.swf"_s, u"icons/calendar_saison_no_action.swf"_s})
        _tabs->addIconTab(sIcon);
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBankBalanceSelector::onTab});
    _newDay.listen({this, &GUIBankBalanceSelector::beginDay});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &GUIBankBalanceSelector::onMoney});
}

void GUIBankBalanceSelector::setTabIndex(int nIndex)
{
    if (nIndex != getSelectedTabIndex())
        _tabs->select(nIndex);
}

int GUIBankBalanceSelector::getSelectedTabIndex() const { return _tabs->nCurrentTabIndex(); }

void GUIBankBalanceSelector::onTab()
{
    constexpr double Gap = 8;
    const int nTab = getSelectedTabIndex();
    Ref<GUIBalanceSelectorContent>& content = _contents.at(nTab);
    if (content && content->nSelected() >= 0) {
        _content = content;
        return showBalance(ElementEvent::CHANGE_EVENT);
    }
    // A list in which nothing is chosen has no rows yet, and is read again.
    if (content)
        return content->load();
    // A new list reads its rows and chooses the first one, which onEntry() hears.
    content = make<GUIBalanceSelectorContent>(_tabs->getTabContent(nTab), GUIBalanceSelectorContent::Period(nTab));
    content->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBankBalanceSelector::onEntry});
    content->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUIBankBalanceSelector::onFigures});
    content->move(0, Gap);
    content->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Gap);
}

void GUIBankBalanceSelector::onEntry(const ElementEvent& event)
{
    // The list of another tab may come in only now. The player has turned away from it, so its choice does not count.
    if (event.element() != _contents.at(getSelectedTabIndex()))
        return;
    _content = as<GUIBalanceSelectorContent>(event.element());
    showBalance(ElementEvent::CHANGE_EVENT);
}

void GUIBankBalanceSelector::onFigures(const ElementEvent& event)
{
    if (event.element() == _content)
        showBalance(ElementEvent::UPDATE_EVENT);
}

Ref<Data_income> GUIBankBalanceSelector::row() const
{
    return _content ? _content->vectDataIncome().value(_content->nSelected()) : nullptr;
}

void GUIBankBalanceSelector::addRow(const QString& sLabel, double nAmount)
{
    _grid->addRow(Value::record({{u"label"_s, CellText{.sText = sLabel, .nColor = TextColor}},
                                 {u"value"_s, CellText{.sText = Conversion::currency(nAmount), .nColor = TextColor}}}));
}

void GUIBankBalanceSelector::onMoney()
{
    // The place of the row in which showBalance() shows the club's money of today.
    constexpr int Now = 1;
    if (_content && _content->nSelected() == Present)
        _grid->setValue(u"value"_s, Now, Conversion::currency(DataStorage::dataClub()->money));
}

// Makes all lists anew: they begin with the new day, and perhaps with a new week or season.
void GUIBankBalanceSelector::beginDay()
{
    _content = nullptr;
    for (Ref<GUIBalanceSelectorContent>& content : _contents)
        if (const auto old = std::exchange(content, nullptr))
            old->destroy();
    onTab();
}

void GUIBankBalanceSelector::showBalance(const QString& sEvent)
{
    // The labels of the money at the beginning and the end of a day, a week and a season.
    struct Labels {
        Literal sStart;
        Literal sEnd;
    };
    constexpr Labels Texts[] = {{u"label_dailystart", u"label_final_balance"},
                                {u"label_weeklystart", u"label_weeklyend"},
                                {u"label_season_start", u"label_seasonend"}};
    const Ref<Data_income> income = row();
    const auto period = _content->period();
    const auto* season = as<Data_v_income_season>(income);
    const QString sDate = Conversion::stampToDateString(income->stamp);
    const UtilsSeason::Season shown = season ? seasonOf(*season) : UtilsSeason::Season{int(income->season), {}};
    // Each label has some of these placeholders.
    const auto text = [&](const QString& sKey) {
        return GLocale::getLang(sKey, Value::record({{u"date"_s, sDate},
                                                     {u"weeknumber"_s, income->v_week},
                                                     {u"0"_s, shown.season},
                                                     {u"year"_s, shown.year}}));
    };
    _grid->removeAllRows();
    addRow(text(Texts[period].sStart), income->balance_opening);
    if (_content->nSelected() == Present) {
        addRow(GLocale::getLang(u"label_actual"_s), double(DataStorage::dataClub()->money));
        if (period == GUIBalanceSelectorContent::Weeks)
            addRow(GLocale::getLang(u"label_preview_next_week"_s), income->v_future);
    } else {
        const QString sEnd = text(Texts[period].sEnd);
        addRow(period == GUIBalanceSelectorContent::Days ? sEnd + u" ("_s + sDate + u')' : sEnd,
               income->balance_closing);
    }
    dispatchEvent(ElementEvent(sEvent, this));
}
