#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUIBlittedScrollPane;
class GUIBuildingSlot;
class GUIDetailsFrame;

// The base of windows over the stadium's map, in which the player chooses what to build. On the left there is a list
// with a slot for each thing, on the right the details of the selected one. The window closes with the details.
class GUIBuildingMenu : public GUISimpleWindow {
public:
    static constexpr int QUEUE_SLOTS = 5;
    static constexpr int DETAILS_WIDTH = 418;

    using GUISimpleWindow::GUISimpleWindow;

    // Returns how many places of the builders' queue are taken, and not how many are open.
    static qint64 checkOpenQueueSlots();

protected:
    void build() override;

    // Adds a row of that height to the list.
    template <class Row>
    Ref<Row> addRow(double nHeight)
    {
        const auto row = make<Row>(listContainer());
        placeRow(row, nHeight);
        return row;
    }
    // Adds a row that can be selected.
    template <class Slot>
    Ref<Slot> addSlot()
    {
        const auto slot = make<Slot>(listContainer());
        placeSlot(slot);
        return slot;
    }
    const std::vector<Ref<GUIBuildingSlot>>& slots() const { return _vectElements; }
    // Lets the list scroll as far as its rows reach. Must be called after the last row was added.
    void updateList();

    // Scrolls until the row at that y is the first on view.
    void scrollTo(double y);
    void select(GUIBuildingSlot* slot);
    // Returns the details of a slot that was selected. Overrides make them by addDetails(), and fill them.
    virtual Ref<GUIDetailsFrame> makeDetails(GUIBuildingSlot* slot) = 0;
    template <class Details>
    Ref<Details> addDetails()
    {
        const auto details = make<Details>(detailsContainer());
        placeDetails(details);
        return details;
    }

    // Lets all slots show what the stores say now.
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
    // The index of the selected slot, or -1.
    int _nCurrentOpenId = -1;
    // Where the next row of the list begins.
    double _yNext = 0;
};
