#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_card;
class DragItemPolicyCardMask;
class GUIDragTargetSlot;
class GUIText;

// Where a page lies in the book: Alone if there is room for one page only.
enum class PageSide { Left, Right, Alone };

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
    void place(double x, double y, PageSide side);

    // Called when the book was closed, whether it showed this page or not, and when the page begins to turn.
    virtual void onCardDeckHide() {}

    virtual bool hasCard(qint64 /*nCardId*/) const { return false; }
    // Whether the player would see nothing on the page.
    virtual bool bIsBlank() const { return false; }
    // Returns the slot of a card; nullptr while the page is not shown.
    virtual GUIDragTargetSlot* getSlot(qint64 /*nCardId*/) const { return nullptr; }
    // Shows how many cards of each kind the club has now.
    virtual void updateCardStacks() {}
    // Marks the cards that a card mask takes; without one none can be dragged.
    virtual void markDraggableCards(const DragItemPolicyCardMask* /*policy*/) {}

protected:
    void init() override;
    void build() override;

    PageSide side() const { return _side; }

private:
    const QString _sContext;
    Ref<GUIText> _txtPageNum;
    PageSide _side = PageSide::Alone;
};
