#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class Data_player;
class Data_transferplayer;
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
    // Shows the tabs as soon as the market is open.
    void showTabs();
    // Called when a tab is selected: makes its page.
    void onTab();
    Ref<GUIElement> makePage();
    void switchWidth();

    void onSearch();
    void onWatchlist();
    void onLeft();
    // Selects an auction for the place beside the narrow list: the one that the player has chosen there last, or else
    // the first one.
    void selectAuction();
    void selectByItself(const Ref<Data_transferplayer>& player);

    void onAuctionSelected(const GameDataEvent& event);
    void onAuctionChanged();
    void onPastTransfer(const GameDataEvent& event);
    // Shows one of the three panels beside the list; nullptr hides them all.
    void showBeside(const GUIElement* profile);

    const Ref<TransferMarket> _market;
    bool _bExpanded = true;
    int _nTab = SEARCH;
    // What the player has selected last on each tab: auctions, and a past transfer.
    std::array<qint64, 3> _chosenIds = {};
    // Whether the screen itself selects an auction. Then it is not the player's choice.
    bool _bSelectsByItself = false;
    Ref<GUI_KQ_Container> _panel;
    Ref<GUITabSheet> _tabs;
    Ref<GUIElement> _page;
    // The three panels beside the narrow list: an auction, the footballer of a past transfer, and a note for one who
    // has ended his career.
    Ref<GUITransferTransferPlayerProfile> _auction;
    Ref<GUIOpponentPlayerProfile> _pastPlayer;
    Ref<GUI_KQ_Container> _retiredNote;
};
