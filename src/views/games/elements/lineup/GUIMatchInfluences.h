#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUICheckBox;
class GUIMatchFormationField;
class GUIText;

// What the pitch of a line-up can show beside the footballers. Before the match: by how much coach and tactic change
// the own side, and how hard it tries. After it: who ruled which ninth, and the footballers' grades.
class GUIMatchInfluences : public GUIElement {
public:
    GUIMatchInfluences(Sprite* spParent, const Ref<GUIMatchFormationField>& field);

    void setData(const MatchSide& side);

    // Ticks the same boxes as on the other side, since the player wants to see the same of both.
    // ElementEvent::CHANGE_EVENT tells that he has chosen.
    void synchCheckboxes(bool bSetRating, bool bSetStrengthConditions);
    bool bRatingSelected() const;
    bool bStrengthConditionsSelected() const;

protected:
    void build() override;

private:
    void buildBefore();
    void buildAfter();
    Ref<GUICheckBox> makeBox(KQSprite* parent, double y, const QString& sLocaId);

    void onChoice();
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
