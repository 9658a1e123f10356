#pragma once

#include "views/games/elements/lineup/GUIMatchLineup.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUIHalftimeCard;
class GUIMatchFormationField;
class GUIMatchInfluences;

// The line-up of a side in a match of the first team. Below the pitch are boxes: the player ticks what the pitch shall
// show beside the footballers, such as their grades. The half-time card takes the place of the boxes in the live
// ticker, and where there is nothing to tick: before the match that is so for all clubs but the player's own.
class GUIMatchFormationTab : public GUIMatchLineup {
public:
    using GUIMatchLineup::GUIMatchLineup;

    // Shows a side with what has happened in the match so far.
    void setData(const MatchSide& side, const QList<Ref<Data_keyevent>>& aKeyEvents, bool bIsLiveTicker);
    // Shows one more event of the match.
    void setKeyEventEffect(const Data_keyevent& event);

    // Returns the boxes below the pitch. They send ElementEvent::CHANGE_EVENT when the player has ticked one.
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
