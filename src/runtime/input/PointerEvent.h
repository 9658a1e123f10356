#pragma once

#include "runtime/base/Event.h"

#include <QPointF>

class Node;

// What a finger or a mouse does. Each event begins at the innermost node that takes the pointer there and rises to the
// stage.
class PointerEvent : public Event {
public:
    static constexpr Literal MOUSE_DOWN = u"mouseDown";
    static constexpr Literal MOUSE_UP = u"mouseUp";
    static constexpr Literal MOUSE_MOVE = u"mouseMove";
    // Sent to the pressed node when the finger is lifted elsewhere.
    static constexpr Literal RELEASE_OUTSIDE = u"releaseOutside";
    static constexpr Literal CLICK = u"click";
    static constexpr Literal DOUBLE_CLICK = u"doubleClick";
    static constexpr Literal MOUSE_WHEEL = u"mouseWheel";
    // Sent to each node that the pointer enters, also when it enters by a child of the node. ROLL_OVER and ROLL_OUT do
    // not rise.
    static constexpr Literal ROLL_OVER = u"rollOver";
    static constexpr Literal ROLL_OUT = u"rollOut";

    PointerEvent(const QString& type, const QPointF& stagePosition, bool bubbles = true);

    // Returns the place in pixels of the stage.
    QPointF stagePosition() const { return _stagePosition; }
    // Returns the same place in the coordinates of the node whose listeners are running.
    QPointF localPosition() const;

    // Returns the steps of the wheel; up is positive.
    int delta() const { return _delta; }
    void delta(int delta) { _delta = delta; }
    bool buttonDown() const { return _buttonDown; }
    void buttonDown(bool down) { _buttonDown = down; }
    Qt::KeyboardModifiers modifiers() const { return _modifiers; }
    void modifiers(Qt::KeyboardModifiers modifiers) { _modifiers = modifiers; }

    std::unique_ptr<Event> clone() const override;

private:
    QPointF _stagePosition;
    int _delta = 0;
    bool _buttonDown = false;
    Qt::KeyboardModifiers _modifiers;
};

// Tells that a finger has moved quickly in one direction. It is sent when the finger is lifted, before MOUSE_UP.
class SwipeEvent : public Event {
public:
    static constexpr Literal SWIPE = u"swipe";

    SwipeEvent(int offsetX, int offsetY);

    // Return the direction of the swipe: +1 for right or down, -1 for left or up, and 0 for the other axis.
    int offsetX() const { return _offsetX; }
    int offsetY() const { return _offsetY; }

    std::unique_ptr<Event> clone() const override;

private:
    int _offsetX;
    int _offsetY;
};

// A key was pressed or released. The event begins at the node with the focus and rises to the stage.
class KeyEvent : public Event {
public:
    static constexpr Literal KEY_DOWN = u"keyDown";
    static constexpr Literal KEY_UP = u"keyUp";

    KeyEvent(const QString& type, int key, const QString& text, Qt::KeyboardModifiers modifiers);

    // Returns the key, a value of Qt::Key.
    int key() const { return _key; }
    const QString& text() const { return _text; }
    Qt::KeyboardModifiers modifiers() const { return _modifiers; }

    std::unique_ptr<Event> clone() const override;

private:
    int _key;
    QString _text;
    Qt::KeyboardModifiers _modifiers;
};

// Sends the event to the node with the focus, or to the stage when none has it.
void sendKey(const KeyEvent& event);
