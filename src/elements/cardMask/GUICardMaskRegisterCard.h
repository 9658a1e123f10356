#pragma once

#include "look/panels/GUIRegisterCard.h"

class CardPlay;
class ComponentMessenger;
class DataVect;
class Data_card;
class GUICardMaskCardSlot;
class GUICardMaskFooter;
class GUIText;

class StyleGUICardMaskRegisterCard : public Object {
public:
    bool bDrawInfoText = true;
};

// A tab of a card mask: plays one kind of card on what the mask is about. Its slot shows the card that counts there, or
// one that the player has laid in and not played yet. The latter goes back to the book when he leaves the tab or closes
// the mask, and when the server refuses it.
//
// A concrete tab says what it takes and how it is played, and shows in dataContainer() what the card does:
//
//     build()             the base's, then setInfoText() and its elements
//     addItemPolicy()     the DragItemPolicyCardMask of the slot
//     setData()           the base's, then the target: bIsLocked() of the slot, and setCardByServerData()
//     updateFooter()      why the slot is as it is
//     onCardChanged()     the base's, then the preview, for cardData() and bIsCardAppliedOnServer()
class GUICardMaskRegisterCard : public GUIRegisterCard {
public:
    GUICardMaskRegisterCard(KQSprite* spParent, int nIndex) : GUIRegisterCard(spParent, nIndex) {}

    // Sets the bus of the tab's mask. Called before the tab is built.
    void compMessenger(ComponentMessenger* messenger);

    // Sets what the tab is about. Called again when that has changed on the server, after a refusal, and at the end of
    // a countdown.
    void setData(const Value& oData) override { _oData = oData; }
    const Value& oData() const { return _oData; }
    void enter() override;
    void leave() override;

    const Ref<GUICardMaskCardSlot>& cardSlot() const { return _cardSlot; }
    bool hasValidCardSlot(const Data_card& card) const;
    // Returns the card in the slot, or else the one that belongs there.
    Ref<Data_card> getCardData() const;
    // Returns the id of the unplayed card in the slot, of which the book shows one less; 0 if there is none.
    qint64 nUnplayedCardId() const;

    // Empties the slot. bPushCardToCardDeck puts the card back into the book, and bReleaseCardOnServer takes it off
    // what it was played on.
    void clearCardSlot(bool bPushCardToCardDeck, bool bReleaseCardOnServer = false);
    // Empties the slot. A card that is not played yet goes back to the book.
    void clearNotAppliedCard() { clearCardSlot(nUnplayedCardId() > 0); }

    // Take the answer to a play of this tab. Both do nothing once the tab has been left.
    void onPlayed(const CardPlay& play);
    void onPlayRefused(const CardPlay& play, const DataVect& reason);

protected:
    void init() override;
    void build() override;

    virtual void addItemPolicy() = 0;
    // The category by which the call that plays the card is chosen: see CardPlay.
    virtual QString getCardCategory() const = 0;
    // Returns column values of the card that belongs into the slot.
    virtual Value getDefaultCardIdentifier() const = 0;
    // Returns what CardPlay sends. Overrides add to it.
    virtual Value getDataToApplyCard() const;
    virtual void updateFooter() {}
    // Whether the card can be played as it is, or the player has entered what it needs.
    virtual bool bIsReadyToPlay() const { return true; }
    // Enables or disables the button that plays the card, by what the player has entered.
    void updateApplyButton();

    virtual void onCardChanged();
    virtual void onCardApplied();
    virtual void onCardDeclined();
    // Called when the countdown of the footer is over, and no card can be played here any more.
    virtual void onTimerComplete();
    // Called when the card counts. The slot stays disabled until it is told otherwise.
    virtual void onCardAppliedOnServer(const Value& /*oPlay*/) {}
    // Called when the card was refused: it is back in the book, and the target is shown as it was.
    virtual void onApplyCardFailedOnServer(const DataVect& /*reason*/) {}

    // Shows the card that counts on the server, or an empty slot for 0. With bIsChangeable the slot takes other cards,
    // and one that the player has laid in meanwhile stays there.
    void setCardByServerData(qint64 nCardId, bool bIsChangeable = false);
    void setInfoText(const QString& sTextKey);

    Ref<Data_card> cardData() const;
    // Whether the card in the slot is the one that counts on the server. True also if there is neither.
    bool bIsCardAppliedOnServer() const { return nSlotCardId() == _nServerCardId; }
    // Whether the slot is selected, and the buttons that play the card or take it out are shown.
    bool bInEditMode() const { return _bInEditMode; }

    const Ref<GUI_KQ_Content>& content() const { return _content; }
    const Ref<GUI_KQ_Content>& dataContainer() const { return _dataContainer; }
    const Ref<GUICardMaskFooter>& footer() const { return _footer; }
    // Returns the tab's style. Its changes count only before the tab is built.
    const Ref<StyleGUICardMaskRegisterCard>& styleGUICardMaskRegisterCard() const { return _style; }

private:
    qint64 nSlotCardId() const;
    // Whether the card that left the slot last had been played, and not only laid in.
    bool bWasCounting() const { return _nLastCardId == _nServerCardId; }
    void fillSlot(qint64 nCardId);
    void sendPlay();
    void setEditMode(bool bIsEditMode);
    void onSlotChanged();
    void onSlotClicked();
    void onItemsArrived();
    void showTargetAgain();

    Ref<StyleGUICardMaskRegisterCard> _style = make<StyleGUICardMaskRegisterCard>();
    Weak<ComponentMessenger> _compMessenger;
    Ref<GUI_KQ_Content> _content;
    Ref<GUIText> _txtInfo;
    Ref<GUICardMaskCardSlot> _cardSlot;
    Ref<GUI_KQ_Content> _dataContainer;
    Ref<GUICardMaskFooter> _footer;

    Value _oData;
    // The card that counts on the server, or 0.
    qint64 _nServerCardId = 0;
    // The card in the slot, or the one that was there before it became empty.
    qint64 _nLastCardId = 0;
    // The card that is being played, or nullptr.
    Weak<CardPlay> _play;
    bool _bIsEntered = false;
    bool _bInEditMode = false;
    // Whether the tab itself is just filling or emptying the slot.
    bool _bIsSettingSlot = false;
    // Whether the player has emptied the slot although a card counts on the server. If the slot stays empty, and he has
    // lifted that very card, the server is told to take it off.
    bool _bIsRemovalDue = false;
};
