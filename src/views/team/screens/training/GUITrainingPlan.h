#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUIInfoContainer.h"

class Data_v_training;
class GUIBlittedScrollPane;
class GUITrainingDay;
class GUITrainingFreeUserOverlay;
class GUITrainingTimeline;
class GUITrainingplanTile;
class GameDataEvent;
class TrainingPlanner;
class TrainingRefusalEvent;

// The training week, with a column for each day. A player who is no member can't plan the later days: they are blurred,
// and an offer lies over them.
class GUITrainingPlan : public GUIInfoContainer {
public:
    static constexpr double WIDTH = 614;
    static constexpr double HEIGHT = 442;

    GUITrainingPlan(Sprite* spParent, const Ref<TrainingPlanner>& planner);

protected:
    void init() override;
    void build() override;

private:
    void onPlan();
    void onDayChanged(const GameDataEvent& event);
    void showSelection();
    void followTime();
    void onBoosted(const GameDataEvent& event);
    void onRefused(const TrainingRefusalEvent& event);
    // Returns the slot's tile; nullptr if the player can't see it.
    GUITrainingplanTile* seenTile(const QString& sWeekday, int nSession, int nSlot) const;
    void addColumns(KQSprite* parent, int nColumns, std::vector<Ref<GUITrainingDay>>& columns);
    // Shows the days in their columns. Columns without a day stand there empty and disabled.
    void fill(const std::vector<Ref<GUITrainingDay>>& columns, const QList<Ref<Data_v_training>>& days, bool bBlurred);
    void offerPremium(int nBlocked);

    const Ref<TrainingPlanner> _planner;
    Ref<GUIBlittedScrollPane> _scrollPane;
    // Holds the days that only members can plan. They don't scroll.
    Ref<KQSprite> _spBlocked;
    Ref<GUITrainingTimeline> _timeline;
    // Lies over the blocked days.
    Ref<GUITrainingFreeUserOverlay> _offer;
    std::vector<Ref<GUITrainingDay>> _openColumns;
    std::vector<Ref<GUITrainingDay>> _blockedColumns;
    // How many past days are shown; -1 before there are any days.
    int _nPast = -1;
    // Tells the player when the plan can't be read. The planner does the reading.
    PanelRead _read{this};
};
