#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"

class GUIDataGrid;

// A footballer's matches, goals and cards: in this season, and in his whole career.
class GUIPlayerHistoryPerformance : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void init() override;
    void build() override;
    void update() override;

private:
    static Ref<GUIDataGrid> buildTable(GUIInfoContainer* box);

    Ref<GUIDataGrid> _season;
    Ref<GUIDataGrid> _career;
};
