#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchStatus.h"

#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataMatch.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Navigation.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1VersusScoreboard.h"

void GUITorvel1on1MatchStatus::build()
{
    constexpr double Edge = 20, ButtonWidth = 120, FromBottom = 16;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_details_caps"_s);
    const TextBox place = {(_width - ButtonWidth) / 2,
                           getContainerHeight() - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - FromBottom, ButtonWidth};
    _btnFormation =
        makeButton(getContainer(), place, u"label_lineup_caps"_s, {this, &GUITorvel1on1MatchStatus::onLineUp});
    _btnLiveticker =
        makeButton(getContainer(), place, u"label_ticker_caps"_s, {this, &GUITorvel1on1MatchStatus::onTicker});
    _btnFormation->hide();
    _btnLiveticker->hide();
    const auto board = make<GUITorvel1on1VersusScoreboard>(getContainer());
    board->setSize(_width - 2 * Edge, getContainerHeight() - 3 * Edge - _btnFormation->height());
    board->move(Edge, Edge);
    board->showState(_contest, _bPrevious);

    const Torvel1on1State state;
    const Ref<Data_torvel_1on1> arrangement =
        _bPrevious ? state.lastArrangement(_contest) : state.arrangement(_contest);
    _match = arrangement ? arrangement->v_match : nullptr;
    if (!_match)
        return;
    MatchObserver* const observer = MatchObserverHandler::follow(_match);
    observer->updateTimeState();
    const MatchTimeState& time = *observer->timeState();
    // The ticker also tells of the last match. One that has just ended has no button until it counts as the last.
    showIf(_btnFormation, !_bPrevious && time.isInPreparation());
    showIf(_btnLiveticker, _bPrevious || (!time.isInPreparation() && !time.isOver()));
    _screenBus.addEventListener(Torvel1on1Message::PREPARATION_DONE,
                                {this, &GUITorvel1on1MatchStatus::onPreparationDone});
    _screenBus.addEventListener(Torvel1on1Message::LOADING, {this, &GUITorvel1on1MatchStatus::onCanceling});
}

// Called at the deadline for the line-up: from now on only the live ticker tells of the match.
void GUITorvel1on1MatchStatus::onPreparationDone()
{
    showIf(_btnFormation, false);
    showIf(_btnLiveticker, true);
}

void GUITorvel1on1MatchStatus::onCanceling(const ComponentMessageEvent& message)
{
    const bool bIsLoading = message.data()[u"bIsLoading"_s].toBool();
    enableIf(_btnFormation, !bIsLoading);
    enableIf(_btnLiveticker, !bIsLoading);
}

void GUITorvel1on1MatchStatus::onLineUp()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s), _match->match_id);
}

void GUITorvel1on1MatchStatus::onTicker()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), _match->match_id);
}
