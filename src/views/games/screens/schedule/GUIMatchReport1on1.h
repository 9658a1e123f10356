#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class Data_torvel_1on1;
class GUIDataGrid;
class GUIImage;
class GUIInfoContainer;
class GUIText;
class GUIVersusScoreMatches;

// The page about a one-on-one match: the rules on which both managers have agreed, the trophy of the cup to which it
// belongs, and its points for the ladder.
class GUIMatchReport1on1 : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<Data_match>& match, const Ref<Data_torvel_1on1>& torvel1on1);

protected:
    void build() override;

private:
    void buildTrophy(KQSprite* content);
    void buildPoints(KQSprite* content);
    void buildPointsWon(KQSprite* content, double w);
    // Shows the rules. For a single challenge, which is no round of a cup, they begin with a line "Round 1".
    void showRules(const Data_torvel_1on1& torvel1on1);
    void showPoints(const Data_torvel_1on1& torvel1on1, bool bIsOver);

    Ref<GUIVersusScoreMatches> _versus;
    Ref<GUIImage> _imgTrophy;
    Ref<GUIDataGrid> _rules;
    // Until the match is over: the points for each result.
    Ref<GUIInfoContainer> _possiblePoints;
    Ref<GUIDataGrid> _pointsTable;
    // After the match: the points that it has brought.
    Ref<KQSprite> _spPointsWon;
    Ref<GUIText> _txtPointsWon;
};
