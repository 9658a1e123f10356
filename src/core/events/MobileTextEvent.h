#pragma once

#include "runtime/base/Event.h"

// The player has ended the phone's own text input. The event carries the text that he has typed.
class MobileTextEvent : public Event {
public:
    // The player has left the field, by the back key or by a press beside it.
    static constexpr Literal CLOSE_EVENT = u"closeTextEvent";
    // The player gives up the text. Nothing here sends this: what is typed always counts.
    static constexpr Literal CANCEL_EVENT = u"cancelTextEvent";
    // The player has pressed the return key.
    static constexpr Literal COMPLETE_EVENT = u"completeTextEvent";
    // The player goes on with the next input field.
    static constexpr Literal NEXT_EVENT = u"nextTextEvent";

    MobileTextEvent(const QString& type, const QString& text, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _text(text)
    {}

    const QString& text() const { return _text; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<MobileTextEvent>(*this); }

private:
    QString _text;
};
