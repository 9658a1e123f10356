#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_player_master;
class GUIDataGrid;
class GUIPlayerPortrait;
class GUIText;
class GameNotificationEventClub;

// The page of a GUIPlayerSelector for one footballer. It is built when it is first seen, since most pages never are.
class GUIPlayerSelectorItem : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<Data_v_player_master>& dataPlayer);
    void show() override;

protected:
    void build() override {}

private:
    void buildPage();
    void fill();
    void showShirt();
    void onClub(const GameNotificationEventClub& event);

    Ref<Data_v_player_master> _dataPlayer;
    Ref<GUIPlayerPortrait> _portrait;
    Ref<GUIText> _txtName;
    Ref<GUIDataGrid> _dgStats;
};
