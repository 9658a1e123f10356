#pragma once

#include "game/loading/AssetDataManager.h"
#include "runtime/value/Value.h"

#include <QDate>

class Data_trainingprogram;

// The six sessions of a training day: their places in a column of the plan, where height stands for time, and their
// hours. Sessions count from 1.
struct GUITrainingUtils {
    static constexpr int SESSIONS = 6;
    static constexpr int TACTIC_TILE_ID = 1;
    static constexpr int SPECIAL_TILE_ID = 6;
    // The most efficiency that a day can have, in percent.
    static constexpr int MAX_EFFICIENCY = 120;
    static constexpr double TILE_WIDTH = 79;
    static constexpr double STANDARD_TILE_HEIGHT = 67;
    static constexpr double SKILL_TILE_HEIGHT = 49;
    // The thickness of the outlines, which neighbours share.
    static constexpr double THICKNESS_OUTLINE = 1;

    static double getSessionTileHeight(int nSession);
    static double columnsWidth(int nColumns);
    // The distance of a session's top from that of the first one; that of session 7 is the height of all.
    static double sessionY(int nSession);

    // The device's time.
    static qint64 now();
    // The day by which the server trains.
    static QDate date();
    // The present day at the server, such as "monday".
    static QString today();
    static QString tomorrow();
    // The time at which one of today's sessions begins.
    static qint64 startOf(int nSession);
    // The same time as the player's clock shows it, such as "10:00".
    static QString startLabel(int nSession);
    static bool hasStarted(int nSession);
    // The height up to which the present day has passed, in the column of its sessions.
    static double getProgressForCurrentDay();

    // As they are offered for a slot, from their ids.
    static QList<Ref<const Data_trainingprogram>> collectValidTrainingPrograms(const Value& ids);
    static bool isTacticProgramSlot(const Value& ids);
    // Returns nullptr for an empty slot.
    static const Data_trainingprogram* program(int nId);
    // Counts the programmes of the same name that do less, for smaller buildings.
    static int grade(const Data_trainingprogram& program);
    // Its picture, the key of its name, and the colour behind the picture. One that the catalogue doesn't know has
    // none.
    static AssetData look(const Data_trainingprogram& program);
};
