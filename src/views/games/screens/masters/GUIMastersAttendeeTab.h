#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMastersDataModel;
class GUI_KQ_DataGrid;

// The clubs of the masters class that is shown. The list opens with the own club in the middle.
class GUIMastersAttendeeTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the clubs. If the model lacks them it reads them, and the screen calls again when they are there.
    void setData(GUIMastersDataModel& model);

protected:
    void build() override;

private:
    void showInMiddle(int nRow);

    Ref<GUI_KQ_DataGrid> _list;
    // The id of the class whose clubs are shown.
    qint64 _nClass = 0;
};
