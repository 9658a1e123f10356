#pragma once

#include "game/loading/AssetDataManager.h"
#include "runtime/value/Value.h"

#include <QDate>

class Data_trainingprogram;

// The six sessions of a training day, which count from 1: their hours, their programmes, and their tiles in the plan. A
// day is a column there, with the first session at its top.
struct GUITrainingUtils {
    static constexpr int SESSIONS = 6;
    // The numbers of the sessions for tactics and for special programmes. Their tiles are higher than the others.
    static constexpr int TACTIC_TILE_ID = 1;
    static constexpr int SPECIAL_TILE_ID = 6;
    // The most efficiency that a day can have, in percent.
    static constexpr int MAX_EFFICIENCY = 120;
    static constexpr double TILE_WIDTH = 79;
    static constexpr double STANDARD_TILE_HEIGHT = 67;
    static constexpr double SKILL_TILE_HEIGHT = 49;
    // The thickness of the outline that two neighbouring tiles share.
    static constexpr double THICKNESS_OUTLINE = 1;

    static double getSessionTileHeight(int nSession);
    static double columnsWidth(int nColumns);
    // Returns how far a session's tile lies below the first one. For session 7 that is the height of the column.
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
    // Returns how much of the present day's column has passed, as a height from its top.
    static double getProgressForCurrentDay();

    // Returns the programmes of these ids in the order in which they are offered for a slot.
    static QList<Ref<const Data_trainingprogram>> collectValidTrainingPrograms(const Value& ids);
    // Whether the programmes of these ids, which a slot offers, are all tactics.
    static bool isTacticProgramSlot(const Value& ids);
    // Returns the programme of that id; nullptr for an empty slot.
    static const Data_trainingprogram* program(int nId);
    // Returns how good the programme is among those of its name: 0 for the one that needs the smallest building, 1 for
    // the next.
    static int grade(const Data_trainingprogram& program);
    // Returns the programme's picture, the colour behind it, and the language key of its name. All are empty if the
    // catalogue doesn't know the programme.
    static AssetData assetDataOf(const Data_trainingprogram& program);
};
