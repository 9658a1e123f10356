#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/context/GUIContextContainer.h"
#include "look/controls/GUITile.h"
#include "look/controls/PanelRead.h"

class Data_v_trainingplan_preset_info;
class GUITileList;
class GUI_KQ_Button;

// A place for a saved plan: its name, and when it was saved. A tick marks the plan that the club follows.
class GUITrainingPresetSelectionTile : public GUITile {
public:
    using GUITile::GUITile;

    void setData(const Ref<Data_v_trainingplan_preset_info>& info, bool bCanChoose);
    const Ref<Data_v_trainingplan_preset_info>& presetData() const { return _info; }

private:
    Ref<Data_v_trainingplan_preset_info> _info;
};

// The places for saved plans. ElementEvent::CHANGE_EVENT tells of a tap on one.
class GUITrainingPresetSelection : public GUIContextContainer {
public:
    // The list is either for loading or for saving. For loading only the places that hold a plan can be chosen.
    static constexpr bool ForLoading = true, ForSaving = false;
    GUITrainingPresetSelection(GUIElement* anchor, Sprite* spParent, bool bIsLoadingContext);

    // Shows these places instead of the ones before.
    void addTiles(const QList<Ref<Data_v_trainingplan_preset_info>>& infos);
    // Returns the read of what the list shows. The owner starts it, and the list tells if it fails.
    PanelRead& read() { return _read; }
    // Returns the button that puts the chosen plan into the week; nullptr in a list for saving.
    const Ref<GUI_KQ_Button>& btnTake() const { return _btnTake; }
    // Returns the chosen place; nullptr when there is none.
    Ref<Data_v_trainingplan_preset_info> selected() const;
    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;

protected:
    void init() override;
    void build() override;

private:
    void onTile();

    const bool _bIsLoadingContext;
    Ref<GUITileList> _list;
    ShownRecords _shown;
    Ref<GUI_KQ_Button> _btnTake;
    PanelRead _read;
};
