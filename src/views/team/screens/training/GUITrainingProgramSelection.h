#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_v_trainingplan_session;
class Data_v_trainingplan_slot;
class GUIAdsalesPopTrainingBoost;
class GUIImage;
class GUIText;
class GUITileList;
class GUI_KQ_Button;
class TrainingPlanner;

// Shows what can be trained in the selected slot, or what opens it.
class GUITrainingProgramSelection : public GUIInfoContainer {
public:
    static constexpr double WIDTH = 242;
    static constexpr double HEIGHT = 406;

    GUITrainingProgramSelection(Sprite* spParent, const Ref<TrainingPlanner>& planner);

protected:
    void init() override;
    void build() override;

private:
    void update();
    void updateInfo();
    void placeList(bool bIsBelowButton);
    void showInfo(const QString& sText, const QString& sIcon = {}, bool bIsRunning = false);
    void showState(const Data_v_trainingplan_slot& slot);
    void showPrograms(const Data_v_trainingplan_slot& slot);
    void onProgram();
    void onBuilding();
    void showBoost();
    void onBoost();
    void onBoostEnd();

    const Ref<TrainingPlanner> _planner;
    Ref<Shape> _shInfo;
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtInfo;
    Ref<GUI_KQ_Button> _btnBuilding;
    Ref<GUI_KQ_Button> _btnBoost;
    Ref<GUIAdsalesPopTrainingBoost> _popBoost;
    // The session for which the boost is open.
    Ref<Data_v_trainingplan_session> _boosted;
    Ref<GUITileList> _list;
    // The programmes for which the list was made: it keeps its place between slots of one kind.
    Value _shownPrograms;
};
