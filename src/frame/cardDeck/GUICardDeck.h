#pragma once

#include "core/ui/elements/GUIElement.h"
#include "elements/cards/CardBook.h"
#include "game/records/CardEnums.h"

class ElementEvent;
class GUIBoosterCardsPage;
class GUIBoosterFireUnwarp;
class GUIBoosterPackPage;
class GUICardDeckPage;
class GUICardDeckPageControl;
class GUICardDeckTurn;
class GUIImage;
class GUIText;
class GUIWindowCloseButton;
class Shape;

// The card book: the packs that wait to be opened, the cards that came out of them, and the club's cards by category.
// It shows two pages side by side. Beside an open card mask there is room for one.
class GUICardDeck : public GUIElement, public CardBook {
public:
    // The pages in the order of the book.
    static constexpr Literal PAGE_CONTEXT[] = {KQ_Enum_CardDeckContext::BOOSTER, KQ_Enum_CardDeckContext::ACTION,
                                               KQ_Enum_CardDeckContext::PLAYER, KQ_Enum_CardDeckContext::TRAINING,
                                               KQ_Enum_CardDeckContext::COUPON};

    using GUIElement::GUIElement;

    // Sets the bar beside the views. Its buttons open the book, and filed cards fly to them.
    void control(const Ref<GUICardDeckPageControl>& control);

    // Closes the book. An open card mask stays.
    void hide() override;
    void showControl() override;

    void openPageFromCard(const Data_card& card) override;
    void openPageFromCategory(const QString& sCategory) override;
    void closeBook() override { hide(); }
    GUIDragTargetSlot* getDefaultSlot(const Data_card& card) const override;
    void refreshCards() override;

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    void buildPages();
    void buildControls();
    void buildCategories(double x, double y);
    Ref<GUIImage> addButton(const QString& sImage, double x, double y, double w, double h);
    void addPage(GUICardDeckPage* page, int nPageNumber);

    // Shows only the right half of the book, at the left edge, so that a card mask has room beside it.
    void setToHalfSideMode(bool bHalfSideMode);
    // Turns to a page. Of two pages it is the left one.
    void showPage(int nIndex);
    // Whether the player is to see how the book turns to the page that is now the current one.
    bool bIsSeenTurning() const;
    void onTurned();
    // Turns to a page, and opens the book if it is closed.
    void open(int nIndex);
    // Returns how many pages are seen at a time.
    int nPagesShown() const { return _bHalfSideMode ? 1 : 2; }
    bool isShown(int nIndex) const { return nIndex >= _nCurrentPage && nIndex < _nCurrentPage + nPagesShown(); }
    void showCategory();
    void showCategoryName();

    void onNextPage();
    void onPrevPage();
    // Closes the book and the card mask.
    void onClose();
    void onCategory(const ElementEvent& event);
    void markDraggableCards();

    // Closes the card mask, and opens the book at a category: an index in PAGE_CONTEXT.
    void openCategory(int nCategory);
    void onControl();

    void onUnpacked();
    void onSorted();

    QList<Ref<GUICardDeckPage>> _pages;
    Ref<GUIBoosterPackPage> _packPage;
    Ref<GUIBoosterCardsPage> _cardsPage;
    // Shows how a pack burns away and how its cards fly to their places.
    Ref<GUIBoosterFireUnwarp> _unwarpLayer;
    // The page that is seen, or the left one of two; -1 before the book is first opened.
    int _nCurrentPage = -1;
    bool _bHalfSideMode = false;

    Ref<KQSprite> _spBook;
    Ref<GUIImage> _imgBackground;
    Ref<KQSprite> _spPages;
    // Shows how pages turn, above them and the controls.
    Ref<GUICardDeckTurn> _turn;
    // The mask that cuts the book in half, and the shadow along the cut.
    Ref<Shape> _shMaskHalfSide;
    Ref<Shape> _shSpineShadow;
    Ref<GUIImage> _imgPrevPage;
    Ref<GUIImage> _imgNextPage;
    Ref<GUIWindowCloseButton> _btnClose;
    Ref<GUIText> _txtCategory;
    QList<Ref<GUIImage>> _categories;
    // The bar beside the views; nullptr before the game layer has built it.
    Ref<GUICardDeckPageControl> _control;
};
