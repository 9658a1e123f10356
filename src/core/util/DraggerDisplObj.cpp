#include "core/util/DraggerDisplObj.h"

#include "core/util/Utils.h"
#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/PointerEvent.h"

// Returns where the pointer is in the game's root, which is scaled anew whenever the stage changes. For the root
// itself, and for an object that is not on the stage, returns its place on the stage.
static QPointF pointerFor(const Node* displObj)
{
    const Node* const root = Utils::root(displObj);
    const QPointF pointer = Stage::getInstance()->mousePosition();
    return root && root != displObj ? root->globalToLocal(pointer) : pointer;
}

DraggerDisplObj* DraggerDisplObj::getInstance() { return single<DraggerDisplObj>(); }

void DraggerDisplObj::registerDisplObj(Node* displObj, const std::optional<QRectF>& rect, const Notify& funcNotify)
{
    Ref<Registration> registration = find(displObj);
    if (!registration) {
        std::erase_if(_registrations, [](const Ref<Registration>& known) { return !known->displObj; });
        registration = make<Registration>();
        registration->displObj = displObj;
        _registrations.push_back(registration);
        displObj->addEventListener(PointerEvent::MOUSE_DOWN, {this, &DraggerDisplObj::onPress});
    }
    const QSizeF stage = Stage::getInstance()->size();
    // Reaches a whole stage beyond each edge, wherever the object's parent stands.
    const QRectF anywhere(-stage.width(), -stage.height(), 3 * stage.width(), 3 * stage.height());
    registration->rect = rect.value_or(anywhere);
    registration->funcNotify = funcNotify;
}

void DraggerDisplObj::unregister(Node* displObj)
{
    const Ref<Registration> registration = find(displObj);
    if (!registration)
        return;
    if (_drag.registration == registration)
        onRelease();
    displObj->removeEventListener(PointerEvent::MOUSE_DOWN, {this, &DraggerDisplObj::onPress});
    std::erase(_registrations, registration);
}

void DraggerDisplObj::startDrag(Node* displObj)
{
    const Ref<Registration> registration = find(displObj);
    if (!registration)
        return;
    if (_drag.registration)
        onRelease();
    _drag = {registration, registration->rect};
    resetStaringPosition();
    Stage* const stage = Stage::getInstance();
    stage->addEventListener(PointerEvent::MOUSE_MOVE, {this, &DraggerDisplObj::onMove});
    stage->addEventListener(PointerEvent::MOUSE_UP, {this, &DraggerDisplObj::onRelease});
    notify(registration, DragEvent::START_DRAG_EVENT);
}

void DraggerDisplObj::resetStaringPosition()
{
    const Node* const displObj = _drag.registration ? _drag.registration->displObj.get() : nullptr;
    if (!displObj)
        return;
    _drag.point = pointerFor(displObj);
    _drag.position = {displObj->x(), displObj->y()};
}

void DraggerDisplObj::drawDragBoxes() const
{
    for (const Ref<Registration>& registration : _registrations) {
        const Node* const displObj = registration->displObj;
        if (!displObj || !displObj->parent())
            continue;
        const QRectF& rect = registration->rect;
        Graphics& graphics = displObj->parent()->graphics();
        graphics.beginFill(0x00FF00, 0.2);
        // What moves sideways only has a box without a height, which would not be seen.
        graphics.drawRect(rect.x(), rect.y(), rect.width(), rect.height() > 0 ? rect.height() : 100);
        graphics.endFill();
    }
}

DraggerDisplObj::Registration* DraggerDisplObj::find(const Node* displObj) const
{
    for (const Ref<Registration>& registration : _registrations) {
        if (displObj && registration->displObj == displObj)
            return registration;
    }
    return nullptr;
}

// Begins to drag the pressed object. A press rises through all objects that it lies in, and the innermost one is
// dragged.
void DraggerDisplObj::onPress(const PointerEvent& event)
{
    Node* pressed = as<Node>(event.target());
    while (pressed && !find(pressed))
        pressed = pressed->parent();
    if (!pressed || pressed != event.currentTarget())
        return;
    if (Finger::getInstance()->take(pressed))
        startDrag(pressed);
}

void DraggerDisplObj::onMove()
{
    Node* const displObj = _drag.registration->displObj;
    if (!displObj || !displObj->stage())
        return;
    const QPointF way = pointerFor(displObj) - _drag.point;
    const QRectF& rect = _drag.rect;
    const auto within = [](double from, double length, double place) {
        return std::max(from, std::min(from + length, place));
    };
    displObj->x(within(rect.x(), rect.width(), _drag.position.x() + way.x()));
    displObj->y(within(rect.y(), rect.height(), _drag.position.y() + way.y()));
    notify(_drag.registration, DragEvent::DRAG_EVENT);
}

void DraggerDisplObj::onRelease()
{
    Stage* const stage = Stage::getInstance();
    stage->removeEventListener(PointerEvent::MOUSE_MOVE, {this, &DraggerDisplObj::onMove});
    stage->removeEventListener(PointerEvent::MOUSE_UP, {this, &DraggerDisplObj::onRelease});
    // The drag is over before its owner hears of it, since the owner may unregister the object then.
    const Ref<Registration> registration = std::exchange(_drag.registration, nullptr);
    notify(registration, DragEvent::STOP_DRAG_EVENT);
}

void DraggerDisplObj::notify(const Ref<Registration>& registration, const QString& sType)
{
    registration->funcNotify(DragEvent(sType));
}
