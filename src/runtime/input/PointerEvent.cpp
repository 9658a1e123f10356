#include "runtime/input/PointerEvent.h"

#include "runtime/display/Stage.h"

PointerEvent::PointerEvent(const QString& type, const QPointF& stagePosition, bool bubbles)
    : Event(type, bubbles),
      _stagePosition(stagePosition)
{}

QPointF PointerEvent::localPosition() const
{
    const auto* node = as<Node>(currentTarget());
    return node ? node->globalToLocal(_stagePosition) : _stagePosition;
}

std::unique_ptr<Event> PointerEvent::clone() const { return std::make_unique<PointerEvent>(*this); }

SwipeEvent::SwipeEvent(int offsetX, int offsetY) : Event(SWIPE, true), _offsetX(offsetX), _offsetY(offsetY) {}

std::unique_ptr<Event> SwipeEvent::clone() const { return std::make_unique<SwipeEvent>(*this); }

KeyEvent::KeyEvent(const QString& type, int key, const QString& text, Qt::KeyboardModifiers modifiers)
    : Event(type, true),
      _key(key),
      _text(text),
      _modifiers(modifiers)
{}

std::unique_ptr<Event> KeyEvent::clone() const { return std::make_unique<KeyEvent>(*this); }

void sendKey(const KeyEvent& event)
{
    Stage* stage = Stage::getInstance();
    const Ref<Node> target = stage->focus() ? stage->focus() : stage;
    target->dispatchEvent(event);
}
