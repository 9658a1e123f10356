#pragma once

#include "look/controls/GUITile.h"
#include "views/team/screens/training/TrainingProgramTile.h"

// A training programme that is no tactic: its picture and its name. For some a bar tells how good the squad is already
// at what they train.
class GUITrainingProgramTile : public GUITile, public TrainingProgramTile {
public:
    static constexpr double HEIGHT = 69;

    using GUITile::GUITile;

    void setProgram(const Ref<const Data_trainingprogram>& program, const QString& sWhyLocked) override;

protected:
    void init() override;

private:
    void drawPicture();
    // Makes what stands below the name: why the programme can't be chosen, or how good the squad is at it. nullptr if
    // there is neither.
    Ref<GUIElement> makeDetails(double w, double nHighest, const QString& sWhyLocked);

    Ref<Shape> _shDrawing;
};
