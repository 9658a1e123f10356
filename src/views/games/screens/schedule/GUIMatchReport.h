#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_formation_preset;
class GUIMatchInfoSlide;
class GUIMatchOpponentSlide;
class GUIMatchReportYouth;
class GUI_KQ_SlideShow;
struct MatchReport;

// Reports a match: how it went or what lies ahead, and its figures or the opponent's last matches. Youth matches have a
// page of their own, and one without an opponent only the first.
class GUIMatchReport : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setReport(const MatchReport& report, const QList<Ref<Data_formation_preset>>& presets, bool bIsUser);
    // Empties the report, since nothing is known.
    void clear();

protected:
    void build() override;

private:
    Ref<GUI_KQ_SlideShow> _slideShow;
    // The report of youth matches; nullptr before the first one.
    Ref<GUIMatchReportYouth> _youth;
};
