#include "views/team/screens/training/GUITrainingTacticTile.h"

#include "core/ui/text/MakeText.h"
#include "game/records/DataClub.h"
#include "game/records/DataTraining.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIField.h"
#include "views/team/screens/training/GUITrainingProgramTile.h"
#include "views/team/screens/training/TacticField.h"

void GUITrainingTacticTile::init()
{
    GUITacticTile::init();
    _height = GUITrainingProgramTile::HEIGHT;
    styleGUITacticTile()->bDisabledOnLowDevValue = false;
    styleGUITacticTile()->nValueBarMarginRight = 16;
    styleGUIImageLabelTile()->styleGUIText->nIdFormat = StyleGUIText::STD;
}

void GUITrainingTacticTile::setProgram(const Ref<const Data_trainingprogram>& program, const QString& sWhyLocked)
{
    constexpr double Margin = 6, BelowName = 10;
    TrainingProgramTile::setProgram(program, sWhyLocked);
    _field = makeTacticField(getImageContainer(), *program, fieldSize().height());
    const Ref<GUIText>& name = txtLabel();
    // Leaves room for the sign, which comes and goes while the player looks.
    name->setSize(_width - name->x() - MARKER - 2 * Margin);
    name->setText(label());
    name->fitTextSize(StyleGUIText::getTextSize(name->styleGUIText()->nIdFormat));
    if (sWhyLocked.isEmpty())
        return updateDevelopment(DataStorage::dataClub()->get(u"prop_"_s + program->name).toNumber());
    const double y = name->y() + name->textHeight() + BelowName;
    const auto reason = makeText(getContent(), {name->x(), y, _width - name->x() - Margin}, noteText());
    reason->setText(sWhyLocked);
    reason->fitInto(_height - y);
}
