#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_formation_preset;
class Data_match;
class GUIHalftimeCards;
class GUIInfoContainer;
class GUILineupSummary;
class GUIMatchBooking;
class GUIMatchKeyEvents;
class GUIText;
class GUIVersusScoreMatches;
class GUI_KQ_Button;
struct MatchReport;

// The first page of a match's report. Before the match it shows the line-up with which the own club will play, during
// the match a button to the live ticker, and afterwards what has happened. Below stand the half-time cards of both
// sides.
class GUIMatchInfoSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows a match. In the own club's schedule it comes with the line-up, which may be one of the presets. In another
    // club's schedule the player can book it for the live ticker.
    void setData(const MatchReport& report, const QList<Ref<Data_formation_preset>>& presets, bool bIsOwnSchedule);

protected:
    void build() override;

private:
    void buildWayToTicker();
    // Places the way to the ticker and the button that books the match, of which either or both are shown.
    void placeButtons();
    // Shows a bye: the club has no opponent, and goes on without a match.
    void showBye();
    void onTicker();

    Ref<Data_match> _match;
    Ref<GUIInfoContainer> _panel;
    Ref<GUIVersusScoreMatches> _versus;
    Ref<GUILineupSummary> _lineup;
    // What is shown during the match.
    Ref<KQSprite> _spWayToTicker;
    Ref<GUIText> _txtWayToTicker;
    Ref<GUI_KQ_Button> _btnTicker;
    Ref<GUIMatchKeyEvents> _keyEvents;
    Ref<GUIMatchBooking> _booking;
    Ref<GUIHalftimeCards> _cards;
};
