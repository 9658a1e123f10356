#pragma once

#include "look/controls/GUITile.h"

class Data_trainingprogram;

// Offers a programme: its picture, its name, and how good the club is at what it trains.
class GUITrainingProgramTile : public GUITile {
public:
    static constexpr double HEIGHT = 69;

    using GUITile::GUITile;

    // Shows the programme. One that still needs a building says which.
    void setProgram(const Ref<const Data_trainingprogram>& program, bool bIsRunning, const QString& sWhyNot);
    const Ref<const Data_trainingprogram>& program() const { return _program; }

protected:
    void init() override;

private:
    void drawPicture(bool bIsTactic);

    Ref<const Data_trainingprogram> _program;
    Ref<Shape> _shDrawing;
};
