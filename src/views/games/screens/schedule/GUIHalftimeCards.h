#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class GUIHalftimeSlot;
class GUIText;
class GUITextCounter;
struct MatchReport;

// The band with the half-time cards of both sides. Until the match is over, the time that is left to set one is counted
// down between them.
class GUIHalftimeCards : public GUIElement {
public:
    static constexpr double HEIGHT = 118;

    // From the line-up's deadline on a match counts as running.
    enum Phase { Ahead, Running, Over };

    using GUIElement::GUIElement;

    // Shows the cards of a match, in the own club's schedule or in that of another one.
    void setData(const MatchReport& report, Phase phase, bool bIsOwnSchedule);

protected:
    void build() override;

private:
    void placeSlots(bool bIsOver);
    void showTimeLeft();
    void onDeadline();

    // Whether the time that is left matters here. Before the match only the own club can set a card.
    bool _bCountsDown = false;
    // The cards of the home side and of the away side.
    std::array<Ref<GUIHalftimeSlot>, 2> _slots;
    // The lines around the cards of a match that is over.
    Ref<KQSprite> _spLines;
    Ref<GUIText> _txtHeading;
    Ref<GUIText> _txtTimeLeft;
    Ref<GUITextCounter> _countdown;
};
