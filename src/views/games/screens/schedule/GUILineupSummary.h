#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUIImage;
class GUIText;

// Shows the line-up with which the club will play a match, and a button that leads to the line-up screen.
class GUILineupSummary : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the line-up that was saved for this match alone, or else the preset with which the club will play.
    void setData(const MatchSide& side, const QList<Ref<Data_formation_preset>>& presets);

protected:
    void build() override;

private:
    // Shows the name of the line-up, with an icon before it.
    void showName(const QString& sName, Rgb nIconColor);
    static QString formationLine(const Data_v_formation_stats& formation);
    static QString tacticLine(const MatchSide& side);
    void onLineup();

    Ref<Data_match> _match;
    // Where the box around the line-up's name begins.
    double _yBox = 0;
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtFormation;
    Ref<GUIText> _txtTactic;
};
