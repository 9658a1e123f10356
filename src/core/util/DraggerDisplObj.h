#pragma once

#include "core/events/DragEvent.h"
#include "runtime/display/Node.h"

#include <vector>

class PointerEvent;

// Moves objects with the pointer, each within a rectangle in its parent. A press on the object, or on anything in it,
// starts the drag. Its owner is told of the start, of every move and of the end.
class DraggerDisplObj : public Object {
public:
    using Notify = Callback<const DragEvent&>;

    static DraggerDisplObj* getInstance();

    // Lets the player drag an object within a rectangle, or anywhere. A second call for the same object replaces the
    // rectangle and the function. A drag that is under way keeps its rectangle.
    void registerDisplObj(Node* displObj, const std::optional<QRectF>& rect = std::nullopt,
                          const Notify& funcNotify = {});
    // Ends a drag of the object, and lets it be dragged no more.
    void unregister(Node* displObj);

    // Starts a drag without a press.
    void startDrag(Node* displObj);

    // Makes the object's present place the starting position, from which the drag goes on. Owners call this when they
    // have moved the object themselves during a drag.
    void resetStaringPosition();

    // Shows developers where the objects can go.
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
