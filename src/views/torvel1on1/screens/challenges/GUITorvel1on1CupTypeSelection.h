#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "game/rules/Torvel1on1Cups.h"
#include "look/panels/GUI_KQ_Container.h"

class GUI_KQ_Button;
class GUI_KQ_ScrollableSelector;

// Asks which cup it shall be. A standard one begins here; for a special one the player backs a team first.
class GUITorvel1on1CupTypeSelection : public GUI_KQ_Container {
public:
    GUITorvel1on1CupTypeSelection(Sprite* spParent, Torvel1on1Cups::Kind kind)
        : GUI_KQ_Container(spParent),
          _kind(kind),
          _cups(kind)
    {}

protected:
    void build() override;

private:
    void addCup(int nCup, double w);
    void onCup();
    // Tells what stands beside the list which cup is chosen.
    void tellCup();
    void onGo();
    void onStarted();
    void onRefused();

    const Torvel1on1Cups::Kind _kind;
    const Torvel1on1Cups _cups;
    int _nCup = 0;
    Ref<GUI_KQ_ScrollableSelector> _selector;
    Ref<GUI_KQ_Button> _btnGo;
    PendingWrite _starting;
    ScreenBus _screenBus;
};
