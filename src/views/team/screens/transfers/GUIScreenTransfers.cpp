#include "views/team/screens/transfers/GUIScreenTransfers.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTransfer.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/team/screens/transfers/GUITransferFilterTab.h"
#include "views/team/screens/transfers/GUITransferObserveTab.h"
#include "views/team/screens/transfers/GUITransferTransferPlayerProfile.h"
#include "views/team/screens/transfers/GUITransferTransfersTab.h"
#include "views/team/screens/transfers/TransferMarket.h"

static constexpr double CONTAINER_WIDTH = 502, Gap = 8, Margin = 8;

static constexpr bool Expanded = true;

GUIScreenTransfers::GUIScreenTransfers(Sprite* spParent) : GUI_KQ_Screen(spParent), _market(make<TransferMarket>())
{
    // The screen asks for news more often than others, since auctions are decided within seconds.
    constexpr int TenSeconds = 10'000;
    nTickInterval(TenSeconds);
}

void GUIScreenTransfers::build()
{
    buildProfiles();
    buildList(Expanded);
    _market->addEventListener(TransferMarket::SELECTED, {this, &GUIScreenTransfers::onAuctionSelected});
    _market->addEventListener(TransferMarket::CHANGED, {this, &GUIScreenTransfers::onAuctionChanged});
    // Hears of both events before the lists do, so that they find selected what they have to mark.
    constexpr int BeforeLists = 1;
    _market->addEventListener(TransferMarket::SEARCH, {this, &GUIScreenTransfers::onSearch}, BeforeLists);
    _market->addEventListener(TransferMarket::WATCHLIST, {this, &GUIScreenTransfers::onWatchlist}, BeforeLists);
    _market->addEventListener(TransferMarket::LEFT, {this, &GUIScreenTransfers::onLeft});
    _market->addEventListener(TransferMarket::RULES, {this, &GUIScreenTransfers::showTabs});
}

void GUIScreenTransfers::buildProfiles()
{
    constexpr double NoteWidth = 200, NoteHeight = 100;
    const double w = getContainerWidth() - CONTAINER_WIDTH - Gap, h = getContainerHeight();
    _auction = make<GUITransferTransferPlayerProfile>(getContainer(), _market);
    _pastPlayer = make<GUIOpponentPlayerProfile>(getContainer());
    _retiredNote = make<GUI_KQ_Container>(getContainer());
    for (GUI_KQ_Container* profile : std::initializer_list<GUI_KQ_Container*>{_auction, _pastPlayer, _retiredNote}) {
        profile->setSize(w, h);
        profile->move(CONTAINER_WIDTH + Gap, 0);
    }
    const auto text = makeText(_retiredNote->getContainer(), {.w = NoteWidth - 2 * Margin},
                               greyText().wrapped().center(), u"text_player_deleted"_s);
    const double x = (w - NoteWidth) / 2, y = (_retiredNote->getContainerHeight() - NoteHeight) / 2;
    text->move(x + Margin, y + (NoteHeight - text->textHeight()) / 2, Rounded);
    Pen pen(_retiredNote->getContainer());
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_DARK);
    pen.drawRect(x, y, NoteWidth, NoteHeight);
    showBeside(nullptr);
}

void GUIScreenTransfers::showBeside(const GUIElement* profile)
{
    for (GUIElement* other : std::initializer_list<GUIElement*>{_auction, _pastPlayer, _retiredNote})
        other->bIsVisible(other == profile);
}

void GUIScreenTransfers::buildList(bool bExpanded)
{
    constexpr double Button = 14;
    _bExpanded = bExpanded;
    _page = nullptr;
    if (const Ref<GUI_KQ_Container> old = std::exchange(_panel, nullptr))
        old->destroy();
    _panel = make<GUI_KQ_Container>(getContainer());
    _panel->setSize(bExpanded ? getContainerWidth() : CONTAINER_WIDTH, getContainerHeight());
    _panel->setLocaTitle(u"label_transfermarket_caps"_s);
    // A "-" makes the wide list narrow, and a "+" makes it wide again.
    const Ref<GUI_KQ_Button> mode = bExpanded ? Ref<GUI_KQ_Button>(make<GUIButtonContract>(_panel))
                                              : Ref<GUI_KQ_Button>(make<GUIButtonExpand>(_panel));
    setUpButton(*mode, {_panel->width() - Button - Margin, 5, Button, Button}, {},
                {this, &GUIScreenTransfers::switchWidth}, u"mode"_s);

    _tabs = make<GUI_KQ_TabSheet>(_panel->getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = 3;
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = GUITransferFilterTab::TABS_HEIGHT;
    // Over the wide list, too, the tabs are as wide as the narrow one. The search has its button beside them.
    _tabs->setSize(CONTAINER_WIDTH - 2 * Margin, _panel->getContainerHeight() - 2 * Margin);
    _tabs->move(Margin, Margin);
    for (const Literal& sTab :
         {Literal(u"label_search_caps"), Literal(u"label_observe_caps"), Literal(u"label_transfer_caps")})
        _tabs->addTab(GLocale::getLang(sTab));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenTransfers::onTab});
    // Calls onTab(), which makes the page.
    _tabs->select(_nTab, GUITabSheet::AtOnce);
    showTabs();
}

void GUIScreenTransfers::showTabs()
{
    _tabs->bIsVisible(_market->bIsOpen());
    if (_market->bIsOpen())
        _panel->stopWaiting();
    else
        _panel->startWaiting();
}

void GUIScreenTransfers::onTab()
{
    if (const Ref<GUIElement> old = std::exchange(_page, nullptr))
        old->destroy();
    // The market keeps the position of the old list for the next one. A list of another tab, and a narrow one for which
    // the player has not just tapped an auction, begin at the auction that is selected below.
    const int nBefore = std::exchange(_nTab, _tabs->nCurrentTabIndex());
    if (nBefore != _nTab || (!_bExpanded && !_market->selected()))
        _market->nListPosition = GUIElement::Unset;
    // Unselects the old auction first, since selectAuction() selects none for the wide list, for past transfers and
    // during a search.
    selectByItself(nullptr);
    selectAuction();
    // The panel beside the list of past transfers is empty until one is selected.
    if (_nTab == TRANSFERS)
        _pastPlayer->setData(nullptr);
    if (_bExpanded)
        showBeside(nullptr);
    else if (_nTab == TRANSFERS)
        showBeside(_pastPlayer);
    else
        showBeside(_auction);
    _page = makePage();
    _page->move(0, Margin);
    _page->setSize(_panel->getContainerWidth() - 2 * Margin, _tabs->getContainerHeight() - Margin);
}

Ref<GUIElement> GUIScreenTransfers::makePage()
{
    KQSprite* const parent = _tabs->getTabContent(_nTab);
    if (_nTab == SEARCH)
        return make<GUITransferFilterTab>(parent, _market, _bExpanded);
    if (_nTab == OBSERVE)
        return make<GUITransferObserveTab>(parent, _market, _bExpanded);
    const auto history = make<GUITransferTransfersTab>(parent);
    // The list marks the footballer whom the player has selected last, or else the first. If it is narrow, he is also
    // shown beside it.
    history->nWantedTransfer = _chosenIds[TRANSFERS];
    history->bOnlyMarks = _bExpanded;
    history->addEventListener(GUITransferTransfersTab::TRANSFER_SELECTED, {this, &GUIScreenTransfers::onPastTransfer});
    return history;
}

void GUIScreenTransfers::switchWidth() { buildList(!_bExpanded); }

static Ref<Data_transferplayer> auctionIn(const QList<Ref<Data_transferplayer>>& players, qint64 nId)
{
    const auto found = std::ranges::find(players, nId, &Data_transferplayer::transferplayer_id);
    return found == players.end() ? nullptr : *found;
}

void GUIScreenTransfers::selectAuction()
{
    if (_bExpanded || _nTab == TRANSFERS || (_nTab == SEARCH && _market->bIsSearching()))
        return;
    const auto listed = _nTab == SEARCH ? _market->results() : _market->bids() + _market->observed();
    const Ref<Data_transferplayer> chosen = auctionIn(listed, _chosenIds[_nTab]);
    selectByItself(chosen ? chosen : listed.value(0));
}

void GUIScreenTransfers::selectByItself(const Ref<Data_transferplayer>& player)
{
    if (player == _market->selected())
        return;
    _bSelectsByItself = true;
    _market->select(player);
    _bSelectsByItself = false;
}

// Called when a search begins or ends. Until the new results select an auction, the place beside them is empty.
void GUIScreenTransfers::onSearch()
{
    if (_nTab != SEARCH)
        return;
    if (_market->bIsSearching())
        selectByItself(nullptr);
    selectAuction();
}

// Called when the watchlist was read or has changed. What is selected stays, also if it has left the list: the player
// may be reading how the auction has ended.
void GUIScreenTransfers::onWatchlist()
{
    showTabs();
    if (_nTab == OBSERVE && !_market->selected())
        selectAuction();
    // The list is also read after the end of an auction. The player may have bought somebody there, who is a past
    // transfer now.
    if (auto* const history = as<GUITransferTransfersTab>(_page))
        history->load();
}

// Selects the first auction that is left when the player has taken the selected one off the list.
void GUIScreenTransfers::onLeft()
{
    const auto remaining = _market->observed() + _market->bids();
    const Ref<Data_transferplayer> left = _market->selected();
    if (_nTab == OBSERVE && !_bExpanded && left && !auctionIn(remaining, left->transferplayer_id))
        selectByItself(remaining.value(0));
}

void GUIScreenTransfers::onAuctionSelected(const GameDataEvent& event)
{
    const Ref<Data_transferplayer> player = as<Data_transferplayer>(event.data());
    _auction->setData(player);
    if (!player || _bSelectsByItself)
        return;
    _chosenIds[_nTab] = player->transferplayer_id;
    // The auction is seen only beside the narrow list.
    if (_bExpanded)
        buildList(!Expanded);
}

void GUIScreenTransfers::onAuctionChanged()
{
    if (_market->selected())
        _auction->setData(_market->selected());
}

void GUIScreenTransfers::onPastTransfer(const GameDataEvent& event)
{
    const auto* transfer = as<Data_transfer_history>(event.data());
    const Ref<Data_player> player = transfer->v_player;
    _chosenIds[TRANSFERS] = transfer->transfer_history_id;
    // Building the narrow list selects the same transfer again, and so calls this function once more.
    if (_bExpanded)
        return buildList(!Expanded);
    _pastPlayer->setData(player);
    showBeside(player ? static_cast<GUIElement*>(_pastPlayer) : _retiredNote);
}

void GUIScreenTransfers::arrive(const Value& args)
{
    _market->search(_market->oFilter(), _market->nPage());
    _market->loadWatchlist();
    const auto* link = args.size() == 1 ? args.at(0).toObject<UserEventJumpLink>() : nullptr;
    if (link && link->sContext == u"transferplayer") {
        // The wide list shows all that the club watches. The auction stands beside it once the list is narrow.
        _chosenIds[OBSERVE] = link->nId;
        _nTab = OBSERVE;
        buildList(Expanded);
    }
}

Ref<Object> GUIScreenTransfers::unsaved() const { return _market; }

void GUIScreenTransfers::takeUnsaved(const Ref<Object>& unsaved)
{
    const auto* const before = as<TransferMarket>(unsaved.get());
    if (!before)
        return;
    // Keeps what the player has entered in the fields of the search, and repeats the search that he has seen.
    _market->oChosen = before->oChosen;
    _market->search(before->oFilter(), before->nPage());
    // Builds the page again, whose fields show what the market has now.
    onTab();
}
