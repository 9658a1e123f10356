#pragma once

#include "look/panels/GUI_KQ_Window.h"

class Data_transferplayer;
class GUICheckButton;
class GUIInputField;
class GUIPlayerPortraitAndName;
class GUIStatusBar;
class GUIXButton;
class GUI_KQ_Button;
class TransferMarket;

// The window in which the player bids for a footballer. It accepts only amounts that are high enough and that the club
// can pay. If one is far above the footballer's market value, the player is asked whether he means it.
class GUITransferBidWindow : public GUI_KQ_Window {
public:
    explicit GUITransferBidWindow(const Ref<TransferMarket>& market);

    // Shows the auction. An amount that was typed stays, and is checked anew.
    void setData(const Ref<Data_transferplayer>& player);
    const Ref<Data_transferplayer>& player() const { return _player; }

protected:
    void init() override;
    void constructed() override;
    void build() override;

private:
    // The player is asked again for a bid of at least the market value times this.
    static constexpr double BID_CHECK_FACTOR = 1.5;

    Ref<GUIInputField> buildAmount(double y, const QString& sLocaLabel, bool bBold);
    qint64 getMinBid() const;
    QString sMinimum() const;
    // Returns how much money the club must still have for this bid. If the club leads already, the money for its
    // present bid is set aside, and only the rest counts.
    qint64 nMoneyNeeded() const;
    bool bCanBid() const;

    void onInput();
    void onMoney();
    // Shows whether the club can bid the amount. Returns false if that calls for the error sound.
    bool checkAmount();
    // Returns false if the bar shows a warning.
    bool showStatus();
    void playErrorSound();
    // Shows or hides the question whether the player means so high a bid. Its two buttons take the place of the one
    // that bids.
    void showQuestion(bool bShow);
    void updateButtons();

    void onBidButton();
    void sendBid();
    void onDiscard();
    void onAccepted();
    void onRefused();

    const Ref<TransferMarket> _market;
    Ref<Data_transferplayer> _player;
    // What the player has typed.
    qint64 _nAmount = 0;
    // Whether this window's bid is on its way. The market may also tell of one from a window that is closed.
    bool _bIsSending = false;
    Ref<GUIPlayerPortraitAndName> _portrait;
    Ref<GUIInputField> _fldHighestBid;
    Ref<GUIInputField> _fldAmount;
    Ref<GUI_KQ_Button> _btnBid;
    Ref<GUICheckButton> _btnConfirm;
    Ref<GUIXButton> _btnDiscard;
    Ref<GUIStatusBar> _status;
};
