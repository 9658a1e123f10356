#include "core/datas/DataVect.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "frame/MenuController.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataYouth.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Caller.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "look/controls/datagrid/GreyRows.h"
#include "play/Play.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationSettings.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"
#include "views/youth/screens/youthSquad/GUIYouthSquadPlayerList.h"
#include "views/youth/screens/youthSquad/YouthSquad.h"

namespace {

constexpr double Day = 24 * 60 * 60;

// At first the club observes two of its youth players, in the slots 0 and 1.
class YouthSquadTest : public Play {
protected:
    explicit YouthSquadTest(const QSize& screen = {1280, 720}) : Play(screen) {}

    const YouthSquad& squad() { return *screen->squad(); }
    void openSquad(const Value& data = {})
    {
        screen = open<GUIScreenYouthSquad>(data);
        ASSERT_TRUE(driver->waitFor([this] { return squad().config() != nullptr; }));
        driver->wait(1);
    }
    // Returns the last footballer in the list who is not observed.
    Ref<Data_youthplayer> idle()
    {
        const auto players = squad().players();
        return *std::find_if(players.rbegin(), players.rend(), [](const auto& player) { return player->observe == 0; });
    }
    // Fills the four slots, which the server counts from 1, with two more observed footballers, but not with this one.
    void fillSlots(qint64 nExceptId = 0)
    {
        int lastSlot = 2;
        for (Value player :
             host.rows().matching(u"youthplayer"_s, Value::record({{u"recruited"_s, 1}, {u"observe"_s, 0}})))
            if (lastSlot < 4 && player[u"youthplayer_id"_s].toUInt() != nExceptId)
                player.set(u"observe"_s, ++lastSlot);
    }
    static double money() { return DataStorage::dataVirtualClubResources()->money; }
    // Opens the squad at a footballer who can be promoted, and returns him.
    Ref<Data_youthplayer> openAtTalent()
    {
        openSquad();
        const auto players = squad().players();
        const auto talent = std::ranges::find_if(players, &Data_youthplayer::v_is_promoteable);
        openSquad(*talent);
        return *talent;
    }
    // Whether he is on view in the youth squad.
    bool isInYouth(const Data_youthplayer& player)
    {
        return std::ranges::count(squad().players(), player.youthplayer_id, &Data_youthplayer::youthplayer_id) > 0;
    }
    // Returns his row in the first team; nullptr if he isn't there.
    static Ref<Data_player> inFirstTeam(const Data_youthplayer& player)
    {
        const auto team = DataStorage::dataVectPlayer()->getElements<Data_player>();
        const auto found = std::ranges::find_if(team, [&](const Ref<Data_player>& other) {
            return other->surname == player.surname && other->firstname == player.firstname;
        });
        return found == team.end() ? nullptr : *found;
    }

    GUIScreenYouthSquad* screen = nullptr;
};

struct WideYouthSquadTest : YouthSquadTest {
    WideYouthSquadTest() : YouthSquadTest({2400, 1080}) {}
};

} // namespace

TEST_F(YouthSquadTest, AnUnknownStrengthIsAQuestion)
{
    for (Value player : host.rows().table(u"youthplayer"_s))
        player.set(u"strength"_s, -1);
    openSquad();
    tap(u"CONDITION"_s);
    shot(u"youth-squad-unknown"_s);
    EXPECT_TRUE(driver->sees(u"Str. ?"_s));
}

// His age is not known yet, so the warning must not speak of its colour.
TEST_F(YouthSquadTest, WhoLeavesEarlyIsObservedWithAWarning)
{
    for (Value player : host.rows().table(u"youthplayer"_s))
        player.set(u"v_can_full_observed"_s, 0);
    openSquad();
    shot(u"youth-squad-leaves-early"_s);
    EXPECT_TRUE(driver->sees(squad().selected()->surname + u" leaves before all is known."_s));
    tap(u"observeButton"_s);
    EXPECT_EQ(squad().observed().size(), 3);
}

// Once all is known, another observation would cost money and tell nothing.
TEST_F(YouthSquadTest, OfWhomAllIsKnownNobodyObserves)
{
    const QString sWhyNot = GLocale::getLang(u"text_youth_all_known"_s), sObserve = u"processData youthObserve"_s;
    openSquad();
    const Ref<Data_youthplayer> player = idle();
    // His last day under observation, in the third slot.
    Value row = host.rows().byId(u"youthplayer"_s, player->youthplayer_id);
    row.set(u"v_can_full_observed"_s, 0);
    row.set(u"observe_progress"_s, squad().config()->youth_days_till_observation_ends - 1);
    row.set(u"observe"_s, 3);
    driver->clock.sleep(Day * 1000);
    openSquad(player);
    tap(u"CANCEL"_s);
    tap(u"confirmAction"_s);
    const int nOrders = host.count(sObserve);
    tap(u"observeButton"_s);
    EXPECT_TRUE(driver->sees(sWhyNot));
    shot(u"youth-squad-known"_s);
    // He is the only one who leaves soon. A red age would say that he does so before all is known.
    const auto texts = parts<GUIText>(parts<GUIYouthSquadPlayerList>().front());
    EXPECT_TRUE(
        std::ranges::none_of(texts, [](const auto& text) { return text->styleGUIText()->nColor == GreyRows::Bad; }));

    // Neither does he take the place of another one.
    fillSlots(player->youthplayer_id);
    RemoteServiceCache::getInstance()->deleteAll();
    openSquad(player);
    EXPECT_TRUE(driver->sees(u"EXCHANGE"_s));
    tap(u"observeButton"_s);
    EXPECT_TRUE(driver->sees(sWhyNot));
    shot(u"youth-squad-known-exchange"_s);
    EXPECT_EQ(host.count(sObserve), nOrders);
}

TEST_F(YouthSquadTest, ObservationFindsOutMoreEachDay)
{
    openSquad();
    shot(u"youth-squad"_s);
    const double before = money();
    const qint64 id = squad().selected()->youthplayer_id;
    EXPECT_EQ(squad().selected()->age, -1);
    tap(u"observeButton"_s);
    EXPECT_EQ(squad().inSlot(2)->youthplayer_id, id);
    // The price of an observation, "youth_observe_costs" in the rows.
    EXPECT_EQ(money(), before - 12'000);
    // The footballer's row has moved, and he is still on view.
    EXPECT_EQ(squad().selected()->youthplayer_id, id);
    EXPECT_TRUE(driver->sees(u"CANCEL"_s));
    shot(u"youth-squad-observed"_s);
    // The tick that ends the observation has no price beside it, but says what it takes.
    tap(u"CANCEL"_s);
    EXPECT_TRUE(driver->sees(u"Ending the observation gives no money back."_s));
    EXPECT_FALSE(driver->sees(u"An observation costs"_s));
    shot(u"youth-squad-observed-cancel"_s);

    driver->clock.sleep(Day * 1000);
    openSquad();
    EXPECT_GT(squad().inSlot(2)->age, 0);
}

TEST_F(YouthSquadTest, WithoutAFreeSlotAFootballerTakesThatOfAnother)
{
    fillSlots();
    openSquad();
    const Ref<Data_youthplayer> player = idle();
    openSquad(player);
    EXPECT_EQ(squad().selected()->youthplayer_id, player->youthplayer_id);
    EXPECT_TRUE(driver->sees(u"EXCHANGE"_s));
    shot(u"youth-squad-exchange"_s);
    // Steps on to the second of the observed footballers, who is to make room.
    const QList<Ref<Data_youthplayer>> observed = squad().observed();
    tap(parts<GUIIconButton>(parts<GUI_KQ_ViewStepper>().front()).back().get());
    const int slot = observed[1]->observe - 1;
    // For the tutorial this is an observation like any other.
    struct Tutorial : Object {
        void onTask() { ++nDone; }
        int nDone = 0;
    };
    const auto tutorial = make<Tutorial>();
    Navigation::current().hudMessenger()->addEventListener(u"tutorial_youth_3_task3"_s,
                                                           {tutorial.get(), &Tutorial::onTask});
    tap(u"observeButton"_s);
    EXPECT_EQ(tutorial->nDone, 1);
    EXPECT_EQ(squad().inSlot(slot)->youthplayer_id, player->youthplayer_id);
    EXPECT_EQ(squad().observed().size(), observed.size());
    tap(u"CANCEL"_s);
    tap(u"confirmAction"_s);
    EXPECT_FALSE(squad().inSlot(slot));
}

// A link can lead to somebody who has left the squad since. Then nobody is selected, until the player comes back.
TEST_F(YouthSquadTest, ALinkToWhoHasLeftCountsOnce)
{
    openSquad();
    const Ref<Data_youthplayer> leaver = idle();
    Value row = host.rows().byId(u"youthplayer"_s, leaver->youthplayer_id);
    row.set(u"released"_s, 1);
    // Lets the screen read the squad anew.
    RemoteServiceCache::getInstance()->deleteAll();
    openSquad(leaver);
    EXPECT_FALSE(squad().selected());
    // Visits another club, and comes back.
    MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, 7003}, {u"nClubDb"_s, u""}}));
    driver->wait(2);
    tap(u"BACK"_s);
    ASSERT_EQ(currentScreen(), screen);
    EXPECT_TRUE(squad().selected());
}

// However many taps follow in the middle of the button, and however late, none throws away what the first one has paid.
TEST_F(YouthSquadTest, TwoQuickTapsObserveOnce)
{
    openSquad();
    // Nobody hits the middle of a button exactly.
    const QPointF place = driver->placeOf(u"observeButton"_s) - QPointF(5, 0);
    for (const double nPause : {0.0, 0.25, 0.5, 1.0, 2.0}) {
        driver->tap(place);
        driver->wait(nPause);
    }
    driver->wait(2);
    EXPECT_GT(squad().selected()->observe, 0);
    EXPECT_EQ(host.count(u"processData youthObserve"_s), 1);
}

// The footballer on view leaves the club just before the player taps OBSERVE, and another one is shown.
TEST_F(YouthSquadTest, ATapThatWasMeantForWhoHasLeftObservesNobody)
{
    openSquad();
    const qint64 id = squad().selected()->youthplayer_id;
    const QPointF place = driver->placeOf(u"observeButton"_s);
    Value gone = host.rows().matching(u"youthplayer"_s, Value::record({{u"youthplayer_id"_s, id}})).first();
    gone.set(u"released"_s, 1);
    host.gateway().push(u"youthplayer"_s, gone);
    // The client asks for news every half minute.
    ASSERT_TRUE(driver->waitFor([&] { return squad().selected() && squad().selected()->youthplayer_id != id; }, 35));
    driver->tapAtOnce(place);
    driver->wait(2);
    EXPECT_EQ(host.count(u"processData youthObserve"_s), 0);
    // A moment later a tap means the footballer who is shown now.
    tap(u"observeButton"_s);
    EXPECT_EQ(host.count(u"processData youthObserve"_s), 1);
}

TEST_F(YouthSquadTest, WhatIsRefusedIsShownAsItWas)
{
    openSquad();
    host.rows().row(u"v_club_resources"_s).set(u"money"_s, 10);
    tap(u"observeButton"_s);
    tap(u"OK"_s);
    EXPECT_EQ(squad().selected()->observe, 0);
    EXPECT_TRUE(driver->sees(u"OBSERVE"_s));
    EXPECT_EQ(squad().observed().size(), 2);
}

TEST_F(YouthSquadTest, ATalentGetsIntoTheFirstTeam)
{
    const Ref<Data_youthplayer> talent = openAtTalent();
    const qsizetype size = squad().players().size();
    shot(u"youth-squad-talent"_s);
    // He is under observation. The question whether to end that gives way to this one.
    tap(u"CANCEL"_s);
    EXPECT_FALSE(driver->sees(u"CANCEL"_s));
    // The second of two quick taps must not say yes.
    const QPointF place = driver->placeOf(u"TO THE TEAM"_s);
    driver->tap(place);
    driver->tap(place);
    driver->wait(1);
    shot(u"youth-squad-promotion"_s);
    EXPECT_TRUE(driver->sees(u"CANCEL"_s));
    EXPECT_EQ(host.count(u"setElement youthplayer promote"_s), 0);
    tap(u"confirmAction"_s);
    EXPECT_FALSE(isInYouth(*talent));
    // Somebody else is selected, and a newcomer fills the place.
    EXPECT_TRUE(squad().selected());
    EXPECT_EQ(squad().players().size(), size);
    shot(u"youth-squad-promoted"_s);
    const Ref<Data_player> player = inFirstTeam(*talent);
    ASSERT_TRUE(player);
    EXPECT_EQ(player->strength, talent->strength);
    // His profile tells where he comes from.
    EXPECT_EQ(player->v_own_player, 1);
}

TEST_F(YouthSquadTest, AFullSquadHasNoPlaceForATalent)
{
    Value club = host.rows().row(u"club.own"_s);
    const int nPlaces = club[u"max_squad_size"_s].toInt();
    const auto setPlaces = [&](int nNumber) {
        club.set(u"max_squad_size"_s, nNumber);
        host.gateway().push(u"club"_s, club);
        // The client asks for news every half minute.
        driver->wait(31);
    };
    openAtTalent();
    setPlaces(int(DataStorage::dataVectPlayer()->length()));
    tap(u"TO THE TEAM"_s);
    EXPECT_TRUE(driver->sees(u"no room left"_s));
    EXPECT_FALSE(driver->sees(u"confirmAction"_s));
    shot(u"youth-squad-full"_s);
    setPlaces(nPlaces);
    tap(u"TO THE TEAM"_s);
    EXPECT_TRUE(driver->sees(u"confirmAction"_s));
}

TEST_F(YouthSquadTest, APromotionWithALostAnswerOrTooLateLeavesTheTruth)
{
    const Ref<Data_youthplayer> talent = openAtTalent();
    host.fail(GameHost::Fault::LostAnswer, u"setElement youthplayer promote"_s);
    tap(u"TO THE TEAM"_s);
    tap(u"confirmAction"_s);
    driver->wait(5);
    EXPECT_FALSE(isInYouth(*talent));
    EXPECT_TRUE(driver->waitFor([&] { return inFirstTeam(*talent); }, 31));
    EXPECT_EQ(host.count(u"setElement youthplayer promote"_s), 1);

    // This one was released a moment ago, and the client has not heard of it.
    host.fail(GameHost::Fault::None, u"setElement youthplayer promote"_s);
    const Ref<Data_youthplayer> gone = openAtTalent();
    host.rows().byId(u"youthplayer"_s, gone->youthplayer_id).set(u"released"_s, 1);
    tap(u"TO THE TEAM"_s);
    tap(u"confirmAction"_s);
    tap(u"OK"_s);
    EXPECT_FALSE(isInYouth(*gone));
    EXPECT_FALSE(inFirstTeam(*gone));
}

// What happens elsewhere while the player is being asked: the first team loses its last place, and then his other phone
// is faster.
TEST_F(YouthSquadTest, AQuestionWhoseAnswerHasChangedIsAskedNoMore)
{
    const Ref<Data_youthplayer> talent = openAtTalent();
    Value club = host.rows().row(u"club.own"_s);
    const int nPlaces = club[u"max_squad_size"_s].toInt();
    const auto setPlaces = [&](int nNumber) {
        club.set(u"max_squad_size"_s, nNumber);
        host.gateway().push(u"club"_s, club);
        driver->wait(31);
    };
    tap(u"TO THE TEAM"_s);
    setPlaces(25);
    EXPECT_FALSE(driver->sees(u"confirmAction"_s));
    setPlaces(nPlaces);
    tap(u"TO THE TEAM"_s);
    const auto tablet = make<Caller>(host);
    tablet->whileWaiting = [this] { driver->clock.advance(0.1); };
    tablet->logIn(u"Robin"_s, u"kickoff"_s);
    tablet->call(u"setElement"_s, {u"youthplayer", talent->youthplayer_id, u"promote",
                                   Value::record({{u"youthplayer_id"_s, talent->youthplayer_id}})});
    ASSERT_TRUE(tablet->isOk());
    EXPECT_TRUE(driver->waitFor([&] { return !isInYouth(*talent) && inFirstTeam(*talent); }, 31));
    EXPECT_FALSE(driver->sees(u"confirmAction"_s));
    EXPECT_NE(squad().selected()->youthplayer_id, talent->youthplayer_id);
}

TEST_F(YouthSquadTest, APromotionGoesOnWithoutItsScreen)
{
    const QString sPromote = u"setElement youthplayer promote"_s;
    const Ref<Data_youthplayer> talent = openAtTalent();
    // The squad that is read now comes after the promotion, and still holds him.
    host.delayAnswers(6000, {u"getData youthPlayers"_s});
    host.gateway().outdate(u"getData"_s, u"youthPlayers"_s, u"youthplayer_match_update"_s);
    ASSERT_TRUE(driver->waitFor([&] { return host.waiting() > 0; }, 35));
    tap(u"TO THE TEAM"_s);
    tap(u"confirmAction"_s);
    driver->wait(8);
    EXPECT_FALSE(isInYouth(*talent));
    host.delayAnswers(0);

    // On a slow line the player leaves at once, and is back before the answer.
    const Ref<Data_youthplayer> next = openAtTalent();
    host.delayAnswers(5000, {sPromote});
    tap(u"TO THE TEAM"_s);
    driver->tap(u"confirmAction"_s);
    open(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthLeague"_s));
    openSquad();
    driver->wait(8);
    EXPECT_FALSE(isInYouth(*next));
    EXPECT_TRUE(inFirstTeam(*next));
    EXPECT_EQ(host.count(sPromote), 2);

    // What is refused meanwhile is told all the same.
    const Ref<Data_youthplayer> last = openAtTalent();
    host.fail(GameHost::Fault::Refusal, sPromote);
    tap(u"TO THE TEAM"_s);
    driver->tap(u"confirmAction"_s);
    open(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthLeague"_s));
    driver->wait(6);
    tap(u"OK"_s);
    EXPECT_FALSE(inFirstTeam(*last));
}

// From the academy to the first match: the player lines him up as he does with anybody else.
TEST_F(YouthSquadTest, APromotedTalentPlaysInTheNextMatch)
{
    const Ref<Data_youthplayer> talent = openAtTalent();
    tap(u"TO THE TEAM"_s);
    tap(u"confirmAction"_s);
    const Ref<Data_player> player = inFirstTeam(*talent);
    ASSERT_TRUE(player);

    open<GUIScreenPlayer>(player);
    driver->wait(2);
    parts<GUIUserPlayerProfile>().front()->selectProfileTab(GUIUserPlayerProfile::HISTORY);
    driver->wait(1);
    driver->drag(QPointF(1000, 500), QPointF(750, 500));
    driver->wait(2);
    shot(u"promoted-career"_s);
    EXPECT_TRUE(driver->sees(u"From your own youth academy"_s));

    const auto* lineUp = open<GUIScreenFormation>();
    driver->wait(2);
    const FormationEditor& editor = *lineUp->editor();
    tap(lineUp->settings()->tabs()->getTabButton(GUIFormationSettings::PLAYERLIST));
    const auto list = lineUp->settings()->playerList();
    list->selectPlayer(player, GUIPlayerListBase::SCROLLS);
    driver->wait(1);
    int nPlace = 1;
    while (editor.type()->get(u"pos%1_slot_type"_s.arg(nPlace)).toText().toLower() != player->position)
        ++nPlace;
    driver->drag(static_cast<Node*>(list->getJerseySlotByPlayerId(player->v_id)), u"place%1"_s.arg(nPlace));
    driver->wait(1);
    shot(u"promoted-line-up"_s);
    EXPECT_EQ(LineUp::playerAt(editor.formation(), nPlace), player->v_id);
    tap(u"save"_s);
    tap(u"save"_s);
    driver->wait(2);
    EXPECT_FALSE(editor.bIsUnsaved());

    const Value match = host.rows().row(u"match.next"_s);
    driver->clock.sleep((match[u"gmt_time"_s].toNumber() - host.time() + 3 * 3600) * 1000);
    driver->wait(60);
    EXPECT_EQ(host.rows().byId(u"player"_s, player->v_id)[u"matches_played"_s].toInt(), 1);
}

TEST_F(YouthSquadTest, ARefusedNoteIsNotSaved)
{
    const QString sOld = u"Fast on the left."_s;
    for (Value player : host.rows().table(u"youthplayer"_s))
        player.set(u"v_note"_s, sOld);
    openSquad();
    const auto note = [this] { return squad().selected()->v_note; };
    host.fail(GameHost::Fault::Refusal, u"setElement youthplayer note"_s);
    tap(u"note"_s);
    tap(u"DELETE"_s);
    tap(u"OK"_s);
    EXPECT_EQ(note(), sOld);
    EXPECT_TRUE(driver->sees(sOld));
    tap(u"edit"_s);
    driver->type(u" Soon."_s);
    // A tap beside the window in which the player types closes it.
    tap(QPointF(5, 5));
    tap(u"SAVE"_s);
    tap(u"OK"_s);
    EXPECT_EQ(note(), sOld);
    EXPECT_TRUE(driver->sees(sOld + u" Soon."_s));

    const auto nNumber = squad().selected()->trikot_number;
    // While the note is on its way, the player looks at somebody else.
    host.delayCalls(2000);
    driver->tap(u"SAVE"_s);
    driver->tap(QString::number(nNumber - 1));
    driver->wait(5);
    tap(u"OK"_s);
    host.delayCalls(0);
    // Comes back to the first footballer by the number on his shirt.
    tap(QString::number(nNumber));
    tap(u"note"_s);
    EXPECT_TRUE(driver->sees(sOld + u" Soon."_s));
    EXPECT_EQ(note(), sOld);
}

// Slots come with the youth academy, which this club lacks: the button leads to the stadium.
TEST_F(YouthSquadTest, TellsWhatASlotNeeds)
{
    host.rows().row(u"v_config_youth"_s).set(u"youth_observe_slots"_s, 0);
    for (Value player : host.rows().table(u"youthplayer"_s))
        player.set(u"observe"_s, 0);
    openSquad();
    EXPECT_TRUE(driver->sees(u"CONSTRUCTION"_s));
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_buildyouth2"_s)));
    shot(u"youth-squad-without-academy"_s);
    tap(u"observeButton"_s);
    EXPECT_EQ(game().viewIdentifier(), u"club");
}

// The last slot is for premium members.
TEST_F(YouthSquadTest, AMemberHasHisSlotAtOnce)
{
    Value account = host.rows().row(u"account.own"_s);
    account.set(u"v_is_premium"_s, false);
    openSquad();
    EXPECT_TRUE(driver->sees(u"ACTIVATE"_s));
    EXPECT_FALSE(squad().bIsUsable(3));
    shot(u"youth-squad-no-member"_s);
    account.set(u"v_is_premium"_s, true);
    host.gateway().push(u"account"_s, account);
    // Gives the client time to ask for news several times: they bring the membership, and the rules with one slot more.
    driver->wait(130);
    EXPECT_FALSE(driver->sees(u"ACTIVATE"_s));
    EXPECT_TRUE(squad().bIsUsable(2) && squad().bIsUsable(3));
}

TEST_F(YouthSquadTest, ShowsConditionAndNotes)
{
    openSquad();
    tap(squad().observed().first()->surname);
    tap(u"CONDITION"_s);
    shot(u"youth-squad-condition"_s);
}

// If the server tells a senseless number of slots, the client must not build them all.
TEST_F(YouthSquadTest, ShowsNoMoreSlotsThanOneCanLookThrough)
{
    Value rules = host.rows().row(u"v_config_youth"_s);
    rules.set(u"youth_observe_max_available_slots"_s, 1'000'000'000);
    rules.set(u"youth_days_till_observation_ends"_s, 1'000'000'000);
    openSquad();
    EXPECT_EQ(squad().nSlots(), 100);
}

TEST_F(WideYouthSquadTest, Pleases)
{
    openSquad();
    shot(u"youth-squad-wide"_s);
}

TEST_F(YouthSquadTest, AQuestionIsAboutOneTalent)
{
    openSquad();
    const auto observed = squad().observed();
    screen->squad()->select(observed[0]->youthplayer_id);
    driver->wait(1);
    tap(u"CANCEL"_s);
    ASSERT_FALSE(driver->sees(u"CANCEL"_s));
    screen->squad()->select(observed[1]->youthplayer_id);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"CANCEL"_s));
}
