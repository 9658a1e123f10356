#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/context/GUIContextContainer.h"
#include "look/controls/GUITile.h"
#include "look/controls/PanelRead.h"

class Data_v_trainingplan_preset_info;
class GUITileList;

// A place for a saved plan: its name, and when it was saved. In the list for loading an icon tells that a plan can be
// loaded, or by a tick that the club follows it.
class GUITrainingPresetSelectionTile : public GUITile {
public:
    using GUITile::GUITile;

    void setData(const Ref<Data_v_trainingplan_preset_info>& info, bool bForLoading);
    const Ref<Data_v_trainingplan_preset_info>& presetData() const { return _info; }

private:
    void addIcon();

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
    PanelRead _read;
};
