#pragma once

#include "game/loading/AssetDataManager.h"
#include "runtime/value/Value.h"

#include <QDateTime>

class Data_trainingprogram;

// The six sessions of a training day: their places in a column of the plan, where height stands for time, and their hours on
// the device's clock. Sessions count from 1.
struct GUITrainingUtils {
    static constexpr int SESSIONS = 6;
    static constexpr int TACTIC_TILE_ID = 1;
    static constexpr int SPECIAL_TILE_ID = 6;
    // Of a day, in percent.
    static constexpr int MAX_EFFICIENCY = 120;
    static constexpr double TILE_WIDTH = 79;
    static constexpr double STANDARD_TILE_HEIGHT = 67;
    static constexpr double SKILL_TILE_HEIGHT = 49;
    // Neighbours share it.
    static constexpr double THICKNESS_OUTLINE = 1;

    static double getSessionTileHeight(int nSession);
    static double columnsWidth(int nColumns);
    // The distance of a session's top from that of the first one; that of session 7 is the height of all.
    static double sessionY(int nSession);

    static QDateTime now();
    // "monday"
    static QString today();
    static QString tomorrow();
    // Seconds by which the server's clock is ahead of UTC, as far as it tells.
    static int serverOffset();
    // The server's day, by which it decides what is over. It turns at another hour than the player's.
    static qint64 serverDay();
    // Seconds after midnight. They go on counting where a day of training ends after it.
    static int sessionStart(int nSession);
    // "10:00"
    static QString startLabel(int nSession);
    static bool hasStarted(int nSession);
    // How far the present day is, in points.
    static double getProgressForCurrentDay();

    // As they are offered for a slot, from their ids.
    static QList<Ref<const Data_trainingprogram>> collectValidTrainingPrograms(const Value& ids);
    static bool isTacticProgramSlot(const Value& ids);
    // None for an empty slot.
    static const Data_trainingprogram* program(int nId);
    // How many of the same name do less, for smaller buildings.
    static int grade(const Data_trainingprogram& program);
    // Its picture, the key of its name, and the colour behind the picture. One that the catalogue doesn't know has none.
    static AssetData look(const Data_trainingprogram& program);
};

// By which the training week moves on: the player's day and the server's, of which each turns at its own hour.
struct TrainingDate {
    QString sToday = GUITrainingUtils::today();
    qint64 nServerDay = GUITrainingUtils::serverDay();

    bool operator==(const TrainingDate&) const = default;
};
