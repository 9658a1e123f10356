#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_mdse_job;

// The machines of the factory, each with what it makes and how long that still takes. Machines that the club will have
// later are shown as well.
class GUIMdseFactoryJobPanel : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows how the machines stand now.
    void refresh();

protected:
    void build() override;

private:
    // Called when an order leaves, and when it is done.
    void onBusy();
    // Returns what the row of a machine has to show, as a text.
    QString rowState(int nSlot) const;
    Ref<GUIElement> makeRow(int nSlot, double y, double h);
    void showJob(GUIElement* row, const Ref<Data_mdse_job>& job);
    void onCancel(const Ref<Data_mdse_job>& job);

    struct Row {
        // What the element shows: the rowState() for which it was built.
        QString sShown;
        Ref<GUIElement> element;
    };
    std::vector<Row> _rows;
};
