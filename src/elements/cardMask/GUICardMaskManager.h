#pragma once

#include "runtime/base/Single.h"
#include "runtime/value/Value.h"

class ComponentMessenger;
class Data_card;
class GUICardMaskWindow;

// Opens the card masks, one at a time: by the context of its cards, a KQ_Enum_CardMaskContext, on a target whose form depends on
// that. Without a target the mask finds one.
//
//     GUICardMaskManager::getInstance()->triggerMask(KQ_Enum_CardMaskContext::PLAYER_CONDITION, player.player_id);
class GUICardMaskManager : public Object {
public:
    static GUICardMaskManager* getInstance() { return single<GUICardMaskManager>(); }

    void triggerMask(const QString& sContext, const Value& oTarget = {}, const Ref<Data_card>& clickedCard = nullptr);
    // The mask of that card, with the card in it.
    void triggerMaskByCard(const Ref<Data_card>& card, const Value& oTarget = {});
    // Together with the book.
    void closeCurrent();
    // At the end of the game.
    void destroy();

    // Of the open mask, as all that follows; none without one.
    ComponentMessenger* currentComponentMessenger() const;
    GUICardMaskWindow* currCardMaskWindow() const { return _currCardMaskWindow; }
    // The card that it was opened for.
    const Ref<Data_card>& currentCardData() const { return _currentCardData; }

private:
    void onClosed();

    Ref<GUICardMaskWindow> _currCardMaskWindow;
    QString _sContext;
    Ref<Data_card> _currentCardData;
};
