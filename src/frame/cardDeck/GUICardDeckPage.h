#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_card;
class DragItemPolicyCardMask;
class GUIDragTargetSlot;
class GUIText;

// A page of the card book. It fills itself when it is shown and lets go of its content when it is hidden.
class GUICardDeckPage : public GUIElement {
public:
    static constexpr int WIDTH = 310, HEIGHT = 473;

    GUICardDeckPage(Sprite* spParent, const QString& sContext) : GUIElement(spParent), _sContext(sContext) {}

    // The kind of page, one of KQ_Enum_CardDeckContext.
    const QString& sContext() const { return _sContext; }
    virtual QString getPageName() const;

    // Sets the page's number; with 0 none is shown.
    void setPageNumber(int nPageNumber);
    // Moves the page to where the book shows it. Its number stands at the spine.
    void place(double x, double y, bool bIsLeft);
    // Sets whether this is the right page: what opens beside its cards does so towards the other page.
    void bIsRight(bool bIsRight) { _bIsRight = bIsRight; }
    bool bIsRight() const { return _bIsRight; }

    // Called when the book was closed, with this page on view or not.
    virtual void onCardDeckHide() {}

    virtual bool hasCard(qint64 /*nCardId*/) const { return false; }
    // Returns the slot of a card; nullptr while the page is not shown.
    virtual GUIDragTargetSlot* getSlot(qint64 /*nCardId*/) const { return nullptr; }
    virtual void updateCardStacks() {}
    // Marks the cards that a card mask takes; without one none can be dragged.
    virtual void markDraggableCards(const DragItemPolicyCardMask* /*policy*/) {}

protected:
    void init() override;
    void build() override;

private:
    const QString _sContext;
    Ref<GUIText> _txtPageNum;
    bool _bIsRight = false;
};
