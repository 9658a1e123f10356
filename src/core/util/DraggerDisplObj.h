#pragma once

#include "core/events/DragEvent.h"
#include "runtime/display/Node.h"

#include <vector>

class PointerEvent;

// Moves objects with the pointer, each within a rectangle of its parent's space. A press on the object, or on anything
// in it, starts the drag. Its owner hears of the start, of every move and of the end, and may let it snap or glide
// then.
class DraggerDisplObj : public Object {
public:
    using Notify = Callback<const DragEvent&>;

    static DraggerDisplObj* getInstance();

    // Once more for the same object, it takes the new rectangle and function; a running drag keeps its rectangle.
    // Without a rectangle the object is free.
    void registerDisplObj(Node* displObj, const std::optional<QRectF>& rect = std::nullopt,
                          const Notify& funcNotify = {});
    // Ends a drag of this object first.
    void unregister(Node* displObj);

    // Starts a drag without a press.
    void startDrag(Node* displObj);

    // Goes on from where the object is now. Owners that move it themselves during the drag call this.
    void resetStaringPosition();

    // Shows where the objects can go.
    void drawDragBoxes() const;

private:
    struct Registration : Object {
        Weak<Node> displObj;
        QRectF rect;
        Notify funcNotify;
    };
    struct Drag {
        Ref<Registration> registration = {};
        QRectF rect = {};
        // The pointer's place, in the space of the game.
        QPointF point = {};
        // The object's position when the drag began.
        QPointF position = {};
    };

    Registration* find(const Node* displObj) const;
    void onPress(const PointerEvent& event);
    void onMove();
    void onRelease();
    static void notify(const Ref<Registration>& registration, const QString& sType);

    std::vector<Ref<Registration>> _registrations;
    Drag _drag;
};
