#include "core/manager/viewManager/ViewManager.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/MenuController.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTransfer.h"
#include "game/rules/UtilsTransferPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISeparatorMultiList.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "play/Play.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/team/screens/transfers/TransferMarket.h"

namespace {

class TransfersTest : public Play {
protected:
    explicit TransfersTest(const QSize& size = {1024, 768}) : Play(size)
    {
        startAndLogIn();
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"transfers"_s));
        driver->waitFor([] { return !market().results().isEmpty() && market().bHasWatchlist(); }, 10);
        driver->wait(1);
    }
    static TransferMarket& market() { return *as<GUIScreenTransfers>(currentScreen())->market(); }
    // The seconds after which this screen has asked for news, which it does more often than others.
    static constexpr double NextNews = 11;
    // Returns an auction that the club neither watches nor bids in. The server sends no news of such ones.
    static Ref<Data_transferplayer> stranger()
    {
        return *std::ranges::find_if(market().results(), [](const Ref<Data_transferplayer>& player) {
            return !player->v_observe && !player->v_bid;
        });
    }
    // Returns an auction in which the club has made the highest bid.
    static Ref<Data_transferplayer> ledAuction()
    {
        return *std::ranges::find_if(market().bids(), [](const Ref<Data_transferplayer>& player) {
            return UtilsTransferPlayer::isUserHighestBidder(*player);
        });
    }
    void waitForResults()
    {
        driver->waitFor([] { return !market().bIsSearching(); }, 10);
    }
    // Turns to the next page, whose button lies below the last result.
    void turnPage()
    {
        const auto rows = parts<GUISeparatorMultiList>().front();
        rows->setScrollPosition(-rows->getScrollHeight());
        tap(u"NEXT"_s);
        waitForResults();
    }
    // Types an amount into the open window for a bid.
    void type(const QString& sAmount)
    {
        tap(u"bidAmount"_s);
        driver->type(sAmount + u'\n');
        driver->wait(0.5);
    }
    // SEARCH, OBSERVE and TRANSFERS are the tabs of the list, BID and BIDS those of the auction beside it.
    void shotAll(const QString& sSize)
    {
        shot(u"transfers-search"_s + sSize);
        tap(u"filter_ccode"_s);
        shot(u"transfers-filter"_s + sSize);
        tap(u"All"_s);
        tap(market().results().first()->surname);
        shot(u"transfers-auction"_s + sSize);
        tap(u"BIDS"_s);
        shot(u"transfers-bidders"_s + sSize);
        tap(u"BID"_s);
        tap(u"bidButton"_s);
        shot(u"transfers-bid"_s + sSize);
        type(u"99999999999"_s);
        shot(u"transfers-too-much"_s + sSize);
        tap(u"closeWindow"_s);
        tap(u"OBSERVE"_s);
        shot(u"transfers-watched"_s + sSize);
        tap(u"TRANSFERS"_s);
        shot(u"transfers-history"_s + sSize);
    }
};

class WideTransfersTest : public TransfersTest {
protected:
    WideTransfersTest() : TransfersTest({2400, 1080}) {}
};

} // namespace

TEST_F(TransfersTest, Looks) { shotAll({}); }
TEST_F(WideTransfersTest, Looks) { shotAll(u"-2400"_s); }

// Columns that the gateway leaves out are not-a-number, which must not be shown as the lowest number there is.
TEST_F(TransfersTest, WhatIsNotKnownOfAFootballerIsNotShownAsANumber)
{
    for (const Ref<Data_transferplayer>& player : market().results()) {
        host.rows().byId(u"transferplayer"_s, player->transferplayer_id).remove(u"prop_kep"_s);
        player->prop_kep = player->prop_form = std::numeric_limits<double>::quiet_NaN();
    }
    game().rebuild();
    driver->wait(2);
    ASSERT_TRUE(std::isnan(market().results().first()->prop_kep));
    const auto texts = parts<GUIText>();
    EXPECT_TRUE(std::ranges::none_of(texts, [](const auto& text) { return text->sText().contains(u"2147483648"); }));
}

TEST_F(TransfersTest, AnAuctionWithoutBidsShowsWhereItBegins)
{
    Value auction = host.rows().byId(u"transferplayer"_s, stranger()->transferplayer_id);
    auction.set(u"act_bid"_s, 0);
    auction.set(u"startprice"_s, 123'456);
    tap(u"search"_s);
    waitForResults();
    EXPECT_TRUE(driver->sees(Conversion::currency(123'456)));
}

TEST_F(TransfersTest, ABidIsSentOnceAndStaysWhenItIsRefused)
{
    tap(market().results().first()->surname);
    tap(u"bidButton"_s);
    const qint64 nHighest = market().selected()->act_bid;
    type(QString::number(nHighest));
    // The highest bid itself is too little for the next one.
    tap(u"sendBid"_s);
    EXPECT_TRUE(driver->sees(u"sendBid"_s));
    tap(u"closeWindow"_s);
    tap(u"bidButton"_s);

    // For a bid far above the footballer's value the player is asked whether he means it.
    const QString sAmount = QString::number(qint64(DataStorage::dataClub()->money));
    type(sAmount);
    const StyleGUIInputField& look = *as<GUIInputField>(driver->find(u"bidAmount"_s))->styleGUIInputField();
    // The amount can be read on its ground.
    EXPECT_NE(look.styleGUITextInput->styleGUIText->nColor, look.colorGradDescrEnabled.aColor.front());
    // The question has its checkmark on the left half of this button, where it must not take the second tap.
    const QPointF place = driver->placeOf(u"sendBid"_s) - QPointF(20, 0);
    driver->tap(place);
    driver->tap(place);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"sendBid"_s));
    EXPECT_TRUE(driver->sees(u"confirmBid"_s));
    EXPECT_TRUE(driver->sees(u"Do you want to bid so much?"_s));
    shot(u"transfers-question"_s);
    tap(u"discardBid"_s);
    // Leaves the amount as it is.
    driver->type(u"\n"_s);
    driver->wait(1);
    bool bRefuses = true;
    int nBids = 0;
    host.gateway().on(u"setElement transferplayer agent_bid"_s, [&](const Call& call, Answer& answer) {
        ++nBids;
        EXPECT_EQ(call.parameters[u"bid"_s].toNumber(), sAmount.toDouble());
        // The bid has reached the server all the same.
        host.rows().byId(u"transferplayer"_s, call.arguments[1]).set(u"v_bid"_s, true);
        if (bRefuses)
            answer.refuse(u"text_error_general"_s);
    });
    const auto send = [&] {
        tap(u"sendBid"_s);
        const QPointF confirm = driver->placeOf(u"confirmBid"_s);
        driver->tap(confirm);
        driver->tap(confirm);
        driver->wait(1);
    };
    send();
    shot(u"transfers-refused"_s);
    EXPECT_EQ(nBids, 1);
    tap(u"OK"_s);
    EXPECT_TRUE(market().selected()->v_bid);
    EXPECT_TRUE(driver->sees(sAmount));
    bRefuses = false;
    send();
    EXPECT_EQ(nBids, 2);
    EXPECT_FALSE(driver->sees(u"bidAmount"_s));
}

// The list is refused, but not the rules for bids, which are a read of their own.
TEST_F(TransfersTest, WhoseWatchListIsRefusedCanStillBid)
{
    host.fail(GameHost::Fault::Refusal, u"getData transfersWatchlist"_s);
    host.fail(GameHost::Fault::None, u"getData transfersWatchlist onlyConfig"_s);
    game().rebuild();
    driver->waitFor([] { return !market().results().isEmpty(); }, 10);
    driver->wait(1);
    const Ref<Data_transferplayer> player = stranger();
    tap(player->surname);
    tap(u"bidButton"_s);
    type(QString::number(player->act_bid * 5 / 4));
    tap(u"sendBid"_s);
    EXPECT_EQ(host.count(u"setElement transferplayer agent_bid"_s), 1);

    // A player who looks for the list reads why there is none.
    tap(u"OBSERVE"_s);
    shot(u"transfers-no-list"_s);
    host.fail(GameHost::Fault::None);
    tap(u"TRY AGAIN"_s);
    EXPECT_TRUE(driver->sees(player->surname));
}

// The list of the club's auctions was read before the bid, and comes after it.
TEST_F(TransfersTest, ABidWhileTheListIsOnItsWayStaysOnTheList)
{
    const Ref<Data_transferplayer> player = stranger();
    const auto isAmong = [&](const QList<Ref<Data_transferplayer>>& players) {
        return std::ranges::any_of(
            players, [&](const auto& other) { return other->transferplayer_id == player->transferplayer_id; });
    };
    const int nLeft = market().nPlacesForBids();
    host.delayAnswers(5000, {u"getData transfersWatchlist"_s});
    market().loadWatchlist();
    driver->wait(0.5);
    market().bid(*player, player->act_bid * 2);
    EXPECT_TRUE(driver->waitFor([&] { return isAmong(market().bids()); }, 4));
    EXPECT_TRUE(market().bIsLoadingWatchlist());
    driver->waitFor([] { return !market().bIsLoadingWatchlist(); });
    EXPECT_TRUE(isAmong(market().bids()));
    EXPECT_EQ(market().nPlacesForBids(), nLeft - 1);
}

// Beside the narrow list stands what the list on view has selected.
TEST_F(TransfersTest, EachListHasItsOwnSelection)
{
    const auto nSelected = [] { return market().selected() ? market().selected()->transferplayer_id : 0; };
    const qint64 nFound = market().results()[1]->transferplayer_id;
    tap(market().results()[1]->surname);
    EXPECT_EQ(nSelected(), nFound);
    turnPage();
    EXPECT_EQ(market().nPage(), 1);
    EXPECT_EQ(nSelected(), market().results().first()->transferplayer_id);
    // The button tells where it leads.
    EXPECT_TRUE(driver->sees(u"Entries 1 to 20"_s));
    shot(u"transfers-second-page"_s);
    tap(u"BACK"_s);
    waitForResults();
    EXPECT_EQ(nSelected(), nFound);

    tap(u"OBSERVE"_s);
    EXPECT_EQ(nSelected(), market().bids().first()->transferplayer_id);
    const qint64 nWatched = market().observed().last()->transferplayer_id;
    tap(market().observed().last()->surname);
    tap(u"SEARCH"_s);
    EXPECT_EQ(nSelected(), nFound);
    tap(u"OBSERVE"_s);
    EXPECT_EQ(nSelected(), nWatched);
    // Who stops observing goes on to the next auction.
    tap(u"watchButton"_s);
    EXPECT_EQ(nSelected(), market().observed().first()->transferplayer_id);
}

TEST_F(TransfersTest, NewResultsStandInTheServersOrder)
{
    constexpr int Character = 10;
    const auto rows = parts<GUISeparatorMultiList>().front();
    const auto playerAt = [&](int nItem, int nRow) { return as<Data_transferplayer>(rows->getRowData(nItem, nRow)); };
    // The heads of the two sides. The rows lie within the list.
    std::vector<Ref<GUI_KQ_DataGrid>> heads;
    for (const Ref<GUI_KQ_DataGrid>& grid : parts<GUI_KQ_DataGrid>())
        if (!rows->contains(grid))
            heads.push_back(grid);
    ASSERT_EQ(heads.size(), 2);
    heads[1]->sort(Character, GUIDataGrid::ASC);
    for (int i = 1; i < rows->getNumOfRows(0); ++i)
        EXPECT_LE(GLocale::getLang(u"label_"_s + playerAt(0, i - 1)->nature),
                  GLocale::getLang(u"label_"_s + playerAt(0, i)->nature));
    // On the second page the first item is the way back.
    turnPage();
    EXPECT_EQ(playerAt(1, 0), market().results().first());
    EXPECT_EQ(heads[1]->nSortIndex(), -1);
}

TEST_F(TransfersTest, AnAuctionIsWatchedAndLeft)
{
    const qsizetype nWatched = market().observed().size();
    market().select(stranger());
    driver->wait(1);
    // On a slow line the second tap doesn't take back what the first one has ordered.
    host.delayAnswers(2000, {u"setElement transfer_watchlist"_s});
    driver->tap(u"watchButton"_s);
    driver->wait(1);
    driver->tap(u"watchButton"_s);
    driver->wait(3);
    host.delayAnswers(0);
    EXPECT_EQ(host.count(u"setElement transfer_watchlist"_s), 1);
    EXPECT_EQ(market().observed().size(), nWatched + 1);
    EXPECT_TRUE(driver->sees(u"STOP OBSERVING"_s));
    // The gateway takes the auction off the list, though it answers that it has refused to.
    host.gateway().on(u"setElement transfer_watchlist delete"_s, [&](const Call& call, Answer& answer) {
        host.rows().byId(u"transferplayer"_s, call.parameters[u"transferplayer_id"_s]).set(u"v_observe"_s, false);
        answer.refuse(u"text_error_general"_s);
    });
    tap(u"watchButton"_s);
    tap(u"OK"_s);
    EXPECT_EQ(market().observed().size(), nWatched);
    EXPECT_FALSE(driver->sees(u"STOP OBSERVING"_s));
}

// Beside the list stands the auction, or the past transfer, that was tapped last, on whichever tab.
TEST_F(TransfersTest, WhatStandsBesideTheListIsNeverOld)
{
    tap(stranger()->surname);
    tap(u"watchButton"_s);
    EXPECT_TRUE(driver->sees(u"STOP OBSERVING"_s));
    tap(u"BIDS"_s);
    tap(u"BID"_s);
    EXPECT_TRUE(driver->sees(u"STOP OBSERVING"_s));

    // Back from a past transfer to the auction.
    tap(u"TRANSFERS"_s);
    const QList<Value> past =
        host.rows().matching(u"transfer_history"_s, Value::record({{u"club_id"_s, DataStorage::dataClub()->club_id}}));
    const auto tapPast = [&](int nRow) {
        tap(past[nRow][u"firstname"_s].toText() + u' ' + past[nRow][u"surname"_s].toText());
    };
    tapPast(1);
    EXPECT_FALSE(driver->sees(u"bidButton"_s));
    const auto retired = std::ranges::find_if(past, [](const Value& row) { return row[u"v_player"_s].isNone(); });
    tapPast(int(retired - past.begin()));
    EXPECT_TRUE(driver->sees(u"This player has ended his career."_s));
    tap(u"SEARCH"_s);
    EXPECT_TRUE(driver->sees(u"bidButton"_s));

    // The wide list of past transfers marks the one that was selected last. A tap on it leads to him, too.
    tap(u"TRANSFERS"_s);
    tapPast(1);
    tap(u"mode"_s);
    EXPECT_TRUE(parts<GUIPlayerProfile>().empty());
    tapPast(1);
    EXPECT_FALSE(parts<GUIPlayerProfile>().empty());
}

// The message opens the whole watch list. Its auction stands beside the list once that is narrow.
TEST_F(TransfersTest, AMessageLeadsToItsAuction)
{
    const Ref<Data_transferplayer> player = market().observed().last();
    MenuController::getInstance()->goToHome();
    driver->wait(1);
    RemoteServiceCache::getInstance()->deleteAll();
    game().rebuild();
    driver->wait(1);
    host.delayAnswers(3000, {u"getData transfersWatchlist"_s});
    UserEventJumpLink::create(u"team_transfers_transferplayer"_s, player->transferplayer_id)->jump();
    driver->wait(1);
    ASSERT_TRUE(as<GUIScreenTransfers>(currentScreen()));
    // The tabs come with what they hold.
    EXPECT_FALSE(driver->sees(u"OBSERVE"_s));
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(player->surname); }, 10));
    EXPECT_TRUE(parts<GUIPlayerProfile>().empty());
    shot(u"transfers-link"_s);
    tap(u"mode"_s);
    ASSERT_TRUE(market().selected());
    EXPECT_EQ(market().selected()->transferplayer_id, player->transferplayer_id);
    EXPECT_TRUE(driver->sees(u"STOP OBSERVING"_s));
}

TEST_F(TransfersTest, NobodyBidsWhileTheServerHasSwitchedThatOff)
{
    // It gives no reason.
    host.gateway().push(
        u"v_disabled_views"_s,
        Value::record({{u"team"_s,
                        Value::record({{u"transfers"_s, Value::record({{u"action"_s, u"disable_functionality"}})}})}}));
    driver->wait(NextNews);
    tap(stranger()->surname);
    EXPECT_FALSE(as<GUIButton>(driver->find(u"bidButton"_s))->bEnabled());
}

TEST_F(TransfersTest, AFilterStaysWhenTheGameIsBuiltAnew)
{
    tap(u"filter_type"_s);
    tap(u"Defender"_s);
    tap(market().results().first()->surname);
    tap(u"search"_s);
    waitForResults();
    // Another language builds the game anew.
    game().rebuild();
    waitForResults();
    EXPECT_TRUE(driver->sees(u"Defender"_s));
    EXPECT_FALSE(market().results().isEmpty());
    for (const Ref<Data_transferplayer>& player : market().results())
        EXPECT_EQ(player->position, u"def");
}

TEST_F(TransfersTest, TheListKeepsItsOrderWhenAnAuctionIsOpened)
{
    const QList<Ref<Data_transferplayer>> all = market().results();
    QList<Ref<Data_transferplayer>> players = all;
    // The test finds footballers by their surnames, so it leaves out those that two have.
    players.removeIf([&](const auto& player) {
        return std::ranges::count(all, player->surname, &Data_transferplayer::surname) > 1;
    });
    std::ranges::sort(players, std::greater(), &Data_transferplayer::strength);
    tap(u"Str."_s);
    tap(players[1]->surname);
    EXPECT_LT(driver->placeOf(players[0]->surname).y(), driver->placeOf(players[1]->surname).y());
    EXPECT_LT(driver->placeOf(players[1]->surname).y(), driver->placeOf(players[2]->surname).y());
}

TEST_F(TransfersTest, NobodyReadsThatAnAuctionLastsLongerThanItDoes)
{
    constexpr qint64 Hour = 3600;
    stranger()->transfer_stamp = qint64(host.time()) + (3 * 24 + 20) * Hour;
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"3 days"_s));
}

// An auction ends while the player looks at the list.
TEST_F(TransfersTest, AnEndedAuctionCountsAsTheLongest)
{
    const Ref<Data_transferplayer> player = stranger();
    player->transfer_stamp = qint64(host.time()) + 5;
    driver->wait(7);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"label_expired"_s)));
    // The longest time first.
    tap(u"Time left"_s);
    EXPECT_EQ(parts<GUISeparatorMultiList>().front()->getRowData(0, 0), player);
}

TEST_F(TransfersTest, WhatIsShownIsTheAuctionThatRuns)
{
    const Ref<Data_transferplayer> found = stranger();
    Value auction = host.rows().byId(u"transferplayer"_s, found->transferplayer_id);
    const auto isShown = [&](int nBid) { return driver->sees(Conversion::currency(nBid)); };
    // The footballer's market value. For a bid of half as much again the player is asked whether he means it.
    auction.set(u"mv"_s, 400'000);
    auction.set(u"act_bid"_s, 300'000);
    tap(found->surname);
    EXPECT_TRUE(isShown(300'000));
    auction.set(u"act_bid"_s, 400'000);
    tap(u"search"_s);
    EXPECT_TRUE(isShown(400'000));
    auction.set(u"act_bid"_s, 500'000);
    tap(u"bidButton"_s);
    EXPECT_TRUE(isShown(500'000));

    // The next bid must be 5 per cent higher. A tap on the button says so where the amount is too low.
    const auto expectMinimum = [&](int nBid) {
        tap(u"sendBid"_s);
        EXPECT_TRUE(driver->sees(u"from "_s + Conversion::currency(nBid)));
    };
    type(u"520000"_s);
    expectMinimum(525'000);
    // Another club bids more while the player types.
    type(u"530000"_s);
    auction.set(u"act_bid"_s, 600'000);
    tap(u"sendBid"_s);
    tap(u"OK"_s);
    expectMinimum(630'000);
    // The field is empty when it is opened again.
    type(u"640000"_s);
    EXPECT_TRUE(driver->sees(u"640000"_s));

    // The bid arrives, but another club's agent bids more at once.
    host.delayCalls(2000);
    host.gateway().on(u"setElement transferplayer agent_bid"_s, [&](const Call&, Answer& answer) {
        auction.set(u"v_bid"_s, true);
        auction.set(u"act_bid"_s, 672'000);
        answer.notify(u"transferplayer"_s, auction);
    });
    tap(u"sendBid"_s);
    tap(u"confirmBid"_s);
    shot(u"transfers-sending"_s);
    driver->wait(3);
    // The window has closed, and the list and the panel tell how things stand.
    EXPECT_FALSE(driver->sees(u"sendBid"_s));
    EXPECT_FALSE(driver->sees(u"OK"_s));
    EXPECT_TRUE(isShown(672'000));
    shot(u"transfers-outbid"_s);
}

TEST_F(TransfersTest, ARichClubCanBidBillions)
{
    constexpr double Money = 5'500'000'000, Price = 4'400'000'000;
    const Ref<Data_transferplayer> found = stranger();
    host.rows().byId(u"transferplayer"_s, found->transferplayer_id).set(u"act_bid"_s, Price);
    host.gateway().push(u"v_club_resources"_s, Value::record({{u"money"_s, Money}}));
    driver->wait(NextNews);
    tap(found->surname);
    tap(u"bidButton"_s);
    EXPECT_TRUE(driver->sees(Conversion::currency(Price)));
    type(u"5000000000"_s);
    shot(u"transfers-billions"_s);
    double nBid = 0;
    host.gateway().on(u"setElement transferplayer agent_bid"_s,
                      [&](const Call& call, Answer&) { nBid = call.parameters[u"bid"_s].toNumber(); });
    tap(u"sendBid"_s);
    tap(u"confirmBid"_s);
    EXPECT_EQ(nBid, 5'000'000'000);
}

// Clubs are told apart by their number and their country's database: the highest bidder is not the player's club.
TEST_F(TransfersTest, AClubOfAnotherCountryMayHaveTheSameNumber)
{
    const Ref<Data_transferplayer> found = stranger();
    Value auction = host.rows().byId(u"transferplayer"_s, found->transferplayer_id);
    const auto bidOf = [](const QString& sClubDb) {
        return Value::record({{u"1"_s, Value::record({{u"club_id"_s, DataStorage::dataClub()->club_id},
                                                      {u"club_db"_s, sClubDb},
                                                      {u"clubname"_s, u"Namesakes"},
                                                      {u"bid"_s, 300'000}})}});
    };
    auction.set(u"act_bid"_s, 300'000);
    auction.set(u"bidder_club_id"_s, DataStorage::dataClub()->club_id);
    auction.set(u"last_bids"_s, bidOf(u"de"_s));
    tap(found->surname);
    EXPECT_FALSE(UtilsTransferPlayer::isUserHighestBidder(*market().selected()));
    EXPECT_EQ(UtilsTransferPlayer::hasUserBid(*market().selected()), 0);
    // A bid without an amount counts as none.
    market().selected()->act_bid = 0;
    market().selected()->bidder_club_id = 0;
    market().selected()->last_bids =
        Value::record({{u"1"_s, Value::record({{u"club_id"_s, DataStorage::dataClub()->club_id}})}});
    EXPECT_EQ(UtilsTransferPlayer::hasUserBid(*market().selected()), 0);
    tap(u"bidButton"_s);
    EXPECT_FALSE(driver->sees(GLocale::getLang(u"text_bidwarning1"_s)));
    auction.set(u"last_bids"_s, bidOf(DataStorage::dataClub()->club_db));
    tap(u"closeWindow"_s);
    tap(u"bidButton"_s);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_bidwarning1"_s)));
}

// Without a free place in his squad the player can't bid. A card brings more places.
TEST_F(TransfersTest, ABidFollowsTheClubsPlaces)
{
    Value club = host.rows().byId(u"club"_s, DataStorage::dataClub()->club_id);
    const int nPlaces = club[u"max_squad_size"_s].toInt();
    const auto canBid = [&](int nMore) {
        club.set(u"max_squad_size"_s, nPlaces + nMore);
        host.gateway().push(u"club"_s, club);
        driver->wait(NextNews + 1);
        return market().nPlacesForBids() > 0;
    };
    EXPECT_FALSE(canBid(-nPlaces));
    EXPECT_TRUE(canBid(0));
}

TEST_F(TransfersTest, ABidFollowsTheClubsMoney)
{
    Value resources = host.rows().row(u"v_club_resources"_s);
    const auto has = [&](double nMoney) {
        resources.set(u"money"_s, nMoney);
        host.gateway().push(u"v_club_resources"_s, resources);
        driver->wait(NextNews);
        return as<GUIButton>(driver->find(u"sendBid"_s))->bEnabled();
    };
    tap(stranger()->surname);
    tap(u"bidButton"_s);
    type(u"600000"_s);
    EXPECT_FALSE(has(500'000));
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_bidwarning4"_s)));
    EXPECT_TRUE(has(700'000));
}

// A bidder's bubble, which leads to his club, stays open when the list is read anew without another bid.
TEST_F(TransfersTest, TheWayToABidderStaysOpenUntilTheNextBid)
{
    const Ref<Data_transferplayer> player = *std::ranges::find_if(
        market().results(), [](const auto& player) { return player->v_observe && player->counter_bids > 0; });
    Value auction = host.rows().byId(u"transferplayer"_s, player->transferplayer_id);
    // The auction's row changes, but not its bids.
    auction.set(u"transfer_stamp"_s, host.time() + 100'000);
    tap(player->surname);
    tap(u"BIDS"_s);
    tap(parts<GUIDataGridCell_ContextButton>().front().get());
    market().loadWatchlist();
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"PROFILE"_s));
}

TEST_F(TransfersTest, TwoQuickTapsTurnOnePage)
{
    const auto rows = parts<GUISeparatorMultiList>().front();
    rows->setScrollPosition(-rows->getScrollHeight());
    const QPointF next = driver->placeOf(u"NEXT"_s);
    driver->tap(next);
    waitForResults();
    tap(next);
    EXPECT_EQ(market().nPage(), 1);
}

TEST_F(TransfersTest, TwoQuickTapsOnARowOpenIt)
{
    const Ref<Data_transferplayer> player = market().results()[3];
    const QPointF place = driver->placeOf(player->surname);
    driver->tap(place);
    driver->tap(place);
    driver->wait(1);
    EXPECT_EQ(market().selected()->transferplayer_id, player->transferplayer_id);
}

// Where this row was, the auction has the button that observes the footballer.
TEST_F(TransfersTest, TwoQuickTapsOnARowObserveNobody)
{
    const QPointF row(650, 564);
    driver->tapAtOnce(row);
    driver->wait(0.25);
    driver->tapAtOnce(row);
    driver->wait(1);
    EXPECT_TRUE(driver->find(u"watchButton"_s)->hitTestPoint(row));
    EXPECT_EQ(host.count(u"setElement transfer_watchlist"_s), 0);
}

TEST_F(TransfersTest, TheListStaysWhereTheFingerHasLeftIt)
{
    driver->drag(market().results()[6]->surname, market().results()[0]->surname);
    driver->wait(2);
    const Ref<Data_transferplayer> player = market().results()[9];
    const double y = driver->placeOf(player->surname).y();
    tap(player->surname);
    // Beside an auction the filter takes two lines, which moves the list by less than this.
    EXPECT_NEAR(driver->placeOf(player->surname).y(), y, 50);
}

// The list is long, and the player has scrolled it.
TEST_F(TransfersTest, WhoStandsBesideTheListIsInSightThere)
{
    const auto rows = [this] { return parts<GUISeparatorMultiList>().front(); };
    const auto scrollDown = [&] { rows()->setScrollPosition(-rows()->getScrollHeight()); };
    scrollDown();
    // Nobody is chosen yet, so the narrow list shows the first one.
    tap(u"mode"_s);
    EXPECT_EQ(market().selected(), market().results().first());
    EXPECT_EQ(rows()->getVerticalScrollContentY(), 0);
    scrollDown();
    tap(market().results().last()->surname);
    tap(u"OBSERVE"_s);
    tap(u"SEARCH"_s);
    EXPECT_EQ(market().selected(), market().results().last());
    EXPECT_LT(rows()->getVerticalScrollContentY(), 0);
}

TEST_F(TransfersTest, AnAuctionIsFollowedToItsEnd)
{
    const Ref<Data_transferplayer> led = ledAuction();
    tap(led->surname);
    Value auction = host.rows().byId(u"transferplayer"_s, led->transferplayer_id);
    const auto news = [&](const QString& sColumn, const Value& value) {
        auction.set(sColumn, value);
        host.gateway().push(u"transferplayer"_s, auction);
        driver->wait(NextNews);
    };
    // Another club takes the lead, so the player may lead another auction. What he has typed stays.
    const int nLeft = market().nPlacesForBids();
    tap(u"bidButton"_s);
    type(u"500000"_s);
    constexpr int AnotherClub = 7003;
    news(u"bidder_club_id"_s, AnotherClub);
    EXPECT_EQ(market().nPlacesForBids(), nLeft + 1);
    EXPECT_TRUE(driver->sees(u"500000"_s));
    // The auction ends before he sends his bid. At the end of an auction the rules are read anew.
    constexpr int NewSlots = 3;
    host.rows().row(u"v_config_transfer"_s).set(u"max_observe_slots"_s, NewSlots);
    // The client hears of the new end 3 seconds before it.
    news(u"transfer_stamp"_s, host.time() + 14);
    EXPECT_TRUE(driver->sees(u"sendBid"_s));
    driver->wait(6);
    EXPECT_FALSE(driver->sees(u"sendBid"_s));
    EXPECT_TRUE(driver->sees(u"Over"_s));
    EXPECT_EQ(market().config()->max_observe_slots, NewSlots);
}

TEST_F(TransfersTest, WhoWasJustBoughtStandsAmongThePastTransfers)
{
    const Ref<Data_transferplayer> led = ledAuction();
    const QString sName = led->firstname + u' ' + led->surname;
    tap(u"TRANSFERS"_s);
    EXPECT_FALSE(driver->sees(sName));
    host.rows().byId(u"transferplayer"_s, led->transferplayer_id).set(u"transfer_stamp"_s, host.time());
    driver->wait(15);
    EXPECT_TRUE(driver->sees(sName));
}

TEST_F(TransfersTest, WhatCannotBeReadCanBeAskedForAgain)
{
    host.fail(GameHost::Fault::Refusal, u"getData transferSearch"_s);
    tap(u"search"_s);
    waitForResults();
    EXPECT_TRUE(driver->sees(market().results().first()->surname));
    shot(u"transfers-search-refused"_s);
    host.fail(GameHost::Fault::None);
    tap(u"TRY AGAIN"_s);
    EXPECT_TRUE(driver->sees(market().results().first()->surname));
}
