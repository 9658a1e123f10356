#pragma once

#include "look/panels/GUI_KQ_Container.h"

class Data_employee;
class GUICheckBox;
class GUIEmployeePortrait;
class GUIText;
class YouthFormationEditor;

// Shows what shapes the youth team besides its line-up: its coach, and how the formation plays.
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
