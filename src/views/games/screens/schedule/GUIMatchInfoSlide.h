#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class Data_formation_preset;
class Data_match;
class GUIHalftimeCard;
class GUIInfoContainer;
class GUILineupSummary;
class GUIMatchBooking;
class GUIMatchKeyEvents;
class GUIText;
class GUIVersusScoreMatches;
class GUI_KQ_Button;
class MatchObserver;
struct MatchReport;

// The first page of a match's report. Before the match it shows the line-up with which the club will play, during the
// match a button to the live ticker, and afterwards what happened. Below stand both half-time cards.
class GUIMatchInfoSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows a match of the own club's schedule (bIsUser), or of another club's, where it can be booked.
    void setData(const MatchReport& report, const QList<Ref<Data_formation_preset>>& presets, bool bIsUser);

protected:
    void build() override;

private:
    // Builds what is shown during the match.
    void buildRunning();
    // Shows a match without an opponent.
    void showBye(const MatchReport& report);
    void onTicker();

    Ref<Data_match> _match;
    Ref<GUIInfoContainer> _panel;
    Ref<GUIVersusScoreMatches> _versus;
    Ref<GUILineupSummary> _lineup;
    Ref<KQSprite> _spRunning;
    Ref<GUIMatchKeyEvents> _keyEvents;
    Ref<GUIMatchBooking> _booking;
    // The cards of the home side and of the away side.
    std::array<Ref<GUIHalftimeCard>, 2> _cards;
};
