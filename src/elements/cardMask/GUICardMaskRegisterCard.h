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

// A tab of a card mask. It plays one kind of card on the mask's target, such as a footballer or a match. The slot of
// the tab holds one of two cards:
//
//     the card that counts    It has been played on the target, and the server knows it.
//     an unplayed card        The player has laid it in. If he leaves the tab or closes the mask without playing it, or
//                             if the server refuses it, it goes back to the card book.
//
// A derived tab overrides:
//
//     build()             calls the base's and setInfoText(), and makes the elements in dataContainer()
//     addItemPolicy()     gives the slot a DragItemPolicyCardMask, which says what cards it takes
//     setData()           calls the base's, locks the slot if no card can be played on the target, or else unlocks it,
//                         and calls setCardByServerData()
//     updateFooter()      sets the footer's status: until when a card can be played, or why none can be
//     onCardChanged()     calls the base's, and shows in dataContainer() what the card in the slot does
class GUICardMaskRegisterCard : public GUIRegisterCard {
public:
    GUICardMaskRegisterCard(KQSprite* spParent, int nIndex) : GUIRegisterCard(spParent, nIndex) {}

    // Sets the bus on which the mask's messages are sent.
    void compMessenger(ComponentMessenger* messenger);

    // Sets the target. Called again with the same one when it has changed on the server, after a refusal, and at the
    // end of a countdown.
    void setData(const Value& oData) override { _oData = oData; }
    const Value& oData() const { return _oData; }
    void enter() override;
    void leave() override;

    const Ref<GUICardMaskCardSlot>& cardSlot() const { return _cardSlot; }
    // Whether the tab is for such cards. The target may still not be able to take this one.
    bool isForKindOf(const Data_card& card) const;
    // Whether the slot takes the card.
    bool hasValidCardSlot(const Data_card& card) const;
    // Returns the card in the slot. For an empty slot, returns a card that could be played there.
    Ref<Data_card> getCardData() const;
    // Returns the id of the unplayed card in the slot; 0 if there is none. The book shows one less of it.
    qint64 nUnplayedCardId() const;

    // Empties the slot. With bPushCardToCardDeck the card goes back into the book. With bReleaseCardOnServer the server
    // is told that the target has no card any more.
    void clearCardSlot(bool bPushCardToCardDeck, bool bReleaseCardOnServer = false);
    // Empties the slot, whichever card it holds. Only an unplayed one goes back to the book.
    void clearNotAppliedCard() { clearCardSlot(nUnplayedCardId() > 0); }

    // Called by the CardPlay that has sent a card, with the server's answer. Once the player has left the tab, both do
    // nothing.
    void onPlayed(const CardPlay& play);
    void onPlayRefused(const CardPlay& play, const DataVect& reason);

protected:
    void init() override;
    void build() override;

    virtual void addItemPolicy() = 0;
    // Returns the "category" of CardPlay: what kind of target the card is played on.
    virtual QString getCardCategory() const = 0;
    // Returns column values by which a card is found that could be played here.
    virtual Value getDefaultCardIdentifier() const = 0;
    // Returns the oPlay of CardPlay. Overrides add to it.
    virtual Value getDataToApplyCard() const;
    virtual void updateFooter() {}
    // Whether the player has entered all that the card needs, such as a nickname.
    virtual bool bIsReadyToPlay() const { return true; }
    // Enables the button that plays the card if it can be played now, and disables it otherwise.
    void updateApplyButton();

    // Called when the player has laid a card into the slot or taken one out.
    virtual void onCardChanged();
    // Called when the player taps the button that plays the card.
    virtual void onCardApplied();
    // Called when the player taps the button that takes the card out.
    virtual void onCardDeclined();
    // Called when the footer's countdown is over.
    virtual void onTimerComplete();
    // Called when the server has taken the card. The slot is still disabled then; setCardByServerData() can enable it.
    virtual void onCardAppliedOnServer(const Value& /*oPlay*/) {}
    // Called when the server has refused the card. It is back in the book then, and the tab shows the target without
    // it.
    virtual void onApplyCardFailedOnServer(const DataVect& /*reason*/) {}

    // Shows the card that counts; 0 stands for none. With bIsChangeable the player can lay in another one, and an
    // unplayed card that he has laid in already stays there.
    void setCardByServerData(qint64 nCardId, bool bIsChangeable = false);
    // Empties the slot for the next card, in tabs whose cards act at once: none of them ever counts.
    void makeRoomForCard();
    void setInfoText(const QString& sTextKey);

    // Returns the card in the slot, or nullptr.
    Ref<Data_card> cardData() const;
    // Whether the card in the slot is the one that counts. True also if the slot is empty and no card counts.
    bool bIsCardAppliedOnServer() const { return nSlotCardId() == _nCountingCardId; }
    // Whether the slot is selected, and the buttons that play the card or take it out are shown.
    bool bInEditMode() const { return _bInEditMode; }

    const Ref<GUI_KQ_Content>& content() const { return _content; }
    const Ref<GUI_KQ_Content>& dataContainer() const { return _dataContainer; }
    const Ref<GUICardMaskFooter>& footer() const { return _footer; }
    // Returns the tab's style. Its changes count only before the tab is built.
    const Ref<StyleGUICardMaskRegisterCard>& styleGUICardMaskRegisterCard() const { return _style; }

private:
    qint64 nSlotCardId() const;
    // Whether the card that has just left the slot was the one that counts.
    bool bHasCountingCardLeft() const { return _nLastCardId == _nCountingCardId; }
    void fillSlot(qint64 nCardId);
    // Tells the server what is in the slot now: a card to play, or none.
    void sendPlay();
    // Selects the slot and shows the buttons, or does the opposite. An empty slot can't be selected.
    void setEditMode(bool bIsEditMode);
    void onSlotChanged();
    void onSlotClicked();
    void onItemsArrived();
    // Shows the target as it is without the unplayed card.
    void showTargetAgain();

    Ref<StyleGUICardMaskRegisterCard> _style = make<StyleGUICardMaskRegisterCard>();
    Weak<ComponentMessenger> _compMessenger;
    Ref<GUI_KQ_Content> _content;
    Ref<GUIText> _txtInfo;
    Ref<GUICardMaskCardSlot> _cardSlot;
    Ref<GUI_KQ_Content> _dataContainer;
    Ref<GUICardMaskFooter> _footer;

    Value _oData;
    // The card that counts, or 0.
    qint64 _nCountingCardId = 0;
    // The card in the slot; in an empty slot, the one that was there last.
    qint64 _nLastCardId = 0;
    // The play that the server has not answered yet, or nullptr.
    Weak<CardPlay> _play;
    bool _bIsEntered = false;
    bool _bInEditMode = false;
    // Whether the slot is being changed by the tab itself, and not by the player.
    bool _bIsSettingSlot = false;
    // Whether the player has emptied the slot while a card counts. He may still lay in another one. If he has not when
    // all moving cards have arrived, onItemsArrived() sees to the card that counts.
    bool _bIsRemovalDue = false;
};
