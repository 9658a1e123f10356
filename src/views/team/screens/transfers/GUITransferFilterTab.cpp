#include "views/team/screens/transfers/GUITransferFilterTab.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataTransfer.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/transfers/GUITransferPlayerList.h"
#include "views/team/screens/transfers/TransferFilters.h"
#include "views/team/screens/transfers/TransferMarket.h"

static constexpr double Margin = 12, Gap = 10, Field = 24;

GUITransferFilterTab::GUITransferFilterTab(Sprite* spParent, const Ref<TransferMarket>& market, bool bExpanded)
    : GUI_KQ_Content(spParent),
      _market(market),
      _bExpanded(bExpanded)
{}

void GUITransferFilterTab::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->bDrawBackground = false;
    styleGUI_KQ_Content()->bDrawOutline = false;
}

void GUITransferFilterTab::build()
{
    GUI_KQ_Content::build();
    const double yList = buildFilters() + Margin;
    _list = make<GUITransferPlayerList>(getContainer(), _market);
    _list->nRatioLeftRight = _bExpanded ? 0.72 : 0.525;
    _list->setSize(_width, _height - yList);
    _list->move(0, yList);

    _txtNoResult = makeText(getContainer(), {.w = _width - 2 * Margin}, greyText().large().bold().wrapped().center(),
                            u"text_no_result"_s);
    _txtNoResult->move(Margin, yList + (_height - yList - _txtNoResult->textHeight()) / 2, Rounded);
    buildSearch();
    onSearchChanged();
    _market->addEventListener(TransferMarket::SEARCH, {this, &GUITransferFilterTab::onSearchChanged});
}

double GUITransferFilterTab::buildFilters()
{
    // The widths of the columns. Over the wide list the second row of fields stands beside the first.
    const std::array<double, 3> widths =
        _bExpanded ? std::array<double, 3>{148, 128, 120} : std::array<double, 3>{145, 124, 116};
    double x = Margin, y = 0;
    for (const ListFilter& filter : transferFilters()) {
        const auto field = make<GUIFilterField>(getContainer(), filter);
        field->name(u"filter_"_s + filter.sKey);
        field->setSize(widths[_filters.size() % widths.size()], Field);
        field->move(x, y);
        field->value(_market->oChosen[filter.sKey]);
        field->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITransferFilterTab::onField});
        _filters.append(field);
        x += field->width() + Gap;
        if (!_bExpanded && _filters.size() == widths.size()) {
            x = Margin;
            y += Field + Margin;
        }
    }
    return y + Field;
}

void GUITransferFilterTab::buildSearch()
{
    constexpr double Button = 32, HitsWidth = 50, HitsHeight = 12, AboveTab = 8;
    constexpr int HitsSize = 10;
    // The button stands at the right edge, in the row of the tabs or beside the first row of fields. The hits stand
    // left of it, or below.
    const double x = _width - Margin - Button, y = _bExpanded ? -AboveTab - (TABS_HEIGHT + Button) / 2 : 0;
    _btnSearch =
        makeButton(getContainer(), {x, y, Button, Button}, {}, {this, &GUITransferFilterTab::onSearch}, u"search"_s);
    _btnSearch->addIcon(u"icons/search.swf"_s, GUI_Enum_Alignment::CENTER);
    const double xHits = _bExpanded ? x - Margin - HitsWidth : x + (Button - HitsWidth) / 2;
    const double yHits = _bExpanded ? y + (Button - 2 * HitsHeight) / 2 : Field + Margin;
    const auto line = [&](int nLine) {
        return makeText(getContainer(), {xHits, yHits + nLine * HitsHeight, HitsWidth, HitsHeight},
                        greyText().pixels(HitsSize).center());
    };
    _txtHitsLabel = line(0);
    _txtHitsLabel->setLocaText(u"label_hits_colon"_s);
    _txtHits = line(1);
}

void GUITransferFilterTab::onSearchChanged()
{
    const bool bSearching = _market->bIsSearching();
    enableIf(_btnSearch, !bSearching);
    if (bSearching)
        _read.showLoading();
    else
        showResults();
    _list->bIsVisible(!bSearching && !_market->results().isEmpty());
    // Before the first search nFound() is -1, and the tab stays empty.
    _txtNoResult->bIsVisible(!bSearching && _market->nFound() == 0);
    _txtHits->setText(QString::number(_market->nFound()));
    for (const Ref<GUIText>& text : {_txtHitsLabel, _txtHits})
        text->bIsVisible(!bSearching && _market->bHasSearched());
}

void GUITransferFilterTab::showResults()
{
    if (const Ref<DataVect>& reason = _market->searchRefusal())
        _read.showFailure([this] { _market->searchAgain(); }, reason);
    else if (_market->bHasSearched())
        _read.showContent();
    showPage();
    if (std::exchange(_bIsNewSearch, false))
        _list->scrollToSelection();
    // Other rows lie under the finger now. A tap that has just begun must not select one of them.
    Pointer::getInstance()->cameUp(_list);
}

void GUITransferFilterTab::showPage()
{
    const int nPage = _market->nPage(), nFound = _market->nFound();
    const auto way = [&](const Literal& sLocaLabel, int nTo) {
        const int nFirst = nTo * TransferMarket::LIMIT;
        return GUITransferPlayerList::Page{.sLocaLabel = sLocaLabel,
                                           .nFirst = nFirst + 1,
                                           .nLast = std::min(nFirst + TransferMarket::LIMIT, nFound),
                                           .onTap = {this, [this, nTo] { turnTo(nTo); }}};
    };
    std::optional<GUITransferPlayerList::Page> back, next;
    if (nPage > 0)
        back = way(u"label_back_caps", nPage - 1);
    if ((nPage + 1) * TransferMarket::LIMIT < nFound)
        next = way(u"label_next_caps", nPage + 1);
    _list->showPage(_market->results(), back, next);
}

void GUITransferFilterTab::onField()
{
    Value filter = Value::record();
    for (const Ref<GUIFilterField>& field : _filters)
        if (const Value value = field->value(); !value.isNone())
            filter.set(field->sKey(), value);
    _market->oChosen = filter;
}

void GUITransferFilterTab::onSearch()
{
    constexpr int FirstPage = 0;
    search(_market->oChosen, FirstPage);
}

void GUITransferFilterTab::turnTo(int nPage) { search(_market->oFilter(), nPage); }

// New results come in the server's order.
void GUITransferFilterTab::search(const Value& oFilter, int nPage)
{
    _bIsNewSearch = true;
    _market->sorting = {};
    _market->search(oFilter, nPage);
}
