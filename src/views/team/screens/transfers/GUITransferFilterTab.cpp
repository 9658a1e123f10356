#include "views/team/screens/transfers/GUITransferFilterTab.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataTransfer.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/transfers/GUITransferPlayerList.h"
#include "views/team/screens/transfers/TransferFilters.h"
#include "views/team/screens/transfers/TransferMarket.h"

static constexpr double Margin = 12, Gap = 10, Field = 24, Footer = 40, SearchButton = 32;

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
    _list->setSize(_width, _height - yList - Footer);
    _list->move(0, yList);

    _txtNoResult = makeText(getContainer(), {.w = _width - 2 * Margin}, greyText().large().bold().wrapped().center(),
                            u"text_no_result"_s);
    _txtNoResult->move(Margin, yList + (_height - yList - _txtNoResult->textHeight()) / 2, Rounded);
    buildFooter();
    onSearchChanged();
    _market->addEventListener(TransferMarket::SEARCH, {this, &GUITransferFilterTab::onSearchChanged});
}

double GUITransferFilterTab::buildFilters()
{
    const int nColumns = _bExpanded ? 6 : 3;
    const double w = (_width - Margin - SearchButton - nColumns * Gap) / nColumns;
    double yEnd = 0;
    for (const ListFilter& filter : transferFilters()) {
        const auto field = make<GUIFilterField>(getContainer(), filter);
        field->name(u"filter_"_s + filter.sKey);
        field->setSize(std::floor(w), Field);
        const int i = int(_filters.size());
        field->move(i % nColumns * (w + Gap), i / nColumns * (Field + Margin), Rounded);
        field->value(_market->oChosen[filter.sKey]);
        field->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITransferFilterTab::onField});
        _filters.append(field);
        yEnd = field->y() + Field;
    }
    _btnSearch =
        makeButton(getContainer(), {_width - SearchButton, (yEnd - SearchButton) / 2, SearchButton, SearchButton}, {},
                   {this, &GUITransferFilterTab::onSearch}, u"search"_s);
    _btnSearch->addIcon(u"icons/search.swf"_s, GUI_Enum_Alignment::CENTER);
    return yEnd;
}

void GUITransferFilterTab::buildFooter()
{
    constexpr double Width = 90, Height = StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN;
    const double y = _height - Footer + (Footer - Height) / 2 + 2;
    _btnBack = makeButton(getContainer(), {0, y, Width, Height}, u"label_back_caps"_s,
                          {this, &GUITransferFilterTab::onBack}, u"pageBack"_s);
    _btnNext = makeButton(getContainer(), {_width - Width, y, Width, Height}, u"label_next_caps"_s,
                          {this, &GUITransferFilterTab::onNext}, u"pageNext"_s);
    const double x = Width + Gap;
    _txtHits = makeText(getContainer(), {x, _height - Footer + 2, _width - 2 * x, Footer}, greyText().center());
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
    showFooter();
}

void GUITransferFilterTab::showResults()
{
    if (const Ref<DataVect>& reason = _market->searchRefusal())
        _read.showFailure([this] { _market->searchAgain(); }, reason);
    else if (_market->bHasSearched())
        _read.showContent();
    // Shows one group, which needs no label.
    _list->show({{.sLabel = {}, .players = _market->results()}});
    // Other rows lie under the finger now. A tap that has just begun must not select one of them.
    Pointer::getInstance()->cameUp(_list);
}

void GUITransferFilterTab::showFooter()
{
    const bool bSearching = _market->bIsSearching();
    const int nFirst = _market->nPage() * TransferMarket::LIMIT;
    _txtHits->bIsVisible(!bSearching && !_market->results().isEmpty());
    _txtHits->setText(GLocale::getLang(u"label_hits_colon"_s) + u' ' + QString::number(_market->nFound()) + u"   "_s +
                      GLocale::getLang(u"text_show_hits"_s,
                                       Value::record({{u"lownumber"_s, nFirst + 1},
                                                      {u"highnumber"_s, nFirst + int(_market->results().size())}})));
    // showIf() drops the second of two quick taps, which would turn one page too many.
    showIf(_btnBack, !bSearching && _market->nPage() > 0);
    showIf(_btnNext, !bSearching && nFirst + TransferMarket::LIMIT < _market->nFound());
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
    _list->scrollToTop();
    _market->search(_market->oChosen, FirstPage);
}

// Shows another page of the same search, whatever the player has chosen in the fields since. So does onNext().
void GUITransferFilterTab::onBack()
{
    _list->scrollToTop();
    _market->search(_market->oFilter(), _market->nPage() - 1);
}

void GUITransferFilterTab::onNext()
{
    _list->scrollToTop();
    _market->search(_market->oFilter(), _market->nPage() + 1);
}
