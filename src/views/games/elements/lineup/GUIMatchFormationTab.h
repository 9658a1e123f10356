#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUIHalftimeCard;
class GUIInfoContainer;
class GUIMatchFormationField;
class GUIText;
class GUI_KQ_Button;

// The line-up of one side of a match: its formation and strength, the players, and the card for half-time. A button leads to the
// club's squad.
class GUIMatchFormationTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // With what has happened in the match so far.
    void setData(const MatchSide& side, const QList<Ref<Data_keyevent>>& aKeyEvents);
    void setKeyEventEffect(const Data_keyevent& event);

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
    Ref<GUIHalftimeCard> _card;
};
