#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_formation_preset;
class GUIMatchInfoSlide;
class GUIMatchOpponentSlide;
class GUIMatchReportYouth;
class GUI_KQ_SlideShow;
struct MatchReport;

// The report of a match, on two slides: GUIMatchInfoSlide and GUIMatchOpponentSlide. A bye has only the first one. For
// a youth match a GUIMatchReportYouth stands in their place.
class GUIMatchReport : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows a match from the own club's schedule (bIsUser), or from that of another club. A match for which the
    // player has not set a line-up shows the name of one of his presets.
    void setReport(const MatchReport& report, const QList<Ref<Data_formation_preset>>& presets, bool bIsUser);
    void hideReport();

protected:
    void build() override;

private:
    Ref<GUI_KQ_SlideShow> _slideShow;
    // The report of youth matches; nullptr before the first one.
    Ref<GUIMatchReportYouth> _youth;
};
