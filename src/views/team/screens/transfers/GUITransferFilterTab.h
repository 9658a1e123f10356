#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Content.h"

class GUIFilterField;
class GUITransferPlayerList;
class GUIText;
class GUI_KQ_Button;
class TransferMarket;

// The market's search: the filters, and the results page by page. The TransferMarket searches, and keeps what it finds.
class GUITransferFilterTab : public GUI_KQ_Content {
public:
    // The height of the row of tabs. Over the wide list the search has its button beside them.
    static constexpr double TABS_HEIGHT = 38;

    // With bExpanded the tab is as wide as the screen, and no auction is shown beside it.
    GUITransferFilterTab(Sprite* spParent, const Ref<TransferMarket>& market, bool bExpanded);

protected:
    void init() override;
    void build() override;

private:
    // Returns where the filters end.
    double buildFilters();
    // Builds the search button, and the number of hits.
    void buildSearch();
    // Called when a search has begun or ended. While it runs, its results are hidden.
    void onSearchChanged();
    // Shows what the last search has found, or why it was refused.
    void showResults();
    void showPage();
    // Notes what the player has chosen. It counts from the next search.
    void onField();
    void onSearch();
    // Shows another page of the same search, whatever the player has chosen in the fields since.
    void turnTo(int nPage);
    void search(const Value& oFilter, int nPage);

    const Ref<TransferMarket> _market;
    const bool _bExpanded;
    QList<Ref<GUIFilterField>> _filters;
    Ref<GUI_KQ_Button> _btnSearch;
    Ref<GUITransferPlayerList> _list;
    Ref<GUIText> _txtNoResult;
    Ref<GUIText> _txtHitsLabel;
    Ref<GUIText> _txtHits;
    // Whether the player waits for other results than those that he has seen.
    bool _bIsNewSearch = false;
    PanelRead _read{this};
};
