#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

class Data_keyevent;

// The goals, cards, injuries and substitutions of a match: those of the home side at the left of the minute, those of
// the away side at the right.
class GUIMatchKeyEvents : public GUI_KQ_DataGrid {
public:
    using GUI_KQ_DataGrid::GUI_KQ_DataGrid;

    void setEvents(const QList<Ref<Data_keyevent>>& events);

protected:
    void init() override;
    void build() override;
};
