#include "views/team/screens/training/TrainingProgramTile.h"

#include "core/ui/controls/GUIImage.h"
#include "core/util/GLocale.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "look/controls/GUITile.h"

void TrainingProgramTile::setProgram(const Ref<const Data_trainingprogram>& program, const QString& /*sWhyLocked*/)
{
    _program = program;
}

QString TrainingProgramTile::label() const
{
    const QString sName = GLocale::getLang(GUITrainingUtils::assetDataOf(*_program).sLocaKey);
    const int nGrade = GUITrainingUtils::grade(*_program);
    return nGrade > 0 ? sName + u' ' + QString(nGrade, u'+') : sName;
}

void TrainingProgramTile::bIsRunning(bool value)
{
    constexpr double Margin = 6;
    if (value && !_marker) {
        auto* const tile = as<GUITile>(this);
        _marker = make<GUIImage>(tile->getContent());
        _marker->styleGUIImage()->bImageCentered = true;
        _marker->styleGUIImage()->tint(0x000000);
        _marker->setSize(MARKER, MARKER);
        _marker->loadImage(u"menu/ab_live_ticker.swf"_s);
        _marker->move(tile->width() - MARKER - Margin, Margin, GUIElement::Rounded);
    }
    if (_marker)
        _marker->bIsVisible(value);
}
