#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMatchStatistics;
class GUIVersusScoreMatchesStatic;
struct MatchReport;

// The report of a youth match: the result and the statistics.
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
