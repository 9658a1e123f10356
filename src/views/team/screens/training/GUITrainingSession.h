#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_trainingplan_session;
class ElementEvent;
class GUITrainingplanTile;
class TrainingPlanner;

// One of the six sessions of a day, with one slot or two. A tap on a slot selects it in the planner.
class GUITrainingSession : public GUIElement {
public:
    // Without a planner the session is only shown, and nothing can be selected.
    explicit GUITrainingSession(Sprite* spParent, const Ref<TrainingPlanner>& planner = nullptr);

    void drawSession(const Ref<Data_v_trainingplan_session>& session, bool bHasStarted);
    void showSelection();
    const Ref<Data_v_trainingplan_session>& session() const { return _session; }
    const std::vector<Ref<GUITrainingplanTile>>& tiles() const { return _tiles; }

protected:
    void build() override;

private:
    void makeTiles(int nTiles);
    void onTile(const ElementEvent& event);

    const Ref<TrainingPlanner> _planner;
    Ref<Data_v_trainingplan_session> _session;
    std::vector<Ref<GUITrainingplanTile>> _tiles;
};
