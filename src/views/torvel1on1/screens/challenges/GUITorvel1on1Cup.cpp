#include "views/torvel1on1/screens/challenges/GUITorvel1on1Cup.h"

#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataOneOnOne.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1CupTypeSelection.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1InfoContainer.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchChain.h"

using State = Torvel1on1State;

static constexpr double MATCH_CHAIN_HEIGHT = 124, MATCH_CHAIN_MARGIN = 12;
static constexpr bool Previous = true;

GUITorvel1on1Cup::GUITorvel1on1Cup(Sprite* spParent, Torvel1on1Cups::Kind kind)
    : GUITorvel1on1Adhoc(spParent, State::Cup),
      _kind(kind)
{}

double GUITorvel1on1Cup::nTop() const { return MATCH_CHAIN_HEIGHT + MATCH_CHAIN_MARGIN; }

void GUITorvel1on1Cup::build()
{
    GUITorvel1on1Adhoc::build();
    _chain = make<GUITorvel1on1MatchChain>(getContent(), _kind);
    _chain->setSize(_width, MATCH_CHAIN_HEIGHT);
    screenBus().addEventListener(Torvel1on1Message::CUP_SELECTION, {this, &GUITorvel1on1Cup::onCupChosen});
}

void GUITorvel1on1Cup::showRounds(bool bPrevious) { _chain->showChain(bPrevious); }

void GUITorvel1on1Cup::showState()
{
    const State state;
    const bool bHasBegun = state.hasActiveChain(Torvel1on1Cups(_kind).sType());
    _bHasPlayed |= bHasBegun;
    // A cup of the other kind may have begun on another phone. It has a page of its own, so its match isn't shown here.
    const bool bIsOtherKind = state.hasActiveChain() && !bHasBegun;
    const bool bIsRoundOn = state.isBusy(State::Cup) && !bIsOtherKind;
    if (bIsRoundOn)
        openMatch(State::Cup);
    else if (bHasBegun)
        openOpponentChoice();
    else {
        openStep<GUITorvel1on1CupTypeSelection>(_kind);
        info()->showWayOut(GUITorvel1on1InfoContainer::Back);
    }
    // The line of rounds shows the cup that is running, or else the next one. But a standard cup that has just ended on
    // this page stays in the line, so that the player sees how far he has come in it.
    showRounds(_bHasPlayed && _kind == Torvel1on1Cups::Standard);
}

void GUITorvel1on1Cup::showPreviousMatch()
{
    showRounds(Previous);
    openMatch(State::Cup, Previous);
    showLastTrophy();
}

void GUITorvel1on1Cup::showLastTrophy()
{
    const Torvel1on1Cups cups(_kind);
    if (const State state; state.isChainOf(cups.sType()))
        info()->showTrophy(cups.indexOf(state.chain()->rounds));
}

void GUITorvel1on1Cup::onCupChosen(const ComponentMessageEvent&) { openOpponentChoice(); }
