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
    // With bExpanded the tab is as wide as the screen, and no auction is shown beside it.
    GUITransferFilterTab(Sprite* spParent, const Ref<TransferMarket>& market, bool bExpanded);

protected:
    void init() override;
    void build() override;

private:
    // Returns where the filters end.
    double buildFilters();
    void buildFooter();
    // Called when a search has begun or ended. While it runs, its results and the footer are hidden.
    void onSearchChanged();
    // Shows what the last search has found, or why it was refused.
    void showResults();
    void showFooter();
    // Notes what the player has chosen. It counts from the next search.
    void onField();
    void onSearch();
    void onBack();
    void onNext();

    const Ref<TransferMarket> _market;
    const bool _bExpanded;
    QList<Ref<GUIFilterField>> _filters;
    Ref<GUI_KQ_Button> _btnSearch;
    Ref<GUITransferPlayerList> _list;
    Ref<GUIText> _txtNoResult;
    Ref<GUIText> _txtHits;
    Ref<GUI_KQ_Button> _btnBack;
    Ref<GUI_KQ_Button> _btnNext;
    PanelRead _read{this};
};
