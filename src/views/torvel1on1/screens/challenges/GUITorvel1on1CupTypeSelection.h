#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "game/rules/Torvel1on1Cups.h"
#include "look/panels/GUI_KQ_Container.h"

class GUI_KQ_Button;
class GUI_KQ_ScrollableSelector;

// Asks which cup the player wants to play. A standard one begins here; before a special one the player chooses the team
// that he backs. Torvel1on1Message::CUP_SELECTION tells that it goes on.
class GUITorvel1on1CupTypeSelection : public GUI_KQ_Container {
public:
    GUITorvel1on1CupTypeSelection(Sprite* spParent, Torvel1on1Cups::Kind kind)
        : GUI_KQ_Container(spParent),
          _kind(kind),
          _cups(kind)
    {}

    // Selects one of the cups by its index.
    void select(int nCup);

protected:
    void build() override;

private:
    void addCup(int nCup, double w);
    void onCup();
    // Tells the other panels which cup is selected, so that they show its rounds and its trophy.
    void tellCup();
    void onGo();
    void goOn();
    void onRefused();

    const Torvel1on1Cups::Kind _kind;
    const Torvel1on1Cups _cups;
    // The index of the selected cup.
    int _nCup = 0;
    Ref<GUI_KQ_ScrollableSelector> _selector;
    Ref<GUI_KQ_Button> _btnGo;
    PendingWrite _starting;
    ScreenBus _screenBus;
};
