#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementMouseEvent;
class GUIButtonBehavior;
class GUIContent;
class PageTurner;

class StyleGUIElementScrollList : public Object {
public:
    // The direction of the list: "horizontal" makes a row, "vertical" a column.
    QString sDirection = u"horizontal"_s;
    int nNumVisibleElements = 2;
    double nElementWidth = 0;
    double nElementHeight = 0;
    double nSpaceElements = 0;
    // The free space at the right, and below.
    double nPaddingX = 0;
    double nPaddingY = 0;
};

// A row or a column of elements of the same size, some of which are seen at a time. The player moves it with the
// finger, or by a button at each end:
//
//     _list = make<GUIElementScrollList>(getContainer());
//     _list->styleGUIElementScrollList()->nElementWidth = 390;
//     ...
//     _list->setSize(_list->calcListWidth(), _list->calcListHeight());
//     _list->addElement(classOf<GUIOfferWindow>());
class GUIElementScrollList : public GUIElement {
public:
    using ClassElement = Class<GUIElement(KQSprite*)>;

    using GUIElement::GUIElement;

    double calcListWidth() const;
    double calcListHeight() const;

    // Adds a new element with the size of the style.
    GUIElement* addElement(const ClassElement& classElement);
    // Adds an element to which its owner has given that size.
    virtual void addElement(GUIElement* element);
    // Removes an element and closes the gap.
    virtual void removeElement(GUIElement* element);
    virtual void clearAllElements();

    // Returns the number of elements.
    int getNumTabs() const { return int(_vElements.size()); }
    // Returns the element at an index; nullptr beyond the ends.
    GUIElement* getElementById(int nIndex) const;
    // Returns the element's index; -1 if it is not in the list.
    int getElementId(const GUIElement* element) const;
    const std::vector<Ref<GUIElement>>& vElements() const { return _vElements; }

    // Brings an element into view at once. If the list shows more than one, the next element beyond it is also seen.
    void scrollToElement(int nIndex);
    // Scrolls at once until this element is the first one that is seen, or to the end of the list.
    void beginAt(int nIndex) { scrollTo(nIndex, 0); }
    // Return the index of the first and of the last element that is seen.
    int nMinScrollIndex() const { return _nMinScrollIndex; }
    int nMaxScrollIndex() const;

    const Ref<StyleGUIElementScrollList>& styleGUIElementScrollList() const { return _styleGUIElementScrollList; }

protected:
    void build() override;

    // Builds what lies behind the elements. Derived lists may have something there.
    virtual void buildBackground() {}
    // Builds the buttons _btnPrev and _btnNext, which call the two functions below.
    virtual void buildButtons();
    void onPrevClicked();
    void onNextClicked();
    // Moves all elements together, to leave room for a headline.
    void moveList(double x, double y);

    Ref<GUIButtonBehavior> _btnPrev;
    Ref<GUIButtonBehavior> _btnNext;

private:
    bool bVertical() const;
    double nStep() const;
    // Returns the index of the first element that is seen when the list is scrolled to its end.
    int nMinScrollIndexAtEnd() const;
    // Returns the length of the part that is seen, for elements of this length.
    double listLength(double nElement) const;

    void buildList();
    Ref<GUIButtonBehavior> makeArrow(const QString& sDirection, double x, double y);
    void placeElements(int nFrom);
    void placeStrip();
    void scrollTo(int nIndex, double nSeconds);
    void onTurnedByFinger(int nIndex);
    void updateButtonsAndRange();

    Ref<StyleGUIElementScrollList> _styleGUIElementScrollList = make<StyleGUIElementScrollList>();
    Ref<GUIContent> _contElements;
    Ref<KQSprite> _spElements;
    Ref<PageTurner> _turner;
    std::vector<Ref<GUIElement>> _vElements;
    int _nMinScrollIndex = 0;
};
