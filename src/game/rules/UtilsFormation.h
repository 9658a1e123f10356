#pragma once

#include "core/datas/Data.h"
#include "game/rules/UtilsLoca.h"

class Data_formation_base;
class Data_formation_preset;
class Data_v_formation_root;
class Data_v_match_master;

// Rules about line-ups.
class UtilsFormation {
public:
    static constexpr int NUM_FIELD_POS = 11;
    static constexpr int NUM_BENCH_POS = 5;

    static QString getEffortLabel(int nEngagement) { return UtilsLoca::getFormationEffort(nEngagement); }
    // Returns the tactics that can be chosen.
    static QList<QString> getTactics();
    static QString getTacticLabel(const QString& sTactic);
    // How far the tactic leans to attack; defensive ones are below 0.
    static int getOffensiveValue(const QString& sTactic);
    // What is drawn on the pitch for a tactic or a marking. Empty for none.
    static QString getDrawing(const QString& sTacticOrMarking);
    // The label of the preset from which a match starts.
    static QString getFormationPresetTypeByMatch(const Data_v_match_master& match);

    // What the players on the pitch bring to their places; 0 without a line-up.
    static double calcTeamMatchStrength(const Data_v_formation_root* formation, const QList<Ref<Data>>& players);
    static double calcTeamMatchStrengthFromPreset(const Data_formation_preset* preset, const QList<Ref<Data>>& players);
    // 1 on the pitch, 2 on the bench, else 0.
    static int isPlayerNominated(const Data& formation, qint64 nPlayerId);
};
