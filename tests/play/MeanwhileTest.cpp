#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Writes.h"

// The answer to an order is lost. Before the client can find out whether the order was done, something else changes, or
// what was ordered has ended again. The player must not be told anything wrong, and the order must not leave twice.
namespace {

// What the player reads about his order.
enum class Told {
    // It was done.
    Nothing,
    Failure,
    // Nobody can tell whether it was done, so he is sent to look before he gives it again.
    LookFirst
};

struct Meanwhile {
    const char* name;
    // The order, by its name in writes().
    const char* write;
    // Done if only the answer was lost, NotDone if the order has not reached the host.
    GameHost::Fault fault;
    // What changes on the host before the client can find out.
    void (*happens)(Hand&);
    Told told = Told::Failure;
    // What has happened before the order.
    void (*prepare)(Hand&) = [](Hand&) {};
};
constexpr GameHost::Fault Done = GameHost::Fault::LostAnswer, NotDone = GameHost::Fault::HangUp;

// Uses up on another phone what the player has just got.
void useUp(Hand& hand)
{
    Rows& rows = hand.host.rows();
    const int known = DataStorage::dataVirtualCardDeckBoosterAmount()->sumBooster;
    rows.row(u"v_card_deck_booster_amount"_s).set(u"sumBooster"_s, known);
    while (rows.table(u"v_card_deck_booster"_s).size() > known)
        rows.remove(u"v_card_deck_booster"_s, rows.table(u"v_card_deck_booster"_s).last());
    for (Value stack : rows.table(u"v_card_stack"_s))
        if (const Data_card* card = UtilsCard::getCard(stack[u"card_id"_s].toInt()))
            stack.set(u"amount"_s, UtilsCard::getStack(*card) ? UtilsCard::getStack(*card)->amount : 0);
}

// Gives the player a pack, and one of each card.
void winTheSame(Hand& hand)
{
    Rows& rows = hand.host.rows();
    Value pack = rows.table(u"v_card_deck_booster"_s).first().copyOfMembers();
    pack.set(u"boosterpack_account_id"_s, rows.nextId(u"v_card_deck_booster"_s, u"boosterpack_account_id"_s));
    rows.add(u"v_card_deck_booster"_s, pack);
    grow(rows.row(u"v_card_deck_booster_amount"_s), u"sumBooster"_s, 1);
    for (const Value& stack : rows.table(u"v_card_stack"_s))
        grow(stack, u"amount"_s, 1);
}

// What the loan of 150'000 comes to after the first of its eight weekly rates.
constexpr int LoanAfterARate = 131'250;

void winStars(Hand& hand) { grow(hand.host.rows().row(u"v_club_resources"_s), u"stars"_s, 500); }

// Lets the phone sleep while a challenge expires, and a match is played to its end.
void sleep(Hand& hand) { hand.driver->clock.sleep(1'500'000); }

const Meanwhile Changes[] = {
    {"LoanWhileARateIsPaid", "Loan", NotDone,
     [](Hand& hand) {
         hand.firstRow(u"bank"_s, Value::record({{u"type"_s, u"loan"}})).set(u"amount"_s, LoanAfterARate);
     }},
    {"SponsorWhileOffersExpire", "SponsorSigned", NotDone,
     [](Hand& hand) {
         for (Value offer : hand.host.rows().table(u"sponsor_club"_s))
             offer.set(u"offer_valid_until"_s, 1);
     }},
    {"HiringOfWhoHasGone", "Hiring", NotDone,
     [](Hand& hand) {
         const Value applicant = hand.firstRow(
             u"employee"_s, Value::record({{u"status"_s, u"application_noticed"}, {u"v_employee_type"_s, u"doctor"}}));
         hand.host.rows().remove(u"employee"_s, applicant);
     }},
    {"ContractWhileTheNumberChanges", "Contract", NotDone,
     [](Hand& hand) { hand.host.rows().byId(u"player"_s, Delacour).set(u"trikot_number"_s, 88); }},
    {"SaleWhileTheNumberChanges", "PlayerSold", NotDone,
     [](Hand& hand) { hand.host.rows().byId(u"player"_s, Delacour).set(u"trikot_number"_s, 88); }},
    {"UpgradeWhileAnotherIsExtended", "Upgrade", NotDone,
     [](Hand& hand) {
         Value other = hand.host.rows().table(u"club_building_upgrades"_s).first();
         constexpr double ManyYears = 864'000'000;
         other.set(u"valid_till"_s, other[u"valid_till"_s].toNumber() + ManyYears);
     }},
    {"WageWhileATrainingEnds", "WageAndBonus", NotDone,
     [](Hand& hand) {
         hand.firstRow(u"employee"_s, Value::record({{u"v_employee_type"_s, u"economist"}}))
             .set(u"training_state"_s, u"trained");
     }},
    {"MachineThatIsDone", "ProductMade", Done,
     [](Hand& hand) {
         constexpr double Work = 7200 * 1000;
         hand.driver->clock.sleep(Work);
         hand.host.rows().remove(u"mdse_job"_s, hand.firstRow(u"mdse_job"_s, Value::record({{u"slot"_s, 1}})));
     },
     Told::LookFirst},
    {"MachineThatBeginsAgain", "MachineHurried", NotDone,
     [](Hand& hand) {
         for (Value job : hand.host.rows().table(u"mdse_job"_s))
             job.set(u"start_stamp"_s, hand.host.time() + 60);
     },
     Told::LookFirst},
    {"LoanThatIsPaidAnyway", "LoanPaidBack", NotDone,
     [](Hand& hand) {
         hand.firstRow(u"bank"_s, Value::record({{u"type"_s, u"loan"}})).set(u"amount"_s, LoanAfterARate);
     },
     Told::LookFirst},
    {"TalentWhoHasGone", "YouthScouted", Done,
     [](Hand& hand) {
         for (Value player : hand.host.rows().matching(u"youthplayer"_s, Value::record({{u"recruited"_s, 0}})))
             player.set(u"released"_s, 1);
     },
     Told::LookFirst},
    // The sales manager is there already, so that the order lengthens his contract.
    {"ContractThatIsADayShorter", "HiringForStars", NotDone,
     [](Hand& hand) {
         Value staff = hand.firstRow(u"employee"_s, Value::record({{u"status"_s, u"upgradeable"}}));
         staff.set(u"contract_duration"_s, staff[u"contract_duration"_s].toInt() - 1);
         hand.host.gateway().push(u"employee"_s, staff);
     },
     Told::Failure,
     [](Hand& hand) {
         const Write& hiring = writeNamed("HiringForStars");
         hiring.choose(hand);
         for (const QString& spot : hiring.taps)
             hand.tap(spot);
     }},
    {"PressReleaseOfTheSameWords", "PressRelease", NotDone, [](Hand&) {}, Told::Failure,
     [](Hand& hand) {
         const Value club = hand.host.rows().row(u"club.own"_s);
         hand.host.rows().add(u"v_press_release"_s, Value::record({{u"press_release_id"_s, 900},
                                                                   {u"club_id"_s, club[u"club_id"_s]},
                                                                   {u"account_id"_s, club[u"account_id"_s]},
                                                                   {u"stamp"_s, 1},
                                                                   {u"type"_s, u"press_release"},
                                                                   {u"header"_s, u"Hello"},
                                                                   {u"body"_s, u"We have won."}}));
     }},
    {"JobCalledOffThatIsDone", "BuildingCalledOff", NotDone,
     [](Hand& hand) {
         hand.firstRow(u"club_building"_s, Value::record({{u"position"_s, Medical}})).set(u"v_finish_time"_s, 1);
     },
     Told::LookFirst},
    {"BuildingThatIsDone", "Building", Done,
     [](Hand& hand) {
         for (Value plot : hand.host.rows().table(u"club_building"_s))
             if (plot[u"build_queue_pos"_s].toInt() > 0)
                 plot.set(u"v_finish_time"_s, 1);
     },
     Told::Nothing},
    {"AuctionThatIsWon", "Bid", Done,
     [](Hand& hand) {
         for (Value auction : hand.host.rows().table(u"transferplayer"_s))
             if (auction[u"v_bid"_s].toBool())
                 auction.set(u"transfer_stamp"_s, hand.host.time());
     },
     Told::Nothing},
    {"PacksThatAreOpenedAtOnce", "Packs", Done, &useUp, Told::Nothing},
    {"PacksFromElsewhere", "Packs", NotDone, &winTheSame},
    {"PacksAndNewStars", "Packs", Done, &winStars, Told::LookFirst},
    {"CardThatIsPlayedAtOnce", "Card", Done, &useUp, Told::Nothing},
    {"CardFromElsewhere", "Card", NotDone, &winTheSame},
    {"OfferThatIsUsedAtOnce", "PersonalOffer", Done, &useUp, Told::Nothing},
    {"BundleWhoseTimeIsOver", "Bundle", NotDone,
     [](Hand& hand) {
         for (const Value& offer : hand.host.rows().table(u"global_shop_offer"_s))
             hand.host.rows().remove(u"global_shop_offer"_s, offer);
     },
     Told::LookFirst},
    {"PackInPlaceOfAnother", "Pack", Done, &winTheSame, Told::Nothing},
    {"OneOnOneThatIsOver", "OpponentSearch", Done, &sleep, Told::Nothing},
    {"AcceptedOneOnOneThatIsOver", "ChallengeAccepted", Done, &sleep, Told::Nothing},
    {"ChallengeThatExpires", "ChallengeAccepted", NotDone, &sleep, Told::LookFirst},
};

class MeanwhileTest : public Hand, public testing::WithParamInterface<Meanwhile> {};

} // namespace

INSTANTIATE_TEST_SUITE_P(All, MeanwhileTest, testing::ValuesIn(Changes), rowName);

TEST_P(MeanwhileTest, OnlyTheOrderItselfTellsWhetherItWasDone)
{
    const Meanwhile& param = GetParam();
    const Write& write = writeNamed(param.write);
    param.prepare(*this);
    choose(write);
    // The client finds out by reading its rows anew, which must wait until all has happened.
    host.fail(GameHost::Fault::HangUp, u"getData main"_s);
    host.fail(param.fault, write.call);
    const int before = host.count(write.call);
    for (const QString& spot : write.taps) {
        driver->wait(1);
        driver->tap(spot);
    }
    ASSERT_TRUE(driver->waitFor([&] { return host.count(write.call) > before; }, 5));
    param.happens(*this);
    host.fail(GameHost::Fault::None);
    driver->wait(15);
    EXPECT_EQ(driver->sees(u"Something went wrong"_s), param.told == Told::Failure);
    EXPECT_EQ(driver->sees(u"We can't tell whether this was done"_s), param.told == Told::LookFirst);
    EXPECT_EQ(host.count(write.call), before + 1);
}
