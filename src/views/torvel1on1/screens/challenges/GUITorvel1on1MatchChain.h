#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/message/ScreenBus.h"
#include "game/rules/Torvel1on1Cups.h"
#include "look/panels/GUI_KQ_Container.h"

class ElementMouseEvent;
class GUIContextContainer;

// The rounds of a cup in a line, with the trophy at its end. A tap on a round opens a bubble with its match, or with
// what it will cost.
class GUITorvel1on1MatchChain : public GUI_KQ_Container {
public:
    GUITorvel1on1MatchChain(Sprite* spParent, Torvel1on1Cups::Kind kind) : GUI_KQ_Container(spParent), _cups(kind) {}

    // Shows the cup that is being played. If there is none, shows the cup that is offered first, or with bPrevious the
    // one that was played last.
    void showChain(bool bPrevious = false);

protected:
    void build() override;

private:
    // How a round stands.
    enum Mark { Won, Lost, Running, Next, Later };
    // How a round is drawn.
    struct Look;
    static Look lookOf(Mark mark);

    // Shows a cup that has not begun.
    void showNewCup(int nCup);
    void drawRounds(int nRounds, const QString& sTrophy);
    void addMark(int nRound, double x, double y);
    Mark markOf(int nRound) const;

    // Shows the cup that the player looks at in the selection.
    void onCupChanged(const ComponentMessageEvent& message);
    void onRound(const ElementMouseEvent& event);

    const Torvel1on1Cups _cups;
    // The number of rounds that were won.
    int _nWon = 0;
    // Whether the round after the won ones is being played.
    bool _bIsRunning = false;
    // Whether that round was lost, which has ended the cup.
    bool _bIsLost = false;
    Ref<GUIElement> _rounds;
    std::vector<Ref<GUIElement>> _marks;
    Weak<GUIContextContainer> _bubble;
    ScreenBus _screenBus;
};
