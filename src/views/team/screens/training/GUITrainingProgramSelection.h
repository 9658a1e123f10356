#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_trainingprogram;
class Data_v_trainingplan_session;
class Data_v_trainingplan_slot;
class GUIAdsalesPopTrainingBoost;
class GUIImage;
class GUIText;
class GUITileList;
class GUI_KQ_Button;
class TrainingPlanner;

// Lists the programmes for the selected slot. Above the list it tells what the slot needs before it can be used, or
// what happens in it now.
class GUITrainingProgramSelection : public GUIInfoContainer {
public:
    static constexpr double WIDTH = 242;
    static constexpr double HEIGHT = 375;

    GUITrainingProgramSelection(Sprite* spParent, const Ref<TrainingPlanner>& planner);

protected:
    void init() override;
    void build() override;

private:
    // Shows the selected slot with its programmes.
    void update();
    // Shows only what stands above the list.
    void updateInfo();
    void placeList();
    void drawInfo(const QString& sText, const QString& sIcon = {}, bool bIsRunning = false);
    void showSlotState(const Data_v_trainingplan_slot& slot);
    void showPrograms(const Data_v_trainingplan_slot& slot);
    void addProgram(const Data_v_trainingplan_slot& slot, const Ref<const Data_trainingprogram>& program, bool bIsLast);
    // Marks the programme that is trained in the selected slot now.
    void markRunning();
    void onRunningSession();
    void onProgram();
    void onBuildingButton();
    void offerBoost(bool bIsRunning);
    void openBoost();
    void onBoostEnd();

    const Ref<TrainingPlanner> _planner;
    Ref<Shape> _shInfo;
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtInfo;
    Ref<GUI_KQ_Button> _btnBuilding;
    Ref<GUI_KQ_Button> _btnBoost;
    Ref<GUIAdsalesPopTrainingBoost> _popBoost;
    // The session that the boost's window was opened for.
    Ref<Data_v_trainingplan_session> _boosted;
    Ref<GUITileList> _list;
    // The programmes that the list shows, to tell whether another slot offers the same.
    Value _shownPrograms;
};
