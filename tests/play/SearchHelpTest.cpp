// The search for clubs, and the letters to the support.

#include "frame/searchMenu/GUIWindowClubSearch.h"
#include "frame/support/GUIWindowAppRatingSupport.h"
#include "frame/support/GUIWindowSupport.h"
#include "frame/support/SupportPost.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_Button.h"
#include "play/FileDialog.h"
#include "play/Play.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

namespace {

struct SearchHelpTest : Play {
    // The host's page to which letters go.
    const QString SendLetter = u"support/contactSupport.php"_s;

    // Opens any screen: the buttons for the search and the help stand beside all of them.
    void open()
    {
        Play::open<GUIScreenFinances>();
        driver->wait(1);
    }
    void type(const QString& field, const QString& text)
    {
        driver->tap(field);
        driver->type(text);
        // A tap beside the window in which the player types closes it.
        driver->tap(QPointF(5, 5));
        driver->wait(1.5);
    }
    void choose(const QString& list, const QString& option)
    {
        tap(list);
        tap(option);
    }
    bool isSendable() const { return as<GUI_KQ_Button>(driver->find(u"sendToSupport"_s))->bEnabled(); }
};

} // namespace

// The windows open a moment after the tap, and the player knows already where he taps next.
TEST_F(SearchHelpTest, TheWindowsTakeHisNextTapAsSoonAsHeSeesThem)
{
    open();
    for (const QString& sButton : {u"menu_search"_s, u"menu_questions_answers"_s}) {
        tap(sButton);
        const QPointF cross = driver->placeOf(u"closeWindow"_s);
        tap(u"closeWindow"_s);
        driver->tap(sButton);
        ASSERT_TRUE(driver->waitFor([this] { return driver->sees(u"closeWindow"_s); }, 1));
        driver->wait(0.25);
        driver->tapAtOnce(cross);
        driver->wait(1);
        EXPECT_FALSE(driver->sees(u"closeWindow"_s)) << qPrintable(sButton);
    }
}

TEST_F(SearchHelpTest, AClubIsFoundAndVisited)
{
    // A name may hold what looks like a tag, as that of Mateo's club does now.
    host.rows().byId(u"club"_s, 7003).set(u"name"_s, u"Real <u>Costaluna"_s);
    open();
    shot(u"search-menu"_s);
    tap(u"menu_search"_s);
    // A search needs three letters.
    type(u"searchText"_s, u"re"_s);
    EXPECT_EQ(host.count(u"getData clubSearch"_s), 0);
    shot(u"search-empty"_s);
    // The field still holds "re".
    type(u"searchText"_s, u"a"_s);
    EXPECT_EQ(host.count(u"getData clubSearch"_s), 1);
    EXPECT_TRUE(driver->sees(u"Mateo"_s));
    shot(u"search"_s);
    // Mateo was found by his club. Without this tick only the names of managers count.
    tap(u"Club name"_s);
    EXPECT_EQ(host.count(u"getData clubSearch"_s), 2);
    EXPECT_FALSE(driver->sees(u"Mateo"_s));
    tap(u"Club name"_s);
    driver->tap(u"Mateo"_s);
    driver->tap(u"VISIT CLUB"_s);
    EXPECT_TRUE(arrivesAt(u"opponent"_s));
    // The player sees his own club as its visitors do.
    tap(u"menu_search"_s);
    type(u"searchText"_s, u"Robin"_s);
    driver->tap(u"Robin"_s);
    driver->tap(u"VISIT CLUB"_s);
    ASSERT_TRUE(driver->waitFor([] {
        const Ref<Data_club>& visited = DataStorageOpponent::dataClub();
        return visited && visited->club_id == DataStorage::dataClub()->club_id;
    }));
    EXPECT_TRUE(arrivesAt(u"opponent"_s));
    shot(u"search-own-club"_s);
}

// Ingrid leads three clubs, and two of them play in no league.
TEST_F(SearchHelpTest, AClubInNoLeagueSaysSo)
{
    open();
    tap(u"menu_search"_s);
    type(u"searchText"_s, u"ingrid"_s);
    EXPECT_TRUE(driver->sees(u"In no league"_s));
    EXPECT_FALSE(driver->sees(u"0 / 0"_s));
    shot(u"search-no-league"_s);
}

// The window opens a moment after the tap, with the button lit. Whoever logs out meanwhile sees none.
TEST_F(SearchHelpTest, TheButtonIsLitUntilItsWindowCloses)
{
    open();
    EXPECT_FALSE(driver->sees(u"menu_light"_s));
    driver->tap(u"menu_search"_s);
    EXPECT_TRUE(driver->sees(u"menu_light"_s));
    driver->tap(u"menu_questions_answers"_s);
    EXPECT_TRUE(parts<GUIWindowSupport>().empty());
    driver->wait(1);
    EXPECT_EQ(parts<GUIWindowSupport>().size(), 1U);
    EXPECT_TRUE(parts<GUIWindowClubSearch>().empty());
    shot(u"search-menu-lit"_s);
    parts<GUIWindowSupport>().front()->close();
    EXPECT_FALSE(driver->sees(u"menu_light"_s));
    driver->tap(u"menu_search"_s);
    game().logout();
    driver->wait(1);
    EXPECT_TRUE(parts<GUIWindowClubSearch>().empty());
}

TEST_F(SearchHelpTest, ALetterThatLacksSomethingSaysWhat)
{
    open();
    tap(u"menu_questions_answers"_s);
    tap(u"WRITE TO US"_s);
    const auto lacks = [this](const QString& sWhat) {
        tap(u"sendToSupport"_s);
        return driver->sees(sWhat);
    };
    EXPECT_TRUE(lacks(u"Please fill in: What is it about?"_s));
    choose(u"label_support_question_type"_s, u"The game"_s);
    enter(u"Subject"_s, u"Login"_s);
    type(u"supportMessage"_s, u"I can't log in on my other phone."_s);
    EXPECT_TRUE(lacks(u"Subject: At least 6 characters"_s));
    enter(u"Subject"_s, u" fails"_s);
    EXPECT_TRUE(isSendable());
}

TEST_F(SearchHelpTest, ALetterToTheSupportArrives)
{
    open();
    tap(u"menu_questions_answers"_s);
    shot(u"help"_s);
    tap(u"WRITE TO US"_s);
    choose(u"label_support_question_type"_s, u"A payment"_s);
    choose(u"label_subject"_s, u"My stars have not come"_s);
    shot(u"help-payment"_s);
    type(u"supportMessage"_s, u"I have paid twice."_s);
    // A letter about a payment must also say how the player has paid.
    EXPECT_FALSE(isSendable());
    choose(u"label_support_provider"_s, u"Credit card"_s);
    shot(u"help-letter"_s);
    ASSERT_TRUE(isSendable());

    host.fail(GameHost::Fault::Unavailable, SendLetter);
    driver->tap(u"sendToSupport"_s);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"Your message could not be sent. Please try again."_s); }));
    driver->tap(u"OK"_s);
    driver->wait(2);
    host.fail(GameHost::Fault::None, SendLetter);
    ASSERT_TRUE(isSendable());
    driver->tap(u"sendToSupport"_s);
    driver->wait(3);
    EXPECT_FALSE(isSendable());
    EXPECT_EQ(host.count(SendLetter), 2);
    // The subject of such a letter is how the player has paid: "Credit card". "refernce" is spelled as the server wants
    // it.
    for (const char* part :
         {"category=payment", "payment_method=credit_card", "subject=Credit", "refernce=", "accountId="})
        EXPECT_TRUE(host.received().contains(part)) << part;
    EXPECT_TRUE(host.received().contains("salt=" + SupportPost::salt().toUtf8()));
    // The letter can go out once more, with another address for the answer.
    enter(u"E-mail"_s, u".org"_s);
    EXPECT_TRUE(isSendable());
}

TEST_F(SearchHelpTest, APictureTravelsWithTheLetter)
{
    QFile file(folder.filePath(u"screen.png"_s));
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write("what he has seen");
    file.close();
    open();
    tap(u"menu_questions_answers"_s);
    tap(u"WRITE TO US"_s);
    choose(u"label_support_question_type"_s, u"Something doesn't work"_s);
    driver->tap(u"attach"_s);
    chooseInDialog(file.fileName());
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"screen.png"_s));
    driver->tap(u"REMOVE PICTURE"_s);
    EXPECT_FALSE(driver->sees(u"screen.png"_s));
    driver->tap(u"attach"_s);
    chooseInDialog(file.fileName());
    driver->wait(1);
    shot(u"help-picture"_s);

    enter(u"Subject"_s, u"The line-up"_s);
    type(u"supportMessage"_s, u"My striker has gone."_s);
    // On a slow line the form shows that the letter is being sent, and sends it once.
    host.delayCalls(2000);
    driver->tap(u"sendToSupport"_s);
    driver->wait(0.5);
    EXPECT_TRUE(driver->sees(u"Sending …"_s));
    EXPECT_FALSE(isSendable());
    shot(u"help-sent"_s);
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"Sending …"_s));
    EXPECT_TRUE(host.received().contains("what he has seen"));
    EXPECT_TRUE(host.received().contains("The line-up"));
    EXPECT_FALSE(driver->sees(u"ERROR"_s));
    // The same letter may go out once more without the picture.
    EXPECT_FALSE(isSendable());
    driver->tap(u"REMOVE PICTURE"_s);
    EXPECT_TRUE(isSendable());
}

TEST_F(SearchHelpTest, ALetterThatFailsAfterItsFormWasClosedIsNotLost)
{
    open();
    make<GUIWindowAppRatingSupport>();
    driver->wait(1);
    type(u"supportMessage"_s, u"Too many buttons."_s);
    host.fail(GameHost::Fault::Unavailable, SendLetter);
    host.delayCalls(2000);
    driver->tap(u"sendToSupport"_s);
    parts<GUIWindowAppRatingSupport>().front()->close();
    // Another form doesn't have all of the letter. So the player is asked whether the first one shall go out again.
    make<GUIWindowAppRatingSupport>();
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"Your message could not be sent. Please try again."_s); }));
    host.fail(GameHost::Fault::None, SendLetter);
    shot(u"help-failed"_s);
    driver->tap(u"TRY AGAIN"_s);
    // The form that is open meanwhile can't send another one.
    EXPECT_FALSE(isSendable());
    driver->wait(3);
    EXPECT_EQ(host.count(SendLetter), 2);
    EXPECT_TRUE(host.received().contains("message=Too"));
}

TEST_F(SearchHelpTest, WhatIsAddedWhileALetterGoesOutCanBeSentToo)
{
    open();
    tap(u"menu_questions_answers"_s);
    tap(u"WRITE TO US"_s);
    choose(u"label_support_question_type"_s, u"Something doesn't work"_s);
    enter(u"Subject"_s, u"The line-up"_s);
    type(u"supportMessage"_s, u"My striker has gone."_s);
    host.delayCalls(8000);
    driver->tap(u"sendToSupport"_s);
    type(u"supportMessage"_s, u" And my keeper."_s);
    EXPECT_FALSE(isSendable());
    driver->wait(10);
    EXPECT_TRUE(isSendable());
}

TEST_F(SearchHelpTest, WhatALetterIsAboutWaitsWithIt)
{
    const auto openForm = [this] {
        for (const Ref<GUIWindowSupport>& window : parts<GUIWindowSupport>())
            window->close();
        tap(u"menu_questions_answers"_s);
        tap(u"WRITE TO US"_s);
    };
    open();
    openForm();
    choose(u"label_support_question_type"_s, u"The game"_s);
    enter(u"Subject"_s, u"Two players"_s);
    openForm();
    EXPECT_TRUE(driver->sees(u"The game"_s));
    EXPECT_TRUE(driver->sees(u"Two players"_s));
    choose(u"label_support_question_type"_s, u"A payment"_s);
    choose(u"label_subject"_s, u"My stars have not come"_s);
    choose(u"label_support_provider"_s, u"Credit card"_s);
    type(u"supportMessage"_s, u"I have paid twice."_s);
    game().logout();
    ASSERT_TRUE(logIn());
    open();
    openForm();
    shot(u"help-draft"_s);
    ASSERT_TRUE(isSendable());
    // The letter arrives while another form is open, which was filled with the same draft.
    host.delayCalls(3000);
    driver->tap(u"sendToSupport"_s);
    openForm();
    EXPECT_TRUE(driver->sees(u"Credit card"_s));
    driver->wait(5);
    EXPECT_TRUE(host.received().contains("payment_method=credit_card"));
    EXPECT_FALSE(driver->sees(u"A payment"_s));
    host.delayCalls(0);
    openForm();
    EXPECT_FALSE(driver->sees(u"A payment"_s));
}

// The form is filled from the draft, which is on its way already.
TEST_F(SearchHelpTest, AFormThatIsOpenedAgainLetsGoOfTheLetterThatHasArrived)
{
    open();
    make<GUIWindowAppRatingSupport>();
    driver->wait(1);
    type(u"supportMessage"_s, u"Too many buttons."_s);
    host.delayCalls(5000);
    driver->tap(u"sendToSupport"_s);
    parts<GUIWindowAppRatingSupport>().front()->close();
    make<GUIWindowAppRatingSupport>();
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"Too many buttons."_s));
    driver->wait(6);
    EXPECT_FALSE(driver->sees(u"Too many buttons."_s));
    EXPECT_FALSE(isSendable());
}

// A player who gives the game few stars is asked what it lacks.
TEST_F(SearchHelpTest, ARatingCanBeExplained)
{
    open();
    make<GUIWindowAppRatingSupport>();
    driver->wait(1);
    shot(u"rating"_s);
    type(u"supportMessage"_s, u"Too many buttons."_s);
    driver->tap(u"sendToSupport"_s);
    EXPECT_TRUE(driver->waitFor([&] { return !driver->sees(u"WHAT CAN WE DO BETTER?"_s); }));
    EXPECT_TRUE(host.received().contains("category=apprating_android"));
}
