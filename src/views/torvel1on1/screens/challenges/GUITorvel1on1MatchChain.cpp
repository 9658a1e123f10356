#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchChain.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Torvel1on1State.h"
#include "views/torvel1on1/screens/challenges/GUIContext1on1Rounds.h"

static constexpr double Radius = 15;

void GUITorvel1on1MatchChain::build()
{
    GUI_KQ_Container::build();
    setLocaTitle(u"label_progress_caps"_s);
    _screenBus.addEventListener(Torvel1on1Message::CUP_CHANGED, {this, &GUITorvel1on1MatchChain::onCupChanged});
}

void GUITorvel1on1MatchChain::showChain(bool bPrevious)
{
    const Torvel1on1State state;
    const Ref<Data_torvel_1on1_chain> chain = state.chain();
    const bool bHasBegun = state.isChainOf(_cups.sType()) && (state.hasActiveChain() || bPrevious);
    if (!bHasBegun)
        return showNewCup(_cups.current());
    _nWon = chain->current;
    _bIsRunning = state.state(Torvel1on1State::Cup) == Torvel1on1State::Match;
    _bIsLost = chain->status == u"lost";
    drawRounds(chain->rounds, _cups.trophy(_cups.indexOf(chain->rounds)));
}

void GUITorvel1on1MatchChain::showNewCup(int nCup)
{
    _nWon = 0;
    _bIsRunning = _bIsLost = false;
    drawRounds(_cups.rounds(nCup), _cups.trophy(nCup));
}

void GUITorvel1on1MatchChain::onCupChanged(const ComponentMessageEvent& message)
{
    showNewCup(message.data()[u"nIndex"_s].toInt());
}

void GUITorvel1on1MatchChain::drawRounds(int nRounds, const QString& sTrophy)
{
    constexpr double Left = 32, Trophy = 84, Right = 26, Thick = 6;
    if (const Ref<GUIElement> old = std::exchange(_rounds, nullptr))
        old->destroy();
    _marks.clear();
    _rounds = make<GUIElement>(getContainer());
    const double y = getContainerHeight() / 2, xTrophy = _width - Trophy - Right;
    const double nStep = (xTrophy - Left) / std::max(1, nRounds);
    Pen line(ShapePool::getShape(_rounds));
    line.drawRect(Left + Radius, y - Thick / 2, xTrophy - Left, Thick, 0xC8C8C8);
    line.drawRect(Left + Radius, y - Thick / 2, nStep * std::min(_nWon, nRounds), Thick, UtilsColor::COLOR_KQ_GREEN);
    for (int nRound = 0; nRound < nRounds; ++nRound)
        addMark(nRound, Left + Radius + nStep * nRound, y);
    const auto trophy = make<GUIImage>(_rounds);
    trophy->styleGUIImage()->bImageCentered = true;
    trophy->styleGUIImage()->nTimeFadeIn = 0;
    trophy->setSize(Trophy, getContainerHeight() - 8);
    trophy->move(xTrophy, 4);
    trophy->loadImage(sTrophy);
}

GUITorvel1on1MatchChain::Mark GUITorvel1on1MatchChain::markOf(int nRound) const
{
    if (nRound < _nWon)
        return Won;
    if (nRound > _nWon)
        return Later;
    return _bIsLost ? Lost : _bIsRunning ? Running : Next;
}

struct GUITorvel1on1MatchChain::Look {
    Rgb nGround, nOutline, nText;
};

GUITorvel1on1MatchChain::Look GUITorvel1on1MatchChain::lookOf(Mark mark)
{
    switch (mark) {
    case Won:
        return {UtilsColor::COLOR_KQ_GREEN, 0xFFFFFF, 0xFFFFFF};
    case Lost:
        return {UtilsColor::COLOR_RED, 0xFFFFFF, 0xFFFFFF};
    case Running:
        return {0xF1AF31, 0xFFFFFF, 0xFFFFFF};
    case Next:
        return {0xFFFFFF, 0x4289B0, 0x4289B0};
    case Later:
        break;
    }
    return {0xE4E4E4, 0xC8C8C8, 0x8A8A8A};
}

void GUITorvel1on1MatchChain::addMark(int nRound, double x, double y)
{
    constexpr double Sign = 16, Finger = 44;
    const Mark mark = markOf(nRound);
    const Look look = lookOf(mark);
    Pen pen(ShapePool::getShape(_rounds));
    pen.lineStyle(3, look.nOutline);
    pen.drawCircle(x, y, Radius, look.nGround);
    if (mark == Won) {
        pen.lineStyle();
        pen.drawCheckmark(x - Sign / 2, y - Sign / 2, Sign, Sign, 0xFFFFFF);
    } else
        makeText(_rounds, {x - Radius, y - Radius, 2 * Radius, 2 * Radius}, colorText(look.nText).bold().center())
            ->setText(QString::number(nRound + 1));
    const auto button = make<GUIClickLayer>(_rounds);
    button->name(u"round%1"_s.arg(nRound + 1));
    button->setSize(Finger, Finger);
    button->move(x - Finger / 2, y - Finger / 2);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITorvel1on1MatchChain::onRound});
    _marks.push_back(button);
}

void GUITorvel1on1MatchChain::onRound(const ElementMouseEvent& event)
{
    const Ref<GUIElement> mark = event.element();
    if (const Ref<GUIContextContainer> open = _bubble.get()) {
        if (open->bOpen() && open->alignElement() == mark)
            return;
        open->close();
    }
    const int nRound = int(std::ranges::find(_marks, mark) - _marks.begin());
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    const Mark kind = markOf(nRound);
    const bool bHasMatch = kind == Won || kind == Lost || kind == Running;
    const Value match = chain && bHasMatch ? chain->v_connected_1on1.values().value(nRound)[u"v_match"_s] : Value();
    // Each bubble opens by itself.
    _bubble = match.isRecord()
                  ? Ref<GUIContextContainer>(make<GUIContext1on1PreviousMatch>(mark, nRound, match, kind == Running))
                  : make<GUIContext1on1UpcomingMatch>(mark, nRound);
}
