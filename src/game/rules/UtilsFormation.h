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
    // Returns how far the tactic leans to attack; defensive ones are below 0.
    static int getOffensiveValue(const QString& sTactic);
    // Returns the picture that is laid on the pitch for a tactic or a marking. The path is empty if there is none.
    static QString getDrawing(const QString& sTacticOrMarking);
    // Returns the label of the preset that is meant for such a match, for example "cup".
    static QString getFormationPresetTypeByMatch(const Data_v_match_master& match);

    // Returns the sum of the strengths that the eleven have in their places; 0 without a line-up. The eleven must be
    // among the players.
    static double calcTeamMatchStrength(const Data_v_formation_root* formation, const QList<Ref<Data>>& players);
    // Returns the same sum for a preset.
    static double calcTeamMatchStrengthFromPreset(const Data_formation_preset* preset, const QList<Ref<Data>>& players);
    // What a footballer can be in a line-up, as isPlayerNominated() returns it.
    enum { NotNominated, Starter, Substitute };
    static int isPlayerNominated(const Data& formation, qint64 nPlayerId);
};
