#include "views/torvel1on1/screens/challenges/GUITorvel1on1Adhoc.h"

#include "game/messages/Torvel1on1Message.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataMatch.h"
#include "game/records/DataOneOnOne.h"
#include "runtime/input/Pointer.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1InfoContainer.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchSetup.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchStatus.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchTypeSelection.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1Options.h"

using State = Torvel1on1State;

static constexpr double InfoWidth = 364, Gap = 12;

// Returns all on which the choice of the step depends, as a text that can be compared.
static QString situation()
{
    const State state;
    QString sAll;
    for (const State::Contest contest : {State::Adhoc, State::Cup}) {
        const Ref<Data_torvel_1on1> now = state.arrangement(contest);
        sAll += u"%1 %2 %3 "_s.arg(state.state(contest))
                    .arg(now ? now->torvel_1on1_id : 0)
                    .arg(now && now->v_match ? now->v_match->match_id : 0);
    }
    const Ref<Data_torvel_1on1_chain> chain = state.hasActiveChain() ? state.chain() : nullptr;
    return chain ? sAll + u"%1 %2"_s.arg(chain->torvel_1on1_chain_id).arg(chain->current) : sAll;
}

GUITorvel1on1Adhoc::GUITorvel1on1Adhoc(Sprite* spParent, State::Contest contest)
    : GUIElement(spParent),
      _contest(contest)
{}

void GUITorvel1on1Adhoc::build()
{
    buildInfo();
    _sSituation = situation();
    for (const Literal& sChoice : {Torvel1on1Message::SELECT_AUTO, Torvel1on1Message::SELECT_DIRECT})
        _screenBus.addEventListener(sChoice, {this, &GUITorvel1on1Adhoc::onWayToOpponent});
    _screenBus.addEventListener(Torvel1on1Message::FORM_SENT, {this, &GUITorvel1on1Adhoc::onFormSent});
    _screenBus.addEventListener(Torvel1on1Message::STEP_BACK, {this, &GUITorvel1on1Adhoc::stepBack});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventVirtualTorvel1on1::TYPE,
                                                        {this, &GUITorvel1on1Adhoc::onNews});
}

// While a form is on its way, the next news may replace it. A refused one stays, so that the player can change it.
void GUITorvel1on1Adhoc::onFormSent(const ComponentMessageEvent& message)
{
    _bIsFillingIn = !message.data()[u"bIsSent"_s].toBool() && !State().isBusy();
}

// Opens the step for the present state, but only if something has begun or ended. A form that the player fills in stays
// even then, as long as it can be sent.
void GUITorvel1on1Adhoc::onNews()
{
    const QString sNow = situation();
    if (std::exchange(_sSituation, sNow) == sNow)
        return;
    const State state;
    const bool bCanBeSent = !state.isBusy() && (_contest == State::Adhoc || state.hasActiveChain());
    if (!_bIsFillingIn || !bCanBeSent)
        showState();
}

void GUITorvel1on1Adhoc::buildInfo()
{
    if (const Ref<GUIElement> old = std::exchange(_info, nullptr))
        old->destroy();
    _info = makeInfo();
    _info->setSize(InfoWidth, _height - nTop());
    _info->move(0, nTop());
}

Ref<GUITorvel1on1InfoContainer> GUITorvel1on1Adhoc::makeInfo()
{
    return make<GUITorvel1on1InfoContainer>(getContent(), _contest);
}

void GUITorvel1on1Adhoc::placeStep(GUIElement* panel) const
{
    panel->setSize(_width - InfoWidth - Gap, _height - nTop());
    panel->move(InfoWidth + Gap, nTop());
    // When news bring the step, a tap that comes at once was meant for the one before.
    Pointer::getInstance()->cameUp(panel);
}

template <class Form>
Ref<Form> GUITorvel1on1Adhoc::openForm()
{
    Ref<Form> form = openStep<Form>(_contest);
    leadBackToState();
    // A form that opens while something is played already can't be sent, so the next news may replace it.
    _bIsFillingIn = !State().isBusy();
    return form;
}

void GUITorvel1on1Adhoc::closeStep()
{
    _bIsFillingIn = _bLeadsBackToState = false;
    if (const Ref<GUIElement> old = std::exchange(_step, nullptr))
        old->destroy();
}

void GUITorvel1on1Adhoc::leadBackToState()
{
    _bLeadsBackToState = true;
    _info->showWayOut(GUITorvel1on1InfoContainer::Back);
}

void GUITorvel1on1Adhoc::stepBack()
{
    bIsEntrance = false;
    if (auto* const setup = as<GUITorvel1on1MatchSetup>(_step); setup && setup->stepBack())
        return;
    if (_bLeadsBackToState)
        showState();
    else
        _screenBus.dispatchMessage({Torvel1on1Message::BACK_INTRO, Value::record()});
}

bool GUITorvel1on1Adhoc::dropQuestion() { return _info->dropQuestion(); }

void GUITorvel1on1Adhoc::showState()
{
    const State state;
    // While a cup's round is on there can be no single match, and the player sees the round.
    if (state.isBusy())
        return openMatch(state.isBusy(_contest) ? _contest : State::Cup);
    openOpponentChoice();
}

void GUITorvel1on1Adhoc::showPreviousMatch()
{
    constexpr bool Previous = true;
    openMatch(_contest, Previous);
}

void GUITorvel1on1Adhoc::openMatch(State::Contest contest, bool bPrevious)
{
    openStep<GUITorvel1on1MatchStatus>(contest, bPrevious);
    // The panel at the left cancels only what belongs to its own contest.
    _info->showWayOut(!bPrevious && State().mayCancel(_contest) ? GUITorvel1on1InfoContainer::Cancel
                                                                : GUITorvel1on1InfoContainer::Back);
}

void GUITorvel1on1Adhoc::openOpponentChoice()
{
    openStep<GUITorvel1on1MatchTypeSelection>();
    _info->showWayOut(_contest == State::Cup ? GUITorvel1on1InfoContainer::BackFromCup
                                             : GUITorvel1on1InfoContainer::Back);
}

void GUITorvel1on1Adhoc::onWayToOpponent(const ComponentMessageEvent& message)
{
    bIsEntrance = false;
    if (message.type() == Torvel1on1Message::SELECT_AUTO)
        openForm<GUITorvel1on1MatchAutomatic>();
    else
        openForm<GUITorvel1on1MatchSetup>();
}

void GUITorvel1on1Adhoc::challenge(const Value& oClub) { openForm<GUITorvel1on1MatchSetup>()->choose(oClub); }
