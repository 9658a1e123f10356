#pragma once

#include "core/ui/context/GUIContextContainer.h"

// The match of a cup's round, and the way to it. Rounds count from 0.
class GUIContext1on1PreviousMatch : public GUIContextContainer {
public:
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

// What a round will cost, and whether it is played with a handicap.
class GUIContext1on1UpcomingMatch : public GUIContextContainer {
public:
    GUIContext1on1UpcomingMatch(GUIElement* mark, int nRound);

protected:
    void constructed() override;
    void build() override;

private:
    void buildPrices(double y);
    void buildFooter(double y);

    const int _nRound;
    const bool _bNeedsHandicap;
};
