#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMatchStatistics;
class GUIVersusScoreMatchesStatic;
struct MatchReport;

// Tells how a youth match went.
class GUIMatchReportYouth : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const MatchReport& report);

protected:
    void build() override;

private:
    void showClubs(const MatchReport& report);

    Ref<GUIVersusScoreMatchesStatic> _versus;
    Ref<GUIMatchStatistics> _statistics;
};
