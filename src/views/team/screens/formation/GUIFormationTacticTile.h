#pragma once

#include "look/controls/GUITacticTile.h"

class GUIPlaystyleLabel;

// A tactic to choose for a match.
class GUIFormationTacticTile : public GUITacticTile {
public:
    using GUITacticTile::GUITacticTile;

    // Shows a tactic. nOffensiveValue is above 0 if it leans to attack, and below 0 for defence. nDevelopment tells how
    // well the club has trained it, in percent; Unset is for one that needs no training.
    void setTacticData(const QString& sTactic, int nOffensiveValue, double nDevelopment = Unset);
    const QString& sTactic() const { return _sTactic; }
    void setState(const QString& sState) override;

protected:
    void build() override;

private:
    QString _sTactic;
    // Shows the offensive value.
    Ref<GUIPlaystyleLabel> _playstyle;
};
