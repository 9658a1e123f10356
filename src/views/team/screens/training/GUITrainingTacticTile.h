#pragma once

#include "look/controls/GUITacticTile.h"
#include "views/team/screens/training/TrainingProgramTile.h"

// A tactic to train. A bar tells how well the club has trained it. A line on the bar marks from where on the tactic can
// be chosen for a match.
class GUITrainingTacticTile : public GUITacticTile, public TrainingProgramTile {
public:
    using GUITacticTile::GUITacticTile;

    void setProgram(const Ref<const Data_trainingprogram>& program, const QString& sWhyLocked) override;

protected:
    void init() override;
    // Does nothing: the pitch depends on the programme, and comes with it.
    void buildField() override {}
};
