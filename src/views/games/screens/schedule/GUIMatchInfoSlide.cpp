#include "views/games/screens/schedule/GUIMatchInfoSlide.h"

#include "core/pools/SpritePool.h"
#include "core/ui/text/MakeText.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/gateway/LeagueId.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/rules/Navigation.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/games/screens/schedule/GUIHalftimeCards.h"
#include "views/games/screens/schedule/GUILineupSummary.h"
#include "views/games/screens/schedule/GUIMatchBooking.h"
#include "views/games/screens/schedule/GUIMatchKeyEvents.h"
#include "views/games/screens/schedule/MatchReports.h"

namespace {

constexpr double VersusHeight = 120;

// Whether the match is in the own league. The ticker has those matches without booking.
bool isInOwnLeague(const Data_match& match)
{
    const LeagueId own = LeagueId::own();
    return match.match_type == u"league" && own.isSet() && match.layer == own.nLayer &&
           match.division == own.nDivision && match.club_1_db.compare(own.sCcode, Qt::CaseInsensitive) == 0;
}

} // namespace

void GUIMatchInfoSlide::build()
{
    _panel = make<GUIInfoContainer>(getContent());
    _panel->setSize(_width, _height);
    _panel->setLocaTitle(u"label_matchtimeline"_s);
    KQSprite* const content = _panel->getContainer();
    const double yCards = _panel->getContainerHeight() - GUIHalftimeCards::HEIGHT;
    const auto place = [&](const auto& element, double y) {
        element->setSize(_width, yCards - y);
        element->move(0, y);
    };
    // The list begins behind the lower edge of the score.
    constexpr double BehindVersus = 4;
    _keyEvents = make<GUIMatchKeyEvents>(content);
    place(_keyEvents, VersusHeight - BehindVersus);
    _versus = make<GUIVersusScoreMatches>(content);
    _versus->setSize(_width, VersusHeight);
    _lineup = make<GUILineupSummary>(content);
    place(_lineup, VersusHeight);
    buildWayToTicker();
    _booking = make<GUIMatchBooking>(content);
    _booking->setSize(_width);
    _cards = make<GUIHalftimeCards>(content);
    _cards->setSize(_width, GUIHalftimeCards::HEIGHT);
    _cards->move(0, yCards);
}

void GUIMatchInfoSlide::buildWayToTicker()
{
    constexpr double Edge = 10, ButtonWidth = 140;
    _spWayToTicker = SpritePool::getSprite(_panel->getContainer());
    _txtWayToTicker = makeText(_spWayToTicker, {Edge, 0, _width - 2 * Edge},
                               colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().center(), u"text_matchrunninginfo"_s);
    _btnTicker = makeButton(_spWayToTicker, {(_width - ButtonWidth) / 2, 0, ButtonWidth}, u"label_ticker_caps"_s,
                            {this, &GUIMatchInfoSlide::onTicker});
}

void GUIMatchInfoSlide::placeButtons()
{
    constexpr double Button = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK, Between = 10;
    const bool bAreBoth = _spWayToTicker->visible() && _booking->bIsVisible();
    // A single button stands in the middle between score and cards. Two stand above and below it.
    const double nOffset = bAreBoth ? (Button + Between) / 2 : 0;
    const double y = (VersusHeight + _cards->y() - Button) / 2;
    _btnTicker->move(_btnTicker->x(), y - nOffset, Rounded);
    _booking->move(0, y + nOffset, Rounded);
    _txtWayToTicker->move(_txtWayToTicker->x(), VersusHeight + (bAreBoth ? 15 : 24));
    _txtWayToTicker->fitInto(_btnTicker->y() - _txtWayToTicker->y());
}

void GUIMatchInfoSlide::setData(const MatchReport& report, const QList<Ref<Data_formation_preset>>& presets,
                                bool bIsOwnSchedule)
{
    _match = as<Data_match>(report.match);
    _versus->setMatch(_match);
    _cards->bIsVisible(!report.isBye());
    if (report.isBye())
        return showBye();
    const Ref<MatchObserver> observer = MatchObserverHandler::follow(_match);
    const MatchTimeState& time = *observer->timeState();
    const bool bIsOver = time.isOver();
    // From the line-up's deadline on a match counts as running.
    const bool bIsRunning = time.isRunning() || time.isWaitingForMatchStart();
    const bool bIsAhead = !bIsOver && !bIsRunning;
    const bool bCanBeInTicker = !report.isWithoutManagers();
    _keyEvents->bIsVisible(bIsOver);
    if (bIsOver)
        _keyEvents->setEvents(report.keyEvents);
    _spWayToTicker->visible(bIsRunning && bCanBeInTicker);
    const bool bShowsLineUp = bIsOwnSchedule && bIsAhead;
    _lineup->bIsVisible(bShowsLineUp);
    if (bShowsLineUp) {
        const auto& [home, away] = report.sides;
        _lineup->setData(away.bIsUser ? away : home, presets);
    }
    _booking->bIsVisible(!bIsOwnSchedule && !bIsOver && bCanBeInTicker && !isInOwnLeague(*_match));
    _booking->setMatch(_match);
    placeButtons();
    using Cards = GUIHalftimeCards;
    _cards->setData(report, bIsOver ? Cards::Over : bIsRunning ? Cards::Running : Cards::Ahead, bIsOwnSchedule);
}

void GUIMatchInfoSlide::showBye()
{
    _lineup->hide();
    _keyEvents->hide();
    _booking->hide();
    _spWayToTicker->visible(false);
}

void GUIMatchInfoSlide::onTicker()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), _match->match_id);
}
