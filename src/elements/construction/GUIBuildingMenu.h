#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUIBlittedScrollPane;
class GUIBuildingSlot;
class GUIDetailsFrame;

// A window over the stadium's map, in which the player chooses what a building of his club is to be: on the left all
// that it can be, on the right the details of what is selected. Closing the details closes the window.
class GUIBuildingMenu : public GUISimpleWindow {
public:
    static constexpr int QUEUE_SLOTS = 5;
    static constexpr int DETAILS_WIDTH = 418;

    using GUISimpleWindow::GUISimpleWindow;

    // Returns the last place of the queue of jobs that is taken; 0 when there is no job.
    static qint64 checkOpenQueueSlots();

protected:
    void build() override;

    // Makes a row of that height below the rows before it.
    template <class Row>
    Ref<Row> addRow(double nHeight)
    {
        const auto row = make<Row>(listContainer());
        placeRow(row, nHeight);
        return row;
    }
    template <class Slot>
    Ref<Slot> addSlot()
    {
        const auto slot = make<Slot>(listContainer());
        placeSlot(slot);
        return slot;
    }
    const std::vector<Ref<GUIBuildingSlot>>& slots() const { return _vectElements; }
    // Brings the list up to date. Must follow the last slot.
    void updateList();

    // Scrolls until the row at that height is the first on view.
    void scrollTo(double y);
    void select(GUIBuildingSlot* slot);
    // Makes the details by addDetails(), and fills them.
    virtual Ref<GUIDetailsFrame> makeDetails(GUIBuildingSlot* slot) = 0;
    template <class Details>
    Ref<Details> addDetails()
    {
        const auto details = make<Details>(detailsContainer());
        placeDetails(details);
        return details;
    }

    void refreshSlots();

private:
    KQSprite* listContainer() const;
    KQSprite* detailsContainer() const;
    void placeRow(GUIElement* row, double nHeight);
    void placeSlot(const Ref<GUIBuildingSlot>& slot);
    void placeDetails(GUIElement* details) const;
    void onClick(const ElementMouseEvent& event);
    void onClose();

    Ref<GUIBlittedScrollPane> _scrollPane;
    std::vector<Ref<GUIBuildingSlot>> _vectElements;
    Ref<GUIDetailsFrame> _buildingDetails;
    // The place of the selected slot in the list, or -1.
    int _nCurrentOpenId = -1;
    // Where the next row of the list begins.
    double _yNext = 0;
};
