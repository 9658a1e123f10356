#include "views/torvel1on1/screens/specialCups/GUISpecialCup.h"

#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataOneOnOne.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1CupTypeSelection.h"
#include "views/torvel1on1/screens/specialCups/GUISpecialCupCalendar.h"
#include "views/torvel1on1/screens/specialCups/GUISpecialCupInfoContainer.h"
#include "views/torvel1on1/screens/specialCups/SpecialCup.h"

void GUISpecialCup::build()
{
    // Looks for a running cup, which the gateway calls a chain, before the base class's build() makes the panel for it.
    _bWithTeam = _bIsRunning = Torvel1on1State().hasActiveChain(u"special"_s);
    GUITorvel1on1Cup::build();
    // The calendar tells when the cup has begun. Then the player chooses his first opponent.
    screenBus().addEventListener(Torvel1on1Message::FAVORITE_SELECTED, {this, &GUISpecialCup::openOpponentChoice});
}

GUISpecialCupInfoContainer* GUISpecialCup::info() const
{
    return as<GUISpecialCupInfoContainer>(GUITorvel1on1Cup::info());
}

Ref<GUITorvel1on1InfoContainer> GUISpecialCup::makeInfo()
{
    if (_bWithTeam)
        return make<GUISpecialCupFavCupInfoContainer>(getContent());
    return make<GUISpecialCupNewCupInfoContainer>(getContent());
}

void GUISpecialCup::chooseInfo(bool bWithTeam)
{
    _bWithTeam = bWithTeam;
    buildInfo();
}

bool GUISpecialCup::bShowsOtherTeam() const
{
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    const Value shown = info()->pick();
    return chain->v_scFavTeam != shown[u"country"_s].toText() ||
           chain->v_scMatchScheduleId != shown[SpecialCup::MATCH_ID].toUInt();
}

void GUISpecialCup::closeStep()
{
    GUITorvel1on1Cup::closeStep();
    // The team is chosen only beside the calendar.
    info()->showPick(false);
}

void GUISpecialCup::showState()
{
    const bool bWasRunning = std::exchange(_bIsRunning, Torvel1on1State().hasActiveChain(u"special"_s));
    // The panel in which the player has picked his team stays when the cup begins. But if the cup has begun on his
    // other phone, with another team, a new panel shows that team.
    if (_bIsRunning && !_bWithTeam && bShowsOtherTeam())
        chooseInfo(true);
    else if (!_bIsRunning && (bWasRunning || _bWithTeam))
        // The next cup begins with another team, also if the player has just looked back at the last one.
        chooseInfo(false);
    GUITorvel1on1Cup::showState();
}

void GUISpecialCup::showPreviousMatch()
{
    constexpr bool Previous = true, LooksBack = true;
    // The calendar starts no cup when it looks back.
    constexpr int AnyCup = 0;
    if (const bool bWithTeam = Torvel1on1State().isChainOf(u"special"_s); bWithTeam != _bWithTeam)
        chooseInfo(bWithTeam);
    showLastTrophy();
    showRounds(Previous);
    openStep<GUISpecialCupCalendar>(AnyCup, info()->pick(), LooksBack);
    info()->showOutcome();
    info()->showWayOut(GUISpecialCupInfoContainer::Back);
}

void GUISpecialCup::onCupChosen(const ComponentMessageEvent& message)
{
    constexpr bool LooksBack = true;
    _nCup = message.data()[u"nIndex"_s].toInt();
    openStep<GUISpecialCupCalendar>(_nCup, info()->pick(), !LooksBack);
    leadBackToState();
    info()->showPick(true);
}

void GUISpecialCup::stepBack()
{
    // Keeps the page alive: the introduction may take its place.
    const Ref<GUISpecialCup> held = this;
    const bool bHasChosenCup = as<GUISpecialCupCalendar>(step());
    GUITorvel1on1Cup::stepBack();
    if (auto* const cups = as<GUITorvel1on1CupTypeSelection>(step()); cups && bHasChosenCup)
        cups->select(_nCup);
}
