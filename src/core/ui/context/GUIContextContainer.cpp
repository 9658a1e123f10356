#include "core/ui/context/GUIContextContainer.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/context/GUIContextExclusivityManager.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/elements/OnView.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUITextInputMobile.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

namespace {

// Returns the element at which the node's bubble stands; nullptr if the node is in no bubble.
Node* elementOfBubble(Node* node)
{
    while (node && !as<GUISimpleContextContainer>(node))
        node = node->parent();
    return node ? as<GUISimpleContextContainer>(node)->alignElement() : nullptr;
}

// Returns the window in front; nullptr if none is open.
Node* windowInFront()
{
    const Sprite* const windows = Controller::spWindows();
    int i = windows->numChildren() - 1;
    while (i >= 0 && !windows->childAt(i)->visible())
        --i;
    return i < 0 ? nullptr : windows->childAt(i);
}

} // namespace

void GUIContextContainer::init()
{
    GUISimpleContextContainer::init();
    Precondition::checkBool(_styleGUIContextContainer->bTitleBar || !_styleGUIContextContainer->bEnableCloseButton,
                            u"You have to enable the title bar when your context menu shall have a close button."_s);
    _styleGUIContextContainer->styleGUITextTitle->nColor = UtilsColor::COLOR_WHITE;
}

void GUIContextContainer::build()
{
    GUISimpleContextContainer::build();
    if (!_styleGUIContextContainer->bTitleBar)
        return;
    buildTitle();
    if (_styleGUIContextContainer->bEnableCloseButton)
        buildCloseButton();
}

void GUIContextContainer::buildTitle()
{
    constexpr double Margin = 16, Lower = 2;
    const StyleGUIContextContainer& style = *_styleGUIContextContainer;
    _txtTitle = make<GUIText>(getContainer());
    _txtTitle->styleGUIText(style.styleGUITextTitle);
    _txtTitle->styleGUIText()->bBold = true;
    _txtTitle->setSize(_width - Margin - (style.bEnableCloseButton ? style.nHeightTitleBar : Margin));
    _txtTitle->move(Margin,
                    GUIText::calcTextCenteredY(style.nHeightTitleBar, style.styleGUITextTitle->nIdFormat) + Lower);
}

void GUIContextContainer::buildCloseButton()
{
    const double nSize = _styleGUIContextContainer->nHeightTitleBar;
    _btnClose = make<GUIButton>(getContainer());
    // Gives the button the quieter sound, which is for closing something.
    _btnClose->styleGUIButtonBehavior()->bStandardSound = false;
    _btnClose->styleGUIButton()->bDrawBG = false;
    _btnClose->styleGUIButton()->styleGUITextLabel->nColor = _styleGUIContextContainer->styleGUITextTitle->nColor;
    _btnClose->setSize(nSize, nSize);
    _btnClose->setLabel(u"X"_s);
    _btnClose->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextContainer::abort});
    placeCloseButton();
}

void GUIContextContainer::placeCloseButton()
{
    constexpr double FromTop = 2;
    _btnClose->move(_width - _btnClose->width(), FromTop);
}

void GUIContextContainer::drawBackground()
{
    GUISimpleContextContainer::drawBackground();
    // Takes away the glow that the base class has set: this kind of bubble has none.
    filters({});
    const StyleGUIContextContainer& style = *_styleGUIContextContainer;
    if (_btnClose)
        placeCloseButton();
    if (style.bDrawSeperator && style.bTitleBar) {
        const double nMargin = Style::MARGIN_S();
        Pen(getContainer())
            .drawEmbossLine(nMargin, style.nHeightTitleBar, _width - nMargin, style.nHeightTitleBar, !Pen::Vertical);
    }
    if (style.bDrawLightBG)
        drawInlay();
}

void GUIContextContainer::drawInlay()
{
    constexpr double BelowTitle = 4;
    const StyleGUIContextContainer& style = *_styleGUIContextContainer;
    if (!_spInlay)
        _spInlay = SpritePool::getSprite(getContainer());
    _spInlay->x(INLAY_POS_X);
    _spInlay->y(style.bTitleBar ? style.nHeightTitleBar + BelowTitle : INLAY_POS_Y);
    Pen pen(_spInlay);
    pen.clear();
    pen.drawRoundRect(0, 0, _width - 2 * INLAY_POS_X, getContainerHeight() - 2 * INLAY_POS_Y, Rounding(4, 4, 4, 4),
                      style.inlayColorGradDescr);
}

double GUIContextContainer::getContainerHeight() const { return _height - nTitleBarHeight(); }

double GUIContextContainer::nTitleBarHeight() const
{
    return _styleGUIContextContainer->bTitleBar ? _styleGUIContextContainer->nHeightTitleBar : 0;
}

GUIText* GUIContextContainer::checkedTitle() const
{
    Precondition::checkBool(_txtTitle, u"Title bar isn't enabled."_s);
    return _txtTitle;
}

void GUIContextContainer::setTitle(const QString& sTitle)
{
    checkedTitle()->setText(sTitle);
    _txtTitle->fitIntoLine();
}

void GUIContextContainer::setLocaTitle(const QString& sLocaId, const Value& oReplace)
{
    checkedTitle()->setLocaText(sLocaId, oReplace);
}

bool GUIContextContainer::bIsAnimated() const { return Settings::ANIMATIONS_ON(); }

void GUIContextContainer::open(bool bAnimate, GUIElement* contextTrigger)
{
    if (bOpen())
        return;
    const StyleGUIContextContainer& style = *_styleGUIContextContainer;
    if (style.bEnableBackgroundClickListener) {
        GUIContextExclusivityManager::getInstance()->open(this);
        Stage::getInstance()->addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIContextContainer::onPress});
        _elementPlace.reset();
        _windowBefore = windowInFront();
        addEventListener(DisplayEvent::ENTER_FRAME, {this, &GUIContextContainer::onFrame});
    }
    closeAfter(style.nMillisecondsToClose);
    GUISimpleContextContainer::open(bAnimate && bIsAnimated(), contextTrigger);
}

void GUIContextContainer::close(bool bAnimate)
{
    Stage::getInstance()->removeEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIContextContainer::onPress});
    removeEventListener(DisplayEvent::ENTER_FRAME, {this, &GUIContextContainer::onFrame});
    closeAfter(0);
    GUISimpleContextContainer::close(bAnimate && bIsAnimated());
}

void GUIContextContainer::closeAfter(int nMilliseconds)
{
    cancelDelayedCall({this, &GUIContextContainer::onTimeOver});
    if (nMilliseconds > 0)
        delayedCall(nMilliseconds / 1000.0, {this, &GUIContextContainer::onTimeOver});
}

void GUIContextContainer::onTimeOver() { close(); }

void GUIContextContainer::onPress(const PointerEvent& event)
{
    // While the player types, a press anywhere only ends the typing. It counts as a press on his text.
    auto* const typed = as<GUITextInputMobile>(Stage::getInstance()->focus());
    Node* pressed = typed && typed->bIsTyping() ? typed : as<Node>(event.target());
    const auto isIn = [&](const GUIElement* element) { return element && element->contains(pressed); };
    // A press on a bubble that stands at an element in this bubble counts as a press on this bubble.
    for (; pressed; pressed = elementOfBubble(pressed)) {
        if (isIn(this) || isIn(alignElement()) || isIn(contextTrigger()))
            return;
    }
    // A press on a popup in front of the bubble leaves the bubble open: the player goes on there after his answer.
    const Sprite* const popups = Controller::spPopup();
    auto* const target = as<Node>(event.target());
    const bool bIsOnPopupInFront = popups->contains(target) && !popups->contains(alignElement());
    if (!bIsOnPopupInFront)
        onPressElsewhere(target);
}

void GUIContextContainer::onPressElsewhere(Node* /*pressed*/)
{
    // The tap that closes a bubble must change nothing where it hits. A bubble that only tells something is an
    // exception: beside it the player goes on, and means what he taps.
    if (!_styleGUIContextContainer->bOnlyTells)
        Pointer::getInstance()->closesBubble();
    abort();
}

void GUIContextContainer::onFrame()
{
    // How far the element may move before the bubble closes.
    constexpr double Away = 10;
    if (!alignElement() || !parent())
        return;
    const QPointF place = alignElement()->pointTo(parent(), {});
    if (!_elementPlace)
        _elementPlace = place;
    const QPointF way = place - *_elementPlace;
    if (std::hypot(way.x(), way.y()) > Away || !isOnView(alignElement()) || bCoversWindow())
        abort();
}

void GUIContextContainer::followElement()
{
    moveToPosition();
    _elementPlace.reset();
    // The bubble may have come under the finger. A tap that follows at once is not meant for it.
    Pointer::getInstance()->cameUp(this);
}

// Returns whether a window has opened under the bubble. It would be covered, since the layer of the bubbles lies above
// all windows.
bool GUIContextContainer::bCoversWindow() const
{
    const auto* const window = as<Sprite>(windowInFront());
    const bool bIsNew = window && window != _windowBefore;
    return bIsNew && parent() == Controller::spContextBubbles() && !window->contains(alignElement());
}

void GUIContextContainer::abort()
{
    // Keeps the bubble alive for the event, since close() may destroy it.
    const Ref<GUIContextContainer> self = this;
    close();
    dispatchEvent(ElementEvent(ElementEvent::ABORT_EVENT, this));
}
