#pragma once

#include "core/ui/controls/GUIDataGrid.h"
#include "look/panels/GUIInfoContainer.h"

class Data_youthplayer;
class ElementEvent;
class GUISeparatorMultiList;
class GameDataEvent;
class ScrollEvent;
class YouthSquad;

// The youth squad: first the slots for observation, with those who are observed, then all others. Each column at the
// right belongs to a day of the observation, and shows what is found out on that day.
class GUIYouthSquadPlayerList : public GUIInfoContainer {
public:
    GUIYouthSquadPlayerList(Sprite* spParent, const Ref<YouthSquad>& squad) : GUIInfoContainer(spParent), _squad(squad)
    {}

    // Selects the first footballer of those who are not observed, if there are any.
    void selectFirst();
    // Brings the youth player into sight.
    void scrollTo(const Data_youthplayer& player);

protected:
    void build() override;

private:
    enum Section { SLOTS, SQUAD };

    Ref<GUIDataGrid> buildHead(double x, double y, double w, double h, double nContentWidth);
    void buildHeads(double nLeft, double nRight, double nContentWidth);
    void buildList(double nLeft, double nRight, double nContentWidth);

    void onLoaded();
    void onNews();
    void refresh();
    void showSlot(int nSlot);
    void coverSlot(int nSlot);
    void showSquad();
    void showSelection();
    std::optional<std::pair<int, int>> placeOf(const Data_youthplayer* player) const;

    void onRow(const GameDataEvent& event);
    void onScroll(const ScrollEvent& event);
    void onSort(const ElementEvent& event);
    void sort();

    const Ref<YouthSquad> _squad;
    Ref<GUISeparatorMultiList> _list;
    // The heads of the columns: for the footballer, for the days of observation, and for what each of them finds out.
    Ref<GUIDataGrid> _headPlayer;
    Ref<GUIDataGrid> _headDays;
    Ref<GUIDataGrid> _headAttributes;
};
