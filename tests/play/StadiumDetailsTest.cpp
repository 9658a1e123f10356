#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/message/ScreenBus.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/stadium/GUIArenaPartSelection.h"
#include "elements/stadium/GUIBuildingControlBar.h"
#include "elements/stadium/GUIBuildingControlBarButton.h"
#include "elements/stadium/GUIStadiumIndicator.h"
#include "elements/stadium/HomeMatches.h"
#include "elements/thermometer/GUIMarkedRangeThermometer.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "play/Play.h"
#include "views/club/screens/arena/details/GUIStadiumDetailsInfos.h"
#include "views/club/screens/arena/details/GUIStadiumDetailsName.h"
#include "views/club/screens/arena/details/GUIStadiumDetailsPrice.h"
#include "views/club/screens/arena/themes/GUIArenaThemes.h"
#include "views/club/screens/arena/themes/GUICoverFlowElementTheme.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

namespace {

// The plots of some buildings. The last one is a part of the arena.
enum { TrainingCentre = 203, FanShop = 332, Fountain = 543, EastStand = 502 };

// The parts of the stadium on a plain ground, each at the size that the stadium's windows give it.
class StadiumDetailsTest : public Play {
protected:
    explicit StadiumDetailsTest(const QSize& size = {1024, 768}) : Play(size)
    {
        startAndLogIn();
        root = SpritePool::getSprite(GameController::spWindows());
        root->mouseEnabled(true);
        Pen(root).drawRect(0, 0, 1024, 768, 0xE4E4E4);
    }

    template <class Part>
    Ref<Part> place(double x, double y, double w, double h)
    {
        const auto part = make<Part>(root);
        part->move(x, y);
        part->setSize(w, h);
        return part;
    }
    template <class Tab>
    Ref<Tab> openTab()
    {
        return place<Tab>(60, 60, TabWidth, TabHeight);
    }
    // Closes all popups after a failure: one says what went wrong, and a lost call brings one more.
    void closeFailurePopups()
    {
        EXPECT_TRUE(driver->sees(u"OK"_s));
        while (driver->sees(u"OK"_s))
            tap(u"OK"_s);
    }
    static constexpr std::array Faults = {GameHost::Fault::Refusal, GameHost::Fault::ServerError};

    static Data_club& club() { return *DataStorage::dataClub(); }
    static Ref<Data_club_building> buildingAt(int nPosition)
    {
        for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
            if (building->position == nPosition)
                return building;
        return nullptr;
    }

    void shotAll(const QString& sSize)
    {
        const auto selection = place<GUIArenaPartSelection>(40, 40, 232, 124);
        selection->selectArenaPart(ArenaParts::Pitch);
        const auto ofPart = make<GUIBuildingControlBar>(root);
        ofPart->setData(ArenaParts::Pitch);
        ofPart->move(40, 180);
        const auto ofBuilding = make<GUIBuildingControlBar>(root);
        ofBuilding->setData(buildingAt(TrainingCentre));
        ofBuilding->move(300, 180);
        for (const Literal& sPin :
             {GUIStadiumIndicator::POINTER_CONSTRUCTION, GUIStadiumIndicator::POINTER_CONDITION}) {
            const auto pin = make<GUIStadiumIndicator>(root);
            constexpr int Number = 2;
            pin->setData(sPin, Number);
            pin->move(sPin == GUIStadiumIndicator::POINTER_CONDITION ? 380 : 300, 140);
        }
        place<GUIStadiumDetailsInfos>(40, 280, TabWidth, TabHeight);
        place<GUIStadiumDetailsPrice>(420, 280, TabWidth, TabHeight);
        place<GUIStadiumDetailsName>(500, 10, TabWidth, TabHeight)->setData(DataStorage::dataClub());
        shot(u"stadium-details"_s + sSize);
        place<GUIArenaThemes>(40, 60, 810, 424)->setLocaTitle(u"label_themes_caps"_s);
        shot(u"stadium-themes"_s + sSize);
    }

    static constexpr double TabWidth = 342, TabHeight = 256;
    Ref<KQSprite> root;
};

class WideStadiumDetailsTest : public StadiumDetailsTest {
protected:
    WideStadiumDetailsTest() : StadiumDetailsTest({2400, 1080}) {}
};

// Counts the events that it hears, and notes messages.
struct Ear : Object {
    void onEvent() { ++nHeard; }
    void onMessage(const ComponentMessageEvent& message)
    {
        aMessages.append(message.type());
        building = message.data().toObject<Data_club_building>();
    }
    int nHeard = 0;
    QStringList aMessages;
    Ref<Data_club_building> building;
};

} // namespace

TEST_F(StadiumDetailsTest, Looks) { shotAll({}); }
TEST_F(WideStadiumDetailsTest, Looks) { shotAll(u"-2400"_s); }

// On the map

TEST_F(StadiumDetailsTest, TheBarOffersWhatCanBeDone)
{
    const auto ear = make<Ear>();
    const ScreenBus bus;
    for (const Literal& sMessage :
         {StadiumMessage::BUILD, StadiumMessage::LUXERY_SWAP, StadiumMessage::UPGRADE, StadiumMessage::STADIUM_DETAILS})
        bus.addEventListener(sMessage, {ear.get(), &Ear::onMessage});

    const auto bar = make<GUIBuildingControlBar>(root);
    bar->move(100, 100);
    const auto tapAll = [&] {
        ear->aMessages.clear();
        for (const auto& button : parts<GUIBuildingControlBarButton>(bar))
            driver->tap(button);
        return ear->aMessages;
    };
    const Ref<Data_club_building> building = as<Data_club_building>(buildingAt(TrainingCentre)->clone());
    struct Case {
        QString sCategory;
        // The id of the building's luxury model; 0 if it has none.
        int nModel;
        bool bOwnsModel;
        double nWidth;
        QStringList aMessages;
    };
    // A button is 40 wide, with a gap of 6 to the next one. Each message is that of a button. There are upgrades for
    // training centres, but none for medical ones.
    for (const Case& c :
         {Case{u"medical"_s, 0, false, 40, {u"build"_s}}, Case{u"medical"_s, 320, true, 40, {u"build"_s}},
          Case{u"medical"_s, 320, false, 86, {u"build"_s, u"luxery_swap"_s}},
          Case{u"training"_s, 320, false, 132, {u"build"_s, u"luxery_swap"_s, u"upgrade"_s}}}) {
        building->v_category = c.sCategory;
        building->v_stars_model_arena_id = c.nModel;
        building->v_has_stars_model_building = c.bOwnsModel;
        bar->setData(building);
        // A quicker tap would not be meant for the new buttons.
        driver->wait(0.5);
        EXPECT_EQ(bar->width(), c.nWidth);
        EXPECT_EQ(bar->height(), 40);
        EXPECT_EQ(tapAll(), c.aMessages);
    }
    // The bar got a copy. Its messages carry the record that the store has now, since news may have replaced it.
    EXPECT_EQ(ear->building, buildingAt(TrainingCentre));

    // A part of the arena has a title above its five buttons. One of them is disabled: stands can't be painted.
    bar->setData(ArenaParts::East);
    EXPECT_TRUE(driver->sees(u"East stand, level 2"_s));
    EXPECT_EQ(bar->width(), 224);
    EXPECT_EQ(bar->height(), 66);
    EXPECT_EQ(tapAll(), QStringList({u"build"_s, u"luxery_swap"_s, u"stadium_details"_s, u"upgrade"_s}));
    EXPECT_EQ(ear->building, ArenaParts::building(ArenaParts::East));

    // What can't be done says why.
    const auto expectAt = [&](int nButton, const QString& sWhyNot) {
        tap(parts<GUIBuildingControlBarButton>(bar)[nButton].get());
        EXPECT_TRUE(driver->sees(sWhyNot)) << qPrintable(sWhyNot);
    };
    constexpr int Exchange = 1, Paint = 2;
    bar->setData(ArenaParts::Pitch);
    expectAt(Exchange, u"There is no new luxury model for this."_s);
    expectAt(Paint, u"The game doesn't offer this."_s);
    ArenaParts::building(ArenaParts::East)->v_has_stars_model_building = true;
    bar->setData(ArenaParts::East);
    expectAt(Exchange, u"This is the luxury model already."_s);
}

// On each plot the bar has a place of its own, which may move as the building grows.
TEST_F(StadiumDetailsTest, TheBarStandsBesideItsBuilding)
{
    const auto building = make<Data_club_building>();
    const auto place = [&](int nPosition, int nLevel) {
        building->position = nPosition;
        building->level = nLevel;
        return GUIBuildingControlBar::getPosition(*building).value_or(QPointF());
    };
    EXPECT_EQ(place(TrainingCentre, 0), QPointF(696, 134));
    EXPECT_EQ(place(TrainingCentre, 5), QPointF(730, 148));
    EXPECT_EQ(place(FanShop, 3), QPointF(474, 226));
    EXPECT_EQ(place(FanShop, 4), QPointF(512, 226));
    EXPECT_EQ(place(Fountain, 0), place(Fountain, 3));
    constexpr int NoPlot = 204;
    EXPECT_EQ(place(NoPlot, 1), QPointF());
    // Parts of the arena ("subtype") have none: their bar stands below the arena.
    for (const auto& own : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        EXPECT_EQ(GUIBuildingControlBar::getPosition(*own).has_value(), own->v_type != u"subtype") << own->position;
}

TEST_F(StadiumDetailsTest, APartOfTheArenaIsPicked)
{
    const auto ear = make<Ear>();
    const auto selection = make<GUIArenaPartSelection>(root);
    selection->setSize(232, 124);
    selection->move(300, 300);
    selection->addEventListener(ElementMouseEvent::CLICK_EVENT, {ear.get(), &Ear::onEvent});
    const auto at = [&](double x, double y) { return selection->localToGlobal({x, y}); };

    selection->selectArenaPart(ArenaParts::South);
    EXPECT_EQ(ear->nHeard, 0);
    // A tap on the part that is chosen already counts, too.
    for (int nTaps = 1; nTaps <= 2; ++nTaps) {
        driver->tap(at(120, 62));
        EXPECT_EQ(selection->nCurrentSelectedPart(), ArenaParts::Pitch);
        EXPECT_EQ(ear->nHeard, nTaps);
    }
    // The arena is seen from the south-east, so the north-west stand lies at the top.
    driver->tap(at(116, 10));
    EXPECT_EQ(selection->nCurrentSelectedPart(), ArenaParts::NorthWest);
    // A tap beside all parts.
    driver->tap(at(6, 6));
    EXPECT_EQ(ear->nHeard, 3);
}

TEST_F(StadiumDetailsTest, PinsTellWhichPartNeedsCare)
{
    const auto selection = make<GUIArenaPartSelection>(root);
    selection->setSize(232, 124);
    // A part has a pin while it is being built or repaired, and otherwise at a condition of 50 or less. One that is
    // finished and at 80 or more has none.
    struct Case {
        int nCondition;
        int nQueued;
        int nRepair;
        int nFinished;
        QString sPin;
    };
    for (const Case& c :
         {Case{50, 0, 0, 1, u"pointer_condition"_s}, Case{51, 0, 0, 1, {}}, Case{79, 1, 0, 1, u"pointer_construct"_s},
          Case{79, 1, 1, 1, u"pointer_repair"_s}, Case{80, 1, 0, 1, {}}, Case{100, 1, 0, 0, u"pointer_construct"_s}}) {
        const Ref<Data_club_building> building = as<Data_club_building>(buildingAt(EastStand)->clone());
        building->condition = c.nCondition;
        building->v_queued = c.nQueued;
        building->build_repair = c.nRepair;
        building->v_finished = c.nFinished;
        NotificationSystem::getInstance()->dispatchNotification(building);
        QStringList aPins;
        constexpr double PinWidth = 32;
        for (const auto& image : parts<GUIImage>(selection))
            if (image->width() == PinWidth)
                aPins.append(image->sImage());
        EXPECT_EQ(aPins, c.sPin.isEmpty() ? QStringList() : QStringList(u"icons/%1.swf"_s.arg(c.sPin))) << c.nCondition;
    }
}

TEST_F(StadiumDetailsTest, APinHopsAndLandsWhereItStood)
{
    constexpr double Rest = 300;
    Settings::bHasEffects = true;
    const auto pin = make<GUIStadiumIndicator>(root);
    constexpr bool Hops = true;
    constexpr int Number = 1, NoCountdown = 0;
    pin->move(300, Rest);
    const auto show = [&] { pin->setData(GUIStadiumIndicator::POINTER_CONSTRUCTION, Number, NoCountdown, Hops); };
    const auto isUp = [&] { return pin->y() < Rest - 10; };
    // On a phone it stands still.
    show();
    EXPECT_FALSE(driver->waitFor(isUp, 11));
    pin->bAnimateIndicators = true;
    show();
    // It hops at once. Between two hops it rests for 3 to 9 seconds.
    for (const int nLongestRest : {0, 9}) {
        EXPECT_TRUE(driver->waitFor(isUp, nLongestRest + 1));
        EXPECT_TRUE(driver->waitFor([&] { return pin->y() == Rest; }, 2));
    }
    Settings::bHasEffects = false;
}

// The details

TEST_F(StadiumDetailsTest, TheInfosWarnOfWhatKeepsVisitorsAway)
{
    const auto buildingFor = [](const QString& sCategory) {
        const auto buildings = DataStorage::dataVectClubBuilding()->getElements<Data_club_building>();
        return *std::ranges::find(buildings, sCategory, &Data_club_building::v_category);
    };
    const auto typeOf = [](const Data_club_building& building) {
        return DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(building.arena_building_id);
    };
    const Ref<Data_club_building> parking = buildingFor(u"parking"_s), station = buildingFor(u"pub_transport"_s);
    station->condition = 100;
    typeOf(*station)->capacity = 7000;
    club().arena_seating = 10000;
    club().arena_level = 2.3;
    // The infrastructure is the room of car park and station. In a condition below 75 per cent a building has less
    // room, at 60 a fifth less. If the infrastructure is just enough for all seats, there is no warning.
    const QString sTooFarAway = u"Fewer people"_s, sInDisrepair = u"needs repair"_s;
    struct Case {
        int nParking;
        int nParkingCondition;
        int nCondition;
        QString sWarning;
        int nInfrastructure;
    };
    for (const Case& c : {Case{5000, 75, 75, {}, 12000}, Case{5000, 100, 74, sInDisrepair, 12000},
                          Case{2999, 100, 50, sTooFarAway, 9999}, Case{3000, 100, 50, {}, 10000},
                          Case{3000, 60, 100, sTooFarAway, 9400}}) {
        typeOf(*parking)->capacity = c.nParking;
        parking->condition = c.nParkingCondition;
        club().arena_condition = c.nCondition;
        const auto tab = openTab<GUIStadiumDetailsInfos>();
        EXPECT_TRUE(driver->sees(Conversion::number(c.nInfrastructure))) << c.nInfrastructure;
        EXPECT_TRUE(driver->sees(QString::number(c.nCondition) + u" %"_s));
        EXPECT_TRUE(driver->sees(u"2.3"_s));
        EXPECT_NEAR(driver->placeOf(Conversion::number(7000)).y(), driver->placeOf(u"Station"_s).y(), 3);
        for (const QString& sWarning : {sTooFarAway, sInDisrepair})
            EXPECT_EQ(driver->sees(sWarning), sWarning == c.sWarning) << c.nInfrastructure;
        tab->destroy();
    }
}

TEST_F(StadiumDetailsTest, PricesAreSavedTogether)
{
    const auto ear = make<Ear>();
    const auto tab = openTab<GUIStadiumDetailsPrice>();
    tab->addEventListener(ElementEvent::COMPLETE_EVENT, {ear.get(), &Ear::onEvent});
    driver->wait(1);
    const Ref<GUIMarkedRangeThermometer> slider = parts<GUIMarkedRangeThermometer>(tab).front();
    const QString sSave = u"setElement club arena_ticketprice"_s;
    const auto save = [&] {
        tab->saveTicketPrice();
        driver->wait(1);
    };
    // A price that is slid to the end and back is unchanged: the tab is done at once, and nothing is sent.
    const qint64 nLeague = club().arena_ticketprice_league;
    EXPECT_FALSE(slider->markLabel()->bIsVisible());
    slider->currentValue(50);
    slider->currentValue(double(nLeague));
    EXPECT_TRUE(slider->markLabel()->bIsVisible());
    save();
    EXPECT_EQ(ear->nHeard, 1);
    EXPECT_EQ(host.count(sSave), 0);

    driver->drag(slider->localToGlobal({slider->width() * double(nLeague) / 50, 0}),
                 slider->localToGlobal({slider->width(), 0}));
    EXPECT_EQ(slider->currentValue(), 50);
    // The cup is the last kind of match, so one step to the left leads there from the first.
    const Ref<GUI_KQ_TextStepper> stepper = parts<GUI_KQ_TextStepper>(tab).front();
    const auto arrows = parts<GUIIconButton>(stepper);
    driver->tap(arrows.front());
    EXPECT_TRUE(driver->sees(u"Cup and play-offs"_s));
    EXPECT_EQ(slider->currentValue(), club().arena_ticketprice_cup);
    slider->currentValue(31);
    driver->tap(arrows.back());
    EXPECT_EQ(slider->currentValue(), 50);

    for (const GameHost::Fault fault : Faults) {
        host.fail(fault, sSave);
        save();
        host.fail(GameHost::Fault::None, sSave);
        closeFailurePopups();
        EXPECT_EQ(ear->nHeard, 1);
        EXPECT_EQ(slider->currentValue(), 50);
    }
    save();
    EXPECT_EQ(ear->nHeard, 2);
    EXPECT_EQ(club().arena_ticketprice_league, 50);
    EXPECT_EQ(club().arena_ticketprice_cup, 31);
    // Friendlies and the masters keep the prices that the host's row has.
    EXPECT_EQ(club().arena_ticketprice_friendly, 8);
    EXPECT_EQ(club().arena_ticketprice_im, 24);
}

TEST_F(StadiumDetailsTest, APriceTakenBackBeforeTheAnswerIsSentAgain)
{
    const auto ear = make<Ear>();
    const auto tab = openTab<GUIStadiumDetailsPrice>();
    tab->addEventListener(ElementEvent::COMPLETE_EVENT, {ear.get(), &Ear::onEvent});
    driver->wait(1);
    const Ref<GUIMarkedRangeThermometer> slider = parts<GUIMarkedRangeThermometer>(tab).front();
    const double nBefore = slider->currentValue();
    slider->currentValue(40);
    tab->saveTicketPrice();
    // Saving once more does not tell that the price is saved before it is.
    tab->saveTicketPrice();
    EXPECT_EQ(ear->nHeard, 0);
    slider->currentValue(nBefore);
    tab->saveTicketPrice();
    driver->wait(2);
    EXPECT_EQ(ear->nHeard, 1);
    EXPECT_EQ(host.rows().row(u"club.own"_s)[u"arena_ticketprice_league"_s].toNumber(), nBefore);
}

TEST_F(StadiumDetailsTest, APriceChangedWhileOthersAreSavedStaysOnView)
{
    const auto ear = make<Ear>();
    const auto tab = openTab<GUIStadiumDetailsPrice>();
    tab->addEventListener(ElementEvent::COMPLETE_EVENT, {ear.get(), &Ear::onEvent});
    driver->wait(1);
    const Ref<GUIMarkedRangeThermometer> slider = parts<GUIMarkedRangeThermometer>(tab).front();
    slider->currentValue(40);
    tab->saveTicketPrice();
    slider->currentValue(35);
    driver->wait(2);
    EXPECT_EQ(club().arena_ticketprice_league, 40);
    EXPECT_EQ(ear->nHeard, 0);
    EXPECT_EQ(slider->currentValue(), 35);
    EXPECT_EQ(slider->markLabel()->sText(), Conversion::currency(40));
    tab->saveTicketPrice();
    driver->wait(2);
    EXPECT_EQ(club().arena_ticketprice_league, 35);
    EXPECT_EQ(ear->nHeard, 1);
}

// The player opens the page anew before the refusal comes.
TEST_F(StadiumDetailsTest, ARefusedPriceDoesNotStayOnThePage)
{
    const auto slider = [this] { return parts<GUIMarkedRangeThermometer>().front(); };
    const auto tab = openTab<GUIStadiumDetailsPrice>();
    slider()->currentValue(44);
    host.fail(GameHost::Fault::Refusal, u"setElement club arena_ticketprice"_s);
    host.delayCalls(3000);
    tab->saveTicketPrice();
    driver->wait(0.3);
    tab->destroy();
    openTab<GUIStadiumDetailsPrice>();
    EXPECT_EQ(slider()->currentValue(), 44);
    driver->wait(10);
    EXPECT_EQ(slider()->currentValue(), club().arena_ticketprice_league);
}

TEST_F(StadiumDetailsTest, TheLastHomeMatchOfEachKindIsShown)
{
    const auto match = make<Data_match>();
    for (const auto& [nVisitors, nPlaces, nOccupancy] :
         {std::array{7500, 10000, 75}, {12000, 10000, 100}, {0, 0, 0}, {5, 0, 100}, {1, 200, 1}}) {
        match->visitor_seating = nVisitors;
        match->max_visitors = nPlaces;
        EXPECT_EQ(HomeMatches::occupancy(*match), nOccupancy);
    }

    // Matches of the masters can't be read, and of the cup there were none.
    host.gateway().on(u"getElements match"_s, [](const Call& call, Answer& answer) {
        const QString sType = call.parameters[u"match_type"_s].toText();
        if (sType == u"masters")
            answer.refuse(u"text_error_general"_s);
        else if (sType != u"cup")
            answer.add(u"match"_s, Value::record({{u"match_id"_s, 90001},
                                                  {u"match_type"_s, sType},
                                                  {u"gmt_time"_s, 1700000000},
                                                  {u"visitor_seating"_s, 9000},
                                                  {u"max_visitors"_s, 10000},
                                                  {u"ticketprice"_s, 20}}));
    });
    host.delayAnswers(500, {u"getElements match"_s});
    const auto tab = openTab<GUIStadiumDetailsPrice>();
    // Nothing is told before all kinds have been answered.
    EXPECT_FALSE(driver->sees(u"LEAGUE"_s));
    driver->wait(1);
    closeFailurePopups();
    const auto arrows = parts<GUIIconButton>(parts<GUI_KQ_TextStepper>(tab).front());
    const QString sNone = GLocale::getLang(u"text_nolastmatch"_s);
    EXPECT_TRUE(driver->sees(u"90% of the seats"_s));
    EXPECT_TRUE(driver->sees(Conversion::currency(180000)));
    // The kinds follow each other: league, masters, friendlies, cup.
    driver->tap(arrows.back());
    EXPECT_TRUE(driver->sees(u"MASTERS"_s));
    // Nobody knows whether there was a match.
    EXPECT_FALSE(driver->sees(sNone));
    driver->tap(arrows.back());
    driver->tap(arrows.back());
    EXPECT_TRUE(driver->sees(sNone));
    tap(u"FINANCES"_s);
    EXPECT_TRUE(as<GUIScreenFinances>(currentScreen()));
}

TEST_F(StadiumDetailsTest, TheStadiumGetsAnotherName)
{
    const auto tab = openTab<GUIStadiumDetailsName>();
    tab->setData(DataStorage::dataClub());
    const Ref<GUIInputField> input = parts<GUIInputField>(tab).front();
    const auto change = [&](const QString& sName) {
        input->setText(sName);
        tap(u"CHANGE"_s);
    };
    // The button that pays for the new name. It takes the place of CHANGE, with a cross beside it.
    const auto confirm = [&] { tap(parts<GUICheckButton>(tab).front()); };
    const qint32 nPrice = qint32(DataStorage::dataConfigGame()->cost_namechange);
    const qint32 nMoney = club().money;
    const QString sOld = club().arena_name;

    const QString sCheck = u"processData checkArenaName"_s;
    // Of several faults the player reads of one only, and of spaces last.
    club().money = nPrice - 1;
    for (const auto& [sName, sError] :
         {std::pair(u"Qu"_s, u"label_nameshort"_s), {sOld, u"text_samename"_s}, {u" The Quay"_s, u"text_nomoney"_s}}) {
        change(sName);
        EXPECT_TRUE(driver->sees(GLocale::getLang(sError))) << qPrintable(sName);
    }
    club().money = nMoney;
    change(u"The Quay "_s);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_spaces"_s)));
    EXPECT_EQ(host.count(sCheck), 0);
    change(u"Waldstadion"_s);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_nameexists"_s)));

    host.fail(GameHost::Fault::ServerError, sCheck);
    change(u"The Quay"_s);
    host.fail(GameHost::Fault::None, sCheck);
    closeFailurePopups();
    EXPECT_TRUE(input->bEnabled());

    // The second of two quick taps on CHANGE does not pay. They go to where the button that pays will stand.
    const QPointF left = driver->placeOf(u"CHANGE"_s) - QPointF(40, 0);
    driver->tap(left);
    driver->wait(0.15);
    tap(left);
    EXPECT_EQ(host.count(u"setElement club arena_name"_s), 0);

    // The cross leads back without a change.
    EXPECT_FALSE(driver->sees(u"CHANGE"_s));
    tap(parts<GUIXButton>(tab).front());
    EXPECT_EQ(input->sText(), u"The Quay");

    const QString sRename = u"setElement club arena_name"_s;
    for (const GameHost::Fault fault : Faults) {
        change(u"The Quay"_s);
        host.fail(fault, sRename);
        confirm();
        host.fail(GameHost::Fault::None, sRename);
        closeFailurePopups();
        EXPECT_EQ(club().arena_name, sOld);
        EXPECT_EQ(club().money, nMoney);
    }
    change(u"The Quay"_s);
    shot(u"stadium-name-confirm"_s);
    confirm();
    EXPECT_EQ(club().arena_name, u"The Quay");
    EXPECT_EQ(club().money, nMoney - nPrice);
    change(u"The Quay"_s);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_samename"_s)));

    // News of another change, such as one that was ordered before the window opened.
    club().arena_name = u"The Pier"_s;
    NotificationSystem::getInstance()->dispatchNotification(DataStorage::dataClub());
    EXPECT_TRUE(driver->sees(u"The Pier"_s));
}

TEST_F(StadiumDetailsTest, ANameThatIsNotSavedWaitsInItsField)
{
    const auto open = [this] {
        const auto tab = openTab<GUIStadiumDetailsName>();
        tab->setData(DataStorage::dataClub());
        return tab;
    };
    const Ref<GUIStadiumDetailsName> tab = open();
    tap(parts<GUIInputField>(tab).front().get());
    driver->type(u" Park\n"_s);
    driver->wait(1);
    tab->destroy();
    EXPECT_EQ(parts<GUIInputField>(open()).front()->sText(), club().arena_name + u" Park"_s);
}

// Themes

TEST_F(StadiumDetailsTest, AThemeIsBoughtOnceAndUsed)
{
    Settings::STARS_CONFIRMATION(false);
    const auto ear = make<Ear>();
    const ScreenBus bus;
    bus.addEventListener(StadiumMessage::PREVIEW_THEME, {ear.get(), &Ear::onMessage});
    const auto window = place<GUIArenaThemes>(40, 60, 810, 424);
    window->setLocaTitle(u"label_themes_caps"_s);
    // Brings the theme at the right edge into the middle.
    const auto next = [&] { tap(window->localToGlobal({790, 200})); };
    const int nStars = DataStorage::dataAccount()->coins;
    const QString sBuy = u"processData arenaTheme buyTheme"_s, sUse = u"processData arenaTheme activate"_s;

    // The club has theme 1. Theme 3 costs 30 stars, and theme 4 nothing.
    EXPECT_TRUE(driver->sees(u"Your stadium's theme"_s));
    next();
    next();
    // The theme in the middle lies in front of the others. Its first button shows a preview.
    const Ref<GUICoverFlowElementTheme> middle = parts<GUICoverFlowElementTheme>(window).back();
    tap(parts<GUI_KQ_Button>(middle).front());
    EXPECT_EQ(ear->aMessages, QStringList(u"preview_theme"_s));
    shot(u"stadium-themes-buy"_s);
    for (const GameHost::Fault fault : Faults) {
        host.fail(fault, sBuy);
        tap(u"BUY"_s);
        host.fail(GameHost::Fault::None, sBuy);
        closeFailurePopups();
    }
    EXPECT_EQ(DataStorage::dataAccount()->coins, nStars);
    const int nSent = host.count(sBuy);
    const QPointF pBuy = driver->placeOf(u"BUY"_s);
    driver->tap(pBuy);
    driver->tap(pBuy);
    driver->wait(1);
    EXPECT_EQ(host.count(sBuy), nSent + 1);
    EXPECT_EQ(DataStorage::dataAccount()->coins, nStars - 30);

    host.fail(GameHost::Fault::Refusal, sUse);
    tap(u"ACTIVATE"_s);
    host.fail(GameHost::Fault::None, sUse);
    closeFailurePopups();
    tap(u"ACTIVATE"_s);
    EXPECT_EQ(club().arena_current_theme_id, 3);
    EXPECT_TRUE(driver->sees(u"Your stadium's theme"_s));
    next();
    shot(u"stadium-themes-free"_s);
    tap(u"ACTIVATE"_s);
    EXPECT_EQ(club().arena_current_theme_id, 4);
    // The next one costs more stars than the player has.
    next();
    EXPECT_TRUE(driver->sees(u"TO THE SHOP"_s));
    shot(u"stadium-themes-shop"_s);
}

TEST_F(StadiumDetailsTest, AThemeThatIsBeingBoughtIsNotOfferedAgain)
{
    const QString sBuy = u"processData arenaTheme buyTheme"_s;
    const auto openThird = [&] {
        const auto window = place<GUIArenaThemes>(40, 60, 810, 424);
        for (int i = 0; i < 2; ++i)
            tap(window->localToGlobal({790, 200}));
        return window;
    };
    const auto window = openThird();
    // News of the club do not close the question about the price.
    tap(u"BUY"_s);
    NotificationSystem::getInstance()->dispatchNotification(DataStorage::dataClub());
    driver->wait(1);
    ASSERT_FALSE(parts<GUIStarsConfirmationPopUp>().empty());
    parts<GUIStarsConfirmationPopUp>().front()->destroy();

    Settings::STARS_CONFIRMATION(false);
    const QPointF pBuy = driver->placeOf(u"BUY"_s);
    host.delayCalls(6000);
    driver->tap(pBuy);
    window->destroy();
    openThird();
    driver->tap(pBuy);
    host.delayCalls(0);
    driver->wait(10);
    EXPECT_EQ(host.count(sBuy), 1);
    EXPECT_FALSE(driver->sees(u"BUY"_s));
}
