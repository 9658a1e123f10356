#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/search/GUIComboSearchClub.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "play/Play.h"
#include "runtime/display/Stage.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/social/screens/friendList/GUIScreenFriendList.h"
#include "views/social/screens/mails/GUIScreenMails.h"
#include "views/social/screens/mails/MailDraft.h"
#include "views/social/screens/tellAFriend/GUIScreenTellAFriend.h"

namespace {

struct SocialTest : Play {
    // Returns the arguments of the last call of this name.
    QList<Value> sent(const QString& sCall) const
    {
        for (auto request = host.requests().rbegin(); request != host.requests().rend(); ++request)
            if (request->name == sCall)
                return request->arguments;
        return {};
    }

    int accountId(const QString& sAlias) { return host.rows().row(u"account."_s + sAlias)[u"account_id"_s].toInt(); }

    // Closes a bubble, or the window in which the player types, by a tap beside it.
    void tapBeside() { tap(QPointF(5, 5)); }
    void type(const QString& sField, const QString& sText)
    {
        tap(sField);
        driver->type(sText);
        tapBeside();
    }
    // Opens the form for an answer to that manager's newest mail.
    void reply(const QString& sWriter)
    {
        open<GUIScreenMails>();
        tap(u"INBOX"_s);
        tap(sWriter);
        tap(u"REPLY"_s);
    }

    // Returns what ticks the mail in that row.
    Node* boxOf(int nRow) const { return parts<GUI_KQ_CheckBox>().at(nRow)->clickLayer().get(); }

    // The argument with which the mails open at the form for a new one.
    const Value Write = Value::record({{u"sType"_s, u"mail_write"}});
};

} // namespace

TEST_F(SocialTest, FriendsAndRequestsFollowWhatHappens)
{
    // A friend who no longer plays still has his place in a league.
    Value inactive = host.rows().matching(u"buddylist"_s, Value::record({{u"v_is_active"_s, false}})).constFirst();
    inactive.set(u"buddy_club_db"_s, u"int");
    for (const QString& sPlace : {u"v_league_layer"_s, u"v_league_division"_s, u"v_league_pos"_s})
        inactive.set(sPlace, 18);
    open<GUIScreenFriendList>();
    EXPECT_TRUE(driver->sees(u"Manages three clubs"_s));
    EXPECT_TRUE(driver->sees(u"Inactive"_s));
    EXPECT_TRUE(std::ranges::any_of(parts<GUIText>(), [](const auto& text) {
        return text->sText() == UtilsLoca::getLeagueString(u"int"_s) &&
               text->styleGUIText()->sAlign == GUI_Enum_Alignment::CENTER;
    }));
    EXPECT_FALSE(driver->sees(u"place 18"_s));
    shot(u"friends"_s);
    // Two quick taps are one. The first pair opens a friend's bubble, and the second asks whether to remove him.
    const auto tapTwice = [this](const QPointF& place) {
        driver->tap(place);
        driver->tap(place);
        driver->wait(1);
    };
    tapTwice(driver->placeOf(parts<GUIDataGridCell_ContextButton>().front().get()));
    shot(u"friends-options"_s);
    // The question has its checkmark on the left half of REMOVE, where it must not take the second tap.
    tapTwice(driver->placeOf(u"REMOVE"_s) - QPointF(40, 0));
    // This is the name of the checkmark.
    EXPECT_TRUE(driver->sees(u"confirmAction"_s));
    EXPECT_EQ(host.count(u"setElement buddylist remove"_s), 0);
    // The player has begun something here, so a tap elsewhere leaves the bubble open.
    tapBeside();
    EXPECT_TRUE(driver->sees(u"confirmAction"_s));
    tap(u"X"_s);
    tap(u"SENT"_s);
    EXPECT_TRUE(driver->sees(u"You have no open requests."_s));
    tap(u"RECEIVED"_s);
    EXPECT_TRUE(driver->sees(u"Kasia"_s));
    shot(u"friends-in"_s);
    tap(parts<GUIDataGridCell_ContextButton>().front().get());
    // While the answer is on its way, the request can't be denied. After a refusal it can.
    const QString sConfirm = u"setElement buddylist confirm"_s;
    host.fail(GameHost::Fault::Refusal, sConfirm);
    host.delayCalls(2000);
    tap(u"ACCEPT"_s);
    tap(u"REFUSE"_s);
    EXPECT_FALSE(driver->sees(u"confirmAction"_s));
    host.delayCalls(0);
    host.fail(GameHost::Fault::None, sConfirm);
    tap(u"OK"_s);
    tap(u"REFUSE"_s);
    EXPECT_TRUE(driver->sees(u"confirmAction"_s));
    tap(u"cancelAction"_s);
    tap(u"ACCEPT"_s);
    EXPECT_TRUE(driver->sees(u"Nobody is waiting for your answer."_s));
    tap(u"FRIENDS"_s);
    EXPECT_TRUE(driver->sees(u"Kasia"_s));
}

TEST_F(SocialTest, AFriendsMenuSaysWhatIsNotPossible)
{
    // The player has a one-on-one already.
    Value state = host.rows().row(u"v_torvel1on1"_s);
    state.set(u"is_available"_s, false);
    host.gateway().push(u"v_torvel1on1"_s, state);
    driver->wait(31);
    open<GUIScreenFriendList>();
    const auto menus = parts<GUIDataGridCell_ContextButton>();
    tap(menus.front().get());
    tap(u"SINGLE MATCH"_s);
    EXPECT_TRUE(driver->sees(u"You are already busy with another one-on-one."_s));
    tap(u"FRIENDLY"_s);
    EXPECT_TRUE(driver->sees(u"The game arranges the friendlies."_s));
    shot(u"friends-no-friendly"_s);
    tap(u"X"_s);
    // The last one no longer plays.
    tap(menus.back().get());
    tap(u"WRITE A MESSAGE"_s);
    EXPECT_TRUE(driver->sees(u"This club is inactive."_s));
    shot(u"friends-inactive"_s);
}

// A name that is written from the right must not turn the one beside it.
TEST_F(SocialTest, TheClubsOfAManagerStandInTheirOrder)
{
    // The two marks around a name keep its direction from what stands beside it.
    const QString sName = u"שלום"_s, sShielded = QChar(0x2068) + sName + QChar(0x2069);
    for (Value club : host.rows().table(u"club"_s))
        club.set(u"name"_s, sName);
    open<GUIScreenFriendList>();
    tap(u"Manages three clubs"_s);
    const QString sClubs = sShielded + u", "_s + sShielded;
    EXPECT_TRUE(
        std::ranges::any_of(parts<GUIText>(), [&](const auto& text) { return text->sText().contains(sClubs); }));
}

TEST_F(SocialTest, AFriendsPlaceFollowsTheMatchDay)
{
    open<GUIScreenFriendList>();
    EXPECT_FALSE(driver->sees(u"place 17"_s));
    for (Value place : host.rows().table(u"league"_s))
        place.set(u"pos"_s, 17);
    host.gateway().push(u"league"_s, host.rows().row(u"league.own"_s));
    // By then the client has asked for news.
    driver->wait(40);
    EXPECT_TRUE(driver->sees(u"place 17"_s));
}

// While the bubble of a request is open, another request comes above it in the list.
TEST_F(SocialTest, TheMenuOfARequestOutlivesNews)
{
    open<GUIScreenFriendList>();
    tap(u"RECEIVED"_s);
    tap(parts<GUIDataGridCell_ContextButton>().front().get());
    const Value request = host.rows().row(u"buddylist.incoming"_s);
    Value another = request.copyOfMembers();
    another.remove(u"buddylist_id"_s);
    another.set(u"buddy_account_id"_s, 4305);
    another.set(u"buddy_alias"_s, u"Ahmed");
    host.rows().remove(u"buddylist"_s, request);
    host.rows().add(u"buddylist"_s, another);
    host.rows().add(u"buddylist"_s, request);
    host.gateway().outdate(u"getData"_s, u"buddylist"_s);
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"Ahmed"_s); }));
    driver->wait(1);
    ASSERT_TRUE(driver->sees(u"ACCEPT"_s));
    shot(u"friends-another-request"_s);
    tap(u"ACCEPT"_s);
    EXPECT_EQ(sent(u"setElement buddylist confirm"_s).value(1).toText(), request[u"buddylist_id"_s].toText());
}

TEST_F(SocialTest, AnAnswerGoesToWhoHasWrittenAndSurvivesALookElsewhere)
{
    open<GUIScreenMails>();
    tap(u"Jonas"_s);
    tap(u"Ingrid"_s);
    shot(u"mails"_s);
    tap(u"REPLY"_s);
    EXPECT_TRUE(driver->sees(u"Re: Up for a one-on-one?"_s));
    shot(u"mails-new"_s);
    type(u"mailBody"_s, u"With pleasure!"_s);
    open<GUIScreenFinances>();
    open<GUIScreenMails>(Write);
    EXPECT_TRUE(driver->sees(u"With pleasure!"_s));
    tap(u"sendMail"_s);
    const Value mail = sent(u"processData privateMessage write"_s).last();
    EXPECT_EQ(mail[u"recipient_account_id"_s].toInt(), accountId(u"ingrid"_s));
    EXPECT_EQ(mail[u"body"_s].toText(), u"With pleasure!");
    // The folder of sent mails is next, and the form is free again.
    EXPECT_TRUE(driver->sees(u"Re: Greetings from the bay"_s));
    EXPECT_EQ(MailDraft::getInstance()->nRecipient, 0);
    EXPECT_TRUE(MailDraft::getInstance()->sBody.isEmpty());
}

// The row that he has tapped is marked at once, but its mail takes a while to come, or does not come at all.
TEST_F(SocialTest, NobodyIsReportedForTheMailThatWasOpenBefore)
{
    const QString sRead = u"getData privateMessage message"_s;
    open<GUIScreenMails>();
    tap(u"Ingrid"_s);
    host.delayAnswers(5000, {sRead});
    driver->tap(u"Jonas"_s);
    driver->wait(0.5);
    driver->tap(u"REPORT"_s);
    driver->tap(u"REPLY"_s);
    driver->wait(0.5);
    EXPECT_FALSE(driver->sees(GLocale::getLang(u"text_reason"_s)));
    EXPECT_FALSE(driver->sees(u"sendMail"_s));
    driver->wait(6);
    host.delayAnswers(0);
    host.fail(GameHost::Fault::Refusal, sRead);
    tap(u"Kasia"_s);
    tap(u"OK"_s);
    tap(u"REPLY"_s);
    EXPECT_FALSE(driver->sees(u"sendMail"_s));
    host.fail(GameHost::Fault::None);
    tap(u"Jonas"_s);
    tap(u"REPLY"_s);
    EXPECT_EQ(MailDraft::getInstance()->nRecipient, accountId(u"jonas"_s));
}

// The hits for what he has typed before must not lie over the subject, where his next tap would choose one of them.
TEST_F(SocialTest, AFriendWhoIsChosenInsteadOfAHitGetsTheMail)
{
    open<GUIScreenMails>(Write);
    tap(static_cast<Node*>(parts<GUIComboSearchAccount>().front()->inputField().get()));
    driver->type(u"ing"_s);
    tapBeside();
    driver->wait(2);
    ASSERT_TRUE(driver->sees(u"Nordvik BK"_s));
    tap(u"mailFriends"_s);
    tap(u"Mateo"_s);
    tap(u"mailHeader"_s);
    EXPECT_EQ(MailDraft::getInstance()->sRecipient, u"Mateo");
}

TEST_F(SocialTest, TheNextPageOfMailsComesInTheServersOrder)
{
    constexpr int Mails = 40;
    // The newest mail comes first. By subject it is the last, since the first tap sorts from the end of the alphabet.
    for (int i = 0; i < Mails; ++i)
        host.rows().add(u"private_message"_s, Value::record({{u"account_1_id"_s, accountId(u"own"_s)},
                                                             {u"account_2_alias"_s, u"Jonas"_s},
                                                             {u"deleted_by_1"_s, 0},
                                                             {u"header"_s, u"Mail %1"_s.arg(i, 2)},
                                                             {u"stamp"_s, host.time() - i}}));
    open<GUIScreenMails>();
    const auto grid = parts<GUI_KQ_DataGridPageable>().front();
    const auto isNewestFirst = [&] {
        return std::ranges::is_sorted(grid->getVectRowsWithoutOverlays(), std::greater(),
                                      [](const auto& row) { return as<Data_private_message>(row->data())->stamp; });
    };
    EXPECT_TRUE(isNewestFirst());
    tap(u"Subject"_s);
    EXPECT_FALSE(isNewestFirst());
    grid->scrollPaneY()->scrollVertically(-grid->scrollPaneY()->getScrollHeight());
    driver->wait(1);
    tap(u"NEXT"_s);
    EXPECT_EQ(grid->nCurrentChunk(), 1);
    EXPECT_TRUE(isNewestFirst());
    // The page stays while he looks at what he has sent.
    tap(u"SENT"_s);
    tap(u"INBOX"_s);
    EXPECT_EQ(grid->nCurrentChunk(), 1);
}

TEST_F(SocialTest, EachRecipientHasHisOwnLetterAlsoAfterTheNextLogin)
{
    for (const QString& sWriter : {u"Jonas"_s, u"Ingrid"_s}) {
        reply(sWriter);
        EXPECT_FALSE(driver->sees(u"Dear"_s));
        type(u"mailBody"_s, u"Dear "_s + sWriter);
    }
    // Another player on this phone sees neither letter.
    game().logout(ForgetLogin);
    driver->tap(u"No account yet?"_s);
    ASSERT_TRUE(isIn());
    open<GUIScreenMails>(Write);
    EXPECT_TRUE(driver->sees(u"sendMail"_s));
    EXPECT_FALSE(driver->sees(u"Dear"_s));
    game().logout(ForgetLogin);
    driver->wait(1);
    ASSERT_TRUE(logIn());
    open<GUIScreenMails>(Write);
    EXPECT_TRUE(driver->sees(u"Dear Ingrid"_s));
    MailDraft::getInstance()->writeTo(accountId(u"jonas"_s), u"Jonas"_s);
    open<GUIScreenMails>(Write);
    EXPECT_TRUE(driver->sees(u"Dear Jonas"_s));
    EXPECT_TRUE(driver->sees(u"Re: Well played!"_s));
}

TEST_F(SocialTest, WhoChoosesTheRecipientLastLosesNeitherLetter)
{
    const auto choose = [&](const QString& sAlias) {
        tap(u"mailFriends"_s);
        tap(sAlias);
    };
    open<GUIScreenMails>(Write);
    choose(u"Mateo"_s);
    type(u"mailHeader"_s, u"Friendly"_s);
    type(u"mailBody"_s, u"Shall we play on Friday?"_s);
    // Begins another letter, to nobody yet.
    MailDraft::getInstance()->writeTo(0, {});
    open<GUIScreenMails>(Write);
    type(u"mailHeader"_s, u"Thanks"_s);
    type(u"mailBody"_s, u"That was a good match."_s);
    // For Mateo there is the first letter already. Choosing him, or Ingrid by mistake, must not put it in place of this
    // one.
    for (const QString& sAlias : {u"Mateo"_s, u"Ingrid"_s, u"Mateo"_s}) {
        choose(sAlias);
        EXPECT_TRUE(driver->sees(u"That was a good match."_s));
    }
    tap(u"sendMail"_s);
    EXPECT_EQ(sent(u"processData privateMessage write"_s).last()[u"body"_s].toText(), u"That was a good match.");
    // The first letter waits for Mateo, and for nobody else.
    for (const QString& sAlias : {u"Ingrid"_s, u"Mateo"_s}) {
        open<GUIScreenMails>(Write);
        choose(sAlias);
        EXPECT_EQ(driver->sees(u"Shall we play on Friday?"_s), sAlias == u"Mateo");
    }
}

// He changes his mind about who gets a letter, although he has begun another one to that friend.
TEST_F(SocialTest, ALetterNeverGetsIntoOneToSomebodyElse)
{
    const auto begin = [this](const QString& sWriter, const QString& sText) {
        reply(sWriter);
        type(u"mailBody"_s, sText);
    };
    begin(u"Jonas"_s, u"Thanks, Jonas!"_s);
    begin(u"Ingrid"_s, u"Shall we play on Friday?"_s);
    tap(u"mailFriends"_s);
    tap(u"Jonas"_s);
    EXPECT_TRUE(driver->sees(u"Shall we play on Friday?"_s));
    reply(u"Ingrid"_s);
    EXPECT_FALSE(driver->sees(u"Thanks, Jonas!"_s));
}

// He looks at a mail before he has said to whom his own goes, taps REPLY, and takes the recipient out again.
TEST_F(SocialTest, ALetterWithoutARecipientNeverGetsIntoAnAnswer)
{
    const QString sLetter = u"Shall we play on Friday?"_s, sAnswer = u"Thanks, Jonas!"_s;
    const auto removeRecipient = [this] {
        tap(parts<GUIWindowCloseButton>(parts<GUIComboSearchAccount>().front()).front().get());
        EXPECT_EQ(MailDraft::getInstance()->nRecipient, 0);
    };
    open<GUIScreenMails>(Write);
    type(u"mailHeader"_s, u"Friendly"_s);
    type(u"mailBody"_s, sLetter);
    reply(u"Jonas"_s);
    removeRecipient();
    EXPECT_TRUE(driver->sees(sLetter));
    // He chooses Jonas by mistake.
    MailDraft::getInstance()->changeRecipient(accountId(u"jonas"_s), u"Jonas"_s);
    open<GUIScreenMails>(Write);
    removeRecipient();
    EXPECT_TRUE(driver->sees(sLetter));

    reply(u"Jonas"_s);
    EXPECT_FALSE(driver->sees(sLetter));
    type(u"mailBody"_s, sAnswer);
    removeRecipient();
    EXPECT_TRUE(driver->sees(sLetter));
    reply(u"Jonas"_s);
    EXPECT_TRUE(driver->sees(sAnswer));
}

// The player has begun a letter to a manager whose mail he answers. He goes on with it, and loses no word. Only the
// subject of an earlier answer gives way.
TEST_F(SocialTest, AnAnswerTakesUpWhatIsWrittenToTheSameManager)
{
    open<GUIScreenMails>();
    MailDraft& draft = *MailDraft::getInstance();
    draft.writeTo(accountId(u"ingrid"_s), u"Ingrid"_s);
    draft.sBody = u"Shall we train together?"_s;
    draft.keep();
    reply(u"Jonas"_s);
    reply(u"Ingrid"_s);
    EXPECT_TRUE(driver->sees(u"Re: Up for a one-on-one?"_s));
    EXPECT_TRUE(driver->sees(u"Shall we train together?"_s));
    const auto mail = make<Data_private_message>();
    mail->account_2_id = draft.nRecipient;
    mail->header = u"Lunch"_s;
    draft.answer(*mail);
    EXPECT_EQ(draft.sHeader, u"Re: Lunch");
    draft.sHeader = u"Training"_s;
    draft.answer(*mail);
    EXPECT_EQ(draft.sHeader, u"Training");
    EXPECT_EQ(draft.sBody, u"Shall we train together?");

    // He writes another text while this one is on its way.
    host.delayCalls(5000);
    draft.send();
    draft.sBody = u"With pleasure!"_s;
    draft.keep();
    ASSERT_TRUE(draft.bIsSending());
    ASSERT_TRUE(driver->waitFor([&] { return !draft.bIsSending(); }));
    EXPECT_EQ(draft.sBody, u"With pleasure!");
}

TEST_F(SocialTest, WhoLogsOutWhileHisMailIsOnItsWayDoesNotFindItUnsent)
{
    const QString sWrite = u"processData privateMessage write"_s;
    for (const bool bArrives : {true, false}) {
        reply(u"Ingrid"_s);
        type(u"mailBody"_s, u"With pleasure!"_s);
        host.fail(bArrives ? GameHost::Fault::None : GameHost::Fault::Refusal, sWrite);
        host.delayCalls(2000);
        driver->tap(u"sendMail"_s);
        driver->wait(0.5);
        game().logout();
        driver->wait(5);
        host.delayCalls(0);
        ASSERT_TRUE(logIn());
        open<GUIScreenMails>(Write);
        driver->wait(1);
        EXPECT_EQ(driver->sees(u"With pleasure!"_s), !bArrives);
        EXPECT_FALSE(MailDraft::getInstance()->bIsSending());
    }
}

// The mail is still being read over a slow connection when the list is read anew.
TEST_F(SocialTest, AMailOpensAlthoughAnotherOneArrives)
{
    open<GUIScreenMails>();
    constexpr double Slow = 40'000;
    host.delayCalls(Slow);
    driver->tap(u"Ingrid"_s);
    host.delayCalls(0);
    host.gateway().outdate(u"getData"_s, u"privateMessage"_s);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"REPLY"_s); }, 60));
    // The sender and the subject stand in the list and beside it.
    for (const QString& sText : {u"Ingrid"_s, u"Up for a one-on-one?"_s})
        EXPECT_EQ(std::ranges::count(parts<GUIText>(), sText, &GUIText::sText), 2) << qPrintable(sText);
}

// He has sent a mail over a slow line, gone elsewhere, and come back to write another one.
TEST_F(SocialTest, WhoOpensTheFormForHisNextMailStaysThere)
{
    open<GUIScreenMails>();
    MailDraft& draft = *MailDraft::getInstance();
    draft.changeRecipient(accountId(u"jonas"_s), u"jonas"_s);
    draft.sHeader = draft.sBody = u"Hello"_s;
    for (const bool bGoes : {true, false}) {
        open<GUIScreenMails>(Write);
        host.delayCalls(5000);
        tap(u"sendMail"_s);
        if (bGoes) {
            open<GUIScreenLeague>();
            open<GUIScreenMails>(Write);
        }
        ASSERT_TRUE(draft.bIsSending());
        driver->waitFor([&] { return !draft.bIsSending(); });
        host.delayCalls(0);
        driver->wait(2);
        // Who has stayed sees the mail among those that he has sent.
        EXPECT_EQ(driver->sees(u"mailBody"_s), bGoes);
        draft.changeRecipient(accountId(u"jonas"_s), u"jonas"_s);
        draft.sHeader = draft.sBody = u"Once more"_s;
    }
}

TEST_F(SocialTest, WhatIsWrittenWhileAMailGoesOutIsTheNextMail)
{
    open<GUIScreenMails>();
    MailDraft& draft = *MailDraft::getInstance();
    const auto writeTo = [&](const QString& sAlias) {
        draft.changeRecipient(accountId(sAlias), sAlias);
        open<GUIScreenMails>(Write);
    };
    draft.sHeader = draft.sBody = u"Hello"_s;
    writeTo(u"jonas"_s);
    constexpr double Slow = 5000;
    host.delayCalls(Slow);
    tap(u"sendMail"_s);
    ASSERT_TRUE(draft.bIsSending());
    writeTo(u"ingrid"_s);
    type(u"mailHeader"_s, u"Hello"_s);
    type(u"mailBody"_s, u"Hello Ingrid"_s);
    driver->waitFor([&] { return !draft.bIsSending(); });
    driver->wait(1);
    EXPECT_EQ(draft.sRecipient, u"ingrid");
    EXPECT_TRUE(draft.sBody.contains(u"Ingrid"_s));
    EXPECT_TRUE(driver->sees(u"sendMail"_s));
    // A refused mail stays in the form. Sanne and the player ignore each other.
    host.delayCalls(0);
    writeTo(u"sanne"_s);
    tap(u"sendMail"_s);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"One of you ignores the other."_s); }));
    EXPECT_TRUE(draft.sBody.contains(u"Ingrid"_s));
}

// He corrects a mail that is on its way, and would send both.
TEST_F(SocialTest, AMailThatIsOnItsWayCannotBeChanged)
{
    open<GUIScreenMails>();
    MailDraft& draft = *MailDraft::getInstance();
    draft.changeRecipient(accountId(u"jonas"_s), u"jonas"_s);
    draft.sHeader = draft.sBody = u"Hello"_s;
    open<GUIScreenMails>(Write);
    host.fail(GameHost::Fault::Refusal, u"processData privateMessage write"_s);
    host.delayCalls(10'000);
    driver->tap(u"sendMail"_s);
    type(u"mailBody"_s, u" Jonas"_s);
    ASSERT_TRUE(draft.bIsSending());
    EXPECT_EQ(draft.sBody, u"Hello");
    tap(u"OK"_s);
    type(u"mailBody"_s, u" Jonas"_s);
    EXPECT_EQ(draft.sBody, u"Hello Jonas");
}

// The player takes a mail for sent, and goes on with one that he has begun before.
TEST_F(SocialTest, AMailThatFailsIsNotLostToTheNextOne)
{
    open<GUIScreenMails>();
    MailDraft& draft = *MailDraft::getInstance();
    draft.writeTo(accountId(u"ingrid"_s), u"ingrid"_s);
    draft.sHeader = draft.sBody = u"Shall we train together?"_s;
    draft.writeTo(0, {});
    draft.changeRecipient(accountId(u"jonas"_s), u"jonas"_s);
    draft.sHeader = draft.sBody = u"Shall we play on Friday?"_s;
    host.fail(GameHost::Fault::Refusal, u"processData privateMessage write"_s);
    host.delayCalls(3000);
    draft.send();
    draft.changeRecipient(accountId(u"ingrid"_s), u"ingrid"_s);
    draft.sBody = u"How are you?"_s;
    draft.keep();
    ASSERT_TRUE(driver->waitFor([&] { return !draft.bIsSending(); }));
    EXPECT_EQ(draft.sBody, u"How are you?");
    draft.writeTo(accountId(u"jonas"_s), u"jonas"_s);
    EXPECT_EQ(draft.sBody, u"Shall we play on Friday?");
}

// He writes to the same friend once more before the first mail has arrived.
TEST_F(SocialTest, AMailThatHasArrivedDoesNotComeBackAfterTheNextOne)
{
    open<GUIScreenMails>();
    MailDraft& draft = *MailDraft::getInstance();
    const int nJonas = accountId(u"jonas"_s);
    draft.changeRecipient(nJonas, u"jonas"_s);
    draft.sHeader = draft.sBody = u"Shall we play on Friday?"_s;
    host.delayCalls(3000);
    draft.send();
    draft.changeRecipient(0, {});
    draft.sHeader = draft.sBody = u"And on Sunday?"_s;
    draft.changeRecipient(nJonas, u"jonas"_s);
    ASSERT_TRUE(driver->waitFor([&] { return !draft.bIsSending(); }));
    EXPECT_EQ(draft.sBody, u"And on Sunday?");
    draft.changeRecipient(nJonas, u"jonas"_s);
    draft.send();
    ASSERT_TRUE(driver->waitFor([&] { return !draft.bIsSending(); }));
    EXPECT_EQ(draft.sBody, u"");
}

TEST_F(SocialTest, WhoLooksForTheNextRecipientWhileAMailGoesOutIsNotDisturbed)
{
    open<GUIScreenMails>();
    MailDraft& draft = *MailDraft::getInstance();
    draft.changeRecipient(accountId(u"jonas"_s), u"jonas"_s);
    draft.sHeader = draft.sBody = u"Hello"_s;
    open<GUIScreenMails>(Write);
    host.delayCalls(5000);
    tap(u"sendMail"_s);
    // The cross takes the recipient out of the field, so that the next one can be looked for.
    const Ref<GUIComboSearchAccount> recipient = parts<GUIComboSearchAccount>().front();
    tap(static_cast<Node*>(parts<GUIWindowCloseButton>(recipient).front().get()));
    tap(static_cast<Node*>(recipient->inputField().get()));
    driver->type(u"ing"_s);
    tapBeside();
    ASSERT_TRUE(draft.bIsSending());
    driver->waitFor([&] { return !draft.bIsSending(); });
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"sendMail"_s));
    EXPECT_EQ(recipient->inputField()->sText(), u"ing");
    // The mail that has arrived has left the form.
    EXPECT_EQ(draft.sBody, u"");
}

TEST_F(SocialTest, AFriendOrAFoundManagerGetsTheMail)
{
    open<GUIScreenMails>(Write);
    // A new friend can be written to at once, though the form was opened before.
    open<GUIScreenFriendList>();
    tap(u"RECEIVED"_s);
    tap(parts<GUIDataGridCell_ContextButton>().front().get());
    tap(u"ACCEPT"_s);
    open<GUIScreenMails>(Write);
    tap(u"mailFriends"_s);
    EXPECT_TRUE(driver->sees(u"Kasia"_s));
    // Oldtimer has left the game, but is a friend as well. A second tap on the button changes nothing.
    tap(u"mailFriends"_s);
    EXPECT_TRUE(driver->sees(u"Oldtimer"_s));
    shot(u"mails-friends"_s);
    tap(u"Mateo"_s);
    EXPECT_EQ(MailDraft::getInstance()->sRecipient, u"Mateo");
}

TEST_F(SocialTest, OnlyTickedMailsOfThePageAreDeleted)
{
    open<GUIScreenMails>();
    // Ticks one mail, then all of the page, and takes a tick away.
    tap(boxOf(2));
    tap(u"allMails"_s);
    tap(boxOf(1));
    tap(u"deleteMails"_s);
    // A page has 25 mails.
    constexpr int PageWithoutOne = 24;
    EXPECT_EQ(sent(u"processData privateMessage delete"_s).last()[u"message_ids"_s].size(), PageWithoutOne);
    // The newest two mails are theirs, and only one mail of the page was kept.
    EXPECT_FALSE(driver->sees(u"Ingrid"_s) && driver->sees(u"Jonas"_s));
    // A tap on its own box also opens a mail, the box for all opens none.
    EXPECT_EQ(host.count(u"getData privateMessage message"_s), 2);
}

TEST_F(SocialTest, ATickedMailIsReadAndStaysTicked)
{
    open<GUIScreenMails>();
    const auto isBold = [this](int nRow) {
        return parts<GUI_KQ_CheckBox>().at(nRow)->txtLabel()->styleGUIText()->bBold;
    };
    ASSERT_TRUE(isBold(0));
    tap(boxOf(0));
    EXPECT_FALSE(isBold(0));
    EXPECT_TRUE(parts<GUI_KQ_CheckBox>().front()->bIsSelected());
    shot(u"mails-ticked"_s);
    // Whoever looks at the list again before he has written his answer can go on with it.
    tap(u"REPLY"_s);
    type(u"mailHeader"_s, u" Today?"_s);
    tap(u"INBOX"_s);
    EXPECT_FALSE(driver->sees(u"mailBody"_s));
    tap(u"REPLY"_s);
    EXPECT_TRUE(driver->sees(u"Re: Up for a one-on-one? Today?"_s));
}

TEST_F(SocialTest, AMailThatLacksSomethingSaysWhere)
{
    const QString sWrite = u"processData privateMessage write"_s;
    open<GUIScreenMails>(Write);
    const auto glows = [this](const QString& sField) { return !driver->find(sField)->filters().empty(); };
    const auto isSendable = [this] { return as<GUI_KQ_Button>(driver->find(u"sendMail"_s))->bEnabled(); };
    type(u"mailHeader"_s, u"Hi"_s);
    EXPECT_TRUE(glows(u"mailHeader"_s));
    type(u"mailBody"_s, u"Who plays on Friday?"_s);
    EXPECT_FALSE(glows(u"mailBody"_s));
    EXPECT_FALSE(isSendable());
    shot(u"mails-short"_s);
    type(u"mailHeader"_s, u"!"_s);
    EXPECT_FALSE(glows(u"mailHeader"_s));
    // Only the recipient is missing. The button says so when it is tapped.
    ASSERT_TRUE(isSendable());
    tap(u"sendMail"_s);
    const Ref<GUIInputField> recipient = parts<GUIComboSearchAccount>().front()->inputField();
    EXPECT_FALSE(recipient->filters().empty());
    EXPECT_FALSE(isSendable());
    EXPECT_EQ(host.count(sWrite), 0);
    shot(u"mails-nobody"_s);
    tap(u"mailFriends"_s);
    tap(u"Mateo"_s);
    EXPECT_TRUE(recipient->filters().empty());
    ASSERT_TRUE(isSendable());

    // What fails without a reason is told at the button, and can be tried again.
    host.fail(GameHost::Fault::BrokenCall, sWrite);
    tap(u"sendMail"_s);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"Something went"_s); }));
    EXPECT_FALSE(driver->sees(u"OK"_s));
    shot(u"mails-failed"_s);
    driver->wait(4);
    EXPECT_FALSE(driver->sees(u"Something went"_s));
    host.fail(GameHost::Fault::None, sWrite);
    tap(u"sendMail"_s);
    EXPECT_EQ(host.count(sWrite), 2);
}

// The subject stands below the recipient.
TEST_F(SocialTest, ATapOnTheRecipientIsNotForTheSubject)
{
    open<GUIScreenMails>(Write);
    tap(u"mailFriends"_s);
    tap(u"Mateo"_s);
    tap(u"Mateo"_s);
    EXPECT_FALSE(Stage::getInstance()->focus());
    // His cross is hit also from a little beside it.
    const Ref<GUIWindowCloseButton> cross = parts<GUIWindowCloseButton>(parts<GUIComboSearchAccount>().front()).back();
    tap(driver->placeOf(cross.get()) - QPointF(20, 0));
    EXPECT_EQ(MailDraft::getInstance()->nRecipient, 0);
}

TEST_F(SocialTest, MailsThatWereNotDeletedStayTickedForTheNextTry)
{
    const QString sDelete = u"processData privateMessage delete"_s;
    open<GUIScreenMails>();
    tap(boxOf(1));
    host.fail(GameHost::Fault::Refusal, sDelete);
    tap(u"deleteMails"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None, sDelete);
    const Value refused = sent(sDelete).last()[u"message_ids"_s];
    // The tap on its box has also opened the mail. It is shown until it is gone.
    EXPECT_TRUE(driver->sees(u"REPLY"_s));
    tap(u"deleteMails"_s);
    EXPECT_FALSE(driver->sees(u"REPLY"_s));
    EXPECT_EQ(host.count(sDelete), 2);
    EXPECT_TRUE(deeplyEqual(sent(sDelete).last()[u"message_ids"_s], refused));
}

// On the next page a mail lies where NEXT was, and must not take the second tap.
TEST_F(SocialTest, TwoQuickTapsOnAPageOpenNoMail)
{
    open<GUIScreenMails>();
    const Ref<GUI_KQ_DataGridPageable> mails = parts<GUI_KQ_DataGridPageable>().front();
    mails->scrollPaneY()->scrollVertically(-10000);
    driver->wait(0.5);
    const QPointF next = driver->placeOf(u"NEXT"_s);
    driver->tap(next);
    driver->tap(next);
    driver->wait(1);
    EXPECT_EQ(mails->nCurrentChunk(), 1);
    EXPECT_EQ(mails->nCurrentSelectedRow(), -1);
}

// The next page is still on its way when another mail arrives, or when some of the first page have been deleted.
TEST_F(SocialTest, APageThatThePlayerHasTurnedToComesWhateverHappensMeanwhile)
{
    constexpr double Slow = 40'000;
    open<GUIScreenMails>();
    const Ref<GUI_KQ_DataGridPageable> mails = parts<GUI_KQ_DataGridPageable>().front();
    const auto turn = [&] {
        mails->scrollPaneY()->scrollVertically(-10000);
        driver->wait(0.5);
        host.delayCalls(Slow);
        driver->tap(u"NEXT"_s);
        driver->wait(0.5);
        host.delayCalls(0);
    };
    const auto comes = [&] { return driver->waitFor([&] { return mails->nCurrentChunk() == 1; }, 90); };
    turn();
    host.gateway().outdate(u"getData"_s, u"privateMessage"_s);
    ASSERT_TRUE(comes());

    tap(u"BACK"_s);
    ASSERT_EQ(mails->nCurrentChunk(), 0);
    tap(boxOf(1));
    host.delayCalls(5000);
    driver->tap(u"deleteMails"_s);
    driver->wait(0.5);
    turn();
    EXPECT_TRUE(comes());
}

TEST_F(SocialTest, WhoDeletesMailsStaysAmongThem)
{
    open<GUIScreenMails>();
    const GUIBlittedScrollPane& pane = *as<GUI_KQ_DataGrid>(parts<GUI_KQ_DataGridPageable>().front())->scrollPaneY();
    driver->drag(pane.localToGlobal({200, 300}), pane.localToGlobal({200, 100}));
    driver->wait(1);
    const double y = pane.getScrollContentY();
    EXPECT_LT(y, -150);
    tap(boxOf(8));
    tap(u"deleteMails"_s);
    EXPECT_EQ(pane.getScrollContentY(), y);
}

// There are several ways to invite friends. During a campaign those who do so take part in a raffle.
TEST_F(SocialTest, InvitationsBringPrizes)
{
    open<GUIScreenTellAFriend>();
    shot(u"invite"_s);
    tap(u"byEmail"_s);
    shot(u"invite-email"_s);
    tap(u"WITH A LINK"_s);
    EXPECT_TRUE(driver->sees(u"COPY"_s));
    shot(u"invite-link"_s);
    tap(u"FRIENDS"_s);
    EXPECT_TRUE(driver->sees(u"(lena@example.org)"_s));
    shot(u"invite-friends"_s);
    tap(u"action"_s);
    shot(u"invite-delete"_s);
    host.rows().row(u"v_config_club"_s).set(u"promos"_s, Value::list({Value::record({{u"feature"_s, u"taf"}})}));
    game().logout();
    arrivesAt(u"login"_s);
    open<GUIScreenTellAFriend>();
    EXPECT_TRUE(driver->sees(u"RAFFLE FOR THOSE WHO INVITE FRIENDS"_s));
    shot(u"invite-raffle"_s);
    // The campaign is over: the server leaves it out from now on.
    Value config = host.rows().row(u"v_config_club"_s);
    config.remove(u"promos"_s);
    host.gateway().push(u"v_config_club"_s, config);
    driver->wait(65);
    open<GUIScreenMails>();
    open<GUIScreenTellAFriend>();
    EXPECT_FALSE(driver->sees(u"RAFFLE FOR THOSE WHO INVITE FRIENDS"_s));
}

TEST_F(SocialTest, AnInvitationWaitsUntilItIsSent)
{
    const QString sAddress = u"olga@example.org"_s, sInvite = u"setElement friend_invitation"_s;
    const auto openForm = [this] {
        open<GUIScreenMails>();
        open<GUIScreenTellAFriend>();
        tap(u"byEmail"_s);
    };
    openForm();
    type(u"friendName"_s, u"Olga"_s);
    type(u"friendAddress"_s, sAddress);
    openForm();
    EXPECT_TRUE(driver->sees(u"Olga"_s) && driver->sees(sAddress));
    host.fail(GameHost::Fault::Refusal, sInvite);
    tap(u"sendInvitation"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    // The player leaves, and is back before the answer.
    host.delayAnswers(4000, {sInvite});
    driver->tap(u"sendInvitation"_s);
    openForm();
    EXPECT_TRUE(driver->sees(sAddress));
    tap(u"sendInvitation"_s);
    driver->wait(5);
    shot(u"invite-sent"_s);
    EXPECT_FALSE(driver->sees(sAddress));
    EXPECT_EQ(host.count(sInvite), 2);
    openForm();
    EXPECT_FALSE(driver->sees(sAddress));
}

// Only the box before it ticks the mail.
TEST_F(SocialTest, ATapOnTheDateOpensTheMail)
{
    open<GUIScreenMails>();
    const Ref<GUI_KQ_CheckBox> box = parts<GUI_KQ_CheckBox>().front();
    tap(static_cast<Node*>(box->txtLabel().get()));
    EXPECT_EQ(host.count(u"getData privateMessage message"_s), 1);
    EXPECT_FALSE(box->bIsSelected());
}
