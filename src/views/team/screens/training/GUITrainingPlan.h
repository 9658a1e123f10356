#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUIInfoContainer.h"

class GUIBlittedScrollPane;
class GUITrainingDay;
class GUITrainingFreeUserOverlay;
class GUITrainingTimeline;
class GameDataEvent;
class TrainingPlanner;

// The training week, a column for each day. A player who is no member sees the later days blurred, under an offer.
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
    void onDay(const GameDataEvent& event);
    void onSelected();
    void onMinutes();
    void onBoosted(const GameDataEvent& event);
    void addColumns(KQSprite* parent, int nColumns, std::vector<Ref<GUITrainingDay>>& columns);

    const Ref<TrainingPlanner> _planner;
    Ref<GUIBlittedScrollPane> _scrollPane;
    // Holds the days that only members can plan. They don't scroll.
    Ref<KQSprite> _spBlocked;
    Ref<GUITrainingTimeline> _timeline;
    Ref<GUITrainingFreeUserOverlay> _offer;
    std::vector<Ref<GUITrainingDay>> _days;
    std::vector<Ref<GUITrainingDay>> _blocked;
    // The number of days that are over; -1 before any are shown.
    int _nPast = -1;
    PanelRead _read{this};
};
