#pragma once

#include "look/controls/GUITacticTile.h"

class GUIPlaystyleLabel;

// A tactic to choose for a match.
class GUIFormationTacticTile : public GUITacticTile {
public:
    using GUITacticTile::GUITacticTile;

    // Shows a tactic, and how well it is trained. Without a development there is nothing to train.
    void setTacticData(const QString& sTactic, int nOffensiveValue, double nDevelopment = Unset);
    const QString& sTactic() const { return _sTactic; }
    void setState(const QString& sState) override;

protected:
    void build() override;

private:
    QString _sTactic;
    Ref<GUIPlaystyleLabel> _playstyle;
};
