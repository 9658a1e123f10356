#include "views/club/screens/finances/GUIFinancesPrices.h"

#include "core/events/ElementEvent.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/stadium/HomeMatches.h"
#include "elements/thermometer/GUIMarkedRangeThermometer.h"
#include "game/records/DataMatch.h"
#include "game/rules/Quests.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "look/controls/WhiteHead.h"
#include "runtime/display/Shape.h"
#include "views/club/screens/finances/GUIBankBalanceSelector.h"
#include "views/club/screens/finances/GUIMatchTypeSelector.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

static constexpr double Top = 10, Bottom = 22, FeeHeight = 182, Gap = 12;
static constexpr int NUM_MATCHES = 7;

void GUIFinancesPrices::init()
{
    _prices = make<TicketPrices>(Callback<>(this, &GUIFinancesPrices::onSaved),
                                 Callback<>(this, &GUIFinancesPrices::onOtherPrices));
}

void GUIFinancesPrices::build()
{
    constexpr double ColumnGap = 16;
    _selector = make<GUIMatchTypeSelector>(getContent());
    _selector->styleGUIInfoContainer()->dropShadowFilter = GUIScreenFinances::DROP_SHADOW;
    // Makes the selector as wide as the one on the other pages, which stands in the same place.
    _selector->setSize(GUIBankBalanceSelector::WIDTH, _height - Top - Bottom);
    _selector->move(2, Top);
    _selector->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFinancesPrices::onKind});
    const double x = _selector->x() + _selector->width() + ColumnGap;
    buildFee(x);
    buildHistory(x, Top + FeeHeight + Gap);
    listPrices();
    showKind();
}

void GUIFinancesPrices::readMatches()
{
    _matches = make<HomeMatches>();
    _matches->load(NUM_MATCHES, {this, &GUIFinancesPrices::showHistory});
}

void GUIFinancesPrices::buildFee(double x)
{
    // How far the label of the highest price reaches beyond the slider.
    constexpr double MaxLabel = 16;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->styleGUIInfoContainer()->dropShadowFilter = GUIScreenFinances::DROP_SHADOW;
    panel->setSize(_width - x - 2, FeeHeight);
    panel->move(x, Top);
    panel->setLocaTitle(u"label_ticket_fee"_s);
    KQSprite* const parent = panel->getContainer();
    const double w = panel->getContainerWidth() - 2 * Gap;
    _txtInfo = makeText(parent, {Gap, Gap, w}, noteText());
    _slider = make<GUIMarkedRangeThermometer>(parent);
    _slider->styleGUIBaseThermometer()->showCurrency = true;
    _slider->styleGUIBaseThermometer()->bMaxBelowBulb = true;
    _slider->setSize(w - MaxLabel);
    _slider->setRange(0, TicketPrices::MAX_TICKET_PRICE);
    _slider->move(Gap, 2 * Gap);
    _slider->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFinancesPrices::onSlider});
    _btnOk = makeButton<GUIOrderButton<>>(parent, {}, u"label_ok_caps"_s, {this, &GUIFinancesPrices::onOk});
    _btnOk->move(Gap + w - _btnOk->width(), panel->getContainerHeight() - _btnOk->height() - Gap, Rounded);
}

void GUIFinancesPrices::buildHistory(double x, double y)
{
    constexpr double Header = 40;
    _history = make<GUIDatagridContainer>(getContent());
    StyleGUIDataGrid& style = *_history->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSortable = false;
    style.nRowOffset = 8;
    const double h = _height - y - Bottom;
    style.nCellHeight = std::floor((h - Header) / NUM_MATCHES);
    _history->setSize(_width - x - 2, h);
    _history->move(x, y);
    GUIDataGrid& grid = *_history->dataGrid();
    grid.addColumn(u"date"_s, 0.23, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_date"_s));
    grid.addColumn(u"visitors"_s, 0.31, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_visitors"_s));
    grid.addColumn(u"fee"_s, 0.2, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_ticket_fee"_s));
    grid.addColumn(u"income"_s, 0.26, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_income"_s));
}

void GUIFinancesPrices::onKind()
{
    showKind();
    showHistory();
}

void GUIFinancesPrices::showKind()
{
    const int nKind = _selector->nKind();
    _txtInfo->setLocaText(
        u"text_set_ticket"_s,
        Value::record({{u"selection"_s, GLocale::getLang(TicketPrices::MATCH_TYPES.at(nKind).sLocaId)}}));
    showPrice();
    enableIf(_btnOk, _prices->bIsEdited());
}

void GUIFinancesPrices::showPrice()
{
    const int nKind = _selector->nKind();
    _bIsSettingSlider = true;
    _slider->setBothValues(double(_prices->price(nKind)), double(_prices->storedPrice(nKind)));
    _bIsSettingSlider = false;
    showMark();
}

void GUIFinancesPrices::onSlider()
{
    if (_bIsSettingSlider)
        return;
    _prices->price(_selector->nKind(), qint64(_slider->currentValue()));
    _btnOk->enable();
    showMark();
    listPrices();
}

// Writes the saved price beside its mark on the slider while another one is chosen.
void GUIFinancesPrices::showMark()
{
    const int nKind = _selector->nKind();
    _slider->markLabel()->bIsVisible(_prices->price(nKind) != _prices->storedPrice(nKind));
}

void GUIFinancesPrices::onOk()
{
    _btnOk->disable();
    // The next task of the quest is to save a price.
    if (_prices->save(u"set_price"_s))
        Quests::tellDone(u"tutorial_set_price_task3"_s, this);
}

void GUIFinancesPrices::onSaved()
{
    listPrices();
    showPrice();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

// Called when the server has other prices than the page has shown. If it has refused the player's, they stay as his
// changes, and he can send them again.
void GUIFinancesPrices::onOtherPrices()
{
    listPrices();
    showPrice();
    enableIf(_btnOk, _prices->bIsEdited());
}

void GUIFinancesPrices::listPrices()
{
    for (int nKind = 0; nKind < int(TicketPrices::MATCH_TYPES.size()); ++nKind)
        _selector->setPrice(nKind, _prices->storedPrice(nKind), _prices->price(nKind));
}

void GUIFinancesPrices::showHistory()
{
    constexpr qint64 MatchLength = 90 * 60;
    GUIDataGrid& grid = *_history->dataGrid();
    const auto& matches = _matches->matches(_selector->nKind());
    grid.removeAllRows();
    grid.showEmptyText({});
    _history->shDatagridOutline()->visible(true);
    // Leaves the list empty while the matches have not come, or if they were refused.
    if (!_matches->bIsLoaded() || !matches)
        return;
    for (const Ref<Data_match>& match : *matches) {
        // Leaves out matches that are still to come or being played.
        if (RemoteServiceTime::getInstance()->getTime() <= match->gmt_time + MatchLength)
            continue;
        grid.addRow(Value::record(
            {{u"date"_s, Conversion::stampToDateString(match->gmt_time)},
             {u"visitors"_s,
              GLocale::getLang(u"label_visitors_load"_s,
                               Value::record({{u"visitors"_s, Conversion::number(double(match->visitor_seating))},
                                              {u"eff"_s, HomeMatches::occupancy(*match)}}))},
             {u"fee"_s, Conversion::currency(double(match->ticketprice))},
             {u"income"_s, Conversion::currency(double(match->ticketprice * match->visitor_seating))}}));
    }
    if (grid.getNumOfRows() > 0)
        return;
    grid.showEmptyText(GLocale::getLang(u"text_nolastmatch"_s));
    _history->shDatagridOutline()->visible(false);
}
