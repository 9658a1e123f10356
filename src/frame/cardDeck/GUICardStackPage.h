#pragma once

#include "frame/cardDeck/GUICardDeckPage.h"

class CardPopup;
class ElementEvent;
class GUICardDeckCardSlot;

// A page of card stacks, three in a row, in the order in which the server lists them. Cards that the club has never had
// take no place.
class GUICardStackPage : public GUICardDeckPage {
public:
    // Makes a page of this kind, one of KQ_Enum_CardDeckContext, for the stacks of these cards.
    GUICardStackPage(Sprite* spParent, const QString& sContext, const QList<qint64>& aCardIds);

    void show() override;
    void hide() override;
    void onCardDeckHide() override;

    bool hasCard(qint64 nCardId) const override { return _aCardIds.contains(nCardId); }
    bool bIsBlank() const override;
    GUIDragTargetSlot* getSlot(qint64 nCardId) const override;
    void updateCardStacks() override;
    void markDraggableCards(const DragItemPolicyCardMask* policy) override;

private:
    void onCard(const ElementEvent& event);
    void onDropped();
    void forgetDrop();

    const QList<qint64> _aCardIds;
    QList<Ref<GUICardDeckCardSlot>> _slots;
    const Ref<CardPopup> _popup;
    // Whether the player has just let go of a card that he has dragged. For a moment a tap opens no popup then.
    bool _bHasJustDropped = false;
};
