#include "core/manager/viewManager/ViewManager.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUISlideShow.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "elements/cardMask/GUICardMaskWindowAction.h"
#include "elements/cardMask/GUIPlayerContract.h"
#include "elements/digitsDisplay/GUIDigit.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "elements/slotMachine/GUISlotMachine.h"
#include "elements/youth/GUIYouthPlayerScoutingSlotMachineContainer.h"
#include "frame/GameLayer.h"
#include "frame/cardDeck/CardDeckBoosterController.h"
#include "frame/cardDeck/GUIBoosterCardTable.h"
#include "frame/cardDeck/GUIBoosterCardsPage.h"
#include "frame/cardDeck/GUIBoosterFireUnwarp.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/cardDeck/GUICardDeckCardSlot.h"
#include "frame/cardDeck/GUICardDeckCategoryButton.h"
#include "frame/cardDeck/GUICardDeckPage.h"
#include "frame/cardDeck/GUICardDetailView.h"
#include "frame/cardDeck/GUICardPurchaseView.h"
#include "game/calls/DataStorageTraining.h"
#include "game/calls/YouthScouting.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTraining.h"
#include "game/records/DataYouth.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GUIMultiList.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "look/controls/card/GUICard.h"
#include "play/OnlyNews.h"
#include "play/Play.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationSettings.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/youth/screens/youthScouting/GUIYouthScoutingPlayerWidget.h"

namespace {

// The client asks for news every half minute.
constexpr double UntilNews = 30;

// The footballer who has just changed his training focus.
constexpr qint64 LearnsLess = 31023;

// Cards are kept in a book, the deck. To play a card on something, the player lays it into the slot of a mask, which is
// the window for that, and taps USE.
class CardsTest : public Play {
protected:
    explicit CardsTest(const QSize& size = {1024, 768}) : Play(size) { startAndLogIn(); }

    static GUICardDeck& deck() { return *game().gameLayer()->cardDeck(); }
    static GUICardMaskWindow* mask() { return GUICardMaskManager::getInstance()->currCardMaskWindow(); }
    static GUICardMaskRegisterCard& tab() { return *mask()->currentTab(); }

    // Returns the card's slot in the book, on the page that is shown.
    static Ref<GUICardDeckCardSlot> slotOf(const Data_card& card)
    {
        return as<GUICardDeckCardSlot>(deck().getDefaultSlot(card));
    }
    static Ref<GUICardDeckCardSlot> slotOf(const QString& sName) { return slotOf(*cardOf(sName)); }
    // Returns a card with that name; of several, one that the club holds.
    static const Data_card* cardOf(const QString& sName)
    {
        const Data_card* found = nullptr;
        for (const Ref<Data_card>& card : ConstantDataStorage::dataVectCards()->getElements<Data_card>()) {
            if (card->name == sName && (!found || UtilsCard::getPlayableAmount(*card) > 0))
                found = card;
        }
        return found;
    }
    // Returns the numbers of the book's pages that the player sees.
    QStringList pages() const
    {
        QStringList aNumbers;
        for (const Ref<GUICardDeckPage>& page : parts<GUICardDeckPage>(&deck()))
            aNumbers.append(parts<GUIText>(page).front()->sText());
        return aNumbers;
    }
    // Taps the arrow that turns the page; sWay is "next" or "prev".
    void turnPage(const QString& sWay)
    {
        for (const Ref<GUIImage>& image : parts<GUIImage>(&deck())) {
            if (image->sImage() == u"images/card_deck_%1_page.swf"_s.arg(sWay))
                return driver->tap(image);
        }
        FAIL() << "There is no such arrow.";
    }
    static int held(const QString& sName) { return UtilsCard::getPlayableAmount(*cardOf(sName)); }

    // Chooses a card in the book, as the player does.
    void choose(const QString& sName)
    {
        const Data_card* card = cardOf(sName);
        ASSERT_TRUE(card) << qPrintable(sName);
        deck().openPageFromCard(*card);
        driver->wait(0.5);
        ASSERT_TRUE(slotOf(sName)) << qPrintable(sName);
        driver->tap(slotOf(sName));
        driver->wait(0.3);
        driver->tap(u"CHOOSE CARD"_s);
        driver->wait(1);
        ASSERT_TRUE(mask()) << qPrintable(sName);
    }
    // Chooses a card that its mask takes.
    void layIn(const QString& sName)
    {
        choose(sName);
        if (HasFatalFailure())
            return;
        ASSERT_EQ(tab().nUnplayedCardId(), cardOf(sName)->card_id) << qPrintable(sName);
    }
    // Chooses a card that the one on view can't take. It stays in the book, and the player reads so.
    void chooseInVain(const QString& sName, const QString& sReason)
    {
        choose(sName);
        if (HasFatalFailure())
            return;
        EXPECT_TRUE(driver->sees(sReason)) << qPrintable(sName);
        EXPECT_FALSE(driver->sees(u"USE"_s)) << qPrintable(sName);
        EXPECT_EQ(tab().nUnplayedCardId(), 0) << qPrintable(sName);
        EXPECT_EQ(slotOf(sName)->nAmount(), held(sName)) << qPrintable(sName);
    }
    // Opens the line-up, and from there the mask in which a card for half-time is played on the next match.
    Ref<GUIScreenFormation> openCardOfLineUp()
    {
        const Ref screen = open<GUIScreenFormation>();
        EXPECT_TRUE(driver->waitFor([&] { return screen->editor()->bIsOpen(); }, 10));
        driver->wait(1);
        driver->tap(screen->settings()->tabs()->getTabButton(GUIFormationSettings::EFFORT));
        driver->wait(1);
        driver->tap(u"halftimeCard"_s);
        driver->wait(1);
        EXPECT_TRUE(mask());
        return screen;
    }
    // Lets the phone sleep until so many seconds before the day's first training.
    void sleepUntilTraining(int nSecondsBefore)
    {
        constexpr int Day = 86'400;
        constexpr double MillisecondsInASecond = 1000;
        const qint64 nSeconds = (GUITrainingUtils::startOf(1) - nSecondsBefore - GUITrainingUtils::now() + Day) % Day;
        driver->clock.sleep(double(nSeconds) * MillisecondsInASecond);
    }
};

class WideCardsTest : public CardsTest {
protected:
    WideCardsTest() : CardsTest({2400, 1080}) {}
};

} // namespace

TEST_F(CardsTest, AreKeptInABook)
{
    deck().openPageFromCategory(u"player"_s);
    shot(u"cards-player"_s);
    deck().openPageFromCategory(u"training"_s);
    shot(u"cards-training"_s);
    deck().hide();
    GUICardMaskManager::getInstance()->triggerMask(u"condition"_s);
    shot(u"cards-condition"_s);
}

TEST_F(CardsTest, AreSeenAtOnceHoweverFarBackTheyLie)
{
    for (const QStringList& expected : {QStringList({u"5"_s, u"6"_s}), QStringList({u"7"_s, u"8"_s})}) {
        deck().openPageFromCategory(u"player"_s);
        EXPECT_EQ(pages(), expected);
        for (const Ref<GUICardDeckCardSlot>& slot : parts<GUICardDeckCardSlot>(&deck()))
            UtilsCard::getStack(*slot->card())->is_hidden = true;
        deck().hide();
    }
    // Without any card the category opens at its first page.
    deck().openPageFromCategory(u"player"_s);
    EXPECT_EQ(pages(), QStringList({u"5"_s, u"6"_s}));
}

// The book opens a moment after the tap on its button, and the player knows already where he taps next.
TEST_F(CardsTest, AreAtHandAsSoonAsTheBookIsOpen)
{
    const Ref<GUICardDeckCategoryButton> button = parts<GUICardDeckCategoryButton>().at(1);
    tap(button);
    const QStringList before = pages();
    for (const Ref<GUIImage>& image : parts<GUIImage>(&deck())) {
        if (image->sImage() != u"images/card_deck_next_page.swf")
            continue;
        const QPointF next = driver->placeOf(image);
        deck().hide();
        driver->wait(1);
        driver->tap(button);
        ASSERT_TRUE(driver->waitFor([&] { return deck().bIsVisible(); }, 1));
        driver->tapAtOnce(next);
        driver->wait(1);
        EXPECT_NE(pages(), before);
    }
}

// A page lifts off after 0.1 s, stands upright after another 0.15 s, and lies on the other side after as long again.
// The player has tapped on the arrow 0.06 s before turnPage() returns.
TEST_F(CardsTest, LieOnPagesThatTurn)
{
    const QStringList training = {u"9"_s, u"10"_s}, coupons = {u"11"_s, u"12"_s};
    deck().openPageFromCategory(u"training"_s);
    Settings::bHasEffects = true;
    turnPage(u"next"_s);
    EXPECT_EQ(pages(), training);
    driver->wait(0.15);
    EXPECT_EQ(pages(), QStringList(u"9"_s));
    driver->shot(u"cards-turn-up"_s);
    // Meanwhile the arrows take no taps.
    turnPage(u"prev"_s);
    EXPECT_EQ(pages(), QStringList({u"9"_s, u"12"_s}));
    EXPECT_TRUE(driver->sees(u"TRAINING CARDS"_s));
    driver->shot(u"cards-turn-down"_s);
    driver->wait(0.1);
    EXPECT_EQ(pages(), coupons);
    EXPECT_TRUE(driver->sees(u"COUPONS"_s));

    turnPage(u"prev"_s);
    driver->wait(0.15);
    EXPECT_EQ(pages(), QStringList(u"12"_s));
    EXPECT_TRUE(driver->sees(u"TRAINING CARDS"_s));
    driver->shot(u"cards-turn-back-up"_s);
    driver->wait(0.12);
    EXPECT_EQ(pages(), QStringList({u"9"_s, u"12"_s}));
    driver->shot(u"cards-turn-back-down"_s);
    // Another turn begins where this one would have ended. Whoever closes the book finds it as it would lie then.
    deck().openPageFromCategory(u"coupon"_s);
    EXPECT_EQ(pages(), training);
    deck().hide();
    deck().show();
    EXPECT_EQ(pages(), coupons);
}

// There is room for one page. It turns away from the next one, and back over it, within 0.25 s.
TEST_F(CardsTest, LieOnPagesThatTurnBesideAMask)
{
    const QStringList first(u"5"_s), second(u"6"_s);
    GUICardMaskManager::getInstance()->triggerMask(u"condition"_s);
    driver->wait(1);
    Settings::bHasEffects = true;
    EXPECT_EQ(pages(), first);
    turnPage(u"next"_s);
    EXPECT_EQ(pages(), second);
    driver->wait(0.12);
    driver->shot(u"cards-turn-away"_s);
    driver->wait(0.1);
    turnPage(u"prev"_s);
    EXPECT_EQ(pages(), second);
    driver->shot(u"cards-turn-over"_s);
    driver->wait(0.22);
    EXPECT_EQ(pages(), first);
    // The card can be dragged again.
    driver->drag(slotOf(u"form_1"_s), tab().cardSlot().get());
    driver->wait(1);
    EXPECT_GT(tab().nUnplayedCardId(), 0);
}

TEST_F(CardsTest, ComeOutOfPacks)
{
    deck().openPageFromCategory(u"booster"_s);
    driver->wait(1);
    shot(u"cards-packs"_s);
    const auto packs = parts<GUIBoosterPack>();
    ASSERT_EQ(packs.size(), 3);
    const QPointF first = driver->placeOf(packs[0].get()), other = driver->placeOf(packs[1].get());
    driver->tap(packs[0]);
    driver->wait(0.9);
    driver->shot(u"cards-pack-near"_s);
    driver->wait(0.7);
    driver->shot(u"cards-pack-burns"_s);
    driver->wait(0.9);
    driver->shot(u"cards-dealt"_s);
    driver->wait(3);
    shot(u"cards-unpacked"_s);
    // The tap that closes the bubble of a card opens no pack.
    tap(parts<GUICard>().back().get());
    tap(driver->placeOf(packs[2].get()) - QPointF(32, 0));
    EXPECT_EQ(host.count(u"processData unpackBooster"_s), 1);
    // The next pack has stayed in its place. A tap files the cards that lie there, and opens it.
    EXPECT_EQ(driver->placeOf(packs[1].get()), other);
    driver->tap(other);
    driver->wait(0.8);
    driver->shot(u"cards-filed"_s);
    driver->wait(5);
    shot(u"cards-unpacked-next"_s);
    EXPECT_EQ(parts<GUIBoosterPack>().size(), 1);
    // Cards that are being filed do not fly on when he closes the book.
    driver->tap(u"FILE CARDS"_s);
    driver->wait(0.2);
    EXPECT_FALSE(parts<GUICard>().empty());
    deck().hide();
    driver->wait(0.1);
    EXPECT_TRUE(parts<GUICard>().empty());
    // When he comes back to the page, the gaps are closed.
    deck().openPageFromCategory(u"booster"_s);
    driver->wait(1);
    EXPECT_EQ(driver->placeOf(parts<GUIBoosterPack>().front().get()), first);
    driver->tap(u"OPEN ALL"_s);
    driver->wait(2);
    shot(u"cards-all-unpacked"_s);
}

TEST_F(CardsTest, InPacksThatWereOpenedElsewhereAreNoLongerOffered)
{
    deck().openPageFromCategory(u"booster"_s);
    driver->wait(1);
    for (const Value& pack : host.rows().table(u"v_card_deck_booster"_s))
        host.rows().remove(u"v_card_deck_booster"_s, pack);
    tap(u"OPEN ALL"_s);
    tap(u"OK"_s);
    EXPECT_TRUE(parts<GUIBoosterPack>().empty());
}

TEST_F(CardsTest, OfOneKindOutOfSeveralPacksAreCountedTogether)
{
    host.gateway().on(u"processData unpackBooster unpackAll"_s, [](const Call&, Answer& answer) {
        Value cards = Value::list();
        for (const auto& [sName, nAmount] : {std::pair(u"form_1"_s, 8), std::pair(u"stamina"_s, 1),
                                             std::pair(u"form_1"_s, 2), std::pair(u"urge_on"_s, 3)})
            cards.append(Value::record({{u"id"_s, cardOf(sName)->card_id}, {u"cnt"_s, nAmount}}));
        answer.add(u"v_unpacked_booster"_s, Value::record({{u"cards"_s, cards}}));
    });
    deck().openPageFromCategory(u"booster"_s);
    driver->wait(1);
    tap(u"OPEN ALL"_s);
    // The last card of the answer lies in the first place.
    EXPECT_EQ(parts<GUIBoosterCardsPage>().front()->cards().first()->dataCard()->name, u"urge_on"_s);
    const Ref<GUIDataGrid> table = parts<GUIDataGrid>(parts<GUIBoosterCardTable>().front()).front();
    const auto amounts = [&] {
        QStringList aAmounts;
        for (const Ref<GUIDataGridRow>& row : table->vectRows())
            aAmounts.append(as<GUIDataGridCell_Text>(row->getCellAt(1))->txt()->sText());
        return aAmounts;
    };
    EXPECT_EQ(amounts(), QStringList({u"10X"_s, u"1X"_s, u"3X"_s}));
    tap(table->getColumnAt(1));
    const QStringList sorted = {u"1X"_s, u"3X"_s, u"10X"_s};
    EXPECT_TRUE(amounts() == sorted || amounts() == QStringList(sorted.rbegin(), sorted.rend()));
}

TEST_F(CardsTest, AreBought)
{
    const Data_card* const missing = cardOf(u"form_1"_s);
    Value stack = host.rows().matching(u"v_card_stack"_s, Value::record({{u"card_id"_s, missing->card_id}})).value(0);
    ASSERT_TRUE(stack.isRecord());
    stack.set(u"amount"_s, 0);
    host.gateway().push(u"v_card_stack"_s, stack);
    driver->wait(UntilNews);
    ASSERT_EQ(UtilsCard::getPlayableAmount(*missing), 0);
    deck().openPageFromCard(*missing);
    driver->wait(1);
    ASSERT_TRUE(slotOf(*missing));
    driver->tap(slotOf(*missing));
    driver->wait(1);
    shot(u"cards-purchase"_s);
    ASSERT_TRUE(UtilsCard::cardShopAvailable(missing->card_id));
    const qint64 nStars = DataStorage::dataVirtualClubResources()->stars;
    const qint64 nPrice = UtilsCard::getCardShop(missing->card_id)->v_bundle_price;
    // The left button sells the card alone, the right one with a pack for little more.
    const auto buttons = parts<GUISpendStarsButton>(parts<GUICardPurchaseView>().front().get());
    ASSERT_EQ(buttons.size(), 2);
    tap(buttons.back().get());
    host.delayCalls(2000);
    // The player confirms that he wants to spend the stars. While the answer is on its way, he can buy nothing else.
    tap(u"USE"_s);
    tap(buttons.front().get());
    EXPECT_FALSE(driver->sees(u"USE"_s));
    driver->wait(3);
    EXPECT_EQ(UtilsCard::getPlayableAmount(*missing), 1);
    EXPECT_EQ(DataStorage::dataVirtualClubResources()->stars, nStars - nPrice);
    shot(u"cards-bought"_s);
}

// Takes a picture of every tab of every mask.
TEST_F(CardsTest, HaveMasks)
{
    for (const QString& sContext : {u"scouting"_s, u"halftime"_s, u"training"_s, u"squad"_s, u"condition"_s,
                                    u"talent"_s, u"nickname"_s, u"contract"_s, u"training_focus"_s}) {
        GUICardMaskManager::getInstance()->triggerMask(sContext);
        driver->wait(0.5);
        ASSERT_TRUE(mask()) << qPrintable(sContext);
        const Ref<GUIRegisterContainer> tabs = parts<GUIRegisterContainer>(mask()).front();
        for (int i = 0; i < tabs->getNumTabs(); ++i) {
            tabs->select(i);
            shot(u"mask-%1-%2"_s.arg(sContext).arg(i));
        }
    }
}

TEST_F(CardsTest, StayInTheBookWhileThereIsNothingToPlayThemOn)
{
    // The club has no footballers, no youth players left to scout, and no day whose training can be planned.
    for (const Ref<Data_player>& player : DataStorage::dataVectPlayer()->getElements<Data_player>())
        host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, player->player_id}, {u"club_id"_s, 0}}));
    ASSERT_TRUE(driver->waitFor([] { return DataStorage::dataVectPlayer()->length() == 0; }, 60));
    for (Value player : host.rows().table(u"youthplayer"_s))
        player.set(u"recruited"_s, 1);
    DataStorage::dataAccount()->v_is_premium = false;
    ConstantDataStorage::dataVectTrainingConfig()->freeUserEditableDays = 0;
    for (const QString& sName : {u"scouting_youth"_s, u"stamina"_s, u"form_1"_s, u"nickname"_s}) {
        deck().openPageFromCard(*cardOf(sName));
        driver->wait(1);
        driver->tap(slotOf(sName));
        driver->wait(0.5);
        driver->tap(u"CHOOSE CARD"_s);
        driver->wait(1);
        ASSERT_TRUE(mask());
        EXPECT_TRUE(tab().cardSlot()->bIsLocked());
        EXPECT_EQ(slotOf(sName)->nAmount(), held(sName));
        shot(u"mask-nobody-"_s + sName);
        GUICardMaskManager::getInstance()->closeCurrent();
    }
    // The mask waits until there is a footballer without a nickname again.
    GUICardMaskManager::getInstance()->triggerMask(u"nickname"_s);
    Value newcomer = host.rows().table(u"player"_s).first().copyOfMembers();
    newcomer.set(u"club_id"_s, DataStorage::dataClub()->club_id);
    host.gateway().push(u"player"_s, newcomer);
    EXPECT_TRUE(driver->waitFor([&] { return !tab().cardSlot()->bIsLocked(); }, 60));
    GUICardMaskManager::getInstance()->closeCurrent();
    // Without the list of matches the mask opens, but is locked. The one for scouts closes at once without its list of
    // youth players.
    RemoteServiceCache::getInstance()->deleteAll();
    host.fail(GameHost::Fault::Refusal, u"getData matches"_s);
    GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s);
    driver->wait(1);
    driver->tap(u"OK"_s);
    ASSERT_TRUE(mask());
    EXPECT_TRUE(tab().cardSlot()->bIsLocked());
    host.fail(GameHost::Fault::Refusal, u"getData youthPlayers"_s);
    GUICardMaskManager::getInstance()->triggerMask(u"scouting"_s);
    driver->wait(1);
    driver->tap(u"OK"_s);
    EXPECT_FALSE(mask());
    // So it does if an answer comes without that list.
    host.fail(GameHost::Fault::None);
    host.gateway().on(u"getData youthPlayers"_s, [](const Call&, Answer&) {});
    GUICardMaskManager::getInstance()->triggerMask(u"scouting"_s);
    driver->wait(1);
    driver->tap(u"OK"_s);
    EXPECT_FALSE(mask());
}

TEST_F(CardsTest, AreUsedUpWhenTheyArePlayed)
{
    for (const QString& sName : {u"form_1"_s, u"stamina_2"_s, u"footchange"_s, u"encourage_talent"_s,
                                 u"long_contract"_s, u"change_type"_s, u"urge_on"_s, u"powerplay"_s, u"stamina"_s,
                                 u"team_spirit"_s, u"squad_spot"_s, u"loan_striker"_s, u"scouting_youth"_s}) {
        const Data_card& card = *cardOf(sName);
        const int nHeld = UtilsCard::getPlayableAmount(card);
        layIn(sName);
        if (HasFatalFailure())
            return;
        // The one in the mask is not in the book.
        EXPECT_EQ(slotOf(card)->nAmount(), nHeld - 1) << qPrintable(sName);
        shot(u"played-%1-before"_s.arg(sName));
        driver->tap(u"USE"_s);
        driver->wait(4);
        EXPECT_EQ(UtilsCard::getPlayableAmount(card), nHeld - 1) << qPrintable(sName);
        EXPECT_EQ(slotOf(card)->nAmount(), nHeld - 1) << qPrintable(sName);
        EXPECT_EQ(tab().nUnplayedCardId(), 0) << qPrintable(sName);
        shot(u"played-%1"_s.arg(sName));
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

TEST_F(CardsTest, HireOneLoanPlayerAfterTheOther)
{
    const int nBefore = int(DataStorage::dataVectPlayer()->length());
    layIn(u"loan_striker"_s);
    driver->tap(u"USE"_s);
    driver->wait(4);
    // He is still on view when the next card comes.
    shot(u"cards-hired"_s);
    driver->drag(slotOf(u"loan_midfielder"_s), tab().cardSlot().get());
    driver->wait(1);
    host.delayCalls(2000);
    driver->tap(u"USE"_s);
    driver->wait(1);
    // Nobody has come for this card yet.
    EXPECT_FALSE(driver->sees(u"The player has joined your club."_s));
    driver->wait(4);
    EXPECT_EQ(int(DataStorage::dataVectPlayer()->length()), nBefore + 2);
}

TEST_F(CardsTest, UncoverOneTalentAfterTheOther)
{
    GUICardMaskManager::getInstance()->triggerMask(u"talent"_s);
    deck().openPageFromCard(*cardOf(u"encourage_talent"_s));
    driver->wait(1);
    const Ref<GUIPlayerSelector> players = parts<GUIPlayerSelector>(mask()).front();
    int nUncovered = 0;
    // A copy, since news of a footballer bring a new list.
    const GUIPlayerSelector::Players squad = players->vSortedPlayerData();
    for (const Ref<Data_v_player_master>& player : squad) {
        if (UtilsPlayer::isTalentUncovered(*as<Data_player>(player)))
            continue;
        players->selectPlayer(player->v_id);
        driver->wait(0.5);
        driver->drag(slotOf(u"encourage_talent"_s), tab().cardSlot().get());
        driver->wait(1);
        // The reel with the digits turns where the question mark was.
        ASSERT_EQ(parts<GUISlotMachineBarrel>(mask()).size(), 1);
        EXPECT_EQ(parts<GUISlotMachineBarrel>(mask()).front()->localToGlobal({}),
                  parts<GUIDigit>(mask()).front()->localToGlobal({}));
        driver->tap(u"USE"_s);
        driver->wait(5);
        EXPECT_TRUE(UtilsPlayer::isTalentUncovered(*as<Data_player>(players->getSelectedPlayer())));
        EXPECT_TRUE(parts<GUISlotMachineBarrel>(mask()).empty());
        if (++nUncovered == 2)
            break;
    }
    EXPECT_EQ(nUncovered, 2);
}

// Whatever happens on the way, the card is in the book again or spent, never both and never neither.
TEST_F(CardsTest, ComeBackWhenTheyAreRefused)
{
    for (const auto& [sName, fault] : {
             std::pair(u"form_1"_s, GameHost::Fault::Refusal),
             std::pair(u"form_1"_s, GameHost::Fault::ServerError),
             std::pair(u"encourage_talent"_s, GameHost::Fault::Refusal),
             std::pair(u"team_spirit"_s, GameHost::Fault::Refusal),
             std::pair(u"loan_striker"_s, GameHost::Fault::Refusal),
             std::pair(u"scouting_youth"_s, GameHost::Fault::Refusal),
             std::pair(u"powerplay"_s, GameHost::Fault::Refusal),
         }) {
        const Data_card& card = *cardOf(sName);
        const int nHeld = UtilsCard::getPlayableAmount(card);
        layIn(sName);
        host.fail(fault, u"setElement"_s);
        host.fail(fault, u"processData hireLoanPlayer"_s);
        driver->tap(u"USE"_s);
        driver->wait(2);
        host.fail(GameHost::Fault::None, u"setElement"_s);
        host.fail(GameHost::Fault::None, u"processData hireLoanPlayer"_s);
        ASSERT_TRUE(driver->sees(u"OK"_s)) << qPrintable(sName);
        while (driver->sees(u"OK"_s)) {
            driver->tap(u"OK"_s);
            driver->wait(1);
        }
        ASSERT_TRUE(mask()) << qPrintable(sName);
        EXPECT_EQ(tab().nUnplayedCardId(), 0) << qPrintable(sName);
        EXPECT_EQ(slotOf(card)->nAmount(), nHeld) << qPrintable(sName);
        shot(u"refused-"_s + sName);
        // The player may try again.
        driver->drag(slotOf(card), tab().cardSlot().get());
        driver->wait(1);
        EXPECT_EQ(tab().nUnplayedCardId(), card.card_id) << qPrintable(sName);
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

TEST_F(CardsTest, AreDraggedBetweenBookAndMask)
{
    const int nHeld = held(u"urge_on"_s);
    GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s);
    driver->wait(1);
    driver->drag(slotOf(u"urge_on"_s), tab().cardSlot().get());
    driver->wait(1);
    EXPECT_EQ(tab().nUnplayedCardId(), cardOf(u"urge_on"_s)->card_id);
    EXPECT_EQ(slotOf(u"urge_on"_s)->nAmount(), nHeld - 1);
    tap(static_cast<Node*>(tab().cardSlot()));
    EXPECT_TRUE(driver->sees(u"USE"_s));
    // Another card takes its place, and the first one goes back into the book.
    driver->drag(slotOf(u"full_attack"_s), tab().cardSlot().get());
    driver->wait(1);
    EXPECT_EQ(tab().nUnplayedCardId(), cardOf(u"full_attack"_s)->card_id);
    EXPECT_EQ(slotOf(u"urge_on"_s)->nAmount(), nHeld);
    driver->tap(u"USE"_s);
    driver->wait(1);
    const int nAttacks = held(u"full_attack"_s);

    // The full attack counts now. When another card is laid over it and taken back without being played, it still does.
    const int nCalls = host.count(u"processData setHalftimeCard"_s);
    const std::function<void()> takeBack[] = {
        [&] { driver->tap(u"REMOVE"_s); },
        [&] { driver->drag(tab().cardSlot().get(), slotOf(u"urge_on"_s)); },
    };
    for (const auto& take : takeBack) {
        driver->drag(slotOf(u"urge_on"_s), tab().cardSlot().get());
        driver->wait(1);
        ASSERT_EQ(tab().nUnplayedCardId(), cardOf(u"urge_on"_s)->card_id);
        take();
        driver->wait(1);
        ASSERT_TRUE(tab().cardSlot()->dataCard());
        EXPECT_EQ(tab().cardSlot()->dataCard()->card_id, cardOf(u"full_attack"_s)->card_id);
        EXPECT_EQ(tab().nUnplayedCardId(), 0);
        EXPECT_EQ(slotOf(u"urge_on"_s)->nAmount(), nHeld);
        EXPECT_EQ(slotOf(u"full_attack"_s)->nAmount(), nAttacks);
    }
    EXPECT_EQ(host.count(u"processData setHalftimeCard"_s), nCalls);

    // The full attack is lifted and put back, and still counts. Let go outside the slot, it goes back into the book.
    driver->drag(tab().cardSlot().get(), tab().cardSlot().get());
    driver->wait(1);
    EXPECT_EQ(held(u"full_attack"_s), nAttacks);
    driver->drag(tab().cardSlot().get(), slotOf(u"urge_on"_s));
    driver->wait(1);
    EXPECT_EQ(held(u"full_attack"_s), nAttacks + 1);
    EXPECT_EQ(slotOf(u"full_attack"_s)->nAmount(), nAttacks + 1);
    EXPECT_FALSE(tab().cardSlot()->dataCard());
}

TEST_F(CardsTest, ThatDoNotFitAMaskSaySo)
{
    GUICardMaskManager::getInstance()->triggerMask(u"training"_s);
    driver->wait(1);
    // The mask opens at the cards for footballers, and this one is for tactics.
    driver->drag(slotOf(u"counterattack"_s), tab().cardSlot().get());
    driver->wait(0.5);
    shot(u"mask-refuses"_s);
    EXPECT_TRUE(driver->sees(u"This card can't be played here."_s));
    EXPECT_FALSE(tab().cardSlot()->dataCard());
    driver->wait(4);
    driver->drag(slotOf(u"stamina"_s), tab().cardSlot().get());
    driver->wait(0.5);
    EXPECT_FALSE(driver->sees(u"This card can't be played here."_s));

    // On a footballer who has just had one, none can be played for a while.
    GUICardMaskManager::getInstance()->triggerMask(u"condition"_s);
    driver->wait(1);
    driver->drag(slotOf(u"form_1"_s), tab().cardSlot().get());
    driver->wait(1);
    driver->tap(u"USE"_s);
    driver->wait(2);
    driver->drag(slotOf(u"form_1"_s), tab().cardSlot().get());
    driver->wait(0.5);
    EXPECT_TRUE(driver->sees(u"No card can be played here now."_s));
}

TEST_F(CardsTest, ArePlayedByOneTapAlsoWhenTheirBubbleWasOpen)
{
    GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s);
    tap(static_cast<Node*>(slotOf(u"urge_on"_s)));
    driver->drag(slotOf(u"urge_on"_s), tab().cardSlot().get());
    driver->wait(1);
    ASSERT_EQ(tab().nUnplayedCardId(), cardOf(u"urge_on"_s)->card_id);
    tap(u"USE"_s);
    EXPECT_EQ(tab().nUnplayedCardId(), 0);
}

// A card that counts still does after the player has chosen the same card again, or has laid another one over it and
// closed the mask without playing that.
TEST_F(CardsTest, ThatCountAreNotTakenBackUnasked)
{
    layIn(u"urge_on"_s);
    driver->tap(u"USE"_s);
    driver->wait(1);
    const int nCalls = host.count(u"processData setHalftimeCard"_s), nHeld = held(u"urge_on"_s);
    driver->tap(slotOf(u"urge_on"_s));
    driver->wait(0.3);
    driver->tap(u"CHOOSE CARD"_s);
    driver->wait(1);
    EXPECT_EQ(tab().cardSlot()->dataCard(), cardOf(u"urge_on"_s));
    EXPECT_EQ(slotOf(u"urge_on"_s)->nAmount(), nHeld);

    const int nAttacks = held(u"full_attack"_s);
    driver->drag(slotOf(u"full_attack"_s), tab().cardSlot().get());
    GUICardMaskManager::getInstance()->closeCurrent();
    driver->wait(2);
    EXPECT_EQ(host.count(u"processData setHalftimeCard"_s), nCalls);
    deck().openPageFromCategory(u"action"_s);
    driver->wait(1);
    EXPECT_EQ(slotOf(u"full_attack"_s)->nAmount(), nAttacks);
}

TEST_F(CardsTest, OfHalfTimeFollowTheirMatch)
{
    GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s);
    driver->wait(1);
    // Each match has a slide. A card for the third one leaves the sooner ones in the list.
    const auto matches = parts<GUIMatchCardMask>(mask());
    const auto slides = as<GUISlideShow>(parts<GUISlideShow>(mask()).front());
    slides->selectSlide(2);
    driver->wait(1);
    layIn(u"urge_on"_s);
    ASSERT_EQ(parts<GUIMatchCardMask>(mask()).size(), matches.size());
    EXPECT_EQ(slides->nCurrentIndex(), 2);

    // The match is put off by a day.
    const Ref<Data_match> match = tab().oData().toObject<Data_match>();
    constexpr int Day = 24 * 60 * 60;
    const qint64 nKickOff = match->gmt_time;
    Value row = host.rows().byId(u"match"_s, match->match_id);
    for (const QString& sTime : {u"gmt_time"_s, u"v_endtime"_s})
        row.set(sTime, row[sTime].toNumber() + Day);
    host.gateway().push(u"match"_s, row);
    ASSERT_TRUE(driver->waitFor([&] { return match->gmt_time > nKickOff; }, 65));
    EXPECT_EQ(tab().nUnplayedCardId(), cardOf(u"urge_on"_s)->card_id);

    // The match is put off again, while the phone sleeps until after the kick-off that it knows.
    constexpr double Milliseconds = 1000;
    for (const QString& sTime : {u"gmt_time"_s, u"v_endtime"_s})
        row.set(sTime, row[sTime].toNumber() + 2 * Day);
    driver->clock.sleep((double(match->gmt_time) - host.time() + Day) * Milliseconds);
    driver->wait(2);
    EXPECT_EQ(tab().nUnplayedCardId(), cardOf(u"urge_on"_s)->card_id);
}

// While the phone sleeps for a day, no timer runs. The mask looks at the clock afterwards.
TEST_F(CardsTest, KnowHowLateItIsAfterASleep)
{
    constexpr double Day = 86'400'000;
    layIn(u"urge_on"_s);
    driver->clock.sleep(Day);
    driver->wait(2);
    // It was laid in for a match that is over.
    EXPECT_EQ(tab().nUnplayedCardId(), 0);
    EXPECT_EQ(slotOf(u"urge_on"_s)->nAmount(), held(u"urge_on"_s));
    GUICardMaskManager::getInstance()->closeCurrent();

    layIn(u"powerplay"_s);
    // The card's bubble tells how long it can still be taken back.
    const auto tellsDay = [&] { return driver->sees(u"1 day left"_s); };
    driver->tap(u"USE"_s);
    driver->wait(1);
    ASSERT_TRUE(tellsDay());
    driver->clock.sleep(Day);
    driver->wait(65);
    EXPECT_FALSE(tellsDay());
}

TEST_F(CardsTest, ForTomorrowStayInTheMaskWhenTodaysTrainingBegins)
{
    constexpr int Before = 60;
    sleepUntilTraining(Before);
    GUICardMaskManager::getInstance()->triggerMask(u"training"_s);
    driver->wait(1);
    const Ref<GUI_KQ_TextStepper> days = parts<GUI_KQ_TextStepper>(mask()).front();
    ASSERT_EQ(days->getSelectedText(), UtilsLoca::getDay(GUITrainingUtils::today()));
    driver->tap(parts<GUIIconButton>(days).back());
    driver->wait(1);
    ASSERT_EQ(days->getSelectedText(), UtilsLoca::getDay(GUITrainingUtils::tomorrow()));
    deck().openPageFromCard(*cardOf(u"stamina"_s));
    driver->wait(0.5);
    driver->drag(slotOf(u"stamina"_s), tab().cardSlot().get());
    driver->wait(1);
    ASSERT_GT(tab().nUnplayedCardId(), 0);
    driver->wait(2 * Before);
    EXPECT_GT(tab().nUnplayedCardId(), 0);
    EXPECT_TRUE(driver->sees(u"USE"_s));
}

// The first card goes to a free day. The next ones go there too, whether the mask had to turn to that day or not.
TEST_F(CardsTest, ForTheTrainingGoToTheDayOfTheFirst)
{
    constexpr int Hour = 3600;
    sleepUntilTraining(Hour);
    driver->wait(1);
    // When the mask opens for the second time, today has its card.
    for (const QString& sDay : {GUITrainingUtils::today(), GUITrainingUtils::tomorrow()}) {
        layIn(u"stamina"_s);
        driver->tap(u"USE"_s);
        driver->wait(2);
        layIn(u"combo"_s);
        EXPECT_EQ(parts<GUI_KQ_TextStepper>(mask()).front()->getSelectedText(), UtilsLoca::getDay(sDay));
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

// Without a membership the player plans only today and tomorrow. Today's training has begun, and tomorrow has its card
// for footballers, so one more finds no free day. The next card, which is for tactics, still goes to tomorrow.
TEST_F(CardsTest, ForTheTrainingFindTheirDayAlsoAfterOneThatFoundNone)
{
    host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, false);
    DataStorage::dataAccount()->v_is_premium = false;
    sleepUntilTraining(0);
    driver->wait(1);
    const QString sToday = GUITrainingUtils::today(), sTomorrow = GUITrainingUtils::tomorrow();
    for (const Value& plan : host.rows().table(u"v_trainingplan"_s)) {
        if (plan[u"weekday"_s].toText() == sTomorrow)
            Value(plan[u"card1"_s]).set(u"cardId"_s, cardOf(u"stamina"_s)->card_id);
    }
    for (const auto& [sName, sDay] : {std::pair(u"stamina"_s, sToday), std::pair(u"powerplay"_s, sTomorrow)}) {
        layIn(sName);
        EXPECT_EQ(parts<GUI_KQ_TextStepper>(mask()).front()->getSelectedText(), UtilsLoca::getDay(sDay));
    }
}

// A day has one place for such a card. The second one will replace the first, and raises the stamina just as far.
TEST_F(CardsTest, ForTheTrainingPromiseWhatTheWeekCanBring)
{
    // Returns the stamina that the tab's table promises.
    const auto promised = [this] {
        return parts<GUIDataGrid>(&tab()).front()->getRowAt(0)->getCellAt(1)->oSort().toNumber();
    };
    GUICardMaskManager::getInstance()->triggerMask(u"training"_s);
    deck().openPageFromCard(*cardOf(u"stamina"_s));
    driver->wait(1);
    // Goes on to tomorrow, since a card for today can't be replaced once the training has begun.
    tap(parts<GUIIconButton>(parts<GUI_KQ_TextStepper>(mask()).front()).back().get());
    const double nBefore = promised();
    for (const QString& sName : {u"stamina"_s, u"combo"_s}) {
        driver->drag(slotOf(sName), tab().cardSlot().get());
        driver->wait(1);
        ASSERT_GT(tab().nUnplayedCardId(), 0);
        // The column trigger_threshold says by how much the card raises the stamina.
        EXPECT_EQ(promised(), nBefore + cardOf(sName)->trigger_threshold);
        driver->tap(u"USE"_s);
        driver->wait(2);
    }
}

// The first card goes to the footballer with the lowest form. The next one goes to him too, although another one has
// less stamina. It makes no difference whether the mask had to turn to him.
TEST_F(CardsTest, ForFootballersGoToTheOneOfTheFirst)
{
    const QList<Ref<Data_player>> squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    squad[2]->prop_stamina = 1;
    for (const auto& [lowest, nForm] : {std::pair(squad[1], 2), std::pair(squad[0], 1)}) {
        lowest->prop_form = nForm;
        for (const QString& sName : {u"form_1"_s, u"stamina_2"_s}) {
            layIn(sName);
            EXPECT_EQ(tab().oData().toObject<Data_player>(), lowest.get()) << qPrintable(sName);
        }
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

// Another one has less form, but whoever has a footballer's page open means him, unless the card can't help him.
TEST_F(CardsTest, ForFootballersGoToTheOneWhosePageIsOpen)
{
    const QList<Ref<Data_player>> squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    squad[1]->prop_form = 1;
    squad[3]->injury = 9;
    // This one has nearly got used to his new position, and gains less from such a card.
    squad[4]->v_type_changed_days = 1;
    open<GUIScreenPlayer>(squad[2]);
    for (const auto& [sName, nMeant] :
         {std::pair(u"form_1"_s, qint64(squad[2]->player_id)),
          std::pair(u"instant_heal"_s, qint64(squad[3]->player_id)), std::pair(u"change_type"_s, LearnsLess)}) {
        layIn(sName);
        EXPECT_EQ(tab().oData().toObject<Data_player>()->player_id, nMeant) << qPrintable(sName);
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

// The footballer rests from his last card, and nobody has to be healed. Both cards stay in the book, and he on view.
TEST_F(CardsTest, ForFootballersStayBesideTheOpenPage)
{
    const QList<Ref<Data_player>> squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    const qint64 nMeant = squad[2]->player_id;
    for (const Ref<Data_player>& player : squad)
        player->injury = 0;
    open<GUIScreenPlayer>(squad[2]);
    layIn(u"form_1"_s);
    driver->tap(u"USE"_s);
    driver->wait(2);
    for (const QString& sName : {u"stamina_2"_s, u"instant_heal"_s}) {
        GUICardMaskManager::getInstance()->closeCurrent();
        chooseInVain(sName, u"No card can be played here now."_s);
        shot(u"mask-beside-page-%1"_s.arg(sName));
        EXPECT_EQ(tab().oData().toObject<Data_player>()->player_id, nMeant) << qPrintable(sName);
    }
}

// Whoever looks at a footballer means him, whether the mask has found him or the player: no card turns to another one.
TEST_F(CardsTest, ForFootballersStayWithTheOneOnView)
{
    const auto onView = [] { return tab().oData().toObject<Data_player>()->player_id; };
    const QList<Ref<Data_player>> squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    const Ref<Data_player> lowest = squad[1], bruised = squad[2];
    lowest->prop_form = 1;
    layIn(u"form_1"_s);
    driver->tap(u"USE"_s);
    driver->wait(2);
    chooseInVain(u"stamina_2"_s, u"No card can be played here now."_s);
    shot(u"mask-keeps-footballer"_s);
    EXPECT_EQ(onView(), lowest->player_id);

    // Such a card heals only who is injured.
    bruised->injury = 1;
    parts<GUIPlayerSelector>(mask()).front()->selectPlayer(bruised->player_id);
    driver->wait(1);
    chooseInVain(u"instant_heal"_s, u"This card can't be played here."_s);
    EXPECT_EQ(onView(), bruised->player_id);
    // Cards for other masks are meant for him, too.
    for (const QString& sName : {u"nickname"_s, u"long_contract"_s}) {
        layIn(sName);
        EXPECT_EQ(onView(), bruised->player_id) << qPrintable(sName);
    }
}

// A card that only lies in its slot has healed nobody yet.
TEST_F(CardsTest, ThatHealSaySoBeforeAndAfter)
{
    layIn(u"instant_heal"_s);
    EXPECT_TRUE(driver->sees(u"This card makes him fit to play."_s));
    shot(u"cards-heal"_s);
    driver->tap(u"USE"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"Fit to play"_s));
    shot(u"cards-healed"_s);
}

// Only his own club can give a footballer on loan another contract.
TEST_F(CardsTest, WithAContractGoToNobodyOnLoan)
{
    const auto playerInMask = [&] {
        layIn(u"long_contract"_s);
        const qint64 nPlayer = tab().oData().toObject<Data_player>()->player_id;
        GUICardMaskManager::getInstance()->closeCurrent();
        return nPlayer;
    };
    const qint64 nPlayer = playerInMask();
    Value player = host.rows().byId(u"player"_s, nPlayer);
    player.set(u"player_type"_s, u"loan"_s);
    host.gateway().push(u"player"_s, player);
    driver->wait(UntilNews + 5);
    EXPECT_NE(playerInMask(), nPlayer);
    GUICardMaskManager::getInstance()->triggerMask(u"contract"_s, nPlayer);
    chooseInVain(u"long_contract"_s, u"No card can be played here now."_s);
}

// The coupon hires whoever is on offer.
TEST_F(CardsTest, ForATopPlayerGoBackWhenAnotherOneIsOffered)
{
    layIn(u"top_player"_s);
    Value config = host.rows().row(u"v_config_club"_s);
    Value other = config[u"topPlayer"_s].copyOfMembers();
    other.set(u"top_player_id"_s, 62);
    other.set(u"surname"_s, u"Fjordahl"_s);
    config.set(u"topPlayer"_s, other);
    host.gateway().push(u"v_config_club"_s, config);
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"Fjordahl"_s); }, 2 * UntilNews));
    EXPECT_EQ(tab().nUnplayedCardId(), 0);
    EXPECT_EQ(slotOf(u"top_player"_s)->nAmount(), held(u"top_player"_s));
}

// The gateway has taken the card back, but its answer never comes.
TEST_F(CardsTest, AreTakenBackAlsoWhenTheAnswerIsLost)
{
    for (const auto& [sName, sCall] : {std::pair(u"urge_on"_s, u"processData setHalftimeCard"_s),
                                       std::pair(u"powerplay"_s, u"setElement trainingplan_card set_cards"_s)}) {
        const int nBefore = held(sName);
        layIn(sName);
        driver->tap(u"USE"_s);
        driver->wait(2);
        ASSERT_EQ(held(sName), nBefore - 1);
        host.fail(GameHost::Fault::LostAnswer, sCall);
        const int nCalls = host.count(sCall);
        // A tap on the played card shows the button that takes it back.
        driver->tap(tab().cardSlot().get());
        driver->wait(0.5);
        driver->tap(u"REMOVE"_s);
        ASSERT_TRUE(driver->waitFor([&] { return host.count(sCall) > nCalls; }, 5));
        host.fail(GameHost::Fault::None, sCall);
        driver->wait(8);
        EXPECT_FALSE(driver->sees(GLocale::getLang(u"label_error_caps"_s)));
        EXPECT_FALSE(tab().cardSlot()->dataCard());
        EXPECT_EQ(held(sName), nBefore);
        EXPECT_EQ(slotOf(sName)->nAmount(), nBefore);
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

// While the card lies in the mask, news come that the footballer has what it would bring: full form, or two good feet.
TEST_F(CardsTest, GoBackWhenTheyCanNoLongerHelp)
{
    for (const auto& [sName, sColumn, nValue] :
         {std::tuple(u"form_1"_s, u"prop_form"_s, Value(100)), std::tuple(u"footchange"_s, u"foot"_s, Value(u"b"))}) {
        layIn(sName);
        const qint64 nPlayer = tab().oData().toObject<Data_player>()->player_id;
        Value player = host.rows().byId(u"player"_s, nPlayer);
        player.set(sColumn, nValue);
        host.gateway().push(u"player"_s, player);
        EXPECT_TRUE(driver->waitFor([] { return tab().cardSlot()->bIsLocked(); }, 60)) << qPrintable(sName);
        EXPECT_EQ(tab().nUnplayedCardId(), 0);
        EXPECT_FALSE(driver->sees(u"USE"_s));
        EXPECT_EQ(slotOf(sName)->nAmount(), held(sName));
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

TEST_F(CardsTest, ArePlayedFromTheLineUp)
{
    const Ref<GUIScreenFormation> screen = openCardOfLineUp();
    driver->drag(slotOf(u"urge_on"_s), tab().cardSlot().get());
    driver->wait(1);
    driver->tap(u"USE"_s);
    driver->wait(1);
    EXPECT_EQ(screen->editor()->formation().card_id, cardOf(u"urge_on"_s)->card_id);
    // The card counts already, without the line-up being saved.
    EXPECT_FALSE(screen->editor()->bIsUnsaved());
    GUICardMaskManager::getInstance()->closeCurrent();
    driver->wait(1);
    shot(u"formation-halftime-card"_s);
}

// Of two cards that are played on the match the second one counts. It still does after a saved line-up was loaded, and
// the schedule shows it too.
TEST_F(CardsTest, OfHalfTimeAreSeenWhereverTheMatchIs)
{
    const Ref<GUIScreenFormation> screen = openCardOfLineUp();
    for (const QString& sName : {u"urge_on"_s, u"full_attack"_s}) {
        driver->drag(slotOf(sName), tab().cardSlot().get());
        driver->wait(1);
        driver->tap(u"USE"_s);
        driver->wait(1);
        EXPECT_EQ(screen->editor()->nCardId(), cardOf(sName)->card_id);
    }
    GUICardMaskManager::getInstance()->closeCurrent();
    FormationEditor& editor = *screen->editor();
    const Value before = LineUp::choicesOf(editor.lineUp());
    editor.replaceLineUp(*Data_formation_base::createFormationFromPreset(editor.presetOf(1)));
    EXPECT_EQ(editor.nCardId(), cardOf(u"full_attack"_s)->card_id);
    const Value match = Value::record({{u"match_id"_s, editor.match().match_id}});
    editor.restore(before);

    open(UtilsViewScreen::getScreenClass(u"games"_s, u"schedule"_s), match);
    driver->wait(2);
    ASSERT_FALSE(parts<GUICard>(currentScreen()).empty());
    EXPECT_EQ(parts<GUICard>(currentScreen()).front()->dataCard(), cardOf(u"full_attack"_s));
    shot(u"schedule-halftime-card"_s);
}

// A card that is laid in and not played goes back into the book when the player opens another tab, closes the mask or
// goes to another screen.
TEST_F(CardsTest, GoBackWhenTheMaskIsLeft)
{
    const int nHeld = held(u"form_1"_s);
    layIn(u"form_1"_s);
    as<GUIRegisterContainer>(parts<GUIRegisterContainer>(mask()).front())->select(1);
    driver->wait(1);
    EXPECT_EQ(slotOf(u"form_1"_s)->nAmount(), nHeld);
    GUICardMaskManager::getInstance()->closeCurrent();

    layIn(u"form_1"_s);
    driver->tap(static_cast<GUIElement*>(mask()->btnClose()));
    driver->wait(1);
    EXPECT_FALSE(mask());
    EXPECT_FALSE(deck().bIsVisible());

    layIn(u"form_1"_s);
    openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"training"_s));
    driver->wait(2);
    EXPECT_FALSE(mask());
    deck().openPageFromCard(*cardOf(u"form_1"_s));
    EXPECT_EQ(slotOf(u"form_1"_s)->nAmount(), nHeld);
}

// The player goes while the card still glides into the mask or, after he has played it, before the gateway answers.
TEST_F(CardsTest, AreNeitherLostNorDoubledWhenThePlayerGoesMeanwhile)
{
    const qint64 nCard = cardOf(u"urge_on"_s)->card_id;
    const std::function<void()> ways[] = {
        [&] { GUICardMaskManager::getInstance()->closeCurrent(); },
        [&] { openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"training"_s)); },
        [&] { host.fail(GameHost::Fault::Unavailable); },
    };
    for (const bool bIsPlayed : {false, true}) {
        for (const auto& go : ways) {
            GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s);
            driver->wait(1);
            driver->drag(slotOf(u"urge_on"_s), tab().cardSlot().get());
            if (bIsPlayed) {
                driver->wait(1);
                host.delayCalls(1000);
                driver->tap(u"USE"_s);
            }
            go();
            driver->wait(3);
            host.delayCalls(0);
            host.fail(GameHost::Fault::None);
            // The player lets the game try again what the server did not answer.
            while (driver->sees(u"AGAIN"_s)) {
                driver->tap(u"AGAIN"_s);
                driver->wait(3);
            }
            GUICardMaskManager::getInstance()->closeCurrent();
            deck().openPageFromCategory(u"action"_s);
            driver->wait(1);
            const Value oStack =
                host.rows().matching(u"v_card_stack"_s, Value::record({{u"card_id"_s, nCard}})).value(0);
            EXPECT_EQ(oStack[u"played"_s].toInt(), int(bIsPlayed));
            EXPECT_EQ(slotOf(u"urge_on"_s)->nAmount(), oStack[u"amount"_s].toInt() - int(bIsPlayed));
            // Takes the card back into the book for the next round. If it was played, the server must hear of that.
            constexpr bool IntoTheBook = true;
            const bool bTellsServer = bIsPlayed;
            GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s);
            driver->wait(1);
            EXPECT_EQ(bool(tab().cardSlot()->dataCard()), bIsPlayed);
            tab().clearCardSlot(IntoTheBook, bTellsServer);
            driver->wait(1);
            GUICardMaskManager::getInstance()->closeCurrent();
        }
    }
}

TEST_F(CardsTest, ForTheTrainingAreInThePlanAfterTheMaskIsClosed)
{
    layIn(u"stamina"_s);
    host.delayCalls(1000);
    driver->tap(u"USE"_s);
    GUICardMaskManager::getInstance()->closeCurrent();
    driver->wait(3);
    host.delayCalls(0);
    EXPECT_TRUE(std::ranges::any_of(DataStorageTraining::getInstance()->days(), [](const auto& day) {
        return day->cards->card1->cardId == cardOf(u"stamina"_s)->card_id;
    }));
}

// While the gateway has not answered, no news may offer the card for a second play.
TEST_F(CardsTest, ArePlayedOnce)
{
    layIn(u"form_1"_s);
    host.delayCalls(3000);
    driver->tap(u"USE"_s);
    driver->wait(0.5);
    const Value oPlayer = tab().oData();
    NotificationSystem::getInstance()->dispatchNotification(Ref<Data>(oPlayer.toObject<Data_player>()));
    driver->wait(0.5);
    EXPECT_FALSE(driver->sees(u"USE"_s));
    EXPECT_FALSE(tab().cardSlot()->bIsOpen());
}

// The connection is slow. The player thinks that the card was not played, and plays one again.
TEST_F(CardsTest, ArePlayedOnceAlsoByWhoComesBack)
{
    const int nHeld = held(u"team_spirit"_s);
    ASSERT_GT(nHeld, 1);
    layIn(u"team_spirit"_s);
    host.delayCalls(8000);
    driver->tap(u"USE"_s);
    driver->wait(0.5);
    GUICardMaskManager::getInstance()->closeCurrent();
    layIn(u"team_spirit"_s);
    driver->tap(u"USE"_s);
    // When the first answer has come, he sees its outcome, and can really play the next card.
    driver->wait(20);
    host.delayCalls(0);
    EXPECT_EQ(host.count(u"setElement club play_card"_s), 1);
    EXPECT_EQ(held(u"team_spirit"_s), nHeld - 1);
    driver->tap(u"USE"_s);
    driver->wait(2);
    EXPECT_EQ(host.count(u"setElement club play_card"_s), 2);
}

// The same name again would waste the card.
TEST_F(CardsTest, WithANicknameNeedANewOne)
{
    layIn(u"nickname"_s);
    const Ref<Data_player> player = tab().oData().toObject<Data_player>();
    // One tap on the slot hides the buttons, and the next one shows them again. USE must still be disabled.
    driver->tap(tab().cardSlot().get());
    driver->wait(0.5);
    driver->tap(tab().cardSlot().get());
    driver->wait(0.5);
    driver->tap(u"USE"_s);
    driver->wait(1);
    EXPECT_EQ(host.count(u"setElement player play_card"_s), 0);
    driver->tap(parts<GUIInputField>(mask()).front());
    driver->type(u"Tiger\n"_s);
    shot(u"cards-nickname"_s);
    // After a refusal he need not type it once more.
    host.fail(GameHost::Fault::Refusal, u"setElement player play_card"_s);
    driver->tap(u"USE"_s);
    driver->wait(2);
    driver->tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    layIn(u"nickname"_s);
    driver->tap(u"USE"_s);
    driver->wait(2);
    EXPECT_EQ(tab().oData().toObject<Data_player>()->player_id, player->player_id);
    EXPECT_EQ(tab().oData().toObject<Data_player>()->nickname, u"Tiger"_s);
}

// There is nothing else to see of such a card: it stays in its slot until there are other news of the footballer.
TEST_F(CardsTest, ThatActAtOnceStayInView)
{
    const auto isInView = [&](const QString& sName) {
        const Ref<Data_card> shown = tab().cardSlot()->dataCard();
        return shown && shown->name == sName && !tab().cardSlot()->bIsOpen();
    };
    for (const QString& sName : {u"change_type"_s, u"nickname"_s}) {
        GUICardMaskManager::getInstance()->triggerMask(sName == u"nickname" ? sName : u"training_focus"_s, LearnsLess);
        layIn(sName);
        if (sName == u"nickname") {
            driver->tap(parts<GUIInputField>(mask()).front());
            driver->type(u"Tiger\n"_s);
        }
        driver->tap(u"USE"_s);
        driver->wait(2);
        EXPECT_TRUE(isInView(sName)) << qPrintable(sName);
        shot(u"cards-acted-"_s + sName);
        host.gateway().push(u"player"_s, host.rows().byId(u"player"_s, LearnsLess));
        driver->wait(UntilNews + 5);
        EXPECT_FALSE(isInView(sName)) << qPrintable(sName);
    }
    EXPECT_TRUE(tab().cardSlot()->bIsOpen());
}

// Of what was and what is the player sees at last only the latter.
TEST_F(CardsTest, ShowWhatTheyChange)
{
    Settings::bHasEffects = true;
    layIn(u"long_contract"_s);
    const auto contracts = parts<GUIPlayerContract>(mask());
    const double x = contracts[1]->x();
    driver->tap(u"USE"_s);
    driver->wait(0.25);
    EXPECT_LT(contracts[0]->alpha(), 1);
    EXPECT_EQ(contracts[1]->x(), x);
    shot(u"cards-contract-changes"_s);
    driver->wait(1);
    EXPECT_EQ(contracts[0]->alpha(), 0);
    EXPECT_LT(contracts[1]->x(), x);
    layIn(u"footchange"_s);
    driver->tap(u"USE"_s);
    driver->wait(0.25);
    driver->shot(u"cards-foot-changes"_s);
}

TEST_F(CardsTest, OfTeamSpiritAreSeenForAMoment)
{
    layIn(u"team_spirit"_s);
    driver->tap(u"USE"_s);
    driver->wait(1);
    EXPECT_TRUE(tab().cardSlot()->dataCard());
    EXPECT_FALSE(tab().cardSlot()->bIsOpen());
    driver->wait(2);
    EXPECT_FALSE(tab().cardSlot()->dataCard());
    EXPECT_TRUE(tab().cardSlot()->bIsOpen());
}

// A card that was only looked at does not go into the mask with a later tap.
TEST_F(CardsTest, AreNoLongerChosenOnceTheirBubbleIsClosed)
{
    GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s);
    driver->wait(1);
    driver->tap(slotOf(u"urge_on"_s));
    driver->wait(1);
    ASSERT_FALSE(parts<GUICardDetailView>().empty());
    driver->tap(u"X"_s);
    // A tap that comes so soon after the bubble was closed does not open it again.
    driver->tap(slotOf(u"urge_on"_s));
    driver->wait(1);
    ASSERT_TRUE(parts<GUICardDetailView>().empty());
    driver->tap(tab().cardSlot().get());
    driver->wait(1);
    EXPECT_EQ(tab().nUnplayedCardId(), 0);
}

// The wrapping of a pack burns away before its cards are dealt. However far that is, the player finds them when he comes
// back.
TEST_F(CardsTest, OfAPackWaitForWhoTurnsThePageWhileItBurns)
{
    for (const double nSeconds : {0.3, 1., 1.6}) {
        deck().openPageFromCategory(u"booster"_s);
        driver->wait(1);
        driver->tap(parts<GUIBoosterPack>().front());
        driver->wait(nSeconds);
        deck().openPageFromCategory(u"player"_s);
        driver->wait(0.1);
        EXPECT_FALSE(CardDeckBoosterController::getInstance()->bIsUnpacking()) << nSeconds;
        driver->wait(2);
        EXPECT_TRUE(parts<GUICard>(parts<GUIBoosterFireUnwarp>().front()).empty()) << nSeconds;
        deck().openPageFromCategory(u"booster"_s);
        driver->wait(1);
        driver->tap(u"FILE CARDS"_s);
        driver->wait(2);
    }
}

// The pack is opened while the page turns. It does not burn any more, and the player finds its cards when he comes
// back.
TEST_F(CardsTest, OfAPackWaitForWhoHasTurnedThePage)
{
    for (const double nMilliseconds : {150., 300.}) {
        deck().openPageFromCategory(u"booster"_s);
        driver->wait(1);
        Settings::bHasEffects = true;
        host.delayCalls(nMilliseconds);
        driver->tap(parts<GUIBoosterPack>().front());
        turnPage(u"next"_s);
        EXPECT_TRUE(CardDeckBoosterController::getInstance()->bIsUnpacking());
        driver->wait(0.3);
        EXPECT_FALSE(CardDeckBoosterController::getInstance()->bIsUnpacking());
        driver->wait(1);
        EXPECT_FALSE(driver->sees(u"FILE CARDS"_s));
        turnPage(u"prev"_s);
        driver->wait(1);
        driver->tap(u"FILE CARDS"_s);
        driver->wait(2);
    }
}

// He closes the book before the pack is open, and looks at other cards first.
TEST_F(CardsTest, OfAPackWaitForWhoHasClosedTheBook)
{
    deck().openPageFromCategory(u"booster"_s);
    driver->wait(1);
    host.delayCalls(500);
    driver->tap(parts<GUIBoosterPack>().front());
    deck().hide();
    driver->wait(2);
    host.delayCalls(0);
    deck().openPageFromCategory(u"player"_s);
    driver->wait(1);
    deck().hide();
    deck().openPageFromCategory(u"booster"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"FILE CARDS"_s));
    deck().hide();
    deck().openPageFromCategory(u"booster"_s);
    EXPECT_FALSE(driver->sees(u"FILE CARDS"_s));
}

// The player leaves while he opens a pack, or the server orders a new start. If the game only gets another book, the
// cards lie beside each other in that one. After all else they are among the club's other cards.
TEST_F(CardsTest, OfAPackAreTheClubsAsSoonAsItIsOpen)
{
    const auto reload = [this] {
        host.gateway().on(u"processData tick"_s, [bOnce = true](const Call&, Answer& answer) mutable {
            if (std::exchange(bOnce, false))
                answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}}));
        });
        // Whoever comes back to the game hears the news at once.
        Application::getInstance()->state(Qt::ApplicationInactive);
        Application::getInstance()->state(Qt::ApplicationActive);
        driver->wait(1);
    };
    const auto logInAgain = [this] {
        game().logout();
        logIn();
    };
    const auto endGame = [this] {
        restart();
        isIn();
    };
    const auto visitOtherClub = [this] {
        for (const QString& sClub : {u"Lighthouse United"_s, u"Harbour Rovers"_s}) {
            DataStorage::dataAccount()->v_no_of_clubs = 2;
            tap(u"logout"_s);
            driver->tap(sClub);
            driver->wait(3);
            deck().openPageFromCategory(u"booster"_s);
            driver->wait(1);
            EXPECT_FALSE(driver->sees(u"FILE CARDS"_s)) << qPrintable(sClub);
        }
    };
    constexpr bool SeesThem = true;
    const struct {
        QString sWay;
        std::function<void()> leave;
        bool bSeesThem;
    } ways[] = {{u"settings"_s, [] { game().rebuild(); }, SeesThem},
                {u"reload"_s, reload, !SeesThem},
                {u"logout"_s, logInAgain, !SeesThem},
                {u"other club"_s, visitOtherClub, !SeesThem},
                {u"end"_s, endGame, !SeesThem}};
    const auto cardsOfClub = [] {
        qint64 nCards = 0;
        for (const Ref<Data_v_card_stack>& stack : DataStorage::dataVectCardStack()->getElements<Data_v_card_stack>())
            nCards += stack->amount;
        return nCards;
    };
    // The club has three packs, and gets two more.
    const QString sTable = u"v_card_deck_booster"_s, sId = u"boosterpack_account_id"_s;
    for (int i = 0; i < 2; ++i)
        host.rows().add(sTable,
                        Value::record({{sId, host.rows().nextId(sTable, sId)},
                                       {u"boosterpack"_s, host.rows().table(sTable).first()[u"boosterpack"_s]}}));
    int nOpened = 0;
    for (const auto& [sWay, leave, bSeesThem] : ways) {
        SCOPED_TRACE(qPrintable(sWay));
        deck().openPageFromCategory(u"booster"_s);
        driver->wait(1);
        const auto packs = parts<GUIBoosterPack>();
        ASSERT_FALSE(packs.empty());
        const qint64 nBefore = cardsOfClub();
        driver->tap(packs.front());
        driver->wait(1);
        leave();
        driver->wait(1);
        deck().openPageFromCategory(u"booster"_s);
        driver->wait(1);
        shot(u"cards-next-book"_s);
        EXPECT_EQ(driver->sees(u"FILE CARDS"_s), bSeesThem);
        if (bSeesThem)
            tap(u"FILE CARDS"_s);
        EXPECT_GT(cardsOfClub(), nBefore);
        EXPECT_EQ(host.count(u"processData sortCards"_s), ++nOpened);
        EXPECT_EQ(parts<GUIBoosterPack>().size(), packs.size() - 1);
    }
}

// A card lies in the mask, which leaves room for one page.
TEST_F(CardsTest, OfAPackAreSeenAlsoByWhoComesFromItsNews)
{
    for (const Value& event : host.rows().table(u"club_user_event_history"_s))
        if (event[u"data_user_event"_s][u"name"_s].toText() == u"nations_cup_bonus")
            tellOnly(host, {newsAgain(event)});
    driver->wait(1);
    layIn(u"urge_on"_s);
    tap(newsIcons(*driver).front().get());
    tap(u"CARDS"_s);
    tap(parts<GUIBoosterPack>().front().get());
    driver->wait(8);
    EXPECT_TRUE(driver->sees(u"FILE CARDS"_s));
}

// Returns how many nodes there are in this one, itself included.
static int countNodes(const Node* node)
{
    int nNodes = 1;
    if (const auto* sprite = as<const Sprite>(node)) {
        for (int i = 0; i < sprite->numChildren(); ++i)
            nNodes += countNodes(sprite->childAt(i));
    }
    return nNodes;
}

// One of the packs is of a kind that this client does not know.
TEST_F(CardsTest, ComeOutOfFiftyPacksAndLeaveNothingBehind)
{
    const QString sTable = u"v_card_deck_booster"_s, sId = u"boosterpack_account_id"_s;
    const auto add = [&](const Value& oPack) {
        const Value id = host.rows().nextId(sTable, sId);
        host.rows().add(sTable, Value::record({{sId, id}, {u"boosterpack"_s, oPack}}));
    };
    const Value oPack = host.rows().table(sTable).first()[u"boosterpack"_s];
    Value oStrange = oPack.copyOfMembers();
    oStrange.set(u"type"_s, u"golden"_s);
    add(oStrange);
    while (host.rows().table(sTable).size() < 50)
        add(oPack);
    deck().openPageFromCategory(u"booster"_s);
    // Lets the lists behind the book build their spare rows first, since all nodes are counted.
    driver->wait(10);
    int nNodes = countNodes(Stage::getInstance());
    for (int i = 0; i < 50; ++i) {
        driver->tap(parts<GUIBoosterPack>().front());
        driver->wait(5);
        driver->tap(u"FILE CARDS"_s);
        driver->wait(3);
        // There is one pack less to show.
        EXPECT_LE(countNodes(Stage::getInstance()), nNodes) << i;
        nNodes = std::min(nNodes, countNodes(Stage::getInstance()));
    }
    EXPECT_TRUE(parts<GUIBoosterPack>().empty());
}

TEST_F(CardsTest, ArePlayedOnFootballersInTheOrderOfTheSquadList)
{
    openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s));
    driver->wait(1);
    const Ref<GUIPlayerList> list = parts<GUIPlayerList>().front();
    GUICardMaskManager::getInstance()->triggerMask(u"condition"_s);
    driver->wait(1);
    const Ref<GUIPlayerSelector> players = parts<GUIPlayerSelector>(mask()).front();
    for (const Literal& sDirection : {GUIDataGrid::ASC, GUIDataGrid::DESC}) {
        list->multiList()->dgHeaderLeftSection()->sort(0, sDirection);
        const QList<Ref<Data_player>> shown = list->getCurrentPlayerData();
        ASSERT_EQ(players->vSortedPlayerData().size(), shown.size());
        for (int i = 0; i < shown.size(); ++i)
            EXPECT_EQ(players->vSortedPlayerData()[i]->v_id, shown[i]->player_id);
    }
}

// The gateway's answer comes when the mask is closed already.
TEST_F(CardsTest, AreKnownToTheLineUpAfterTheMaskIsClosed)
{
    const Ref<GUIScreenFormation> screen = openCardOfLineUp();
    driver->drag(slotOf(u"urge_on"_s), tab().cardSlot().get());
    driver->wait(1);
    host.delayCalls(2000);
    driver->tap(u"USE"_s);
    driver->wait(0.3);
    driver->tap(static_cast<GUIElement*>(mask()->btnClose()));
    driver->wait(4);
    EXPECT_FALSE(mask());
    EXPECT_EQ(screen->editor()->formation().card_id, cardOf(u"urge_on"_s)->card_id);
}

// A card can be played from the book, or on another phone. If the line-up did not know it, the next save would take it
// back.
TEST_F(CardsTest, PlayedElsewhereAreKnownToTheOpenLineUp)
{
    const Ref<GUIScreenFormation> screen = openCardOfLineUp();
    GUICardMaskManager::getInstance()->closeCurrent();
    Value match = host.rows().byId(u"match"_s, screen->editor()->match().match_id);
    for (const qint64 nCardId : {cardOf(u"urge_on"_s)->card_id, qint64(0)}) {
        match.set(u"v_user_played_card"_s, nCardId);
        host.gateway().push(u"match"_s, match);
        driver->wait(2 * UntilNews + 5);
        EXPECT_EQ(screen->editor()->formation().card_id, nCardId);
    }
}

// The player closes the book before the answer comes. If that is a refusal, he reads it all the same.
TEST_F(CardsTest, ForMoneyAreRedeemedAlsoAfterTheBookIsClosed)
{
    for (const bool bIsRefused : {false, true}) {
        const int nHeld = held(u"money"_s);
        deck().openPageFromCard(*cardOf(u"money"_s));
        driver->wait(1);
        driver->tap(slotOf(u"money"_s));
        driver->wait(1);
        host.fail(bIsRefused ? GameHost::Fault::Refusal : GameHost::Fault::None, u"processData redeemCard"_s);
        host.delayCalls(2000);
        driver->tap(u"USE"_s);
        driver->wait(0.3);
        deck().hide();
        driver->wait(4);
        host.delayCalls(0);
        EXPECT_EQ(held(u"money"_s), bIsRefused ? nHeld : nHeld - 1);
        EXPECT_EQ(driver->sees(u"OK"_s), bIsRefused);
    }
}

// While the mask is open, another card goes to the youth player on view. A tap on a tab shows the first one of its
// list.
TEST_F(CardsTest, ForScoutsGoToTheYouthPlayerOnView)
{
    GUICardMaskManager::getInstance()->triggerMask(u"scouting"_s);
    driver->wait(1);
    const Ref<GUIPlayerSelector> players = parts<GUIPlayerSelector>(mask()).front();
    players->selectIndex(1);
    const auto* chosen = tab().oData().toObject<Data_youthplayer>();
    ASSERT_TRUE(chosen);
    const qint64 nChosen = chosen->youthplayer_id;
    layIn(u"scouting_youth"_s);
    EXPECT_EQ(tab().oData().toObject<Data_youthplayer>()->youthplayer_id, nChosen);
    driver->tap(u"USE"_s);
    driver->wait(5);
    for (const int nTab : {1, 0}) {
        tap(parts<GUIRegisterContainer>(mask()).front()->getTabButton(nTab));
        EXPECT_EQ(players->getSelectedIndex(), 0);
    }
    // He is scouted now. The next card is meant for him all the same, and stays in the book.
    players->selectIndex(1);
    chooseInVain(u"scouting_youth"_s, u"No card can be played here now."_s);
    shot(u"mask-keeps-talent"_s);
    EXPECT_EQ(tab().oData().toObject<Data_youthplayer>()->youthplayer_id, nChosen);
    // Without a mask, a card finds somebody whom it helps.
    GUICardMaskManager::getInstance()->closeCurrent();
    layIn(u"scouting_youth"_s);
    EXPECT_NE(tab().oData().toObject<Data_youthplayer>()->youthplayer_id, nChosen);
}

// The answer for the first card is still on its way when he chooses the second one.
TEST_F(CardsTest, ForScoutsAreNotSpentTwiceOnOneYouthPlayer)
{
    openScreen(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthScouting"_s));
    driver->wait(2);
    const int nHeld = held(u"scouting_youth"_s);
    host.delayAnswers(5000, {u"setElement youthplayer scout"_s});
    layIn(u"scouting_youth"_s);
    const qint64 nScouted = tab().oData().toObject<Data_youthplayer>()->youthplayer_id;
    driver->tap(u"USE"_s);
    driver->wait(1);
    choose(u"scouting_youth"_s);
    driver->tap(u"USE"_s);
    driver->wait(10);
    EXPECT_EQ(tab().oData().toObject<Data_youthplayer>()->youthplayer_id, nScouted);
    EXPECT_EQ(tab().nUnplayedCardId(), 0);
    EXPECT_EQ(held(u"scouting_youth"_s), nHeld - 1);
    EXPECT_EQ(host.count(u"setElement youthplayer scout"_s), 1);
}

// The club may scout eight youth players a day.
TEST_F(CardsTest, ScoutOneYouthPlayerAfterTheOther)
{
    for (const int nLeft : {7, 6}) {
        GUICardMaskManager::getInstance()->closeCurrent();
        layIn(u"scouting_youth"_s);
        driver->tap(u"USE"_s);
        driver->wait(5);
        EXPECT_TRUE(driver->sees(u"Scoutings left today: %1"_s.arg(nLeft)));
    }
    // The phone sleeps overnight, and the scout begins a new day.
    constexpr double Day = 86'400'000;
    driver->clock.sleep(Day);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"Scoutings left today: 8"_s); }, 60));
}

// The player closes the mask and is back at the scouts' screen before the answer. The second card is refused.
TEST_F(CardsTest, KeepTheScoutsBusyUntilTheirAnswer)
{
    const QString sScout = u"setElement youthplayer scout"_s;
    const auto canOrder = [this] {
        return std::ranges::any_of(parts<GUIYouthScoutingPlayerWidget>(), [this](const auto& widget) {
            return std::ranges::any_of(parts<GUI_KQ_Button>(widget),
                                       [](const auto& button) { return button->bEnabled(); });
        });
    };
    openScreen(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthScouting"_s));
    driver->wait(2);
    host.delayAnswers(5000, {sScout});
    for (const auto& [sMeanwhile, sAfterwards, fault] :
         {std::tuple(u"Scouted today: 1/8"_s, u"Scouted today: 1/8"_s, GameHost::Fault::None),
          std::tuple(u"Scouted today: 2/8"_s, u"Scouted today: 1/8"_s, GameHost::Fault::Refusal)}) {
        host.fail(fault, sScout);
        layIn(u"scouting_youth"_s);
        driver->tap(u"USE"_s);
        GUICardMaskManager::getInstance()->closeCurrent();
        driver->wait(1);
        EXPECT_FALSE(canOrder());
        EXPECT_TRUE(driver->sees(sMeanwhile));
        driver->wait(8);
        EXPECT_TRUE(canOrder());
        EXPECT_TRUE(driver->sees(sAfterwards));
    }
}

// The scouts' own report comes while a card for the same youth player lies in the mask.
TEST_F(CardsTest, GoBackWhenTheYouthPlayerHasBeenScoutedWithoutThem)
{
    layIn(u"scouting_youth"_s);
    const Ref<GUIPlayerSelector> players = parts<GUIPlayerSelector>(mask()).front();
    EXPECT_FALSE(players->playerStepper()->bEnabled());
    YouthScouting::getInstance()->scout(*tab().oData().toObject<Data_youthplayer>());
    driver->wait(5);
    EXPECT_GE(tab().oData().toObject<Data_youthplayer>()->strength, 0);
    EXPECT_EQ(tab().nUnplayedCardId(), 0);
    EXPECT_FALSE(parts<GUIYouthPlayerScoutingSlotMachineContainer>(mask()).front()->bIsRunning());
    EXPECT_TRUE(players->playerStepper()->bEnabled());
    shot(u"cards-scouted-without"_s);
}

// The screen of the scouts lies below the book, and has got an answer without anything in it.
TEST_F(CardsTest, ForScoutsReadWhatTheirScreenCouldNot)
{
    const QString sCall = u"getData youthPlayers"_s;
    host.gateway().on(sCall, [](const Call&, Answer&) {});
    openScreen(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthScouting"_s));
    driver->wait(2);
    GUICardMaskManager::getInstance()->triggerMask(u"scouting"_s);
    driver->wait(2);
    EXPECT_FALSE(mask());
    EXPECT_TRUE(driver->sees(u"Something went wrong"_s));
}

TEST_F(CardsTest, GoBackWhenTheServerReloadsTheGame)
{
    layIn(u"scouting_youth"_s);
    host.gateway().on(u"processData tick"_s, [&, bOnce = true](const Call&, Answer& answer) mutable {
        if (std::exchange(bOnce, false))
            answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}}));
    });
    host.delayCalls(500);
    ASSERT_TRUE(driver->waitFor([] { return !game().bIsPlaying(); }, 120));
    ASSERT_TRUE(driver->waitFor([] { return game().bIsPlaying(); }));
    host.delayCalls(0);
    driver->wait(1);
    EXPECT_FALSE(mask());
    layIn(u"scouting_youth"_s);
    driver->tap(u"USE"_s);
    driver->wait(5);
    EXPECT_TRUE(driver->sees(u"Scoutings left today: 7"_s));
}

// The second scouting's answer is lost, and its findings are shown all the same. Of the day's eight scoutings the first
// one leaves seven.
TEST_F(CardsTest, ShowWhatAScoutHasFound)
{
    for (const auto& [nLeft, fault] :
         {std::pair(7, GameHost::Fault::None), std::pair(6, GameHost::Fault::LostAnswer)}) {
        layIn(u"scouting_youth"_s);
        host.fail(fault, u"setElement youthplayer scout"_s);
        driver->tap(u"USE"_s);
        driver->wait(10);
        const auto* player = tab().oData().toObject<Data_youthplayer>();
        ASSERT_GT(player->strength, 0);
        EXPECT_FALSE(parts<GUIYouthPlayerScoutingSlotMachineContainer>(mask()).front()->bIsRunning());
        EXPECT_EQ(as<GUIDigit>(parts<GUIDigit>(&tab()).front())->txtLabel()->sText(),
                  QString::number(player->strength, 'f', 1).section(u'.', 0, 0));
        EXPECT_TRUE(driver->sees(u"Scoutings left today: %1"_s.arg(nLeft)));
        shot(u"cards-scouted"_s);
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

TEST_F(WideCardsTest, PleaseOnALargeScreen)
{
    deck().openPageFromCategory(u"coupon"_s);
    shot(u"cards-wide"_s);
    driver->tap(slotOf(u"top_player"_s));
    driver->wait(2);
    shot(u"cards-wide-detail"_s);
    driver->tap(u"CHOOSE CARD"_s);
    driver->wait(1);
    shot(u"cards-wide-mask"_s);
    GUICardMaskManager::getInstance()->closeCurrent();
    layIn(u"form_1"_s);
    driver->tap(u"USE"_s);
    driver->wait(2);
    chooseInVain(u"stamina_2"_s, u"No card can be played here now."_s);
    shot(u"cards-wide-refused"_s);
}
