#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_league_master;
class GUIDataGrid;
class LiveTickerController;

// The table of the league or group as it would be if all running matches ended now. Both clubs of the ticker's match
// are marked.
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
