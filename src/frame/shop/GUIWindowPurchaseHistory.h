#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_v_stars_shop_maintenance;
class GUIDatagridContainer;

// What the player has bought in the shop so far.
class GUIWindowPurchaseHistory : public GUI_KQ_Window {
public:
    using OnMaintenance = Callback<const Ref<Data_v_stars_shop_maintenance>&>;

    // Makes the window. onMaintenance is called if the answer tells that no stars are sold just now.
    explicit GUIWindowPurchaseHistory(const OnMaintenance& onMaintenance) : _onMaintenance(onMaintenance) {}

protected:
    void init() override;
    void build() override;

private:
    void buildNote();
    void buildTable();
    void fillUp();
    void onOrders(const Ref<DataVect>& records);

    const OnMaintenance _onMaintenance;
    Ref<GUIDatagridContainer> _table;
    PanelRead _read;
};
