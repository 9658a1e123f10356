#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchStatus.h"

#include "core/events/ElementMouseEvent.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataMatch.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Navigation.h"
#include "look/controls/GUI_KQ_Button.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1VersusScoreboard.h"

void GUITorvel1on1MatchStatus::build()
{
    constexpr double Edge = 20, BoardHeight = 130;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_details_caps"_s);
    _btnFormation = addButton(u"label_lineup_caps"_s, &GUITorvel1on1MatchStatus::onLineUp);
    _btnLiveticker = addButton(u"label_ticker_caps"_s, &GUITorvel1on1MatchStatus::onTicker);
    const auto board = make<GUITorvel1on1VersusScoreboard>(getContainer());
    board->setSize(_width - 2 * Edge, BoardHeight);
    board->move(Edge, (getContainerHeight() - BoardHeight - 2 * Edge) / 2, true);
    board->showState(_side, _bPrevious);

    const Torvel1on1State state;
    const Ref<Data_torvel_1on1> arrangement = _bPrevious ? state.lastArrangement(_side) : state.arrangement(_side);
    _match = arrangement ? arrangement->v_match : nullptr;
    if (!_match)
        return;
    const MatchTimeState& time =
        *MatchObserverHandler::getObserver(_match->match_id, _match, true, true)->updateTimeState();
    _btnFormation->bIsVisible(!_bPrevious && time.isInPreparation());
    _btnLiveticker->bIsVisible(_bPrevious || (!time.isInPreparation() && !time.isOver()));
    _screenBus.addEventListener(Torvel1on1Message::PREPARATION_DONE,
                                {this, &GUITorvel1on1MatchStatus::onPreparationDone});
}

Ref<GUI_KQ_Button> GUITorvel1on1MatchStatus::addButton(const QString& sLocaLabel,
                                                       void (GUITorvel1on1MatchStatus::*onClick)())
{
    constexpr double Width = 120, FromBottom = 16;
    Ref<GUI_KQ_Button> button = make<GUI_KQ_Button>(getContainer());
    button->setSize(Width);
    button->move((_width - Width) / 2, getContainerHeight() - button->height() - FromBottom, true);
    button->setLocaLabel(sLocaLabel);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
    button->bIsVisible(false);
    return button;
}

// The board tells when the line-up is closed.
void GUITorvel1on1MatchStatus::onPreparationDone()
{
    if (!_btnFormation->bIsVisible())
        return;
    _btnFormation->bIsVisible(false);
    _btnLiveticker->bIsVisible(true);
}

void GUITorvel1on1MatchStatus::onLineUp()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s), _match->match_id);
}

void GUITorvel1on1MatchStatus::onTicker()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), _match->match_id);
}
