#pragma once

#include "look/panels/GUI_KQ_Container.h"

class Data_employee;
class GUICheckBox;
class GUIEmployeePortrait;
class GUIText;
class YouthFormationEditor;

// Shows the youth team's coach and how good he is. With a check box the player lets the pitch show how the formation
// plays.
class GUIYouthFormationInfluenceContainer : public GUI_KQ_Container {
public:
    GUIYouthFormationInfluenceContainer(Sprite* spParent, const Ref<YouthFormationEditor>& editor);

protected:
    void build() override;

private:
    void onEditor();
    void onTactic();

    const Ref<YouthFormationEditor> _editor;
    // The coach who is shown.
    Ref<Data_employee> _trainer;
    Ref<GUIEmployeePortrait> _portraitTrainer;
    Ref<GUIText> _txtSkill;
    Ref<GUICheckBox> _chkTactic;
};
