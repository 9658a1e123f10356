#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_mdse_job;

// The machines of the factory: what each of them makes and how long that takes, and those that the club will have
// later.
class GUIMdseFactoryJobPanel : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    void refresh();

protected:
    void build() override;

private:
    void onBusy();
    QString rowState(int nSlot) const;
    Ref<GUIElement> makeRow(int nSlot, double y, double h);
    void showJob(GUIElement* row, const Ref<Data_mdse_job>& job);
    void onCancel(const Ref<Data_mdse_job>& job);

    struct Row {
        // What the element shows, as a text: by it refresh() finds out whether the row must be built anew.
        QString sShown;
        Ref<GUIElement> element;
    };
    std::vector<Row> _rows;
};
