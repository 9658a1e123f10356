#pragma once

#include "views/games/elements/lineup/GUIMatchLineup.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUIHalftimeCard;
class GUIMatchFormationField;
class GUIMatchInfluences;

// The line-up of a match of the first team. Below the footballers stands what counts at the time: what moves the own
// side before the match, what both did after it, or the card for half-time.
class GUIMatchFormationTab : public GUIMatchLineup {
public:
    using GUIMatchLineup::GUIMatchLineup;

    // Shows a side with what has happened in the match so far. The live ticker shows the card all the time.
    void setData(const MatchSide& side, const QList<Ref<Data_keyevent>>& aKeyEvents, bool bIsLiveTicker);
    void setKeyEventEffect(const Data_keyevent& event);

    // Returns the influences below the pitch. ElementEvent::CHANGE_EVENT tells there that the player has chosen.
    const Ref<GUIMatchInfluences>& influences() const { return _influences; }

protected:
    void build() override;
    void onSquad() override;

private:
    MatchSide _side;
    Ref<GUIMatchFormationField> _field;
    Ref<GUIMatchInfluences> _influences;
    Ref<GUIHalftimeCard> _card;
};
