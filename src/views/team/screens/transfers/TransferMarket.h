#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

#include <QList>
#include <QSet>

class DataVect;
class Data_transferplayer;
class Data_v_config_transfer;
class GameNotificationEventTransferPlayer;

// The market as its screen shows it: what was searched, what the club watches and bids for, and the auction that is
// selected. The parts of the screen read it here and listen for changes; the server's news come in here as well. The
// row of an auction is that of its footballer, a Data_transferplayer, so auctions are called "player" in the code.
class TransferMarket : public EventDispatcher {
public:
    // Tells that a search has begun, or has ended.
    static constexpr Literal SEARCH = u"transferSearch";
    // Tells that the watchlist was loaded, or that auctions have come or gone.
    static constexpr Literal WATCHLIST = u"transferWatchlist";
    // Tells by a GameDataEvent that another auction is selected, or none.
    static constexpr Literal SELECTED = u"transferPlayerSelected";
    // Tells by a GameDataEvent that an auction has changed.
    static constexpr Literal CHANGED = u"transferPlayerChanged";
    // Tells that the player may be allowed something else now. That follows from new rules, from a change of an
    // auction, and from each beginning and end of an order.
    static constexpr Literal RULES = u"transferRules";
    // Tells that the player has taken an auction off the watchlist.
    static constexpr Literal LEFT = u"transferPlayerLeft";
    // Tell how a bid has ended.
    static constexpr Literal BID_ACCEPTED = u"transfer_market_bid_accepted";
    static constexpr Literal BID_REFUSED = u"transfer_market_bid_refused";

    // The most auctions on a page of the search.
    static constexpr int LIMIT = 20;

    TransferMarket();

    // The choice in the fields, which counts from the next search.
    Value oChosen = Value::record();
    // Searches a page; pages count from 0. What was found before stays until there is an answer.
    void search(const Value& oFilter, int nPage);
    const Value& oFilter() const { return _shownSearch.oFilter; }
    int nPage() const { return _shownSearch.nPage; }
    bool bHasSearched() const { return _nFound >= 0; }
    // Returns the number of auctions found.
    int nFound() const { return _nFound; }
    // Returns the reason why the last search has failed; nullptr if it has not.
    const Ref<DataVect>& searchRefusal() const { return _searchRefusal; }
    void searchAgain() { search(_lastSearch.oFilter, _lastSearch.nPage); }
    bool bIsSearching() const { return _searchCall.isRunning(); }
    const QList<Ref<Data_transferplayer>>& results() const { return _results; }

    // Reads the watchlist and the rules. Each has its own call, since the player can bid without the list.
    void loadWatchlist();
    bool bHasWatchlist() const { return _bHasWatchlist; }
    bool bIsLoadingWatchlist() const { return _watchlistCall.isRunning(); }
    // Returns the reason why the watchlist could not be read, or nullptr. The player reads it where he looks for the
    // list.
    const Ref<DataVect>& watchlistRefusal() const { return _watchlistRefusal; }
    // Return the auctions that the club has bid for, and those that it only watches; the first to end comes first.
    const QList<Ref<Data_transferplayer>>& bids() const { return _bids; }
    const QList<Ref<Data_transferplayer>>& observed() const { return _observed; }
    // Whether the rules and the watchlist have come, or were refused.
    bool bIsOpen() const { return _bIsOpen; }
    // Returns the rules; nullptr before they are there.
    const Data_v_config_transfer* config() const { return _config; }
    // Returns how many more auctions the club may lead. Each of them needs a free place in the squad.
    int nPlacesForBids() const;
    // Whether the club may watch another auction.
    bool bCanObserve() const;

    // Selects the auction that is shown beside the list; nullptr for none.
    void select(const Ref<Data_transferplayer>& player);
    const Ref<Data_transferplayer>& selected() const { return _selected; }
    // How far the player has scrolled the list, for the list that takes its place. If this is Unset, the new list
    // begins at its selected auction.
    double nListPosition = 0;
    // How the player has sorted the list, for the list that takes its place. The left columns and the right ones have a
    // head each; bLeft tells in which of the two he has tapped.
    struct Sorting {
        bool bLeft = false;
        // -1 while the list is not sorted.
        int nColumn = -1;
        QString sDirection;
    };
    Sorting sorting;
    // Asks how the selected auction stands, since the server tells only of those in which the club takes part.
    void readSelected();

    // Whether an order is on its way to the server. Until its answer comes, no other can be sent.
    bool bIsWriting() const { return _writeCall.isRunning(); }
    // Puts the auction on the watchlist or takes it off.
    void observe(const Data_transferplayer& player, bool bObserve);
    // Removes from the list an auction for which the club has bid.
    void quitBid(const Data_transferplayer& player);
    void bid(const Data_transferplayer& player, qint64 nAmount);

private:
    struct Search {
        Value oFilter = Value::record();
        int nPage = 0;
    };
    // Whether the auction is on the watchlist, which has the bids too, or is the selected one.
    bool isWatchedOrSelected(qint64 nTransferplayerId) const;
    void onResults(const Ref<DataVect>& rows);
    void onNoResults(const Ref<DataVect>& reason);
    void onWatchlist(const Ref<DataVect>& rows);
    void onRules(const Ref<DataVect>& rows);
    void onNoRules();
    void openOnceAllHasCome();
    void onNoWatchlist(const Ref<DataVect>& reason);
    using Flag = bool Data_transferplayer::*;
    // Sends an order about the watchlist. When it is done, the auction's flag gets the value.
    void writeWatchlist(const Data_transferplayer& player, const Order& order, Flag flag, bool bValue);
    void onWatchlistWritten(Flag flag, bool bValue);
    void onWatchlistNotWritten();
    void onBid(const Ref<DataVect>& rows);
    void onNoBid();
    void onNews(const GameNotificationEventTransferPlayer& event);
    void onAuction(const Ref<DataVect>& rows);

    // Takes the new record of an auction into the lists, and tells of the change.
    void update(const Ref<Data_transferplayer>& player);
    // Puts the new record in place of the old one in the results, and where it is selected.
    void takeRecord(const Ref<Data_transferplayer>& player);
    void sortIntoLists(const Ref<Data_transferplayer>& player);
    void onSecond();
    void onClubNews();

    // The search whose results are shown.
    Search _shownSearch;
    // The search that was asked for last. It may still be running, or have failed.
    Search _lastSearch;
    Ref<DataVect> _searchRefusal;
    Ref<DataVect> _watchlistRefusal;
    // -1 while nothing was searched.
    int _nFound = -1;
    QList<Ref<Data_transferplayer>> _results;
    QList<Ref<Data_transferplayer>> _bids;
    QList<Ref<Data_transferplayer>> _observed;
    bool _bHasWatchlist = false;
    // Whether the rules were refused. The market opens without them.
    bool _bHasNoRules = false;
    bool _bIsOpen = false;
    Ref<Data_v_config_transfer> _config;
    // The number of free places in the squad, when it was last looked at.
    qint64 _nFreePlaces = 0;
    // The number of auctions that the club led when the rules and the list were read. The rules say how many more it
    // could lead then.
    int _nLedAtLoad = 0;
    // The auctions of the watchlist, and the selected one, that had not ended when last looked at.
    QSet<qint64> _running;
    Ref<Data_transferplayer> _selected;

    PendingRead _searchCall;
    PendingRead _rulesCall;
    PendingRead _watchlistCall;
    PendingRead _selectedCall;
    PendingWrite _writeCall;
    // The auction that an order is putting on the watchlist or taking off. News that come meanwhile renew its record.
    Ref<Data_transferplayer> _written;
};
