#pragma once

#include "look/controls/GUITile.h"

class Data_trainingprogram;
class GUIImage;

// A tile in the list of training programmes from which the player fills a slot of his plan. It shows the picture and
// the name. A bar tells how good the club is already at what the programme trains.
class GUITrainingProgramTile : public GUITile {
public:
    static constexpr double HEIGHT = 69;

    using GUITile::GUITile;

    // Shows the programme; called once. If it can't be chosen, sWhyLocked tells why, in place of the bar.
    void setProgram(const Ref<const Data_trainingprogram>& program, const QString& sWhyLocked);
    const Ref<const Data_trainingprogram>& program() const { return _program; }
    // Shows or hides the sign that the programme is trained now.
    void bIsRunning(bool value);

protected:
    void init() override;

private:
    void drawPicture(bool bIsTactic);

    Ref<const Data_trainingprogram> _program;
    Ref<Shape> _shDrawing;
    // The sign; nullptr until it is shown for the first time.
    Ref<GUIImage> _marker;
};
