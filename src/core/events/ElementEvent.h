#pragma once

#include "runtime/base/Event.h"

class GUIElement;

// Tells of a change in an element. Where no comment says what an event means, the header of the element that sends it
// does.
class ElementEvent : public Event {
public:
    // The element has another value, selection or page.
    static constexpr Literal CHANGE_EVENT = u"changeEvent";
    // The element was closed, or asks its owner to close it.
    static constexpr Literal CLOSE_EVENT = u"closeEvent";
    // A context bubble begins to close, and is closed.
    static constexpr Literal CLOSING_EVENT = u"closingEvent";
    static constexpr Literal CLOSED_EVENT = u"closedEvent";
    // A context bubble wants to open, begins to, and is open.
    static constexpr Literal OPEN_EVENT = u"openEvent";
    static constexpr Literal OPENING_EVENT = u"openingEvent";
    static constexpr Literal OPENED_EVENT = u"openedEvent";
    // The player cancelled.
    static constexpr Literal ABORT_EVENT = u"abortEvent";
    // The element's animation, load, countdown or save is done.
    static constexpr Literal COMPLETE_EVENT = u"completeEvent";
    static constexpr Literal DESTROY_EVENT = u"destroyEvent";
    // An image, a movie or an input failed; the message says why where that is known.
    static constexpr Literal ERROR_EVENT = u"errorEvent";
    static constexpr Literal HIDE_EVENT = u"hideEvent";
    // The element has something to report: a counter its value, a building its information.
    static constexpr Literal REPORT_EVENT = u"reportEvent";
    static constexpr Literal RESET_EVENT = u"resetEvent";
    static constexpr Literal RETURN_EVENT = u"returnEvent";
    // The player wants to save or use what he has chosen in the element.
    static constexpr Literal SAVE_REQUIRED = u"save_required";
    // An item was selected, which is the event's element; nullptr if the selection was cleared.
    static constexpr Literal SELECT_EVENT = u"selectEvent";
    static constexpr Literal SHOW_EVENT = u"showEvent";
    static constexpr Literal SORT_EVENT = u"sortEvent";
    static constexpr Literal UPDATE_EVENT = u"updateEvent";
    static constexpr Literal VISIT_EVENT = u"visitEvent";
    // The action of an input field or a window was triggered.
    static constexpr Literal ACTION_EVENT = u"actionEvent";
    // The player wants to log in with an account that he has.
    static constexpr Literal LOGIN_EVENT = u"loginEvent";

    explicit ElementEvent(const QString& type, GUIElement* element = nullptr, bool bubbles = false,
                          bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _element(element)
    {}
    // Copies the event without its message, which only the listeners of the first dispatch get.
    ElementEvent(const ElementEvent& other) : Event(other), _element(other._element) {}

    const Ref<GUIElement>& element() const { return _element; }

    const QString& message() const { return _message; }
    void message(const QString& message) { _message = message; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ElementEvent>(*this); }

private:
    Ref<GUIElement> _element;
    QString _message;
};
