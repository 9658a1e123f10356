#pragma once

#include "core/ui/elements/GUIElement.h"

#include <QList>

class ConstructionQueue;
class Data_club_building;
class DragManagerEvent;
class GUIBlittedScrollPane;
class GUIBuildingConditionRow;
class GUIDragManager;
class GUIDragTargetSlot;
class GUIDragTargetSlotBuilding;

// A list of the buildings that have no job in the queue, the most worn ones first. Worn buildings can be dragged into
// the queue.
class GUIBuildingConditionList : public GUIElement {
public:
    GUIBuildingConditionList(Sprite* spParent, const Ref<GUIDragManager>& dragManager)
        : GUIElement(spParent),
          _dragManager(dragManager)
    {}

    // Shows the buildings without a job. With bFadeIn all their pictures fade in.
    void setData(const QList<Ref<Data_club_building>>& buildings, const ConstructionQueue& queue, bool bFadeIn = false);
    // Hides the row of a building that the finger has taken. The next setData() shows it again.
    void hideRow(const GUIDragTargetSlot* slot);

    void enable();
    void disable();

protected:
    void build() override;
    void onDestroy() override;

private:
    struct Row {
        Ref<Data_club_building> building;
        Ref<GUIBuildingConditionRow> info;
        // The slot from which the building is dragged; nullptr where there is nothing to repair.
        Ref<GUIDragTargetSlotBuilding> slot;
    };

    Row makeRow(const Ref<Data_club_building>& building, bool bFadeIn);
    void removeRow(const Row& row);

    const Ref<GUIDragManager> _dragManager;
    Ref<GUIBlittedScrollPane> _scrollPane;
    std::vector<Row> _rows;
};
