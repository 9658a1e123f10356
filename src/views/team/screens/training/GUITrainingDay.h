#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_training;
class GUICardDoublePreviewSlot;
class GUIClickLayer;
class GUIText;
class GUITrainingSession;
class Shape;
class TrainingPlanner;

// A day's column in the plan: its cards and its six sessions. The part of the day that has passed is coloured.
class GUITrainingDay : public GUIElement {
public:
    static constexpr double HEIGHT = 426;
    static constexpr double CARDS_HEIGHT = 102;

    // nIndex is the column's number, since the columns alternate in colour.
    GUITrainingDay(Sprite* spParent, const Ref<TrainingPlanner>& planner, int nIndex);

    // Shows a day. Its type tells whether it belongs to the running plan ("trainingplan"), to a saved one ("preset"),
    // or to the past ("history").
    void fillPlan(const Ref<Data_v_training>& day);
    const Ref<Data_v_training>& day() const { return _day; }
    // Shows how much of the day has passed.
    void updateProgress();
    // Shows whether the day, or a slot in it, is selected.
    void showSelection();
    // Sets whether the player can use the day, and whether it is blurred.
    void setState(bool bEnabled, bool bBlurred = false);
    bool isCurrentDay() const;
    const std::vector<Ref<GUITrainingSession>>& vSessions() const { return _sessions; }

protected:
    void init() override;
    void build() override;

private:
    void drawProgress(double nProgress);
    void onDayTapped();
    void onCardTapped();

    const Ref<TrainingPlanner> _planner;
    const int _nIndex;
    Ref<Data_v_training> _day;
    Ref<Shape> _shBackground;
    Ref<Shape> _shProgress;
    Ref<Shape> _shMarker;
    Ref<GUIClickLayer> _clickLayer;
    Ref<GUIText> _txtDay;
    Ref<GUICardDoublePreviewSlot> _cards;
    std::vector<Ref<GUITrainingSession>> _sessions;
};
