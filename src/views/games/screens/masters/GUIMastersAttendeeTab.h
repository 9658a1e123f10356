#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMastersDataModel;
class GUI_KQ_DataGrid;

// The clubs of the class that is shown, opened at the own one.
class GUIMastersAttendeeTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // What it lacks is read.
    void setData(GUIMastersDataModel& model);

protected:
    void build() override;

private:
    void scrollTo(int nRow);

    Ref<GUI_KQ_DataGrid> _list;
    // Whose clubs are shown.
    qint64 _nCup = 0;
};
