#include "views/torvel1on1/screens/specialCups/GUISpecialCupCalendar.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/container/GUIVerticalScrollPane.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/gateway/OneOnOneGateway.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/rules/Torvel1on1Cups.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"
#include "views/torvel1on1/screens/specialCups/SpecialCup.h"

using State = Torvel1on1State;

static constexpr double Edge = 16, CaptionHeight = 32, RowHeight = 22;
// Half the width of the colon between two teams, and the distance of the home team's flag from the edge.
static constexpr double Middle = 4, Indent = 6;

static qint64 kickOffOf(const Value& match) { return match[u"start_stamp"_s].toUInt(); }

// Returns the name of a round, with its first and its last day.
static QString captionOf(const Value& round, int nRound)
{
    const QList<Value> matches = round[u"matches"_s].values();
    const auto day = [](const Value& match) {
        return Conversion::stampToDateString(kickOffOf(match), !Conversion::WithYear);
    };
    return GLocale::getLang(round[u"label"_s].toText(),
                            Value::record({{u"0"_s, nRound + 1},
                                           {u"date1"_s, day(matches.value(0))},
                                           {u"date2"_s, day(matches.value(matches.size() - 1))}}));
}

// Returns green or red where the player's pick has proved right or wrong, blue for the team that he backs now, and grey
// for all others. The team stands in the column "team1" or "team2" of the match.
static Rgb colorOf(const Value& match, const Literal& sColumn, const QString& sPick)
{
    const QString sCcode = match[sColumn].toText();
    const bool bIsOver = !match[sColumn.text() + u"_goals"_s].isNone(),
               bWasPicked = match[u"fav_team"_s].toText() == sCcode;
    if (bIsOver && bWasPicked && !match[u"fav_team_correct"_s].isNone())
        return match[u"fav_team_correct"_s].toBool() ? UtilsColor::COLOR_TEXT_GREEN : UtilsColor::COLOR_RED;
    return !sCcode.isEmpty() && sCcode == sPick ? 0x4A84B6 : 0x676767;
}

// Whether the player has backed a team in this match before, or backs one of its teams now.
static bool isOfBackedTeam(const Value& match, const QString& sPick)
{
    return !match[u"fav_team"_s].isNone() ||
           (!sPick.isEmpty() && (match[u"team1"_s].toText() == sPick || match[u"team2"_s].toText() == sPick));
}

void GUISpecialCupCalendar::build()
{
    constexpr double Gap = 11;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_em_calendar_caps"_s);
    buildButton();
    _pane = make<GUIVerticalScrollPane>(getContainer());
    _pane->setSize(_width - 2 * Edge, _button->y() - Gap - Edge);
    _pane->move(Edge, Edge);

    buildRounds();
    showRound();
    _screenBus.addEventListener(Torvel1on1Message::FAVORITE_PICK, {this, &GUISpecialCupCalendar::onPick});
}

void GUISpecialCupCalendar::buildRounds()
{
    constexpr double StepperGap = 44;
    QStringList captions;
    for (const Value& round : SpecialCup::rounds())
        captions.append(captionOf(round, int(captions.size())));
    _rounds = make<GUI_KQ_TextStepper>(getContainer());
    _rounds->styleGUIStepper()->bBoldLabel = true;
    _rounds->setSize(_width - _button->width() - StepperGap, _button->height());
    _rounds->move(Edge, _button->y());
    // A tournament without a plan has no rounds.
    if (captions.isEmpty())
        return;
    // A player who looks back at his cup sees the round in which the team that he backs plays. Before a new cup he
    // sees the round that is played now, until he picks a team.
    _rounds->addItems(captions, _bLooksBack ? SpecialCup::roundOf(_oPick[SpecialCup::MATCH_ID].toUInt())
                                            : SpecialCup::currentRound());
    _rounds->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISpecialCupCalendar::showRound});
}

void GUISpecialCupCalendar::buildButton()
{
    constexpr double Width = 150;
    const State state;
    // A chain is what the server calls a cup of one-on-ones.
    _button = makeButton<GUIOrderButton<>>(getContainer(), {.w = Width},
                                           !_bLooksBack             ? u"label_go_caps"_s
                                           : state.hasActiveChain() ? u"label_next_caps"_s
                                                                    : u"label_1on1_newcup_caps"_s,
                                           {this, &GUISpecialCupCalendar::onButton}, u"calendar"_s);
    _button->move(_width - Width - Edge, getContainerHeight() - _button->height() - Edge, Rounded);
    const QList<Value> countries = SpecialCup::countries();
    const bool bHasTeamToBack =
        std::ranges::any_of(countries, [](const Value& country) { return country[u"is_available"_s].toBool(); });
    if (state.isBusy())
        _button->disable(GLocale::getLang(u"text_error_1on1_running"_s));
    else if (!bHasTeamToBack)
        _button->disable(GLocale::getLang(u"label_em_over"_s));
}

// Shows the matches of the chosen round, with a caption above those of each day.
void GUISpecialCupCalendar::showRound()
{
    if (const Ref<GUIElement> old = std::exchange(_days, nullptr))
        old->destroy();
    const QList<Value> matches =
        SpecialCup::rounds().value(std::max(0, _rounds->getSelectedIndex()))[u"matches"_s].values();
    QList<QList<Value>> days;
    const auto dateOf = [](const Value& match) { return Conversion::stampToDateString(kickOffOf(match)); };
    for (const Value& match : matches) {
        if (days.isEmpty() || dateOf(match) != dateOf(days.last().last()))
            days.append(QList<Value>());
        days.last().append(match);
    }
    // Where there is nothing to scroll, the days take the room of the scroll bar, too.
    constexpr double Wider = 4, Narrower = 8;
    const bool bAllFit = double(days.size()) * CaptionHeight + double(matches.size()) * RowHeight <= _pane->height();
    const double w = _pane->getContainerWidth() + (bAllFit ? Wider : -Narrower);
    _days = make<GUIElement>(_pane->getContainer());
    double y = 0;
    for (const QList<Value>& day : std::as_const(days))
        y = addDay(y, w, day);
    _pane->update();
}

double GUISpecialCupCalendar::addDay(double y, double w, const QList<Value>& matches)
{
    makeText(_days, {Indent, y, w - 2 * Indent, CaptionHeight}, greyBoldText())
        ->setText(Conversion::stampToDateString(kickOffOf(matches.first())));
    Pen pen(ShapePool::getShape(_days));
    y += CaptionHeight;
    for (int i = 0; i < matches.size(); ++i, y += RowHeight) {
        pen.drawRect(0, y, w, RowHeight, i % 2 == 0 ? 0xFFFFFF : 0xF0F0F0);
        for (const bool bHome : {true, false})
            addTeam(y, w, matches[i], bHome);
        makeText(_days, {w / 2 - Middle, y, 2 * Middle, RowHeight}, colorText(0x676767).small().center())
            ->setText(u":"_s);
    }
    return y;
}

void GUISpecialCupCalendar::addTeam(double y, double w, const Value& match, bool bHome)
{
    constexpr double Flag = 18, Gap = 12, HomeX = Indent + Flag + Gap, FromMiddle = 2;
    const double xFlag = bHome ? Indent : w - Gap - Flag;
    // Each name stands between its team's flag and the colon.
    const double x = bHome ? HomeX : w / 2 + FromMiddle, xEnd = bHome ? w / 2 - 2 * Middle : xFlag - Gap;
    const Literal sColumn = bHome ? u"team1" : u"team2";
    const QString sCcode = match[sColumn].toText(), sPick = _oPick[u"country"_s].toText();
    const LabelLook look = colorText(colorOf(match, sColumn, sPick)).small().bold(isOfBackedTeam(match, sPick));
    makeText(_days, {x, y, xEnd - x, RowHeight}, bHome ? look : look.right())
        ->setText(sCcode.isEmpty() ? GLocale::getLang(u"label_questionmarks"_s) : SpecialCup::team(sCcode));
    // Who plays in a later round is not known yet.
    if (sCcode.isEmpty())
        return;
    const auto flag = make<GUIFlag>(_days);
    flag->styleGUIImage()->nTimeFadeIn = 0;
    flag->setSize(Flag);
    flag->move(xFlag, y + (RowHeight - flag->height()) / 2, Rounded);
    flag->setFlag(sCcode);
}

// Shows the round in which the picked team plays next.
void GUISpecialCupCalendar::onPick(const ComponentMessageEvent& message)
{
    _oPick = message.data();
    if (const int nRound = SpecialCup::roundOf(_oPick[SpecialCup::MATCH_ID].toUInt());
        nRound != _rounds->getSelectedIndex() && _rounds->getNumOfItems() > 0)
        // The stepper tells of its change, which calls showRound().
        _rounds->selectItemAt(nRound);
    else
        showRound();
}

void GUISpecialCupCalendar::onButton()
{
    if (_bLooksBack)
        // A running cup goes on from the introduction. After its end the screen opens its cups anew and offers the next
        // one. It does so by the message that the introduction sends otherwise.
        return _screenBus.dispatchMessage(
            {State().hasActiveChain() ? Torvel1on1Message::BACK_INTRO : Torvel1on1Message::CONTINUE_FROM_INTRO,
             Value::record({{u"sType"_s, u"cup"}})});
    _button->disableLoading();
    _starting.start(OneOnOneGateway::startCup(Torvel1on1Cups(Torvel1on1Cups::Special).rounds(_nCup),
                                              _oPick[SpecialCup::MATCH_ID].toUInt(), _oPick[u"country"_s].toText()),
                    {this, &GUISpecialCupCalendar::onStarted}, {this, &GUISpecialCupCalendar::onRefused},
                    u"cup_start"_s);
}

// Lets the screen go on to the choice of the first opponent.
void GUISpecialCupCalendar::onStarted()
{
    _screenBus.dispatchMessage({Torvel1on1Message::FAVORITE_SELECTED, Value::record()});
}

void GUISpecialCupCalendar::onRefused() { _button->enable(); }
