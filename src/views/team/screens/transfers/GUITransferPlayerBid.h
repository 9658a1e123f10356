#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"

class Data_transferplayer;
class GUIDataGrid;
class GameDataEvent;
class GUIInputField;
class GUIStatusBar;
class GUITransferBidWindow;
class GUI_KQ_Button;
class TransferMarket;

// Shows the bids and the end of an auction, with buttons to watch it or leave it, and to bid.
class GUITransferPlayerBid : public GUIPlayerSlideBase {
public:
    GUITransferPlayerBid(Sprite* spParent, const Ref<TransferMarket>& market);

protected:
    void build() override;
    void update() override;

private:
    Ref<GUIInputField> buildAmount(double y, const QString& sLocaLabel, bool bBold);
    // Returns the auction that is shown, or nullptr. Its row is that of the footballer on the slide.
    const Data_transferplayer* auction() const;

    void onRulesChanged();
    void showAmounts();
    void showTime();
    void showButtons();
    void showWatchButton();
    // Returns why the player can't bid, which may be an empty text; a null one when he can.
    QString whyNoBid() const;

    void onObserve();
    void onBid();

    const Ref<TransferMarket> _market;
    Ref<GUIInputField> _fldBid;
    Ref<GUIInputField> _fldOwnBid;
    Ref<GUI_KQ_Button> _btnObserve;
    Ref<GUI_KQ_Button> _btnBid;
    Ref<GUIStatusBar> _status;
    Ref<GUITransferBidWindow> _bidWindow;
    // What the status bar shows, and for which end of the auction.
    enum class Bar { Empty, Ended, LastHour, Running };
    Bar _shownBar = Bar::Empty;
    qint64 _nShownEnd = 0;
};

// Lists the last bidders, the highest first.
class GUITransferPlayerBidder : public GUIPlayerSlideBase {
public:
    GUITransferPlayerBidder(Sprite* spParent, const Ref<TransferMarket>& market);

protected:
    void build() override;
    void update() override;

private:
    void onAuctionChanged(const GameDataEvent& event);

    const Ref<TransferMarket> _market;
    Ref<GUIDataGrid> _bidders;
    // The bids that are listed, as text, to notice a new one.
    QString _sShownBids;
};
