#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/ui/Controller.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/ui/popup/GUIPopUp.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "elements/cards/CardMasks.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "screens/Chance.h"
#include "screens/Hand.h"
#include "screens/Legibility.h"
#include "screens/Rarities.h"
#include "screens/Sights.h"

#include <QRandomGenerator>
#include <QRegularExpression>

// Plays all screens at random while the host has its troubles. Each run can be repeated by its seed:
//
//     make play-at-random SEED=5 STEPS=1000
namespace {

// The seconds after which the client waits for no call any longer.
constexpr double LongestTimeout = 61;

// Describes a button by its text and all that it lies in.
QString describe(const GUIButton& button)
{
    QStringList words = {button.txtLabel() ? button.txtLabel()->sText() : u"(no text)"_s};
    for (const Node* node = &button; node; node = node->parent())
        if (as<const GUIElement>(node))
            words.append(classIdOf(node).name());
    return words.join(u" < "_s);
}

struct RandomPlayTest : Play {
    RandomPlayTest() { prepareGateway(); }

    // Lets the host make its demands when the client tells that the player has opened a screen. Each new club has a
    // gateway of its own, which must be told as well.
    void prepareGateway()
    {
        host.gateway().on(u"processData clientAction"_s, [this](const Call&, Answer& answer) { addDemands(answer); });
    }

    void openAnyScreen()
    {
        // The screens before the game open only for those who need them, and the developers' tools have none.
        QList<UtilsViewScreen::Entry> views = UtilsViewScreen::getViews();
        views.removeIf([](const auto& entry) {
            return UtilsViewScreen::getViewIdentifier(entry.view) == u"login" || entry.screens.isEmpty();
        });
        if (game().bIsPlaying() && game().gameLayer()) {
            const UtilsViewScreen::Entry view = _hand.oneOf(views);
            if (UtilsViewScreen::getViewIdentifier(view.view) == u"opponent")
                visit(_hand.below(4) ? _hand.oneOf(host.rows().table(u"club"_s)) : clubOfTopManager(host),
                      _hand.oneOf(view.screens));
            else if (_hand.below(10) == 0)
                playCard();
            else
                openScreen(_hand.oneOf(view.screens));
        } else if (game().viewIdentifier() == u"login" && !game().bIsLoggedIn() && driver->parts<GUIPopUp>().empty()) {
            forgive();
            game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {});
        }
    }
    // Opens the window of a card. In the book the hand would have to find the right one first.
    void playCard()
    {
        CardMasks::current().triggerMask(
            _hand.oneOf(QStringList{u"condition"_s, u"talent"_s, u"nickname"_s, u"contract"_s, u"training_focus"_s}));
    }
    void type()
    {
        // Some names are taken, and some are free.
        const QString sFree = u"Robin "_s + QString::number(_hand.below(10'000));
        driver->type(_hand.oneOf(
            QStringList{u"0"_s, u"-1"_s, u"12.5"_s, u"Robin"_s, sFree, u"\n"_s, u"ÄØ中"_s, u"99999999999"_s}));
    }
    // Takes the finger away during a move, as by a call, or by a gesture that was meant for the phone.
    void loseTouch()
    {
        Pointer* const pointer = Pointer::getInstance();
        const QPointF from = _hand.somethingToTap(), to = _hand.anywhere();
        pointer->press(from);
        driver->wait(0.1 * _hand.below(8));
        pointer->move((from + to) / 2);
        driver->wait(0.1);
        pointer->cancel();
        pointer->leave();
    }
    void resize() { driver->resize(_hand.oneOf(QList<QSize>{{1024, 768}, {1280, 720}, {2400, 1080}, {800, 480}})); }
    // Chooses what the server has decided, which is not the same for every player.
    void chooseWorld()
    {
        host.rows().row(u"v_config_info"_s).set(u"registration_enabled"_s, _hand.below(4) > 0);
        host.rows().row(u"account.own"_s).set(u"v_no_of_clubs"_s, 1 + _hand.below(2));
        host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, _hand.below(2) == 0);
        if (_hand.below(2) == 0)
            addRarities(host);
        // Most news are dealt with, so that the others have room in the bar.
        Value news = host.rows().row(u"v_user_event_list"_s);
        for (const QString& key : news.keys()) {
            if (_hand.below(4) == 0)
                continue;
            host.rows().remove(u"club_user_event"_s, news[key]);
            news.remove(key);
        }
        Value club = host.rows().row(u"v_config_club"_s);
        // A raffle for those who invite friends ("tell a friend"), and a series of daily rewards.
        if (_hand.below(3) == 0)
            club.set(u"promos"_s, Value::list({Value::record({{u"feature"_s, u"taf"}})}));
        if (_hand.below(3) == 0) {
            constexpr int SeriesInTheRows = 81;
            club.set(u"login_marathon_preset_id"_s, SeriesInTheRows);
            club.set(u"login_marathon_type"_s, u"normal");
        }
    }
    // Begins a new club in the place of the present one.
    void beginNewClub()
    {
        game().logout();
        ASSERT_TRUE(arrivesAt(u"login"_s));
        // A player with a password finds the login window open.
        driver->tap(GLocale::getLang(u"label_login_register"_s));
        driver->wait(10);
        prepareGateway();
    }
    // Returns the id of the player's account. A player who has begun a new club has another one than Robin.
    static qint64 player()
    {
        const auto* const session = AMFPHPNetConnection::getInstance();
        return session->isLoggedIn() ? session->nAccountId() : Robin;
    }
    // Makes the account usable again, whatever the player has done to it and the host has said of it.
    void forgive()
    {
        host.rows().write(u"account"_s,
                          Value::record({{u"account_id"_s, Robin}, {u"alias"_s, u"Robin"}, {u"status"_s, u"active"}}));
        // A beginner is still to name himself.
        Value account = host.rows().byId(u"account"_s, player());
        if (account[u"status"_s].toText() != u"temp")
            account.set(u"status"_s, u"active");
    }
    // Has the host tell that something is wrong with the account.
    void hearOfAccount()
    {
        const QStringList news = {u"deletion_requested"_s, u"v_rename"_s, u"v_club_not_valid"_s, u"locked"_s};
        _news = Value::record({{u"account_id"_s, player()}, {u"status"_s, _hand.oneOf(news)}});
    }

    // Ends all troubles of the host.
    void calm()
    {
        _demand = _news = {};
        host.fail(GameHost::Fault::None);
        host.alter({});
    }
    // Ends the host's troubles, and mostly begins another one.
    void changeTroubles()
    {
        using Fault = GameHost::Fault;
        calm();
        // Either all calls fail, or those of one name that the client has used already.
        const QString callName = _hand.below(2) == 0 ? QString() : _hand.oneOf(host.requests()).name;
        const QList<Fault> faults = {Fault::Silence,     Fault::HangUp,      Fault::Garbage,
                                     Fault::Unavailable, Fault::Maintenance, Fault::BrokenCall,
                                     Fault::Refusal,     Fault::LostAnswer,  Fault::ServerError};
        switch (_hand.below(10)) {
        case 0:
            return host.alter([this](const QString&, Value& answer) { endSession(answer); });
        case 1:
            _demand = Value::record(
                {{u"reload"_s, _hand.oneOf(QStringList{u"reset"_s, u"all"_s, u"hud"_s, u"view"_s, u"screen"_s})}});
            return;
        case 2:
            if (meetsWrongRows)
                host.alter([this](const QString&, Value& answer) { spoil(answer); });
            return;
        case 3:
            return hearOfAccount();
        case 4:
            _demand = Value::record({{u"terms_and_conditions"_s, true}});
            return;
        case 5:
        case 6:
            return host.fail(_hand.oneOf(faults), callName);
        default:
            return;
        }
    }
    // Whether the player orders something by that call. The others are sent by the client itself.
    static bool isOrder(const QString& call)
    {
        static const QRegularExpression orders(
            u"^(setElement (?!club_quest viewed)|"
            u"processData (?!tick|log|clientAction|sortCards|SetClubConfig|userEvents viewed))"_s);
        return call.contains(orders);
    }
    // Taps something, and refuses what it orders. All buttons that were on before must then be on again.
    void tapInVain()
    {
        calm();
        std::vector<Weak<GUIButton>> on;
        for (const Ref<GUIButton>& button : driver->parts<GUIButton>())
            if (button->bEnabled())
                on.emplace_back(button);
        const QPointF place = _hand.somethingToTap();
        const qsizetype nAsked = host.requests().size();
        for (const QString& command : {u"setElement"_s, u"processData"_s})
            host.fail(GameHost::Fault::Refusal, command);
        driver->tap(place);
        driver->wait(3);
        calm();
        // Only a tap that has ordered something at once counts: one that has read rows first may have changed the
        // buttons on view. In the registration no tap counts, since nobody can close it before he has a league.
        const QString firstCall = host.requests().value(nAsked).name;
        if (!isOrder(firstCall) || game().screenIdentifier() == u"registration")
            return;
        EXPECT_TRUE(_hand.closeWindows());
        driver->wait(1);
        // A button whose bubble has closed is off for good.
        for (const Ref<GUIButton>& button : driver->parts<GUIButton>()) {
            const auto isIt = [&](const Weak<GUIButton>& one) { return one == button.get(); };
            if (!button->bEnabled() && std::ranges::any_of(on, isIt))
                ADD_FAILURE() << "It stays off after " << qPrintable(firstCall) << ": "
                              << qPrintable(describe(*button));
        }
    }
    // Says in place of this answer that the session is gone or, less often, that the client is too old.
    void endSession(Value& answer)
    {
        // One answer is enough.
        host.alter({});
        Answer refusal;
        refusal.fail(_hand.below(4) ? u"exception_loggedout"_s : u"exception_clientmismatch"_s, {});
        answer = refusal.toValue(host.time());
    }
    // Spoils one column of one row. An answer without rows is left, and the next one is tried.
    void spoil(Value& answer)
    {
        const Value payload = answer[u"payload"_s];
        QList<std::pair<Value, QString>> columns;
        const std::function<void(const Value&)> collect = [&](const Value& value) {
            for (const Value& item : value.items())
                collect(item);
            for (const auto& [name, member] : value.members()) {
                if (member.isRecord() || member.isList())
                    collect(member);
                else
                    columns.append({value, name});
            }
        };
        collect(payload);
        if (columns.isEmpty())
            return;
        host.alter({});
        auto [row, name] = _hand.oneOf(columns);
        row.set(name, _hand.oneOf(QList<Value>{nullptr, u""_s, -1, u"odd"_s, Value::list({}), 4294967295.0}));
    }
    // Adds to an answer what changeTroubles() has prepared: that the client must renew itself, that the player must
    // agree to new terms, or that something is wrong with his account.
    void addDemands(Answer& answer)
    {
        if (!_demand.isNone())
            answer.meta.set(u"trigger"_s, std::exchange(_demand, {}));
        if (!_news.isNone())
            answer.notify(u"account"_s, std::exchange(_news, {}));
    }

    void step()
    {
        const int what = _hand.below(100);
        if (what < 63)
            driver->tap(_hand.somethingToTap());
        else if (what < 65)
            Application::getInstance()->dispatchEvent(Event(Application::BACK));
        else if (what < 67)
            loseTouch();
        else if (what < 70)
            driver->tap(_hand.anywhere());
        else if (what < 76)
            driver->drag(_hand.somethingToTap(), _hand.below(2) ? _hand.somethingToTap() : _hand.anywhere());
        else if (what < 79)
            driver->swipe(_hand.somethingToTap(), _hand.below(3) - 1, _hand.below(3) - 1);
        else if (what < 84)
            type();
        else if (what < 85)
            resize();
        else if (what < 90)
            openAnyScreen();
        else if (what < 94)
            changeTroubles();
        else if (what < 96)
            tapInVain();
        else
            driver->wait(_hand.below(90));
        sights.look();
        if (hasLongTexts)
            checkTexts();
    }

    // Takes a picture of each text that can't be read, and notes it, once.
    void checkTexts()
    {
        QStringList faults = illegibleTexts(*driver);
        faults.removeIf([this](const QString& fault) { return illegible.contains(fault); });
        if (faults.isEmpty())
            return;
        // Texts may be on their way to another place. Only those count that stay as they are.
        driver->wait(1);
        const QStringList lasting = illegibleTexts(*driver);
        for (const QString& fault : faults) {
            if (!lasting.contains(fault))
                continue;
            driver->shot(u"illegible-%1-%2"_s.arg(seed).arg(illegible.size()));
            illegible.append(fault);
        }
    }

    // Ends all troubles. Returns whether the player then comes to the login or into the game, with all windows closed.
    bool comesToRest()
    {
        calm();
        forgive();
        driver->resize({1280, 720});
        return driver->waitFor(
            [&] {
                // Chance finds no free name for a new manager.
                if (game().screenIdentifier() == u"registration")
                    game().logout();
                return _hand.closeWindows() && !game().bInMaintenance() &&
                       (game().viewIdentifier() == u"login" ? !game().bIsLoggedIn() : game().bIsPlaying());
            },
            600);
    }
    // Counts all nodes, also those that are hidden.
    static int nodes(const Node* node = Stage::getInstance())
    {
        int n = 1;
        if (const auto* const sprite = as<const Sprite>(node))
            for (int i = 0; i < sprite->numChildren(); ++i)
                n += nodes(sprite->childAt(i));
        return n;
    }

    const int seed = setting("KQ_SEED", 1);
    // Whether all texts are longer, since other languages need more room.
    const bool hasLongTexts = setting("KQ_LONG", 0);
    // Whether the host sends wrong rows, of which the client tells its log. Every other run has none, and fails for
    // each error that is told.
    const bool meetsWrongRows = seed % 2 == 0;
    // The texts that were found to be cut or covered.
    QStringList illegible;
    Sights sights{*driver};

private:
    // The id of Robin's account.
    static constexpr int Robin = 4101;

    CaughtLinks _links;
    // What the host says when the player opens the next screen: what it demands of the client, and news of his account.
    Value _demand;
    Value _news;
    QRandomGenerator _random{quint32(seed)};
    Hand _hand{*driver, _random};
};

} // namespace

TEST_F(RandomPlayTest, LeavesAClientThatCanBePlayed)
{
    const int steps = setting("KQ_STEPS", 200);
    std::printf("Seed %d, %d steps\n", seed, steps);
    SCOPED_TRACE(seed);
    chooseWorld();
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    if (meetsWrongRows) {
        setErrorHandler({});
        setLackHandler({});
    }
    if (hasLongTexts)
        lengthenTexts();
    ASSERT_TRUE(logIn());
    // Some greetings open after the login, and close by themselves.
    driver->wait(1);
    sights.look();
    driver->wait(5);
    const int nodesBefore = nodes();
    if (seed % 3 == 0)
        beginNewClub();
    sights.look();

    for (int i = 0; i < steps && !HasFailure(); ++i) {
        SCOPED_TRACE(i);
        step();
    }
    const bool rests = comesToRest();
    // Several runs may go on at once, so each picture has the seed in its name.
    const QString picture = u"random-play-%1"_s.arg(seed);
    driver->shot(picture);
    ASSERT_TRUE(rests) << "See " << qPrintable(picture);
    // After that time nothing may still be loading.
    driver->wait(LongestTimeout);
    EXPECT_TRUE(driver->parts<GUILoadingCircle>().empty());
    game().logout();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    driver->wait(5);
    // Nothing may keep taps away any more, neither from the whole game nor from a window.
    EXPECT_FALSE(Controller::spLoading()->mouseEnabled());
    for (const Ref<GUIWindow>& window : driver->parts<GUIWindow>())
        EXPECT_TRUE(window->mouseChildren());
    // Some nodes more are no leak: bubbles, news.
    EXPECT_LE(nodes(), nodesBefore + nodesBefore / 10);
    for (const QString& fault : illegible)
        ADD_FAILURE() << qPrintable(fault);
    std::printf("%s. Never seen: %s\n", qPrintable(sights.summary()), qPrintable(sights.missing().join(u", "_s)));
}
