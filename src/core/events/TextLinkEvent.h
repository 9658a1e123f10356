#pragma once

#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

// A link in a text was clicked. Its data are those that GUITextHtml::createLinkTag() has put there.
class TextLinkEvent : public Event {
public:
    static constexpr Literal CLICK_EVENT = u"clickEvent";

    explicit TextLinkEvent(const QString& type, const Value& oLinkData = {}, bool bubbles = false,
                           bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _oLinkData(oLinkData)
    {}

    const Value& oLinkData() const { return _oLinkData; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<TextLinkEvent>(*this); }

private:
    Value _oLinkData;
};
