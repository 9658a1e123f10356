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

    // Selects the first footballer of those who are not observed; if there are none, the first one who is.
    void selectFirst();
    // Brings the youth player into sight.
    void scrollTo(const Data_youthplayer& player);

protected:
    void build() override;

private:
    enum Section { SLOTS, SQUAD };

    struct Place {
        int nSection;
        int nRow;
    };

    // The slots that are covered, and what else decides how their covers look.
    struct Covers {
        QList<int> covered;
        bool bHasSlots;
        qint64 nCareerLevel;
        bool operator==(const Covers&) const = default;
    };

    Ref<GUIDataGrid> buildHead(double x, double y, double w, double h, double nContentWidth);
    void buildHeads(double nLeft, double nRight);
    void buildList(double nLeft, double nRight);
    void drawFrame(double nWidth);

    void buildSlots();
    void onLoaded();
    void onNews();
    void refresh();
    void showSlot(int nSlot);
    // Covers the slots that the club can't use yet.
    void coverSlots();
    void showSquad();
    void showSelection();
    std::optional<Place> placeOf(const Data_youthplayer* player) const;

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
    // The covers on view.
    std::optional<Covers> _covers;
};
