#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/message/ScreenBus.h"
#include "game/rules/Torvel1on1State.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_match;
class GUI_KQ_Button;

// Shows a challenge, a search or a match. A button leads to the match's line-up or, after the deadline for that, to the
// live ticker. For the last match it always leads to the ticker, where the match can be seen again.
class GUITorvel1on1MatchStatus : public GUI_KQ_Container {
public:
    // Makes the panel for the single match or for the cup. It shows what is going on there, or with bPrevious the last
    // match.
    GUITorvel1on1MatchStatus(Sprite* spParent, Torvel1on1State::Contest contest, bool bPrevious)
        : GUI_KQ_Container(spParent),
          _contest(contest),
          _bPrevious(bPrevious)
    {}

protected:
    void build() override;

private:
    void onPreparationDone();
    // Called when the player cancels the challenge, and again if that was refused.
    void onCanceling(const ComponentMessageEvent& message);
    void onLineUp();
    void onTicker();

    const Torvel1on1State::Contest _contest;
    const bool _bPrevious;
    Ref<Data_match> _match;
    Ref<GUI_KQ_Button> _btnFormation;
    Ref<GUI_KQ_Button> _btnLiveticker;
    ScreenBus _screenBus;
};
