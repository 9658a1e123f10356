#pragma once

#include "views/club/screens/merchandising/GUIMdseTab.h"
#include "views/club/screens/merchandising/MdseRead.h"

class GUIInfoContainer;

// A chart of the shop's revenue and profit, day by day: of the chosen product, or of all if none is chosen.
class GUIMdseChartTab : public GUIMdseTab {
public:
    using GUIMdseTab::GUIMdseTab;

    void refresh() override;
    bool bIsReading() const override { return _read.isRunning(); }

protected:
    void build() override;

private:
    void onData(const Ref<DataVect>& records);
    void removeChart();

    Ref<GUIInfoContainer> _panel;
    Ref<GUIElement> _chart;
    // The product that the panel's title names; 0 for all.
    qint64 _nProduct = 0;
    MdseRead _read;
};
