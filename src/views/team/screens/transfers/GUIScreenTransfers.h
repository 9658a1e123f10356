#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class Data_player;
class ElementEvent;
class GUIOpponentPlayerProfile;
class GUITabSheet;
class GUITransferTransferPlayerProfile;
class GUI_KQ_Button;
class GUI_KQ_Container;
class GameDataEvent;
class TransferMarket;

// The transfer market, with three tabs: a search, the auctions that the club watches or bids in, and its past
// transfers. The list takes the whole width ("expanded"), or it is narrow and the selected footballer stands beside it.
class GUIScreenTransfers : public GUI_KQ_Screen {
public:
    explicit GUIScreenTransfers(Sprite* spParent);

    const Ref<TransferMarket>& market() const { return _market; }

protected:
    void arrive(const Value& args) override;
    void build() override;
    // Keep the player's search, which the market holds, when the screen is built anew.
    Ref<Object> unsaved() const override;
    void takeUnsaved(const Ref<Object>& unsaved) override;

private:
    enum Tab { SEARCH, OBSERVE, TRANSFERS };

    void buildProfiles();
    // Builds the panel with the tabs, wide or narrow. The market keeps what it shows.
    void buildList(bool bExpanded);
    // Called when a tab is selected: makes its page.
    void onTab();
    Ref<GUIElement> makePage();
    void switchWidth();

    // Selects the first footballer if the list is narrow and nobody is selected.
    void selectFirst();

    void readPastTransfers();
    void onAuctionSelected(const GameDataEvent& event);
    void onAuctionChanged();
    void onPastTransfer(const GameDataEvent& event);
    // Shows one of the three panels beside the list; nullptr hides them all.
    void showBeside(const GUIElement* profile);

    const Ref<TransferMarket> _market;
    bool _bExpanded = true;
    int _nTab = SEARCH;
    // The past transfer that the player has selected last.
    qint64 _nPastTransferId = 0;
    Ref<GUI_KQ_Container> _panel;
    Ref<GUITabSheet> _tabs;
    Ref<GUIElement> _page;
    // The three panels beside the narrow list: an auction, the footballer of a past transfer, and a note for one who
    // has ended his career.
    Ref<GUITransferTransferPlayerProfile> _auction;
    Ref<GUIOpponentPlayerProfile> _pastPlayer;
    Ref<GUI_KQ_Container> _retiredNote;
};
