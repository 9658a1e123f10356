#include "views/team/screens/training/TacticField.h"

#include "core/util/UtilsColor.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "look/controls/GUIField.h"

Ref<GUIField> makeTacticField(KQSprite* spParent, const Data_trainingprogram& program, double nHeight)
{
    Ref<GUIField> field = make<GUIField>(spParent);
    StyleGUIField& style = *field->styleGUIField();
    style.sFieldImage = u"icons/tac_skill_field.swf"_s;
    style.sLineImage =
        program.name == u"standards" ? u"icons/tac_skill_lines_standards.swf"_s : u"icons/tac_skills_lines.swf"_s;
    style.nTintColorTacticsMarking = UtilsColor::COLOR_WHITE;
    field->setSize(GUIField::getWidthByHeight(nHeight), nHeight);
    field->setTacticsMarking(GUITrainingUtils::assetDataOf(program).sAssetName);
    return field;
}
