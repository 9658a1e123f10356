/*
 * Puts a click layer into an item's content and turns taps on it into a selection. build() makes
 * the content first, then the layer, and enables it last, as enable() does nothing without a
 * layer. A tap ends in select(), which can tell listeners of the change.
 */
#include "core/ui/controls/GUIInteractiveScrollItem.h"

#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"

void GUIInteractiveScrollItem::build()
{
    buildContent();
    _clickLayer = make<GUIClickLayer>(getContent());
    _clickLayer->setSize(_width, _height);
    _clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInteractiveScrollItem::onTap});
    enable();
}

void GUIInteractiveScrollItem::buildContent() { GameError::error(GameError::ERROR_ABSTRACT_FUNCTION); }

void GUIInteractiveScrollItem::enable()
{
    // An item that is not built yet is enabled by build().
    if (!_clickLayer)
        return;
    _bIsEnabled = true;
    _clickLayer->enable();
}

void GUIInteractiveScrollItem::disable()
{
    if (!_clickLayer)
        return;
    _bIsEnabled = false;
    _clickLayer->disable();
}

void GUIInteractiveScrollItem::select(bool bSelect, bool bDispatchChange)
{
    // std::exchange stores the new state and returns the old one, so selecting a selected item
    // again sends nothing.
    if (std::exchange(_bIsSelected, bSelect) != bSelect && bDispatchChange)
        dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}
