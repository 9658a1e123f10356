#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUIHalftimeCard;
class GUIInfoContainer;
class GUIMatchFormationField;
class GUIMatchInfluences;
class GUIText;
class GUI_KQ_Button;

// The line-up of one side of a match: its formation and strength, and the players. Below them stands what counts at the time: what
// moves the own side before the match, what both did after it, or the card for half-time. A button leads to the club's squad.
class GUIMatchFormationTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // With what has happened in the match so far. The live ticker shows the card all the time.
    void setData(const MatchSide& side, const QList<Ref<Data_keyevent>>& aKeyEvents, bool bIsLiveTicker);
    void setKeyEventEffect(const Data_keyevent& event);

    // Tells ElementEvent::CHANGE_EVENT when the player has chosen there.
    const Ref<GUIMatchInfluences>& influences() const { return _influences; }

protected:
    void build() override;

private:
    void showStrength();
    void onSquad();

    MatchSide _side;
    Ref<GUIInfoContainer> _panel;
    Ref<GUIText> _txtStrength;
    Ref<GUIMatchFormationField> _field;
    Ref<GUI_KQ_Button> _btnSquad;
    Ref<GUIMatchInfluences> _influences;
    Ref<GUIHalftimeCard> _card;
};
