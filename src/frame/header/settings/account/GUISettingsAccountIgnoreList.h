#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/header/settings/GUISettingsBaseContentContainer.h"
#include "look/controls/PanelRead.h"

class Data_buddylist;
class ElementEvent;
class GUIBlittedScrollPane;
class GUIIgnoreListItem;
class GUI_KQ_Content;

// The managers from whom the player wants to hear nothing. He can take them off the list, one at a time.
class GUISettingsAccountIgnoreList : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    struct Row {
        Ref<Data_buddylist> record;
        Ref<GUIIgnoreListItem> item;
    };

    void onList(const Ref<DataVect>& records);
    void buildList();
    void buildButton();
    void addRow(const Ref<Data_buddylist>& record);
    void placeRows();
    void showEmpty();

    void onSelect(const ElementEvent& event);
    void onRemove();
    void onRemoved();
    void onNotRemoved();
    void stopRemoving();

    Ref<GUI_KQ_Content> _panel;
    Ref<GUIBlittedScrollPane> _pane;
    Ref<GUI_KQ_Button> _btnRemove;
    QList<Row> _rows;
    Ref<GUIIgnoreListItem> _selected;
    PanelRead _read{this};
    PendingWrite _removeCall;
};
