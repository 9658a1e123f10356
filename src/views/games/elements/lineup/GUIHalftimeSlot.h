#pragma once

#include "look/controls/card/GUICardPreviewSlot.h"
#include "views/games/elements/lineup/MatchSide.h"

class ComponentMessageEvent;
class GameNotificationEventMatch;

// The slot for the card that a side plays at half-time. The player chooses his own here until the deadline. That of the
// other side is secret until the server reveals it. ElementEvent::CHANGE_EVENT tells that there is news of the match.
class GUIHalftimeSlot : public GUICardPreviewSlot {
public:
    using GUICardPreviewSlot::GUICardPreviewSlot;

    // Shows a side. While the match is ahead, the player can choose his card; later only if the server says so.
    void setSide(const MatchSide& side, bool bIsAhead = false);
    // Shows the side anew, after the deadline has passed.
    void refresh() { setSide(MatchSide(_side), _bIsAhead); }

    // Whether the player can choose the card now.
    bool bCanBeChosen() const;
    // Whether the player may only know that a card is set, but not which.
    bool bIsSecret() const;
    // Whether the side has set a card.
    bool bHasCard() const;
    // Returns how long cards can still be set for the match. It is 0 until a day before the kick-off, and afterwards.
    qint64 nSecondsToSet() const;

protected:
    void init() override;
    void build() override;

private:
    qint64 nCard() const;
    void onCard();
    void onCardApplied(const ComponentMessageEvent& message);
    void onMatch(const GameNotificationEventMatch& event);
    void updateFromMatch();

    MatchSide _side;
    bool _bIsAhead = false;
};
