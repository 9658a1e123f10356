#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_mdse_job;
struct TextBox;

// The machines of the factory, each with what it makes and how long that still takes. Machines that the club will have
// later are shown as well. The gateway calls a machine a slot.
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
    // Returns a text that changes whenever the row of a machine has something else to show.
    QString rowState(int nSlot) const;
    Ref<GUIElement> makeRow(int nSlot, double y, double h);
    // Says that a machine is free, or what the club needs to get it.
    void showIdle(GUIElement* row, int nSlot);
    void showJob(GUIElement* row, const Ref<Data_mdse_job>& job);
    // Makes the button with which the player pays for an earlier end of the job.
    void makeSoonerButton(GUIElement* row, const Ref<Data_mdse_job>& job, const TextBox& box);
    void onCancel(const Ref<Data_mdse_job>& job);

    struct Row {
        // The rowState() for which the element was built.
        QString sShown;
        Ref<GUIElement> element;
    };
    std::vector<Row> _rows;
};
