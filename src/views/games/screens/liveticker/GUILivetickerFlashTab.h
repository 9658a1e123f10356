#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_league_master;
class GUIDataGrid;
class LiveTickerController;

// How the table stands at this moment, with the two clubs of the match marked.
class GUILivetickerFlashTab : public GUIElement {
public:
    GUILivetickerFlashTab(Sprite* spParent, const Ref<LiveTickerController>& ticker);

protected:
    void build() override;

private:
    void onTable();
    void addClubs(QList<Ref<Data_v_league_master>> clubs);

    const Ref<LiveTickerController> _ticker;
    Ref<GUIDataGrid> _grid;
};
