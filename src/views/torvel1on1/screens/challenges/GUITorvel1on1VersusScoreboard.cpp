#include "views/torvel1on1/screens/challenges/GUITorvel1on1VersusScoreboard.h"

#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/scoreBoard/GUIScoreBoard.h"
#include "game/match/MatchFollow.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeStateEvent.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/records/DataOneOnOne.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIVersusBar.h"

GUITorvel1on1VersusScoreboard::GUITorvel1on1VersusScoreboard(Sprite* spParent)
    : GUIVersusScoreMatches(spParent),
      _follow(make<MatchFollow>())
{}

void GUITorvel1on1VersusScoreboard::showState(Torvel1on1State::Contest contest, bool bPrevious)
{
    const Torvel1on1State state;
    // An arrangement is a match, or a challenge that may lead to one.
    const Ref<Data_torvel_1on1> arrangement = bPrevious ? state.lastArrangement(contest) : state.arrangement(contest);
    const Ref<Data_match> match = arrangement ? arrangement->v_match : nullptr;
    // A challenge may have its match before it is accepted.
    if (!match || (!bPrevious && state.challenge(contest)))
        return showWaiting(state, contest);
    // Until the kick-off the board says how the match came about.
    const QString sOrigin =
        GLocale::getLang(arrangement->type == u"private" ? u"label_challenge_accepted"_s : u"label_1on1_found"_s);
    if (bIsBare)
        as<GUIScoreBoard>(scoreBoard())->sUntilKickoff = sOrigin;
    setMatch(match);
    MatchObserver* const observer = MatchObserverHandler::follow(match);
    if (bIsBare || !observer->updateTimeState()->isUpcoming())
        return;
    scoreBoard()->setMatchTypeText(sOrigin);
    _follow->onClock({MatchTimeStateEvent::STARTED}, {this, &GUITorvel1on1VersusScoreboard::onStarted});
    _follow->observer(observer);
}

void GUITorvel1on1VersusScoreboard::onStarted()
{
    scoreBoard()->setMatchTypeText(GLocale::getLang(u"label_1on1_caps"_s));
}

void GUITorvel1on1VersusScoreboard::showWaiting(const Torvel1on1State& state, Torvel1on1State::Contest contest)
{
    const Ref<Data_torvel_1on1> challenge = state.arrangement(contest);
    const bool bIsChallenged = state.isChallenged(contest);
    if (challenge && challenge->v_match)
        showClubs(*challenge->v_match);
    else if (!challenge || bIsBare)
        showOwnClub(GLocale::getLang(u"label_questionmarks"_s), false);
    else
        showOwnClub(bIsChallenged ? challenge->club_1_name : challenge->club_2_name, bIsChallenged);

    GUIScoreBoardStatic& board = *scoreBoard();
    board.setMatchTypeText(GLocale::getLang(u"label_1on1_caps"_s));
    board.setMatchResult(u"-"_s, u"-"_s);
    board.setMatchTime(GLocale::getLang(bIsChallenged ? u"label_friendly_challenged"_s
                                        : challenge   ? u"label_waiting_opponent"_s
                                                      : u"label_1on1_searching"_s));
    board.txtMatchTime()->startFlashing();
}

// Shows the own club and its rival. A challenge brings the names of both clubs, but no logos: the rival's is a question
// mark until there is a match.
void GUITorvel1on1VersusScoreboard::showOwnClub(const QString& sRival, bool bAtRight)
{
    const Data_club& club = *DataStorage::dataClub();
    versusBar()->setHomeTeam(bAtRight ? sRival : club.name);
    versusBar()->setAwayTeam(bAtRight ? club.name : sRival);
    GUIScoreBoardStatic& board = *scoreBoard();
    const auto unknown = Data_v_avatar::getQuestionMarkLogo();
    constexpr bool Clickable = true;
    board.setHomeAvatar(bAtRight ? unknown : club.dataAvatar, !Clickable);
    board.setAwayAvatar(bAtRight ? club.dataAvatar : unknown, !Clickable);
    (bAtRight ? board.avatarHome() : board.avatarAway())->showQuestionMark();
}
