#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class GUIScoreBoardStatic;
class GUIVersusBar;

// A score board over a bar with the clubs' names. It is 120 high as a rule, and follows its match.
class GUIVersusScoreMatches : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setMatch(const Ref<Data_match>& match);

    // The two parts, which owners may fill by hand.
    const Ref<GUIVersusBar>& versusBar() const { return _versusBar; }
    const Ref<GUIScoreBoardStatic>& scoreBoard() const { return _scoreBoard; }

    // Whether emblems lead to their clubs. Counts only before setSize().
    bool bHasJumplinks = true;

protected:
    void build() override;
    virtual Ref<GUIScoreBoardStatic> makeScoreBoard();

private:
    Ref<GUIVersusBar> _versusBar;
    Ref<GUIScoreBoardStatic> _scoreBoard;
};

// Shows a match's row as it is, for lists of many matches.
class GUIVersusScoreMatchesStatic : public GUIVersusScoreMatches {
public:
    using GUIVersusScoreMatches::GUIVersusScoreMatches;

protected:
    Ref<GUIScoreBoardStatic> makeScoreBoard() override;
};
