#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUIInfoContainer.h"

class GUIBlittedScrollPane;
class GUITrainingDay;
class GUITrainingFreeUserOverlay;
class GUITrainingTimeline;
class GameDataEvent;
class TrainingPlanner;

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
    void addColumns(KQSprite* parent, int nColumns, std::vector<Ref<GUITrainingDay>>& columns);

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
