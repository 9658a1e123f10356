/*
 * Puts together a card from a background layer, which prints and loads it, and for DETAIL a light
 * above it. The type alone fixes the size, and the constructor asks for building at once, so
 * setData() can follow directly. Data goes down to the background layer, whose COMPLETE_EVENT
 * comes back up, starts the light and is sent on in the card's own name.
 */
#include "look/controls/card/GUICard.h"

#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/util/MouseHandling.h"
#include "game/records/DataCard.h"
#include "look/controls/card/GUICardAnimationLayer.h"
#include "look/controls/card/GUICardBackgroundLayer.h"
#include "runtime/input/PointerEvent.h"

GUICard::GUICard(Sprite* spParent, const QString& sType) : GUIElement(spParent, BuildAtOnce), _sType(sType) {}

QSizeF GUICard::sizeOf(const QString& sType)
{
    if (sType == PREVIEW)
        return {45, 65};
    if (sType == STANDARD)
        return {84, 121};
    if (sType == DETAIL)
        return {232, 332};
    // A type other than these three is an error; there is no size to fall back on.
    GameError::error(GameError::ERROR_UNKNOWN_IDENTIFIER);
}

// The size comes from the type, and build() hands it on to both layers.
void GUICard::init()
{
    GUIElement::init();
    const QSizeF size = sizeOf(_sType);
    _width = size.width();
    _height = size.height();
}

void GUICard::build()
{
    _background = make<GUICardBackgroundLayer>(this, _sType);
    _background->setSize(_width, _height);
    _background->cacheAsBitmap(true);
    _background->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUICard::onPicturesLoaded});
    if (_sType == DETAIL) {
        _animation = make<GUICardAnimationLayer>(this);
        _animation->setSize(_width, _height);
    }
}

void GUICard::bConvertToBitmap(bool bConvert) { _background->cacheAsBitmap(bConvert); }

// If the frame and the pictures are loaded already, COMPLETE_EVENT can come before this returns,
// so listeners should be added first.
void GUICard::setData(const Ref<Data_card>& dataCard)
{
    _dataCard = dataCard;
    _background->setData(dataCard);
}

void GUICard::onPicturesLoaded()
{
    // The smaller cards have no animation layer and only pass the event on.
    if (_animation)
        _animation->playAnimation();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUICard::enableMouse() { MouseHandling::addEventListener(this, PointerEvent::CLICK, {this, &GUICard::onClick}); }

void GUICard::disableMouse()
{
    MouseHandling::removeEventListener(this, PointerEvent::CLICK, {this, &GUICard::onClick});
}

void GUICard::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }
