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

// The transfer market: footballers on offer, those that the club watches or bids for, and its past transfers. The list
// has the whole width, or leaves room for the selected footballer.
class GUIScreenTransfers : public GUI_KQ_Screen {
public:
    explicit GUIScreenTransfers(Sprite* spParent);

    const Ref<TransferMarket>& market() const { return _market; }

protected:
    void arrive(const Value& args) override;
    void build() override;
    // Returns what the player has entered in the search.
    Ref<Object> unsaved() const override;
    void takeUnsaved(const Ref<Object>& unsaved) override;

private:
    enum Tab { SEARCH, OBSERVE, TRANSFERS };

    void buildProfiles();
    // Builds the list. The market keeps what it shows.
    void buildList(bool bExpanded);
    void onTab();
    void onMode();

    // Selects the first footballer, since beside the narrow list there is always somebody to see.
    void selectFirst();

    void onWatchlist();
    void onAuction(const GameDataEvent& event);
    void onChanged();
    void onPastTransfer(const GameDataEvent& event);
    void showBeside(const GUIElement* profile);

    const Ref<TransferMarket> _market;
    bool _bExpanded = true;
    int _nTab = SEARCH;
    // The past transfer that the player has looked at.
    qint64 _nPastTransfer = 0;
    Ref<GUI_KQ_Container> _panel;
    Ref<GUITabSheet> _tabs;
    Ref<GUIElement> _page;
    // The panels that can stand beside the narrow list: an auction, the footballer of a past transfer, or a note that
    // he has ended his career.
    Ref<GUITransferTransferPlayerProfile> _auction;
    Ref<GUIOpponentPlayerProfile> _player;
    Ref<GUI_KQ_Container> _deleted;
};
