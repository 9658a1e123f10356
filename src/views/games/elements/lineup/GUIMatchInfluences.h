#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class GUICheckBox;
class GUIMatchFormationField;
class GUIText;

// Boxes with which the player chooses what the pitch of a line-up shows beside the footballers. Before the match he can
// see there by how much coach and tactic change his side, and after it the side's share of play in each ninth of the
// pitch, and the footballers' grades.
class GUIMatchInfluences : public GUIElement {
public:
    GUIMatchInfluences(Sprite* spParent, const Ref<GUIMatchFormationField>& field);

    void setData(const MatchSide& side);

    // Ticks or clears the boxes for grades and for shares of play (the "strength conditions"), as the player has done
    // for the other side. Only his own tap sends ElementEvent::CHANGE_EVENT.
    void synchCheckboxes(bool bSetRating, bool bSetStrengthConditions);
    bool bRatingSelected() const;
    bool bStrengthConditionsSelected() const;

protected:
    void build() override;

private:
    void buildBeforeMatch();
    void buildAfterMatch();
    Ref<GUICheckBox> makeBox(KQSprite* parent, double y, const QString& sLocaId);

    void onTick();
    void showFigures();
    void showInfluences();
    void showShares();

    const Ref<GUIMatchFormationField> _field;
    MatchSide _side;
    Ref<KQSprite> _spBeforeMatch;
    Ref<GUICheckBox> _chkCoach;
    Ref<GUICheckBox> _chkTactic;
    Ref<GUIText> _txtEffort;
    Ref<KQSprite> _spAfterMatch;
    Ref<GUICheckBox> _chkStrengthConditions;
    Ref<GUICheckBox> _chkRating;
};
