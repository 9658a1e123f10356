#include "core/ui/controls/GUICoverFlow.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUICoverFlowElement.h"
#include "core/ui/controls/GUISlideShowControl.h"
#include "core/ui/controls/behavior/PageTurner.h"
#include "core/util/MathUtils.h"

void GUICoverFlow::init()
{
    AGUIItemControl::init();
    // The ring begins with its first element.
    _nCurrentIndex = 0;
}

void GUICoverFlow::build()
{
    const StyleGUICoverFlow& style = *_styleGUICoverFlow;
    const Ref<KQSprite> spArea = SpritePool::getSprite(getContent());
    // Draws an invisible ground, so that the finger can turn the ring from anywhere.
    Pen(spArea).drawRect(0, 0, _width, _height, {0, 0});
    _spElements = SpritePool::getSprite(spArea);
    _btnLeft = makeSide(0);
    _btnRight = makeSide(_width - style.nClickAreaWidth);
    _turner = make<PageTurner>(spArea, Callback<>(this, &GUICoverFlow::placeElements),
                               Callback<int>(this, &GUICoverFlow::onTurnedByFinger));
    _turner->range(0, 0);
    _turner->bTurnsOnePage = true;
    // For one page the finger goes as far as an element from the middle to the side. So the element stays under it.
    const double nWidthSide = (_width - 2 * style.nMargin) * style.nScaleFactor;
    _turner->pageLength(std::max(1.0, (_width - nWidthSide) / 2 - style.nMarginBorder));
}

Ref<GUIClickLayer> GUICoverFlow::makeSide(double x)
{
    constexpr double FromTop = 12;
    // The sides lie in the area that follows the finger, so that it can turn the ring from there too.
    const auto side = make<GUIClickLayer>(static_cast<KQSprite*>(_spElements->parent()));
    side->move(x, FromTop);
    side->setSize(_styleGUICoverFlow->nClickAreaWidth, _height - FromTop);
    side->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICoverFlow::onSideTapped});
    return side;
}

void GUICoverFlow::enable()
{
    _bEnabled = true;
    _btnLeft->enable();
    _btnRight->enable();
}

void GUICoverFlow::disable(const QString& sTooltip)
{
    _bEnabled = false;
    _btnLeft->disable(sTooltip);
    _btnRight->disable(sTooltip);
}

// The functions below change the items.

void GUICoverFlow::doAddItem(const Ref<ItemData>& item, bool bUpdate)
{
    const StyleGUICoverFlow& style = *_styleGUICoverFlow;
    const auto* view = as<ItemDataView>(item);
    const Ref<GUICoverFlowElement> element =
        view ? as<GUICoverFlowElement>(view->viewClass().make(_spElements).get()) : nullptr;
    Precondition::checkBool(element, GameError::ERROR_NOT_ALLOWED);
    element->setSize(_width - 2 * style.nMargin, _height - style.nMarginTop - style.nMarginBottom);
    element->hide();
    element->setData(item->oItemData());
    element->setIndex(int(_vectCoverFlowElements.size()));
    _vectCoverFlowElements.push_back(element);
    if (!bUpdate)
        return;
    if (style.bShowSlideshowControl && getNumOfItems() > 1)
        buildDots();
    // A ring of several elements turns without end. A single element stays where it is.
    if (getNumOfItems() > 1)
        _turner->range(-PageTurner::Endless, PageTurner::Endless);
    turnTo(_nCurrentIndex, Move::Jump);
    dispatchChange();
}

void GUICoverFlow::buildDots()
{
    constexpr double FromBottom = 4;
    const StyleGUICoverFlow& style = *_styleGUICoverFlow;
    if (_slideShowControl)
        _slideShowControl->destroy();
    _slideShowControl = make<GUISlideShowControl>(getContent(), getNumOfItems());
    _slideShowControl->setSize(_width - 2 * style.nClickAreaWidth, style.nHeightControlSection);
    _slideShowControl->move(style.nClickAreaWidth, _height - style.nHeightControlSection - FromBottom);
    _slideShowControl->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICoverFlow::onDot});
}

// The functions below place the elements.

void GUICoverFlow::placeElements()
{
    const int n = getNumOfItems();
    for (const Ref<GUICoverFlowElement>& element : _vectCoverFlowElements) {
        // Takes the shorter way round the ring.
        double nOffset = element->nIndex() - _turner->position();
        nOffset -= n * std::floor(nOffset / n + 0.5);
        // Of two elements the one that is not selected stands always at the left.
        placeElement(element, n == 2 ? -std::abs(nOffset) : nOffset);
    }
    stackElements();
}

// Places an element by its offset: 0 is the middle, 1 the right side, and from 2 on it is behind the others.
void GUICoverFlow::placeElement(GUICoverFlowElement* element, double nOffset) const
{
    const StyleGUICoverFlow& style = *_styleGUICoverFlow;
    const double nSmall = style.nScaleFactor, nWidthSmall = element->width() * nSmall;
    const double xSide = nOffset < 0 ? style.nMarginBorder : std::trunc(_width - nWidthSmall - style.nMarginBorder);
    const double xBack = std::trunc((_width - nWidthSmall) / 2);
    const double ySmall = std::trunc((_height - element->height() * nSmall) / 2);
    // How far the element is on its way from the middle to the side, and from there to the back: 0 to 1 each. In a ring
    // of three the back is at 1.5 already, where an element changes from one side to the other.
    const double nAside = std::min(1.0, std::abs(nOffset));
    const double nFromSideToBack = std::min(2.0, getNumOfItems() / 2.0) - 1;
    const double nBehind = std::abs(nOffset) > 1 ? std::min(1.0, (std::abs(nOffset) - 1) / nFromSideToBack) : 0;

    const double nScale = std::lerp(1, nSmall, nAside);
    element->scaleX(nScale);
    element->scaleY(nScale);
    element->move(std::lerp(std::lerp(style.nMargin, xSide, nAside), xBack, nBehind),
                  std::lerp(style.nMarginTop, ySmall, nAside));
    element->alpha(1 - nBehind);
    element->bIsVisible(nBehind < 1);
}

// Puts the elements in front of each other: the nearer to the middle, the further in front. On its way from the middle
// an element first gets smaller, and then, behind the sides, paler. So the sum of both tells how near it is.
void GUICoverFlow::stackElements()
{
    std::vector<Ref<GUICoverFlowElement>> order = _vectCoverFlowElements;
    std::ranges::stable_sort(
        order, {}, [](const Ref<GUICoverFlowElement>& element) { return element->alpha() + element->scaleX(); });
    for (int i = 0; i < int(order.size()); ++i) {
        if (_spElements->childAt(i) != order[i])
            _spElements->childIndex(order[i], i);
    }
}

// The functions below turn the ring.

void GUICoverFlow::turnTo(int nPage, Move move)
{
    const bool bGlides = move == Move::Glide && !_bInitial && Settings::ANIMATIONS_ON();
    _turner->turnTo(nPage, bGlides ? _styleGUICoverFlow->nTime : 0);
    setCurrentPage(nPage);
}

void GUICoverFlow::setCurrentPage(int nPage)
{
    _nPage = nPage;
    _nCurrentIndex = MathUtils::inRing(nPage, getNumOfItems());
    for (const Ref<GUICoverFlowElement>& element : _vectCoverFlowElements) {
        const bool bIsInTheMiddle = element->nIndex() == _nCurrentIndex;
        element->mouseChildren(bIsInTheMiddle);
        // The listeners are those of the element's own controls, which work only in the middle.
        if (bIsInTheMiddle)
            element->addListener();
        else
            element->removeListener();
    }
    if (_slideShowControl)
        _slideShowControl->setPosition(_nCurrentIndex);
}

void GUICoverFlow::dispatchChange() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }

void GUICoverFlow::doSelectItemAt(int nIndex)
{
    if (const int n = getNumOfItems())
        // The page of this item in the round of the ring in which the present page is.
        turnTo(_nPage - MathUtils::inRing(_nPage, n) + std::max(0, nIndex), Move::Glide);
}

void GUICoverFlow::onTurnedByFinger(int nPage)
{
    if (nPage == _nPage)
        return;
    setCurrentPage(nPage);
    dispatchChange();
}

void GUICoverFlow::onSideTapped(const ElementMouseEvent& event)
{
    const int n = getNumOfItems();
    if (n == 0 || _turner->isTurning())
        return;
    // A single element does not turn, but the owner hears of the tap.
    if (n > 1)
        turnTo(_nPage + (event.element() == _btnRight ? 1 : -1), Move::Glide);
    dispatchChange();
}

void GUICoverFlow::onDot()
{
    const int nOffset = _slideShowControl->nCurrentPos() - _nCurrentIndex;
    if (nOffset == 0)
        return;
    // Only a neighbour glides into the middle. An element further away is there at once.
    turnTo(_nPage + nOffset, std::abs(nOffset) == 1 ? Move::Glide : Move::Jump);
    dispatchChange();
}
