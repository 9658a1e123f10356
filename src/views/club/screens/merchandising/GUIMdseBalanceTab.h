#pragma once

#include "views/club/screens/merchandising/GUIMdseTab.h"
#include "views/club/screens/merchandising/MdseRead.h"

class GUIDatagridContainer;
class GUIText;
class GUI_KQ_TextStepper;
struct MdseDay;

// The page with what was made, sold and earned on each of the last days: of the product that the player has chosen on
// the screen, or of all.
class GUIMdseBalanceTab : public GUIMdseTab {
public:
    using GUIMdseTab::GUIMdseTab;

    void refresh() override;
    bool bIsReading() const override { return _read.isRunning(); }

protected:
    void build() override;

private:
    void onData(const Ref<DataVect>& records);
    void addDays(const QList<MdseDay>& days);

    Ref<GUIText> _txtProduct;
    Ref<GUI_KQ_TextStepper> _stpDays;
    Ref<GUIDatagridContainer> _table;
    // The number of days and the product that are shown.
    std::pair<int, qint64> _shown;
    MdseRead _read;
};
