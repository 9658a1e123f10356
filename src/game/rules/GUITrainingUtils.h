#pragma once

#include "game/loading/AssetDataManager.h"
#include "runtime/value/Value.h"

#include <QDate>

class Data_trainingprogram;

// The six sessions of a training day: their places in a column of the plan, where height stands for time, and their
// hours. Sessions count from 1.
struct GUITrainingUtils {
    static constexpr int SESSIONS = 6;
    // The sessions for tactics and for special programmes, whose tiles are higher.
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
    // Returns the distance of a session's top from that of the first one; that of session 7 is the height of all.
    static double sessionY(int nSession);

    // Returns the server's present moment: the phone's clock may be wrong, and the server trains by its own.
    static qint64 now();
    // Returns the server's present day.
    static QDate date();
    // Returns the name of the server's present day, such as "monday".
    static QString today();
    static QString tomorrow();
    // Returns the time at which one of today's sessions begins.
    static qint64 startOf(int nSession);
    // Returns the time at which a session begins, as the player's clock shows it, such as "10:00".
    static QString startLabel(int nSession);
    static bool hasStarted(int nSession);
    // Returns the height up to which the present day has passed, in the column of its sessions.
    static double getProgressForCurrentDay();

    // Returns the programmes of these ids in the order in which they are offered for a slot.
    static QList<Ref<const Data_trainingprogram>> collectValidTrainingPrograms(const Value& ids);
    static bool isTacticProgramSlot(const Value& ids);
    // Returns the programme of that id; nullptr for an empty slot.
    static const Data_trainingprogram* program(int nId);
    // Counts the programmes of the same name that do less, for smaller buildings.
    static int grade(const Data_trainingprogram& program);
    // Returns a programme's picture, the key of its name, and the colour behind the picture. A programme that the
    // catalogue doesn't know has none.
    static AssetData look(const Data_trainingprogram& program);
};
