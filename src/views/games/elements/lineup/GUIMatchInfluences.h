#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUICheckBox;
class GUIMatchFormationField;
class GUIText;

// Boxes with which the player chooses what the pitch of a line-up shows beside the footballers. Before the match: by
// how much coach and tactic change the own side. After it: the share of play in each ninth, and the grades.
class GUIMatchInfluences : public GUIElement {
public:
    GUIMatchInfluences(Sprite* spParent, const Ref<GUIMatchFormationField>& field);

    void setData(const MatchSide& side);

    // Ticks or clears the boxes for grades and shares, which both sides have in common. ElementEvent::CHANGE_EVENT is
    // only sent when the player taps a box.
    void synchCheckboxes(bool bSetRating, bool bSetStrengthConditions);
    bool bRatingSelected() const;
    // Whether the box for the shares is ticked.
    bool bStrengthConditionsSelected() const;

protected:
    void build() override;

private:
    void buildBefore();
    void buildAfter();
    Ref<GUICheckBox> makeBox(KQSprite* parent, double y, const QString& sLocaId);

    void onTick();
    void showFigures();
    void showInfluences();
    void showQuadrants();

    const Ref<GUIMatchFormationField> _field;
    MatchSide _side;
    Ref<KQSprite> _spBefore;
    Ref<GUICheckBox> _chkCoach;
    Ref<GUICheckBox> _chkTactic;
    Ref<GUIText> _txtEffort;
    Ref<KQSprite> _spAfter;
    Ref<GUICheckBox> _chkStrengthConditions;
    Ref<GUICheckBox> _chkRating;
};
