#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class Data_match;
class GUI_KQ_DataGrid;

// The matches of a group: the first leg above, the second one below.
class GUIMastersSchedulePrelimPanel : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const DataVect& matches);

protected:
    void build() override;

private:
    Ref<GUI_KQ_DataGrid> buildLeg(double y, const QString& sLocaTitle);
    static void fill(GUI_KQ_DataGrid& leg, const QList<Ref<Data_match>>& matches, int nFirstDay);

    Ref<GUI_KQ_DataGrid> _firstLeg;
    Ref<GUI_KQ_DataGrid> _secondLeg;
};
