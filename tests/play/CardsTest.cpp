#include "controller/GameLayer.h"
#include "controls/GUIAccordionTabSheet.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "datas/DataCard.h"
#include "datas/DataClub.h"
#include "datas/DataPlayer.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/cardDeck/GUICardDeck.h"
#include "elements/cardDeck/GUICardDeckCardSlot.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "elements/digitsDisplay/GUIDigit.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "elements/slotMachine/GUISlotMachine.h"
#include "play/Play.h"
#include "storage/ConstantDataStorage.h"
#include "storage/DataStorage.h"
#include "utils/UtilsCard.h"
#include "utils/UtilsPlayer.h"
#include "utils/UtilsViewScreen.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationSettings.h"
#include "views/team/screens/formation/GUIScreenFormation.h"

namespace {

class CardsTest : public Play {
protected:
    explicit CardsTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
    }

    static GUICardDeck& deck() { return *game().gameLayer()->cardDeck(); }
    static GUICardMaskWindow* mask() { return GUICardMaskManager::getInstance()->currCardMaskWindow(); }
    static GUICardMaskRegisterCard& tab() { return *mask()->currentTab(); }

    // In the book, on the page that is shown.
    static Ref<GUICardDeckCardSlot> slotOf(const Data_card& card)
    {
        return as<GUICardDeckCardSlot>(deck().getDefaultSlot(card));
    }
    static Ref<GUICardDeckCardSlot> slotOf(const QString& sName) { return slotOf(*cardOf(sName)); }
    void layIn(const QString& sName);
    // Of several with that name, one that the club holds.
    static const Data_card* cardOf(const QString& sName)
    {
        const Data_card* found = nullptr;
        for (const Ref<Data_card>& card : ConstantDataStorage::dataVectCards()->getElements<Data_card>()) {
            if (card->name == sName && (!found || UtilsCard::getPlayableAmount(*card) > 0))
                found = card;
        }
        return found;
    }
    static int held(const QString& sName) { return UtilsCard::getPlayableAmount(*cardOf(sName)); }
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

TEST_F(CardsTest, ComeOutOfPacks)
{
    deck().openPageFromCategory(u"booster"_s);
    driver->wait(1);
    shot(u"cards-packs"_s);
    ASSERT_FALSE(parts<GUIBoosterPack>().empty());
    driver->tap(parts<GUIBoosterPack>().front());
    driver->wait(0.5);
    driver->shot(u"cards-pack-near"_s);
    driver->wait(0.6);
    driver->shot(u"cards-pack-burns"_s);
    driver->wait(0.9);
    driver->shot(u"cards-dealt"_s);
    driver->wait(3);
    shot(u"cards-unpacked"_s);
    driver->tap(u"FILE CARDS"_s);
    driver->wait(0.3);
    driver->shot(u"cards-filed"_s);
    driver->wait(2);
    driver->tap(u"OPEN ALL"_s);
    driver->wait(2);
    shot(u"cards-all-unpacked"_s);
}

TEST_F(CardsTest, AreBought)
{
    const Data_card* const missing = cardOf(u"form_1"_s);
    Value stack = host.rows().matching(u"v_card_stack"_s, Value::record({{u"card_id"_s, missing->card_id}})).value(0);
    ASSERT_TRUE(stack.isRecord());
    stack.set(u"amount"_s, 0);
    host.gateway().push(u"v_card_stack"_s, stack);
    driver->wait(30);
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
    driver->tap(u"BUY"_s);
    driver->wait(1);
    // Yes, he wants to spend the stars.
    driver->tap(u"REDEEM"_s);
    driver->wait(2);
    EXPECT_EQ(UtilsCard::getPlayableAmount(*missing), 1);
    EXPECT_EQ(DataStorage::dataVirtualClubResources()->stars, nStars - nPrice);
    shot(u"cards-bought"_s);
}

// Every tab of every mask.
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

// From the book into its mask, as a player does it.
void CardsTest::layIn(const QString& sName)
{
    const Data_card* card = cardOf(sName);
    ASSERT_TRUE(card) << qPrintable(sName);
    deck().openPageFromCard(*card);
    driver->wait(0.5);
    ASSERT_TRUE(slotOf(sName)) << qPrintable(sName);
    driver->tap(slotOf(sName));
    driver->wait(0.3);
    driver->tap(u"PLAY CARD"_s);
    driver->wait(1);
    ASSERT_TRUE(mask()) << qPrintable(sName);
    ASSERT_EQ(tab().nUnplayedCardId(), card->card_id) << qPrintable(sName);
}

TEST_F(CardsTest, AreUsedUpWhenTheyArePlayed)
{
    for (const QString& sName :
         {u"form_1"_s, u"stamina_2"_s, u"footchange"_s, u"encourage_talent"_s, u"long_contract"_s, u"urge_on"_s,
          u"powerplay"_s, u"stamina"_s, u"team_spirit"_s, u"squad_spot"_s, u"loan_player"_s, u"scouting_youth"_s}) {
        const Data_card& card = *cardOf(sName);
        const int nHeld = UtilsCard::getPlayableAmount(card);
        layIn(sName);
        if (HasFatalFailure())
            return;
        // The one in the mask is not in the book.
        EXPECT_EQ(slotOf(card)->nAmount(), nHeld - 1) << qPrintable(sName);
        shot(u"played-%1-before"_s.arg(sName));
        driver->tap(u"REDEEM"_s);
        driver->wait(4);
        EXPECT_EQ(UtilsCard::getPlayableAmount(card), nHeld - 1) << qPrintable(sName);
        EXPECT_EQ(slotOf(card)->nAmount(), nHeld - 1) << qPrintable(sName);
        EXPECT_EQ(tab().nUnplayedCardId(), 0) << qPrintable(sName);
        shot(u"played-%1"_s.arg(sName));
        GUICardMaskManager::getInstance()->closeCurrent();
    }
}

TEST_F(CardsTest, UncoverOneTalentAfterTheOther)
{
    GUICardMaskManager::getInstance()->triggerMask(u"talent"_s);
    deck().openPageFromCard(*cardOf(u"encourage_talent"_s));
    driver->wait(1);
    const Ref<GUIPlayerSelector> players = parts<GUIPlayerSelector>(mask()).front();
    int nUncovered = 0;
    // A copy, since news of a player bring a new list.
    const GUIPlayerSelector::Players squad = players->vSortedPlayerData();
    for (const Ref<Data_v_player_master>& player : squad) {
        if (UtilsPlayer::isTalentUncovered(*as<Data_player>(player)))
            continue;
        players->selectPlayer(player->v_id);
        driver->wait(0.5);
        driver->drag(slotOf(u"encourage_talent"_s), tab().cardSlot().get());
        driver->wait(1);
        // The reel turns in the box of the question mark.
        ASSERT_EQ(parts<GUISlotMachineBarrel>(mask()).size(), 1);
        EXPECT_EQ(parts<GUISlotMachineBarrel>(mask()).front()->localToGlobal({}),
                  parts<GUIDigit>(mask()).front()->localToGlobal({}));
        driver->tap(u"REDEEM"_s);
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
    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::ServerError}) {
        const int nHeld = held(u"form_1"_s);
        layIn(u"form_1"_s);
        host.fail(fault, u"setElement player"_s);
        driver->tap(u"REDEEM"_s);
        driver->wait(2);
        host.fail(GameHost::Fault::None, u"setElement player"_s);
        ASSERT_TRUE(driver->sees(u"OK"_s));
        driver->tap(u"OK"_s);
        driver->wait(1);
        while (driver->sees(u"OK"_s)) {
            driver->tap(u"OK"_s);
            driver->wait(0.5);
        }
        ASSERT_TRUE(mask());
        EXPECT_EQ(tab().nUnplayedCardId(), 0);
        EXPECT_TRUE(tab().cardSlot()->bIsOpen());
        EXPECT_EQ(slotOf(u"form_1"_s)->nAmount(), nHeld);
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
    // Another one takes its place, and the first goes back.
    driver->drag(slotOf(u"full_attack"_s), tab().cardSlot().get());
    driver->wait(1);
    EXPECT_EQ(tab().nUnplayedCardId(), cardOf(u"full_attack"_s)->card_id);
    EXPECT_EQ(slotOf(u"urge_on"_s)->nAmount(), nHeld);
    driver->tap(u"REDEEM"_s);
    driver->wait(1);
    const int nAttacks = held(u"full_attack"_s);

    // Lifted and put back it stays played. Let go beside the slot it is taken back.
    driver->drag(tab().cardSlot().get(), tab().cardSlot().get());
    driver->wait(1);
    EXPECT_EQ(held(u"full_attack"_s), nAttacks);
    driver->drag(tab().cardSlot().get(), slotOf(u"urge_on"_s));
    driver->wait(1);
    EXPECT_EQ(held(u"full_attack"_s), nAttacks + 1);
    EXPECT_EQ(slotOf(u"full_attack"_s)->nAmount(), nAttacks + 1);
    EXPECT_FALSE(tab().cardSlot()->dataCard());
}

TEST_F(CardsTest, ArePlayedFromTheLineUp)
{
    openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s));
    const auto screen = as<GUIScreenFormation>(ViewManager::getInstance()->currentView()->getCurrentScreen());
    ASSERT_TRUE(driver->waitFor([&] { return screen->editor()->bIsOpen(); }, 10));
    driver->wait(1);
    driver->tap(screen->settings()->tabs()->getTabButton(GUIFormationSettings::EFFORT));
    driver->wait(1);
    driver->tap(u"halftimeCard"_s);
    driver->wait(1);
    ASSERT_TRUE(mask());
    driver->drag(slotOf(u"urge_on"_s), tab().cardSlot().get());
    driver->wait(1);
    driver->tap(u"REDEEM"_s);
    driver->wait(1);
    EXPECT_EQ(screen->editor()->formation().card_id, cardOf(u"urge_on"_s)->card_id);
    // It counts already.
    EXPECT_FALSE(screen->editor()->bIsUnsaved());
    GUICardMaskManager::getInstance()->closeCurrent();
    driver->wait(1);
    shot(u"formation-halftime-card"_s);
}

// A card that is laid in and not played is never gone, however the player leaves.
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
