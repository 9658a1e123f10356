#pragma once

#include "core/ui/context/GUIContextContainer.h"

// A bubble at the mark of a cup's round that is being played, or is over. It shows the match. A button leads from a
// running one to the live ticker, and from another to the schedule.
class GUIContext1on1PreviousMatch : public GUIContextContainer {
public:
    // Makes the bubble and opens it. Rounds count from 0.
    GUIContext1on1PreviousMatch(GUIElement* mark, int nRound, const Value& oMatch, bool bIsRunning);

protected:
    void constructed() override;
    void build() override;

private:
    void onLink();

    const int _nRound;
    const Value _oMatch;
    const bool _bIsRunning;
};

// A bubble at the mark of a round to come: what it will cost, and whether it is played with a handicap.
class GUIContext1on1UpcomingMatch : public GUIContextContainer {
public:
    GUIContext1on1UpcomingMatch(GUIElement* mark, int nRound);

protected:
    void constructed() override;
    void build() override;

private:
    void buildPrices(double y);
    // Builds the note that this round needs a handicap.
    void buildFooter(double y);

    const int _nRound;
    const bool _bNeedsHandicap;
};
