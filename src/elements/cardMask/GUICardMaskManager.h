#pragma once

#include "elements/cards/CardMasks.h"
#include "runtime/base/Single.h"

class ComponentMessenger;
class Data_card;
class GUICardMaskWindow;

// Opens the card masks, one at a time.
//
//     GUICardMaskManager::getInstance()->triggerMask(KQ_Enum_CardMaskContext::PLAYER_CONDITION, player.player_id);
class GUICardMaskManager : public Object, public CardMasks {
public:
    static GUICardMaskManager* getInstance() { return single<GUICardMaskManager>(); }

    // Opens the mask for cards of this context, a KQ_Enum_CardMaskContext, or turns the open one to another target: to
    // what a card is played on, mostly named by its id. The clicked card, if there is one, is laid into the mask.
    void triggerMask(const QString& sContext, const Value& oTarget = {},
                     const Ref<Data_card>& clickedCard = nullptr) override;
    // Opens the mask of that card, with the card in it.
    void triggerMaskByCard(const Ref<Data_card>& card, const Value& oTarget = {});
    // Closes the mask, and with it the book that holds the club's cards.
    void closeCurrent();
    // Closes the open mask, and forgets the cards that are being played. Called when the player logs out or goes to
    // another club of his.
    void destroy();

    // Returns the bus of the open mask, or nullptr.
    ComponentMessenger* currentComponentMessenger() const;
    // Returns the open mask, or nullptr.
    GUICardMaskWindow* currCardMaskWindow() const { return _currCardMaskWindow; }
    // Returns the card for which the mask was opened, or nullptr.
    const Ref<Data_card>& currentCardData() const { return _currentCardData; }

private:
    void onClosed();

    Ref<GUICardMaskWindow> _currCardMaskWindow;
    QString _sContext;
    Ref<Data_card> _currentCardData;
};
