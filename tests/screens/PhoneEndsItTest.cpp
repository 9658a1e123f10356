#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/calls/DataStorageTraining.h"
#include "game/records/DataClub.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/LineUp.h"
#include "gamehost/Rows.h"
#include "play/EndedByPhone.h"
#include "screens/Chance.h"
#include "screens/Hand.h"
#include "views/social/screens/mails/MailDraft.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/training/TrainingPlanner.h"

#include <QRandomGenerator>

// Plays by chance on a phone that ends the game now and then, and over a connection that loses answers. The player
// finds all that he has written and arranged, and the server has all that he has ordered, once.
//
// A "paper" is a place where the player writes something that he sends later, such as a mail.
namespace {

struct RandomPlayOnAPhoneTest : EndedByPhone {
    void TearDown() override { showFirstFault(); }
    // Does one thing that the player may want, and then perhaps ends the game, looks elsewhere or logs out.
    void step()
    {
        // What he does more often stands here twice.
        void (RandomPlayOnAPhoneTest::*const deeds[])() = {
            &RandomPlayOnAPhoneTest::write,         &RandomPlayOnAPhoneTest::write,  &RandomPlayOnAPhoneTest::sendMail,
            &RandomPlayOnAPhoneTest::lineUp,        &RandomPlayOnAPhoneTest::lineUp, &RandomPlayOnAPhoneTest::train,
            &RandomPlayOnAPhoneTest::changeSettings};
        const auto deed = deeds[below(int(std::size(deeds)))];
        (this->*deed)();
        // The phone has ended the game already.
        if (!game().bIsLoggedIn())
            return;
        switch (below(6)) {
        case 0:
        case 1:
            lookElsewhere();
            driver->clock.sleep(1000 * below(90));
            return end();
        case 2:
            lookElsewhere();
            driver->clock.sleep(1000 * below(90));
            return comeBack();
        case 3:
            game().logout();
            driver->wait(2);
            return void(logIn());
        default:
            return;
        }
    }
    // Looks once more at all that the player has written, arranged and ordered.
    void look()
    {
        for (const Paper& paper : papers)
            read(paper);
        openLineUp();
        openTraining();
        checkSettings();
        for (const auto& [sMail, nTimes] : _mails)
            EXPECT_EQ(host.rows().matching(u"private_message"_s, Value::record({{u"body"_s, sMail}})).size(), nTimes)
                << qPrintable(sMail);
    }

private:
    // The beginning of each word that is typed here. No text of the game has it.
    static constexpr Literal Word = u"xq";
    // A place where nothing answers a tap.
    static constexpr QPointF Elsewhere{5, 5};

    // Returns a number from 0 to nEnd - 1, by chance.
    int below(int nEnd) { return int(_random.bounded(nEnd)); }

    // Gives an order, which calls the gateway by sCall. By chance, one answer of three is lost.
    void mayLose(const QString& sCall, const std::function<void()>& order)
    {
        const int nBefore = host.count(sCall);
        if (below(3) == 0)
            host.fail(GameHost::Fault::LostAnswer, sCall);
        order();
        driver->waitFor([&] { return host.count(sCall) > nBefore; }, 3);
        host.fail(GameHost::Fault::None, sCall);
        driver->wait(0.5 * below(6));
    }

    // Takes a picture of what the player sees when something is wrong for the first time.
    void showFirstFault()
    {
        if (HasFailure() && !std::exchange(_bIsFaultShown, true))
            driver->shot(u"phone-ends-it-%1"_s.arg(_nSeed));
    }
    void closeWindows()
    {
        if (game().bIsLoggedIn())
            Hand(*driver, _random).closeWindows();
    }
    // Opens a place where the player writes, and expects all that he has written there.
    void read(const Paper& paper)
    {
        closeWindows();
        paper.open();
        driver->wait(2);
        for (const QString& sWord : _words[paper.sName])
            EXPECT_TRUE(driver->sees(sWord)) << qPrintable(paper.sName + u": "_s + sWord);
        EXPECT_EQ(driver->sees(Word), !_words[paper.sName].isEmpty()) << qPrintable(paper.sName);
        showFirstFault();
    }
    void write() { write(papers[std::size_t(below(int(papers.size())))]); }
    void write(const Paper& paper)
    {
        // The number of words that are seen at once.
        constexpr int Room = 6;
        read(paper);
        // Closes the bubble of a quest that is done, which may have come up over the paper.
        tap(Elsewhere);
        QStringList& words = _words[paper.sName];
        if (words.size() == Room)
            return;
        if (words.isEmpty())
            paper.begin();
        else
            tap(words.last());
        words.append(Word + QString::number(++_nWords));
        driver->type(u' ' + words.last() + u' ');
        // The player is still typing when he looks at another app.
        if (below(3) == 0) {
            lookElsewhere();
            if (below(2))
                return end();
            comeBack();
        }
        // Ends the typing.
        tap(Elsewhere);
    }
    void sendMail()
    {
        // The first paper is the mail.
        const Paper& mail = papers.front();
        if (_words[mail.sName].isEmpty())
            write(mail);
        read(mail);
        tap(u"mailFriends"_s);
        tap(u"Mateo"_s);
        tap(u"mailHeader"_s);
        driver->type(u"News"_s);
        tap(Elsewhere);
        const QString sBody = MailDraft::getInstance()->sBody;
        mayLose(u"processData privateMessage write"_s, [&] { driver->tap(u"sendMail"_s); });
        ++_mails[sBody];
        _words[mail.sName].clear();
    }

    static FormationEditor& editor() { return *as<GUIScreenFormation>(currentScreen())->editor(); }
    // Returns all choices of the line-up on the screen, to compare them.
    static QString shownLineUp()
    {
        QString sAll;
        const Value choices = LineUp::choicesOf(editor().lineUp());
        for (const auto& [sColumn, choice] : choices.members())
            sAll += sColumn + u'=' + choice.toText() + u' ';
        return sAll;
    }
    void openLineUp()
    {
        closeWindows();
        open<GUIScreenFormation>();
        driver->wait(1);
        // Each match has a line-up of its own.
        if (_nMatch != editor().match().match_id) {
            _nMatch = editor().match().match_id;
            _sSaved = _sLineUp = shownLineUp();
        }
        EXPECT_EQ(shownLineUp(), _sLineUp);
        EXPECT_EQ(editor().bIsUnsaved(), _sLineUp != _sSaved);
    }
    void lineUp()
    {
        openLineUp();
        // Changes the goalkeeper for somebody on the bench.
        driver->drag(u"place1"_s, u"place%1"_s.arg(12 + below(3)));
        driver->wait(1);
        _sLineUp = shownLineUp();
        // The player saves the line-up, drops his changes, or leaves them for later.
        const int nDecision = below(4);
        if (nDecision == 0 && editor().bIsUnsaved()) {
            mayLose(u"processData setFormation"_s, [&] {
                // The second tap answers the question for which matches the line-up is meant.
                for (int i = 0; i < 2; ++i)
                    tap(u"save"_s);
            });
            _sSaved = _sLineUp;
        } else if (nDecision == 1 && editor().bIsUnsaved()) {
            // Leaves for another screen, and says no when he is asked whether to save.
            tap(u"Squad"_s);
            tap(u"NO"_s);
            driver->wait(1);
            _sLineUp = _sSaved;
        }
    }

    void openTraining()
    {
        closeWindows();
        open<GUIScreenTraining>();
        driver->wait(1);
        if (std::exchange(_sDay, GUITrainingUtils::tomorrow()) != GUITrainingUtils::tomorrow())
            _programmes.clear();
        for (const auto& [nSession, nProgramme] : _programmes)
            EXPECT_EQ(programme(nSession), nProgramme) << nSession;
    }
    // Returns the programme of the first group in a session of tomorrow; -1 if there is none.
    int programme(int nSession) const
    {
        return DataStorageTraining::getInstance()->day(_sDay)->sessions[nSession - 1]->slots[0]->programId;
    }
    void train()
    {
        constexpr int Defence = 13, None = -1;
        openTraining();
        TrainingPlanner& planner = *as<GUIScreenTraining>(currentScreen())->planner();
        mayLose(u"setElement trainingplan_session"_s, [&] {
            for (int i = below(5); i >= 0; --i) {
                // Three of the day's six sessions are enough.
                const int nSession = 2 + below(3);
                planner.selectSlot({_sDay, nSession});
                // Plans the session, or clears it.
                planner.choose(programme(nSession) == None ? Defence : None);
                planner.deselectSlot();
                _programmes[nSession] = programme(nSession);
            }
        });
    }

    void checkSettings()
    {
        closeWindows();
        // Any screen will do, since the settings come with the login.
        open<GUIScreenTraining>();
        if (_volume) {
            EXPECT_EQ(Settings::VOLUME_GENERAL(), *_volume);
        }
    }
    void changeSettings()
    {
        checkSettings();
        mayLose(u"setElement preferences"_s, [&] {
            for (int i = below(3); i >= 0; --i)
                Settings::VOLUME_GENERAL(0.1 * (1 + below(9)));
        });
        _volume = Settings::VOLUME_GENERAL();
    }

    bool _bIsFaultShown = false;
    const int _nSeed = setting("KQ_SEED", 1);
    QRandomGenerator _random{quint32(_nSeed)};
    // What the player has written and not sent yet, by the name of the paper.
    std::map<QString, QStringList> _words;
    int _nWords = 0;
    // How often each mail was sent, by its text.
    std::map<QString, int> _mails;
    qint64 _nMatch = 0;
    // The line-up as the player has left it, and as it was saved.
    QString _sLineUp;
    QString _sSaved;
    // The day that is planned, and the programmes of its sessions.
    QString _sDay;
    std::map<int, int> _programmes;
    // The volume, once the player has set it.
    std::optional<double> _volume;
};

} // namespace

TEST_F(RandomPlayOnAPhoneTest, LosesNoTextAndNoOrder)
{
    // Each of these is a visit to a screen, and some are followed by a new start. So there are fewer than usual.
    const int nSteps = setting("KQ_STEPS", 200) / 10;
    for (int i = 0; i < nSteps && !HasFailure(); ++i) {
        SCOPED_TRACE(i);
        step();
    }
    look();
}
