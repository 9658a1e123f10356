/*
 * Keeps the listeners of an object sorted by priority and calls them for an event, first on the
 * target and then, if it bubbles, on the parents. A dispatch works on copies: dispatchEvent()
 * fixes the path beforehand, and callListeners() copies the matching registrations of each
 * dispatcher as the event arrives. Listeners may thus change the lists while they run, and a
 * removal reaches a running dispatch through the flag in the shared registration.
 */
#include "runtime/base/Event.h"

#include "runtime/base/ClassId.h"
#include "runtime/base/Error.h"

#include <QVarLengthArray>

#include <algorithm>

// Counted, so that a dispatch can hold a registration that has already left the list.
struct EventDispatcher::Registration : Object {
    Registration(const QString& type, const Listener& listener, int priority)
        : type(type),
          listener(listener),
          priority(priority)
    {}

    QString type;
    Listener listener;
    int priority;
    // Keeps a dispatch that is under way from calling the listener any more.
    bool removed = false;
};

Event::~Event() = default;

// A derived class that does not override this is copied as a plain Event, without its own fields.
std::unique_ptr<Event> Event::clone() const { return std::unique_ptr<Event>(new Event(*this)); }

void detail::reportWrongClass(const std::type_info& listener, const std::type_info& wanted, const Event& event)
{
    // Goes out as a lack, so the same mismatch is told once a run, however often the event comes.
    reportLack(u"A handler of %1 for \"%2\" takes a %3, and a %4 has come"_s.arg(
        demangled(listener.name()), event.type(), demangled(wanted.name()), demangled(typeid(event).name())));
}

EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::addEventListener(const QString& type, const Listener& listener, int priority)
{
    if (!_registrations)
        _registrations = std::make_unique<std::vector<Ref<Registration>>>();
    auto& all = *_registrations;

    // Removes listeners whose object is gone: they would pile up on dispatchers that live for the whole run.
    std::erase_if(all, [](const Ref<Registration>& registration) { return !registration->listener; });

    const auto sameOne = [&](const Ref<Registration>& registration) {
        return registration->type == type && registration->listener == listener;
    };
    if (std::any_of(all.begin(), all.end(), sameOne))
        return;
    // Finds the first registration of lower priority. With 5, 0, 0 in the list, a new 3 goes
    // behind the 5, and a new 0 goes to the end, behind its equals.
    const auto place = std::find_if(all.begin(), all.end(),
                                    [&](const auto& registration) { return registration->priority < priority; });
    all.insert(place, make<Registration>(type, listener, priority));
}

void EventDispatcher::removeEventListener(const QString& type, const Listener& listener)
{
    if (!_registrations)
        return;
    auto& all = *_registrations;
    const auto found = std::find_if(all.begin(), all.end(), [&](const auto& registration) {
        return registration->type == type && registration->listener == listener;
    });
    if (found == all.end())
        return;
    (*found)->removed = true;
    all.erase(found);
}

void EventDispatcher::removeAllEventListeners()
{
    if (!_registrations)
        return;
    // Dropping the list alone would not be enough, since a running dispatch holds its own Refs.
    for (const Ref<Registration>& registration : *_registrations)
        registration->removed = true;
    _registrations.reset();
}

bool EventDispatcher::hasEventListener(const QString& type) const
{
    // Registrations of dead owners stay in the list until the next addEventListener(), so the
    // listener itself is asked as well.
    return _registrations && std::any_of(_registrations->begin(), _registrations->end(), [&](const auto& registration) {
               return registration->type == type && registration->listener;
           });
}

// An event that already has a target is sent on as a clone. The clone has none, so this recurses
// just once, and the result tells only what was prevented on the clone.
bool EventDispatcher::dispatchEvent(const Event& event)
{
    // A listener that passes on the event that it got must not change the targets that the next listeners see.
    if (event._target)
        return dispatchEvent(*event.clone());

    // The Refs keep each dispatcher alive until the return, even if a listener drops it, and
    // moving a node meanwhile does not change the way.
    QVarLengthArray<Ref<EventDispatcher>, 16> path;
    path.append(this);
    if (event._bubbles) {
        // The chain of parents must end in nullptr; a cycle would let the path grow without end.
        while (EventDispatcher* parent = path.last()->eventParent())
            path.append(parent);
    }
    event._target = this;
    for (const Ref<EventDispatcher>& dispatcher : path) {
        event._currentTarget = dispatcher;
        dispatcher->callListeners(event);
        // Asked only between dispatchers: stopPropagation() lets the remaining listeners of the
        // same object run.
        if (event._stopped)
            break;
    }
    // The target stays set, so dispatching the same event again goes through a clone.
    event._currentTarget = nullptr;
    return !event._prevented;
}

void EventDispatcher::callListeners(const Event& event)
{
    if (!_registrations)
        return;
    // A listener may add or remove others, which would invalidate a loop over the list itself. One
    // added here meanwhile waits for the next event.
    QVarLengthArray<Ref<Registration>, 8> called;
    for (const Ref<Registration>& registration : *_registrations) {
        if (registration->type == event.type())
            called.append(registration);
    }
    for (const Ref<Registration>& registration : called) {
        if (registration->removed)
            continue;
        // A listener that throws is reported, and the next ones still run.
        guard([&] { registration->listener(event); });
    }
}
