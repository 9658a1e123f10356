#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

class Data_keyevent;

// Goals, cards, injuries and substitutions, each on the side of its team.
class GUIMatchKeyEvents : public GUI_KQ_DataGrid {
public:
    using GUI_KQ_DataGrid::GUI_KQ_DataGrid;

    void setEvents(const QList<Ref<Data_keyevent>>& events);

protected:
    void init() override;
    void build() override;
};
