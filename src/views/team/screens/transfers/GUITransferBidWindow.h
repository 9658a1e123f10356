#pragma once

#include "look/panels/GUI_KQ_Window.h"

class Data_transferplayer;
class GUICheckButton;
class GUIInputField;
class GUIPlayerPortraitAndName;
class GUIStatusBar;
class GUIText;
class GUIXButton;
class GUI_KQ_Button;
class TransferMarket;

// Takes a bid for a footballer. A bid that can't stand is not sent, and one that is far above his market value only
// after a second question.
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
    // A bid of at least so many times the market value is asked about again.
    static constexpr double BID_CHECK_FACTOR = 1.5;

    Ref<GUIInputField> buildAmount(double y, const QString& sLocaLabel, bool bBold);
    qint64 getMinBid() const;
    // Returns the money that this bid takes. What the club's leading bid has set aside already is not needed again.
    qint64 nNeeded() const;
    bool bCanBid() const;

    void onInput();
    void onMoney();
    void checkAmount();
    void showStatus();
    void playErrorSound();
    void showQuestion(bool bShow);
    void updateButtons();

    void onBid();
    void onConfirm();
    void onDiscard();
    void onAccepted();
    void onRefused();

    const Ref<TransferMarket> _market;
    Ref<Data_transferplayer> _player;
    qint64 _nAmount = 0;
    bool _bIsSending = false;
    // The language key of the text on the bar, while that is no countdown.
    QString _sStatus;
    Ref<GUIPlayerPortraitAndName> _portrait;
    Ref<GUIInputField> _fldHighestBid;
    Ref<GUIInputField> _fldAmount;
    Ref<GUIText> _txtMinimum;
    Ref<GUI_KQ_Button> _btnBid;
    Ref<GUICheckButton> _btnConfirm;
    Ref<GUIXButton> _btnDiscard;
    Ref<GUIStatusBar> _status;
};
