#pragma once

#include "runtime/base/Object.h"

class Data_trainingprogram;
class GUIImage;

// What the tiles have in common from which the player fills a slot of his training plan. Tactics have tiles of another
// class than the other programmes.
class TrainingProgramTile {
public:
    virtual ~TrainingProgramTile() = default;

    // Shows the programme; called once. If it can't be chosen, sWhyLocked tells why, in place of the bar.
    virtual void setProgram(const Ref<const Data_trainingprogram>& program, const QString& sWhyLocked);
    const Ref<const Data_trainingprogram>& program() const { return _program; }
    // Shows or hides the sign that the programme is trained now.
    void bIsRunning(bool value);

protected:
    static constexpr double MARKER = 20;

    // Returns the programme's name, with a plus for each weaker programme that has the same name.
    QString label() const;

private:
    Ref<const Data_trainingprogram> _program;
    // The sign; nullptr until it is shown for the first time.
    Ref<GUIImage> _marker;
};
