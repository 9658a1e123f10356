#pragma once

#include "core/message/ScreenBus.h"
#include "game/rules/Torvel1on1State.h"
#include "look/panels/GUIInfoContainer.h"

class GUI_KQ_Button;

// One of the games of the mode: what it is about, or how the player stands in it, and the way into it.
class GUITorvel1on1GameType : public GUIInfoContainer {
public:
    // Makes the game of a side. The special cup is a cup with a screen of its own.
    GUITorvel1on1GameType(Sprite* spParent, Torvel1on1State::Side side, bool bSpecial = false);

protected:
    void init() override;
    void build() override;

private:
    void refresh();
    void showDescription();
    void showMatch(bool bPrevious);
    void showButtons(bool bPrevious, bool bIsChallenged);
    Ref<GUI_KQ_Button> addButton(const QString& sName, double nMiddle, const QString& sLocaLabel,
                                 void (GUITorvel1on1GameType::*onClick)());
    // Whether a cup of the other kind is running, with which its own screen goes on.
    bool isOtherCupRunning() const;
    QString sType() const;

    void onChoose();
    void onDetails();

    const Torvel1on1State::Side _side;
    const bool _bSpecial;
    // The element with everything that depends on the state.
    Ref<GUIElement> _body;
    // The rows from which the body is made.
    QString _sShown;
    ScreenBus _screenBus;
};
