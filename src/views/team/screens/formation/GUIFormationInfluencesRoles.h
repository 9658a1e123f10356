#pragma once

#include "look/panels/GUI_KQ_Content.h"

#include <array>

class ComponentMessageEvent;
class Data_player;
class ElementMouseEvent;
class FormationEditor;
class GUIBalanceBar;
class GUICardPreviewSlot;
class GUICheckBox;
class GUICheckBoxRoles;
class GUIInfoContainer;
class GUIText;

// The panel below the pitch. It shows how the team will play, and which card is played at half-time. After a tap on a
// starter it shows his roles instead.
class GUIFormationInfluencesRoles : public GUI_KQ_Content {
public:
    GUIFormationInfluencesRoles(Sprite* spParent, const Ref<FormationEditor>& editor);

protected:
    void init() override;
    void build() override;

private:
    void buildInfluences();
    Ref<GUICheckBox> buildSwitch(double x, double y, const QString& sLocaLabel);
    void buildEffortAndPlaystyle(double yTop, double nWidth);
    void buildRoles();
    void buildRole(int nRole, double x, double y, double nWidth);

    // Returns the starter whose roles are to be shown, or nullptr.
    const Data_player* starterOnView() const;
    void showLineUp();
    void showRolesOrInfluences();
    void onInfluenceSwitch();
    void onRole(const ElementMouseEvent& event);
    void onRolesDone();
    void onCard();
    void onCardApplied(const ComponentMessageEvent& message);

    const Ref<FormationEditor> _editor;
    // All that gives way to a starter's roles.
    Ref<KQSprite> _influences;
    // Choose whose influence the pitch shows in its zones: that of the tactic, and that of the coach.
    Ref<GUICheckBox> _chkTactic;
    Ref<GUICheckBox> _chkCoach;
    Ref<GUIText> _txtEffort;
    Ref<GUIBalanceBar> _playstyle;
    Ref<GUICardPreviewSlot> _card;
    Ref<GUIInfoContainer> _roles;
    std::array<Ref<GUICheckBoxRoles>, 4> _aRoles;
};
