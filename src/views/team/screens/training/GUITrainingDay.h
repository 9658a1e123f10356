#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_training;
class GUICardDoublePreviewSlot;
class GUIClickLayer;
class GUIText;
class GUITrainingSession;
class Shape;
class TrainingPlanner;

// A column of the plan: a day with its cards and its six sessions, and how far it is.
class GUITrainingDay : public GUIElement {
public:
    static constexpr double HEIGHT = 426;
    static constexpr double CARDS_HEIGHT = 102;

    // Builds a day's column. Columns alternate in colour.
    GUITrainingDay(Sprite* spParent, const Ref<TrainingPlanner>& planner, int nIndex);

    void fillPlan(const Ref<Data_v_training>& day);
    const Ref<Data_v_training>& day() const { return _day; }
    void updateProgress();
    void showSelection();
    // Enables the day. Days behind the offer for members are blurred.
    void setState(bool bEnabled, bool bBlurred = false);
    bool isCurrentDay() const;
    const std::vector<Ref<GUITrainingSession>>& vSessions() const { return _sessions; }

protected:
    void init() override;
    void build() override;

private:
    void drawProgress(double nProgress);
    void onDay();
    void onCard();

    const Ref<TrainingPlanner> _planner;
    const int _nIndex;
    Ref<Data_v_training> _day;
    Ref<Shape> _shBackground;
    Ref<Shape> _shProgress;
    Ref<Shape> _shMarker;
    Ref<GUIClickLayer> _layer;
    Ref<GUIText> _txtDay;
    Ref<GUICardDoublePreviewSlot> _cards;
    std::vector<Ref<GUITrainingSession>> _sessions;
};
