#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class GUIScoreBoardStatic;
class GUIVersusBar;

// A score board that follows its match, with the names of the clubs in a bar below.
class GUIVersusScoreMatches : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setMatch(const Ref<Data_match>& match);
    // Shows only the clubs of the match, and not how it stands.
    void showClubs(const Data_match& match);

    // The two parts, which owners may fill by hand.
    const Ref<GUIVersusBar>& versusBar() const { return _versusBar; }
    const Ref<GUIScoreBoardStatic>& scoreBoard() const { return _scoreBoard; }

    // Whether a tap on an emblem leads to the club. Set before setSize().
    bool bHasJumplinks = true;
    // Whether the board is a part of its panel, as in GUIScoreBoardStatic, above a higher bar. Set before setSize().
    bool bIsBare = false;

protected:
    void build() override;
    virtual Ref<GUIScoreBoardStatic> makeScoreBoard();

private:
    // Shows a match without an opponent, which is decided as soon as it is drawn.
    void showBye(const Data_match& match);

    Ref<GUIVersusBar> _versusBar;
    Ref<GUIScoreBoardStatic> _scoreBoard;
};

// Such a score board for a match that is not followed, as in lists of many matches.
class GUIVersusScoreMatchesStatic : public GUIVersusScoreMatches {
public:
    using GUIVersusScoreMatches::GUIVersusScoreMatches;

protected:
    Ref<GUIScoreBoardStatic> makeScoreBoard() override;
};
