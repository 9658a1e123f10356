#include "core/ui/controls/GUIElementScrollList.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/GUIArrowButton.h"
#include "core/ui/controls/behavior/PageTurner.h"

constexpr double StepSeconds = 0.5, ArrowSize = 25;

// The functions below measure the list.

bool GUIElementScrollList::bVertical() const { return _styleGUIElementScrollList->sDirection == u"vertical"; }

double GUIElementScrollList::nStep() const
{
    const StyleGUIElementScrollList& style = *_styleGUIElementScrollList;
    return (bVertical() ? style.nElementHeight : style.nElementWidth) + style.nSpaceElements;
}

double GUIElementScrollList::listLength(double nElement) const
{
    const StyleGUIElementScrollList& style = *_styleGUIElementScrollList;
    return style.nNumVisibleElements * (nElement + style.nSpaceElements) - style.nSpaceElements;
}

double GUIElementScrollList::calcListWidth() const
{
    const StyleGUIElementScrollList& style = *_styleGUIElementScrollList;
    return (bVertical() ? style.nElementWidth : listLength(style.nElementWidth)) + style.nPaddingX;
}

double GUIElementScrollList::calcListHeight() const
{
    const StyleGUIElementScrollList& style = *_styleGUIElementScrollList;
    return (bVertical() ? listLength(style.nElementHeight) : style.nElementHeight) + style.nPaddingY;
}

int GUIElementScrollList::nMinScrollIndexAtEnd() const
{
    return std::max(0, getNumTabs() - _styleGUIElementScrollList->nNumVisibleElements);
}

int GUIElementScrollList::nMaxScrollIndex() const
{
    return std::max(0, std::min(getNumTabs(), _nMinScrollIndex + _styleGUIElementScrollList->nNumVisibleElements) - 1);
}

// The functions below build the parts.

void GUIElementScrollList::build()
{
    Precondition::checkBool(_height >= calcListHeight(), u"Height of the element to small."_s);
    Precondition::checkBool(_width >= calcListWidth(), u"Width of the element to small."_s);
    Precondition::checkBool(bVertical() || _styleGUIElementScrollList->sDirection == u"horizontal",
                            u"Invalid alignment"_s);
    buildBackground();
    buildList();
    buildButtons();
    updateButtonsAndRange();
}

void GUIElementScrollList::buildList()
{
    const double w = calcListWidth(), h = calcListHeight();
    _contElements = make<GUIContent>(getContent());
    _contElements->setSize(w, h);
    KQSprite* const spArea = _contElements->getContainer();
    // An invisible area takes the finger between two elements.
    Pen(spArea).drawRect(0, 0, w, h, {0, 0});
    _spElements = SpritePool::getSprite(spArea);
    const Ref<Shape> mask = ShapePool::getShape(_contElements);
    Pen(mask).drawRect(0, 0, w, h, 0);
    _spElements->mask(mask);
    _turner = make<PageTurner>(spArea, Callback<>(this, &GUIElementScrollList::placeStrip),
                               Callback<int>(this, &GUIElementScrollList::onTurnedByFinger));
    _turner->pageLength(nStep(), bVertical());
}

void GUIElementScrollList::moveList(double x, double y) { _contElements->move(x, y); }

void GUIElementScrollList::buildButtons()
{
    constexpr double Margin = 4;
    const double x = (_width - ArrowSize) / 2, y = (_height - ArrowSize) / 2;
    if (bVertical()) {
        _btnPrev = makeArrow(u"up"_s, x, Margin);
        _btnNext = makeArrow(u"down"_s, x, _height - ArrowSize - Margin);
    } else {
        _btnPrev = makeArrow(u"left"_s, Margin, y);
        _btnNext = makeArrow(u"right"_s, _width - ArrowSize - Margin, y);
    }
    _btnPrev->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIElementScrollList::onPrevClicked});
    _btnNext->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIElementScrollList::onNextClicked});
}

Ref<GUIButtonBehavior> GUIElementScrollList::makeArrow(const QString& sDirection, double x, double y)
{
    const auto arrow = make<GUIArrowButton>(getContent());
    arrow->styleGUIArrowButton()->sDirection = sDirection;
    arrow->move(x, y);
    arrow->setSize(ArrowSize, ArrowSize);
    return arrow;
}

// The functions below change the elements.

GUIElement* GUIElementScrollList::addElement(const ClassElement& classElement)
{
    const StyleGUIElementScrollList& style = *_styleGUIElementScrollList;
    Precondition::checkBool(style.nElementWidth > 0, u"Element width not set in the style."_s);
    Precondition::checkBool(style.nElementHeight > 0, u"Element height not set in the style."_s);
    const Ref<GUIElement> element = classElement.make(_spElements);
    element->setSize(style.nElementWidth, style.nElementHeight);
    addElement(element);
    return element;
}

void GUIElementScrollList::addElement(GUIElement* element)
{
    _spElements->addChild(element);
    _vElements.push_back(element);
    placeElements(getNumTabs() - 1);
    updateButtonsAndRange();
}

void GUIElementScrollList::placeElements(int nFrom)
{
    for (int i = nFrom; i < getNumTabs(); ++i)
        _vElements[i]->move(bVertical() ? 0 : i * nStep(), bVertical() ? i * nStep() : 0);
}

void GUIElementScrollList::removeElement(GUIElement* element)
{
    const int nIndex = getElementId(element);
    if (nIndex < 0)
        return;
    const Ref<GUIElement> removed = element;
    _vElements.erase(_vElements.begin() + nIndex);
    removed->destroy();
    placeElements(nIndex);
    scrollTo(_nMinScrollIndex, 0);
}

void GUIElementScrollList::clearAllElements()
{
    for (const Ref<GUIElement>& element : std::exchange(_vElements, {}))
        element->destroy();
    scrollTo(0, 0);
}

GUIElement* GUIElementScrollList::getElementById(int nIndex) const
{
    return nIndex >= 0 && nIndex < getNumTabs() ? _vElements[nIndex].get() : nullptr;
}

int GUIElementScrollList::getElementId(const GUIElement* element) const
{
    const auto found = std::ranges::find(_vElements, element);
    return found == _vElements.end() ? -1 : int(found - _vElements.begin());
}

// The functions below move the list.

void GUIElementScrollList::scrollToElement(int nIndex)
{
    // How many elements beyond this one are also seen: 1 or 0.
    const int nBeyond = _styleGUIElementScrollList->nNumVisibleElements > 1;
    if (nIndex > nMaxScrollIndex())
        scrollTo(_nMinScrollIndex + nIndex - nMaxScrollIndex() + nBeyond, 0);
    else if (nIndex < _nMinScrollIndex)
        scrollTo(nIndex - nBeyond, 0);
}

void GUIElementScrollList::onPrevClicked() { scrollTo(_nMinScrollIndex - 1, StepSeconds); }
void GUIElementScrollList::onNextClicked() { scrollTo(_nMinScrollIndex + 1, StepSeconds); }

void GUIElementScrollList::scrollTo(int nIndex, double nSeconds)
{
    _nMinScrollIndex = std::clamp(nIndex, 0, nMinScrollIndexAtEnd());
    updateButtonsAndRange();
    const double nGlides = Settings::ANIMATIONS_ON() ? nSeconds : 0;
    // Until the strip rests, the buttons don't move it on.
    if (nGlides > 0) {
        _btnPrev->disable();
        _btnNext->disable();
    }
    _turner->turnTo(_nMinScrollIndex, nGlides, {this, &GUIElementScrollList::updateButtonsAndRange});
}

void GUIElementScrollList::onTurnedByFinger(int nIndex)
{
    _nMinScrollIndex = nIndex;
    updateButtonsAndRange();
}

void GUIElementScrollList::placeStrip()
{
    const double nPlace = -_turner->position() * nStep();
    if (bVertical())
        _spElements->y(nPlace);
    else
        _spElements->x(nPlace);
}

// Shows the buttons that can be used, and limits how far the finger can turn the list.
void GUIElementScrollList::updateButtonsAndRange()
{
    const int nLast = nMinScrollIndexAtEnd();
    _turner->range(0, nLast);
    for (GUIButtonBehavior* const button : {_btnPrev.get(), _btnNext.get()}) {
        button->bIsVisible(nLast > 0);
        const bool bLeadsOn = button == _btnPrev ? _nMinScrollIndex > 0 : _nMinScrollIndex < nLast;
        if (bLeadsOn)
            button->enable();
        else
            button->disable();
    }
}
