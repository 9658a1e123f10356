#include "core/datas/DataVect.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUISpinner.h"
#include "core/ui/text/GUIText.h"
#include "elements/employee/GUIEmployeeRecord.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "elements/thermometer/GUIThermometerBalloon.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "play/Play.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"
#include "views/club/screens/employees/GUIEmployeeDragSlot.h"
#include "views/club/screens/employees/GUIEmployeeTrainingTabTrainingContainer.h"
#include "views/club/screens/employees/GUIScreenEmployees.h"
#include "views/club/screens/sponsors/GUIScreenSponsors.h"
#include "views/home/screens/profile/GUIScreenProfile.h"
#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"

namespace {

class StaffTest : public Play {
protected:
    explicit StaffTest(const QSize& size = {1280, 720}) : Play(size) {}
    int count(const QString& action) { return host.count(u"setElement employee "_s + action); }
    int id(const QString& surname)
    {
        return host.rows()
            .matching(u"employee"_s, Value::record({{u"surname"_s, surname}}))
            .value(0)[u"employee_id"_s]
            .toInt();
    }
    // Makes six doctors apply, and lets the player see their letters, which he has read or not. That of "Applicant0" is
    // the newest.
    void readSixLetters(const QString& sState = u"application_noticed"_s)
    {
        const Value one =
            host.rows().matching(u"employee"_s, Value::record({{u"v_employee_type"_s, u"doctor"}})).value(0);
        for (int i = 0; i < 6; ++i) {
            Value letter = one.copyOfMembers();
            letter.remove(u"employee_id"_s);
            letter.set(u"surname"_s, u"Applicant%1"_s.arg(i));
            letter.set(u"status"_s, sState);
            letter.set(u"stamp"_s, host.time() - 1000 * i);
            host.rows().add(u"employee"_s, letter);
        }
        open<GUIScreenEmployees>();
        tap(u"APPLICATIONS"_s);
        tap(u"job_doctor"_s);
    }
    void showAll(const QString& suffix)
    {
        open<GUIScreenEmployees>();
        shot(u"staff"_s + suffix);
        tap(u"WAGE"_s);
        shot(u"staff-wage"_s + suffix);
        tap(u"CANCEL"_s);
        tap(u"job_doctor"_s);
        shot(u"staff-vacancy"_s + suffix);
        tap(u"APPLICATIONS"_s);
        shot(u"staff-applications"_s + suffix);
        tap(u"job_supervisor"_s);
        shot(u"staff-supervisor"_s + suffix);
        tap(u"TRAINING"_s);
        tap(u"train%1"_s.arg(id(u"Wolnicka"_s)));
        shot(u"staff-training"_s + suffix);
        tap(u"JOB ADS"_s);
        shot(u"staff-ads"_s + suffix);
        tap(u"confirmAd"_s);
        shot(u"staff-ads-running"_s + suffix);
    }
};

class WideStaffTest : public StaffTest {
protected:
    WideStaffTest() : StaffTest({2400, 1080}) {}
};

class ImpatientStaffTest : public StaffTest, public testing::WithParamInterface<std::pair<double, double>> {};

} // namespace

TEST_F(StaffTest, Looks) { showAll({}); }
TEST_F(WideStaffTest, Looks) { showAll(u"-2400"_s); }

TEST_F(StaffTest, AnApplicantTakesThePlaceOfSomebody)
{
    open<GUIScreenEmployees>();
    tap(u"JOB ADS"_s);
    tap(u"confirmAd"_s);
    ASSERT_EQ(host.count(u"processData Employee create_job_ad"_s), 1);
    tap(u"APPLICATIONS"_s);
    tap(u"job_coach"_s);
    const Ref<Data_employee> newcomer = GUIEmployeeDataHandler::applications(u"coach"_s).value(0);
    ASSERT_TRUE(newcomer);
    tap(u"letter%1"_s.arg(newcomer->employee_id));
    EXPECT_EQ(count(u"set_application_noticed"_s), 1);
    shot(u"staff-letter"_s);
    tap(u"hire%1"_s.arg(newcomer->employee_id));
    tap(u"CANCEL"_s);
    EXPECT_EQ(count(u"hire"_s), 0);
    tap(u"hire%1"_s.arg(newcomer->employee_id));
    // On his other phone the player makes the assistant the coach, who does not leave without a question either.
    const auto change = [this](const QString& surname, const QString& column, const Value& value) {
        Value employee = host.rows().byId(u"employee"_s, id(surname));
        employee.set(column, value);
        host.gateway().push(u"employee"_s, employee);
    };
    change(u"Wolnicka"_s, u"status"_s, u"fired"_s);
    change(u"Almadinha"_s, u"v_employee_type"_s, u"coach"_s);
    driver->wait(40);
    tap(u"OK"_s);
    EXPECT_EQ(count(u"hire"_s), 0);
    EXPECT_TRUE(driver->sees(u"DISMISSAL"_s));
    shot(u"staff-asked-again"_s);
    tap(u"OK"_s);
    EXPECT_EQ(count(u"hire"_s), 1);
    EXPECT_EQ(UtilsEmployee::getHired(u"coach"_s)->employee_id, newcomer->employee_id);
    EXPECT_TRUE(driver->sees(UtilsEmployee::getFullName(*newcomer)));
    // He was the coach until now.
    EXPECT_FALSE(driver->sees(u"Pedro Almadinha"_s));
}

TEST_F(StaffTest, TheNewestLetterIsSeenFirstUnlessHeLooksForAnother)
{
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    const QString newest = GUIEmployeeDataHandler::applications().value(0)->v_employee_type;
    ASSERT_NE(newest, GUIEmployeeDataHandler::types().value(0));
    EXPECT_EQ(GUIEmployeeDataHandler::getInstance()->sType(), newest);
    // A player who has looked for a doctor finds the letters of doctors.
    restart();
    logIn();
    open<GUIScreenEmployees>();
    tap(u"job_doctor"_s);
    tap(u"APPLICATIONS"_s);
    EXPECT_EQ(GUIEmployeeDataHandler::getInstance()->sType(), u"doctor"_s);
}

// The club has no doctor, so that the writer of the letter would be hired without a question.
TEST_F(StaffTest, QuickTapsOnALetterOnlyOpenIt)
{
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    const int closed = id(u"Obiakor"_s), opened = id(u"Sedlina"_s);
    // Here the closed letter will have its button.
    const QPointF hire(driver->placeOf(u"letter%1"_s.arg(closed)).x(), driver->placeOf(u"hire%1"_s.arg(opened)).y());
    // The screen is locked until the first tap is answered.
    host.delayCalls(200);
    for (int i = 0; i < 5; ++i) {
        driver->tapAtOnce(hire);
        driver->wait(0.2);
    }
    driver->wait(2);
    EXPECT_EQ(count(u"set_application_noticed"_s), 1);
    EXPECT_EQ(count(u"hire"_s), 0);
    tap(hire);
    EXPECT_EQ(count(u"hire"_s), 1);
}

// The seconds between two taps, and those that a call takes.
INSTANTIATE_TEST_SUITE_P(Impatient, ImpatientStaffTest,
                         testing::Values(std::pair(0.25, 0.3), std::pair(0.5, 0.7), std::pair(0.5, 1.2),
                                         std::pair(0.6, 2.0), std::pair(0.8, 1.2)));

// On a slow line nothing happens at first, and he taps on where HIRE will be.
TEST_P(ImpatientStaffTest, OnlyOpensALetter)
{
    const auto [pause, delay] = GetParam();
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    const int closed = id(u"Obiakor"_s), opened = id(u"Sedlina"_s);
    const QPointF hire(driver->placeOf(u"letter%1"_s.arg(closed)).x(), driver->placeOf(u"hire%1"_s.arg(opened)).y());
    host.delayCalls(delay * 1000);
    for (double seconds = 0; seconds < delay + 0.5; seconds += pause) {
        driver->tapAtOnce(hire);
        driver->wait(pause - 0.1);
    }
    driver->wait(4);
    EXPECT_EQ(count(u"hire"_s), 0);
}

TEST_F(StaffTest, NewsOfMoneyCostNoTap)
{
    open<GUIScreenEmployees>();
    const QPointF doctor = driver->placeOf(u"job_doctor"_s);
    const double before = DataStorage::dataVirtualClubResources()->money;
    Value resources = host.rows().row(u"v_club_resources"_s);
    resources.set(u"money"_s, before + 1000);
    host.gateway().push(u"v_club_resources"_s, resources);
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([&] { return DataStorage::dataVirtualClubResources()->money != before; }));
    driver->tapAtOnce(doctor);
    EXPECT_EQ(GUIEmployeeDataHandler::getInstance()->sType(), u"doctor"_s);
}

TEST_F(StaffTest, TheFirstLetterIsSeenAsItComes)
{
    Value doctor = host.rows().matching(u"employee"_s, Value::record({{u"v_employee_type"_s, u"doctor"}})).value(0);
    for (Value employee : host.rows().table(u"employee"_s))
        if (employee[u"status"_s].toText().startsWith(u"appli"_s))
            employee.set(u"status"_s, u"removed"_s);
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    EXPECT_TRUE(driver->sees(u"There are no applications for this job now. An advertisement helps."_s));
    doctor.set(u"status"_s, u"applied"_s);
    host.gateway().push(u"employee"_s, doctor);
    NotificationSystem::getInstance()->forceTick();
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"letter%1"_s.arg(doctor[u"employee_id"_s].toInt())); }));
}

TEST_F(StaffTest, AnOfferMakesForABetterMood)
{
    open<GUIScreenEmployees>();
    const Ref<Data_employee> coach = UtilsEmployee::getHired(u"coach"_s);
    const double before = coach->motivation;
    tap(u"WAGE"_s);
    // There is nothing to agree on before the player has offered something.
    tap(u"OFFER"_s);
    EXPECT_EQ(count(u"wage_and_bonus"_s), 0);
    // Taps the arrow at the right edge, which steps on to the first bonus.
    const auto bonus = parts<GUI_KQ_TextStepper>().back();
    tap(bonus->getContent()->localToGlobal({bonus->width() - 10, bonus->height() / 2}));
    tap(u"OFFER"_s);
    ASSERT_EQ(count(u"wage_and_bonus"_s), 1);
    // No pay rise, and the first of the bonuses.
    const Value sent = host.requests().back().arguments.last();
    EXPECT_EQ(sent[u"selectedIncreaseID"_s].toInt(), -1);
    EXPECT_EQ(sent[u"selectedBonusID"_s].toInt(), 0);
    EXPECT_GT(coach->motivation, before);
    // For some time there can be no other bonus.
    tap(u"WAGE"_s);
    shot(u"staff-wage-later"_s);
    EXPECT_FALSE(parts<GUI_KQ_TextStepper>().back()->bEnabled());
}

TEST_F(StaffTest, WhoIsDismissedIsGoneEverywhere)
{
    // The screen of the sponsors shows the PR manager, Selim Aktunç.
    open<GUIScreenSponsors>();
    shot(u"staff-sponsors"_s);
    EXPECT_TRUE(driver->sees(u"Selim Aktunç"_s));
    open<GUIScreenEmployees>();
    tap(u"job_prmanager"_s);
    tap(u"DISMISS"_s);
    // The player does not wait for the answer.
    host.delayCalls(2000);
    driver->tap(u"OK"_s);
    openScreen(classOf<GUIScreenSponsors>());
    driver->wait(4);
    EXPECT_EQ(count(u"fire"_s), 1);
    EXPECT_FALSE(driver->sees(u"Selim Aktunç"_s));
    EXPECT_TRUE(driver->sees(u"Nobody has this job."_s));
}

// The youth's line-up and the club's profile tell how good the coaches are.
TEST_F(StaffTest, ADismissedCoachHelpsNobodyAnyMore)
{
    const auto dismiss = [this](const QString& job) {
        open<GUIScreenEmployees>();
        tap(job);
        tap(u"DISMISS"_s);
        tap(u"OK"_s);
    };
    open<GUIScreenYouthFormation>();
    EXPECT_TRUE(driver->sees(u"Strength 49"_s));
    dismiss(u"job_youth"_s);
    open<GUIScreenYouthFormation>();
    shot(u"staff-no-youth-coach"_s);
    EXPECT_FALSE(driver->sees(u"Strength 49"_s));
    dismiss(u"job_coach"_s);
    open<GUIScreenProfile>();
    // The dot of the second page with figures.
    tap(QPointF(871, 278));
    shot(u"staff-no-coach"_s);
    EXPECT_TRUE(driver->sees(u"Strength of the coach:"_s));
    EXPECT_FALSE(driver->sees(u"62"_s));
}

TEST_F(StaffTest, AFormerPlayerLearnsAJobAndAppliesForIt)
{
    open<GUIScreenEmployees>();
    tap(u"TRAINING"_s);
    // A former footballer of the club. These stand at the end of the list, to which the swipes lead.
    const int footballer = id(u"Solbakke"_s);
    for (int i = 0; i < 3; ++i) {
        driver->swipe(u"train%1"_s.arg(id(u"Castelvero"_s)), 0, -1);
        driver->wait(1);
    }
    driver->drag(u"train%1"_s.arg(footballer), u"trainingSlot"_s);
    driver->wait(1);
    shot(u"staff-training-player"_s);
    tap(u"startTraining"_s);
    EXPECT_EQ(count(u"start_training"_s), 1);
    EXPECT_TRUE(driver->sees(u"Ends in"_s));
    tap(u"train%1"_s.arg(id(u"Castelvero"_s)));
    EXPECT_TRUE(driver->sees(u"Somebody is learning already"_s));
    shot(u"staff-training-running"_s);
    // Ends the training on the host. The client hears of that when it next asks for news, which it does every half
    // minute.
    host.rows().byId(u"employee"_s, footballer).set(u"training_end"_s, 0);
    driver->wait(40);
    EXPECT_FALSE(GUIEmployeeDataHandler::inTraining());
    EXPECT_FALSE(driver->sees(u"Ends in"_s));
    // He has learned one of these jobs.
    tap(u"APPLICATIONS"_s);
    EXPECT_FALSE(GUIEmployeeDataHandler::applications(u"assistant"_s).isEmpty() &&
                 GUIEmployeeDataHandler::applications(u"coach"_s).isEmpty());
}

TEST_F(StaffTest, ASupervisorIsHiredAndKeptForStars)
{
    const Value supervisor =
        Value::record({{u"screen"_s, int(GUIScreenEmployees::TAB_APPLICATION)}, {u"employee"_s, u"supervisor"_s}});
    open<GUIScreenEmployees>(supervisor);
    // Each payment adds 90 days.
    for (int times : {1, 2}) {
        tap(u"hireForStars"_s);
        tap(u"USE"_s);
        EXPECT_EQ(host.count(u"processData Employee hire_upgradeable_emp"_s), times);
        EXPECT_EQ(UtilsEmployee::getHired(u"supervisor"_s)->contract_duration, times * 90);
    }
    shot(u"staff-supervisor-hired"_s);
}

// Jobs of the fan shop can't be advertised, and their contracts are counted in days instead of seasons.
TEST_F(StaffTest, TheFanShopDoesNotTurnTheWheelOfAdvertisements)
{
    // Returns the job at which the wheel begins when the player comes to it.
    const auto first = [this] {
        driver->wait(40);
        open<GUIScreenBank>();
        open<GUIScreenEmployees>();
        tap(u"JOB ADS"_s);
        return GUIEmployeeDataHandler::types().value(parts<GUISpinner>().back()->getSelectedIndex());
    };
    const auto change = [this](Value employee, const QString& sColumn, const Value& value) {
        employee.set(sColumn, value);
        host.gateway().push(u"employee"_s, employee);
    };
    const auto staffOf = [this](const QString& sType) {
        return host.rows().matching(u"employee"_s, Value::record({{u"v_employee_type"_s, sType}})).value(0);
    };
    open<GUIScreenEmployees>();
    for (const QString& sType : {u"supervisor"_s, u"salesmanager"_s}) {
        GUIEmployeeDataHandler::getInstance()->hireUpgradeable(sType);
        driver->wait(1);
        ASSERT_TRUE(UtilsEmployee::getHired(sType));
    }
    // The club has neither a doctor nor a psychologist, so the wheel begins at the first job that is taken.
    EXPECT_EQ(first(), u"coach"_s);

    // Now it has, and the wheel begins at the contract that ends first.
    for (const QString& sType : {u"doctor"_s, u"mental"_s})
        change(staffOf(sType), u"status"_s, u"hired");
    change(staffOf(u"supervisor"_s), u"contract_duration"_s, 1);
    EXPECT_EQ(first(), u"prmanager"_s);
}

TEST_F(StaffTest, WhoBreaksOffHisTrainingMayLearnAnotherJob)
{
    open<GUIScreenEmployees>();
    tap(u"TRAINING"_s);
    constexpr int Days = 14, NobodyReplaced = -1;
    GUIEmployeeDataHandler::getInstance()->startTraining(GUIEmployeeDataHandler::aspirants().value(0), u"assistant"_s,
                                                         Days, NobodyReplaced);
    driver->wait(1);
    ASSERT_TRUE(GUIEmployeeDataHandler::inTraining());
    tap(u"emptySlot"_s);
    tap(u"YES"_s);
    EXPECT_FALSE(GUIEmployeeDataHandler::inTraining());
    EXPECT_TRUE(GUIEmployeeDataHandler::aspirants().value(0)->v_employee_type.isEmpty());
    // The place is free for the next one.
    shot(u"staff-training-empty"_s);
    EXPECT_TRUE(driver->sees(u"Tap somebody in the list"_s));
}

// The countdown and the cross beside him still mean the one who is learning.
TEST_F(StaffTest, NobodyTakesThePlaceOfWhoIsLearning)
{
    open<GUIScreenEmployees>();
    tap(u"TRAINING"_s);
    tap(u"Pedro Almadinha"_s);
    tap(u"startTraining"_s);
    ASSERT_TRUE(GUIEmployeeDataHandler::inTraining());
    driver->drag(u"train%1"_s.arg(id(u"Wolnicka"_s)), u"trainingSlot"_s);
    driver->wait(2);
    shot(u"staff-training-dropped"_s);
    const Ref<Data_employee> seen = parts<GUIEmployeeTrainingTabTrainingContainer>().front()->slot()->employee();
    EXPECT_EQ(seen, GUIEmployeeDataHandler::inTraining());
    EXPECT_TRUE(driver->sees(u"Agnieszka Wolnicka"_s));
}

// The supervisor and the sales manager stand in the list, but there is nothing that they could learn.
TEST_F(StaffTest, NobodyPaysForATrainingThatTeachesNothing)
{
    open<GUIScreenEmployees>();
    GUIEmployeeDataHandler::getInstance()->hireUpgradeable(u"supervisor"_s);
    driver->wait(1);
    tap(u"TRAINING"_s);
    const auto start = [this](qint64 nEmployee) {
        parts<GUIEmployeeTrainingTabTrainingContainer>().front()->slot()->setItemData(
            DataStorage::dataVectEmployees()->getElementById<Data_employee>(nEmployee));
        driver->wait(1);
        tap(u"startTraining"_s);
        return count(u"start_training"_s);
    };
    EXPECT_EQ(start(UtilsEmployee::getHired(u"supervisor"_s)->employee_id), 0);
    // The client knows no such rule for the best ones, and the gateway takes nothing for them.
    Value coach = host.rows().byId(u"employee"_s, id(u"Wolnicka"_s));
    coach.set(u"skill"_s, 100);
    const double nMoney = DataStorage::dataClub()->money;
    EXPECT_EQ(start(coach[u"employee_id"_s].toInt()), 1);
    EXPECT_TRUE(driver->sees(u"Nobody can do this job better."_s));
    EXPECT_EQ(DataStorage::dataClub()->money, nMoney);
}

// The cards stand in a ring: before the first job comes the last one.
TEST_F(StaffTest, ThreeCardsStandInARing)
{
    open<GUIScreenEmployees>();
    const auto seen = [this] {
        QStringList types;
        for (const Ref<GUIEmployeeRecord>& record : parts<GUIEmployeeRecord>())
            types.append(record->sEmployeeType());
        types.sort();
        return types;
    };
    const auto selected = [] { return GUIEmployeeDataHandler::getInstance()->sType(); };
    EXPECT_EQ(seen(), QStringList({u"assistant"_s, u"coach"_s, u"salesmanager"_s}));
    tap(u"slideLeft"_s);
    EXPECT_EQ(selected(), u"salesmanager"_s);
    EXPECT_EQ(seen(), QStringList({u"coach"_s, u"salesmanager"_s, u"supervisor"_s}));
    // A swipe to the left leads on, as the right arrow does.
    driver->swipe(u"Sales manager"_s, -1);
    driver->wait(1);
    tap(u"slideRight"_s);
    EXPECT_EQ(selected(), u"assistant"_s);
    EXPECT_EQ(seen(), QStringList({u"assistant"_s, u"coach"_s, u"goalkeeping"_s}));
    tap(u"DISMISS"_s);
    EXPECT_TRUE(driver->sees(u"Do you want to dismiss Pedro Almadinha?"_s));
}

// Where animations are on, the cards glide, and no arrow moves them on before they have arrived.
TEST_F(StaffTest, TheCardsGlideOneByOne)
{
    Settings::bHasEffects = true;
    open<GUIScreenEmployees>();
    shot(u"staff-effects"_s);
    const auto selected = [] { return GUIEmployeeDataHandler::getInstance()->sType(); };
    const QPointF right = driver->placeOf(u"slideRight"_s);
    driver->tap(right);
    driver->wait(0.2);
    driver->shot(u"staff-gliding"_s);
    driver->tap(right);
    driver->wait(1);
    EXPECT_EQ(selected(), u"assistant"_s);
    tap(u"slideRight"_s);
    EXPECT_EQ(selected(), u"goalkeeping"_s);
    // Nor do the arrows stay off when a tap has caught the cards on their way.
    const QPointF card = driver->placeOf(u"DISMISS"_s);
    driver->tap(u"slideRight"_s);
    driver->tapAtOnce(card);
    driver->wait(1);
    tap(u"slideLeft"_s);
    EXPECT_EQ(selected(), u"goalkeeping"_s);
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    shot(u"staff-effects-applications"_s);
}

// The letter does not wait for the answer.
TEST_F(StaffTest, ADeletedLetterComesBackWhenTheGatewayRefuses)
{
    for (Value doctor : host.rows().matching(u"employee"_s, Value::record({{u"v_employee_type"_s, u"doctor"}})))
        doctor.set(u"status"_s, u"application_noticed");
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    host.fail(GameHost::Fault::Refusal, u"setElement employee"_s);
    host.delayCalls(1000);
    const QString sDelete = u"delete%1"_s.arg(id(u"Sedlina"_s));
    driver->tap(sDelete);
    driver->wait(0.5);
    EXPECT_FALSE(driver->sees(sDelete));
    driver->wait(2);
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(sDelete));
}

TEST_F(StaffTest, AListThatWasRefusedIsAskedForAgain)
{
    host.fail(GameHost::Fault::Refusal, u"getData employee"_s);
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"There are no applications for this job now. An advertisement helps."_s));
    host.fail(GameHost::Fault::None, u"getData employee"_s);
    tap(u"JOB ADS"_s);
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    EXPECT_TRUE(driver->sees(u"Petr Sedlina"_s));
}

// The gateway has the client read the others anew, and then refuses that.
TEST_F(StaffTest, ADeletedLetterIsGoneAlsoIfTheOthersCantBeRead)
{
    for (Value doctor : host.rows().matching(u"employee"_s, Value::record({{u"v_employee_type"_s, u"doctor"}})))
        doctor.set(u"status"_s, u"application_noticed");
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    host.fail(GameHost::Fault::Refusal, u"getData employee"_s);
    tap(u"delete%1"_s.arg(id(u"Sedlina"_s)));
    EXPECT_EQ(count(u"remove_application"_s), 1);
    tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"Petr Sedlina"_s));
    // A tap on the job tries again.
    host.fail(GameHost::Fault::None, u"getData employee"_s);
    tap(u"job_doctor"_s);
    EXPECT_TRUE(driver->sees(u"Ngozi Obiakor"_s));
    EXPECT_FALSE(driver->sees(u"Petr Sedlina"_s));
}

// The gateway orders to read the staff anew. That is refused at first, and tried again when the player opens a tab.
TEST_F(StaffTest, AStaffThatIsOutdatedIsReadUntilItIsThere)
{
    open<GUIScreenEmployees>();
    host.fail(GameHost::Fault::Refusal, u"getData employee"_s);
    host.gateway().push(
        u"v_cache_control"_s,
        Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"employee"}, {u"action"_s, u"employee_reinitialize"}}));
    driver->wait(40);
    tap(u"OK"_s);
    EXPECT_FALSE(UtilsEmployee::getHired(u"coach"_s));
    host.fail(GameHost::Fault::None, u"getData employee"_s);
    tap(u"JOB ADS"_s);
    EXPECT_TRUE(UtilsEmployee::getHired(u"coach"_s));
}

// The order may come before the player looks at his staff for the first time.
TEST_F(StaffTest, AStaffThatWasForgottenUnseenIsThereWhenHeComes)
{
    startAndLogIn();
    host.gateway().outdate(u"getData"_s, u"employee"_s, u"employee_reinitialize"_s);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    ASSERT_FALSE(UtilsEmployee::getHired(u"coach"_s));
    open<GUIScreenEmployees>();
    EXPECT_TRUE(UtilsEmployee::getHired(u"coach"_s));
}

// Somebody applies while the player reads the letters.
TEST_F(StaffTest, LettersStayInTheirPlaces)
{
    const QList<Value> doctors =
        host.rows().matching(u"employee"_s, Value::record({{u"v_employee_type"_s, u"doctor"}}));
    ASSERT_EQ(doctors.size(), 2);
    for (Value doctor : doctors)
        doctor.set(u"status"_s, u"application_noticed");
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    const auto letters = GUIEmployeeDataHandler::applications(u"doctor"_s);
    const qint64 nOther = letters.at(0)->employee_id;
    // The names of the buttons that hire the two.
    const QString sOther = u"hire%1"_s.arg(nOther), sChosen = u"hire%1"_s.arg(letters.at(1)->employee_id);
    const QPointF place = driver->placeOf(sChosen);
    Value newcomer = doctors.first().copyOfMembers();
    newcomer.set(u"employee_id"_s, 9900);
    newcomer.set(u"status"_s, u"applied");
    newcomer.set(u"stamp"_s, host.time());
    host.gateway().push(u"employee"_s, newcomer);
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"letter9900"_s); }));
    EXPECT_EQ(driver->placeOf(sChosen), place);

    // The other doctor takes the letter back just before the player taps, so that another letter lies under the finger.
    // A tap must do nothing then, at the place of any letter.
    Value other = host.rows().byId(u"employee"_s, nOther);
    other.set(u"status"_s, u"removed");
    host.gateway().push(u"employee"_s, other);
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([&] { return !driver->sees(sOther); }));
    constexpr double ToNextLetter = 190;
    for (const double x : {0.0, -ToNextLetter, ToNextLetter}) {
        Pointer::getInstance()->press(place + QPointF(x, 0));
        Pointer::getInstance()->release(place + QPointF(x, 0));
    }
    driver->wait(1);
    EXPECT_EQ(count(u"hire"_s), 0);
    EXPECT_EQ(count(u"set_application_noticed"_s), 0);
}

// After news the player must be able to read what has changed before a tap counts. After his own order he goes on at
// once.
TEST_F(StaffTest, AfterAnOrderThePlayerGoesOnAtOnce)
{
    open<GUIScreenEmployees>();
    tap(u"JOB ADS"_s);
    const QPointF training = driver->placeOf(u"TRAINING"_s);
    driver->tap(u"confirmAd"_s);
    ASSERT_TRUE(driver->waitFor([] { return !GUIEmployeeDataHandler::getInstance()->bIsBusy(); }));
    driver->tapAtOnce(training);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"train%1"_s.arg(id(u"Wolnicka"_s))));
}

TEST_F(StaffTest, TheFormKeepsWhatIsAdvertised)
{
    open<GUIScreenEmployees>();
    tap(u"JOB ADS"_s);
    const Ref<GUISpinner> job = parts<GUISpinner>().back();
    const int nOther = job->getSelectedIndex() + 1;
    job->selectItemAt(nOther);
    const Ref<GUIBaseThermometer> skill = parts<GUIBaseThermometer>().back();
    const auto balloon = parts<GUIThermometerBalloon>(skill.get()).front();
    EXPECT_EQ(parts<GUIText>(balloon.get()).front()->sText(), u"0");
    skill->currentValue(50);
    tap(u"confirmAd"_s);
    ASSERT_TRUE(driver->sees(u"is looking for"_s));
    EXPECT_EQ(job->getSelectedIndex(), nOther);
    EXPECT_TRUE(driver->sees(u"50 to 70"_s));
    // A second one costs as much again.
    tap(u"confirmAd"_s);
    EXPECT_TRUE(driver->sees(u"what it has cost is lost. Place the new one for"_s));
    shot(u"staff-second-ad"_s);
}

// An advertisement runs, so the player is asked whether to end it.
TEST_F(StaffTest, AQuestionEndsWhenItsPriceChanges)
{
    open<GUIScreenEmployees>();
    tap(u"JOB ADS"_s);
    tap(u"confirmAd"_s);
    tap(u"confirmAd"_s);
    EXPECT_TRUE(driver->sees(u"YES"_s));
    const Value rules = host.rows().row(u"v_config_employee"_s);
    Value costs = rules[u"jobads_cost"_s];
    for (const QString& sSkill : costs.keys())
        costs.set(sSkill, costs[sSkill].toNumber() + 1000);
    host.gateway().push(u"v_config_employee"_s, rules);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_FALSE(driver->sees(u"YES"_s));
}

TEST_F(StaffTest, TwoQuickTapsDeleteOneLetter)
{
    const QList<Value> doctors =
        host.rows().matching(u"employee"_s, Value::record({{u"v_employee_type"_s, u"doctor"}}));
    for (Value doctor : doctors)
        doctor.set(u"status"_s, u"application_noticed");
    open<GUIScreenEmployees>();
    tap(u"APPLICATIONS"_s);
    tap(u"job_doctor"_s);
    const auto letters = [] { return GUIEmployeeDataHandler::applications(u"doctor"_s); };
    ASSERT_EQ(letters().size(), 2);
    // After the first tap the second letter takes this place, and must not go as well.
    const QPointF place = driver->placeOf(u"delete%1"_s.arg(letters().first()->employee_id));
    for (const double nBetween : {0.1, 0.2, 0.3}) {
        driver->tap(place);
        driver->wait(nBetween);
    }
    driver->wait(2);
    EXPECT_EQ(letters().size(), 1);
}

// The gateway has the client read all letters anew after each deletion. Those that are left stay under the finger.
TEST_F(StaffTest, WhoHasDeletedALetterHiresTheOneThatHeSees)
{
    readSixLetters();
    // The first letter stands at the right, so the arrow to the left leads on.
    for (int i = 0; i < 3; ++i)
        tap(u"slideLeft"_s);
    const int nWanted = id(u"Applicant3"_s);
    const QPointF place = driver->placeOf(u"hire%1"_s.arg(nWanted));
    tap(u"delete%1"_s.arg(id(u"Applicant4"_s)));
    shot(u"staff-letter-deleted"_s);
    EXPECT_FALSE(driver->sees(u"delete%1"_s.arg(id(u"Applicant4"_s))));
    tap(place);
    EXPECT_EQ(UtilsEmployee::getHired(u"doctor"_s)->employee_id, nWanted);
}

// Two letters are seen as a whole, and of the third one only the right edge, without the name.
TEST_F(StaffTest, NobodyAnswersALetterThatIsCutOff)
{
    readSixLetters();
    const auto placeOf = [&](const QString& sButton, int nLetter) {
        return driver->placeOf(sButton + QString::number(id(u"Applicant%1"_s.arg(nLetter))));
    };
    const auto letters = GUIEmployeeDataHandler::applications(u"doctor"_s);
    for (const QString& sButton : {u"delete"_s, u"hire"_s})
        tap(2 * placeOf(sButton, 1) - placeOf(sButton, 0));
    EXPECT_EQ(GUIEmployeeDataHandler::applications(u"doctor"_s).size(), letters.size());
    tap(u"slideLeft"_s);
    tap(placeOf(u"hire"_s, 2));
    EXPECT_EQ(UtilsEmployee::getHired(u"doctor"_s)->employee_id, id(u"Applicant2"_s));
}

TEST_F(StaffTest, AClosedLetterThatIsCutOffCanBeOpened)
{
    readSixLetters(GUI_Enum_Employee::EMPLOYEE_STATE_APPLIED);
    const auto placeOf = [&](int nLetter) {
        return driver->placeOf(u"letter%1"_s.arg(id(u"Applicant%1"_s.arg(nLetter))));
    };
    // Only its right edge is seen.
    const QPointF width = placeOf(0) - placeOf(1);
    tap(placeOf(1) - width + QPointF(0.3 * width.x(), 0));
    EXPECT_EQ(count(u"set_application_noticed"_s), 1);
}

// The player reads a piece of news and closes its bubble by a tap that hits a button.
TEST_F(StaffTest, ATapThatClosesABubbleAnswersNoLetter)
{
    readSixLetters();
    const auto letters = GUIEmployeeDataHandler::applications(u"doctor"_s);
    for (const QString& sButton : {u"delete"_s, u"hire"_s}) {
        tap(parts<GUIUserEventsIconBarIcon>().back());
        tap(sButton + QString::number(id(u"Applicant1"_s)));
    }
    EXPECT_EQ(GUIEmployeeDataHandler::applications(u"doctor"_s).size(), letters.size());
    EXPECT_FALSE(UtilsEmployee::getHired(u"doctor"_s));
}

TEST_F(StaffTest, WithoutJobsTheScreenIsEmpty)
{
    host.rows().row(u"v_config_employee"_s).remove(u"employee_type_names"_s);
    open<GUIScreenEmployees>();
    tap(u"slideLeft"_s);
    driver->swipe(QPointF(640, 360), 1);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"job_doctor"_s));
}

// Some gateways send an empty list where there is no advertisement.
TEST_F(StaffTest, AnEmptyAdvertisementIsNone)
{
    host.rows().row(u"v_config_employee"_s).set(u"jobads_running_ad"_s, Value::list());
    open<GUIScreenEmployees>();
    tap(u"JOB ADS"_s);
    EXPECT_FALSE(driver->sees(u"is looking for"_s));
    // No other one has to end for a new one.
    tap(u"confirmAd"_s);
    EXPECT_EQ(host.count(u"processData Employee create_job_ad"_s), 1);
}

// The gateway has the client forget all who can be trained, and read them anew.
TEST_F(StaffTest, WhoIsChosenForATrainingStaysChosenWhenTheListIsReadAnew)
{
    open<GUIScreenEmployees>();
    tap(u"TRAINING"_s);
    const QString sNobody = u"Tap somebody in the list"_s;
    const int nFootballer = id(u"Solbakke"_s);
    for (int i = 0; i < 3; ++i) {
        driver->swipe(u"train%1"_s.arg(id(u"Castelvero"_s)), 0, -1);
        driver->wait(1);
    }
    tap(u"train%1"_s.arg(nFootballer));
    ASSERT_FALSE(driver->sees(sNobody));
    const int nRole = parts<GUI_KQ_TextStepper>().back()->getSelectedIndex() + 1;
    parts<GUI_KQ_TextStepper>().back()->selectItemAt(nRole);
    host.gateway().outdate(u"getData"_s, u"employee"_s, u"employee_refresh_aspirants"_s);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_FALSE(driver->sees(sNobody));
    EXPECT_EQ(parts<GUI_KQ_TextStepper>().back()->getSelectedIndex(), nRole);
}
