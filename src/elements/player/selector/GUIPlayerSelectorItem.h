#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_player_master;
class GUIDataGrid;
class GUIPlayerPortrait;
class GUIText;
class GameNotificationEventClub;

// A footballer on a page of a GUIPlayerSelector. Its content is made when the page is first seen, for most pages never
// are.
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
