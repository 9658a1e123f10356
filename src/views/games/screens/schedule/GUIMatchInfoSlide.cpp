#include "views/games/screens/schedule/GUIMatchInfoSlide.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/scoreBoard/GUIScoreBoardStatic.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/gateway/LeagueId.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/GUIVersusBar.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/games/elements/lineup/GUIHalftimeCard.h"
#include "views/games/screens/schedule/GUILineupSummary.h"
#include "views/games/screens/schedule/GUIMatchBooking.h"
#include "views/games/screens/schedule/GUIMatchKeyEvents.h"
#include "views/games/screens/schedule/MatchReports.h"

namespace {

constexpr double VersusHeight = 120, Gap = 4, CardsHeight = 84, ButtonWidth = 140;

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
    _versus = make<GUIVersusScoreMatches>(content);
    _versus->setSize(_width, VersusHeight);

    const double yMiddle = VersusHeight + Gap, yCards = _panel->getContainerHeight() - CardsHeight;
    const auto placeInMiddle = [&](const auto& element) {
        element->setSize(_width, yCards - yMiddle);
        element->move(0, yMiddle);
    };
    _lineup = make<GUILineupSummary>(content);
    placeInMiddle(_lineup);
    _keyEvents = make<GUIMatchKeyEvents>(content);
    placeInMiddle(_keyEvents);
    buildWayToTicker();
    _booking = make<GUIMatchBooking>(content);
    _booking->setSize(_width);
    _booking->move(0, yCards - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - 2 * Gap);

    constexpr double Edge = 8, Top = 10;
    for (int nSide = 0; nSide < 2; ++nSide) {
        _cards[nSide] = make<GUIHalftimeCard>(content);
        _cards[nSide]->setSize(_width / 2 - 2 * Edge, CardsHeight - Top);
        _cards[nSide]->move(nSide * _width / 2 + Edge, yCards + Top);
    }
}

void GUIMatchInfoSlide::buildWayToTicker()
{
    constexpr double Edge = 10, TextY = 20, ButtonY = 70;
    _spWayToTicker = SpritePool::getSprite(_panel->getContainer());
    _spWayToTicker->y(VersusHeight);
    makeText(_spWayToTicker, {Edge, TextY, _width - 2 * Edge},
             colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().center(), u"text_matchrunninginfo"_s);
    makeButton(_spWayToTicker, {(_width - ButtonWidth) / 2, ButtonY, ButtonWidth}, u"label_ticker_caps"_s,
               {this, &GUIMatchInfoSlide::onTicker});
}

void GUIMatchInfoSlide::setData(const MatchReport& report, const QList<Ref<Data_formation_preset>>& presets,
                                bool bIsOwnSchedule)
{
    _match = as<Data_match>(report.match);
    _versus->setMatch(_match);
    for (const Ref<GUIHalftimeCard>& card : _cards)
        card->bIsVisible(!report.isBye());
    if (report.isBye())
        return showBye(report);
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
    for (int nSide = 0; nSide < 2; ++nSide)
        _cards[nSide]->setData(report.sides[nSide]);
}

void GUIMatchInfoSlide::showBye(const MatchReport& report)
{
    const QString sBye = GLocale::getLang(u"label_bye"_s);
    // In the place of the missing opponent stands no row, or one without an id.
    const bool bClubIsAtHome = report.clubs[0] && report.clubs[0]->club_id;
    _versus->versusBar()->setHomeTeam(bClubIsAtHome ? _match->club_1_name : sBye);
    _versus->versusBar()->setAwayTeam(bClubIsAtHome ? sBye : _match->club_2_name);
    const Ref<GUIScoreBoardStatic>& board = _versus->scoreBoard();
    board->setMatchResultLocaled(UtilsMatches::getByeResult(*_match));
    board->setMatchTime({});
    _lineup->hide();
    _keyEvents->hide();
    _booking->hide();
    _spWayToTicker->visible(false);
}

void GUIMatchInfoSlide::onTicker()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), _match->match_id);
}
