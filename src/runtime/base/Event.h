// Has a guard and no "pragma once", which fails for precompiled headers from the compiler cache.
#ifndef KQ_EVENT_H
#define KQ_EVENT_H

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

#include <memory>
#include <vector>

class EventDispatcher;

// Tells what has happened, by its type and its class. Events are made on the stack and last for one dispatch; clone()
// makes one that can be kept.
class Event {
public:
    // Whether the parents hear of it, too, and whether a listener can prevent what it would bring about.
    static constexpr bool Bubbles = true, Cancelable = true;

    explicit Event(const QString& type, bool bubbles = false, bool cancelable = false)
        : _type(type),
          _bubbles(bubbles),
          _cancelable(cancelable)
    {}
    virtual ~Event();

    const QString& type() const { return _type; }
    bool bubbles() const { return _bubbles; }
    bool cancelable() const { return _cancelable; }

    // Returns the object that has dispatched the event; for a pointer event, the innermost node. currentTarget() is the
    // object whose listeners are running.
    EventDispatcher* target() const { return _target; }
    EventDispatcher* currentTarget() const { return _currentTarget; }

    // Keeps the parents from hearing of the event.
    void stopPropagation() const { _stopped = true; }
    // Forbids what the event would bring about: dispatchEvent() then returns false.
    void preventDefault() const { _prevented = _prevented || _cancelable; }

    // Returns a copy, to be kept or to be dispatched again. Each class decides what the copy takes over.
    virtual std::unique_ptr<Event> clone() const;

protected:
    // Copies what the event tells, but not its targets: a copy has not been dispatched yet.
    Event(const Event& other) : Event(other._type, other._bubbles, other._cancelable) {}
    Event& operator=(const Event&) = delete;

private:
    friend class EventDispatcher;

    QString _type;
    bool _bubbles;
    bool _cancelable;
    // Events are passed as const. What a dispatch notes in them is mutable.
    mutable bool _stopped = false;
    mutable bool _prevented = false;
    mutable EventDispatcher* _target = nullptr;
    mutable EventDispatcher* _currentTarget = nullptr;
};

namespace detail {
// Reports a handler that takes another class of events than the one that was sent. Otherwise it would silently never be
// called.
void reportWrongClass(const std::type_info& listener, const std::type_info& wanted, const Event& event);
} // namespace detail

template <class F>
concept FunctionObject = std::is_class_v<F>;

// What is called for an event: a member function of an object, or a lambda with its owner; nothing once that object is
// gone. A lambda can be removed only by a copy of the Listener that was added. Both take the event as the class that
// was sent, or no argument:
//
//     _btnSave->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIScreenX::onSave});
//     _btnBack->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, [this] { showPage(0); }});
class Listener : public CallbackBase {
public:
    Listener() = default;

    template <class B, std::derived_from<B> T, class E>
    Listener(T* object, void (B::*method)(const E&))
        : CallbackBase(object, static_cast<B*>(object), method),
          _call([](const Listener& self, const Event& event) {
              // CallbackBase keeps object and method without their types, which only this place knows.
              if (const E* typed = dynamic_cast<const E*>(&event))
                  (static_cast<B*>(self._self)->*self.method<void (B::*)(const E&)>())(*typed);
              else
                  detail::reportWrongClass(typeid(T), typeid(E), event);
          })
    {}
    template <class B, std::derived_from<B> T>
    Listener(T* object, void (B::*method)())
        : CallbackBase(object, static_cast<B*>(object), method),
          _call([](const Listener& self, const Event&) {
              (static_cast<B*>(self._self)->*self.method<void (B::*)()>())();
          })
    {}

    template <FunctionObject F>
    Listener(Object* owner, F function)
        : CallbackBase(owner, std::make_shared<F>(std::move(function))),
          _call([](const Listener& self, const Event& event) {
              callFunction(*static_cast<F*>(self._function.get()), &F::operator(), event);
          })
    {}

    void operator()(const Event& event) const
    {
        if (const Ref<Object> held = object())
            _call(*this, event);
    }

private:
    template <class F, class E>
    static void callFunction(F& function, void (F::*)(const E&) const, const Event& event)
    {
        if (const E* typed = dynamic_cast<const E*>(&event))
            function(*typed);
        else
            detail::reportWrongClass(typeid(F), typeid(E), event);
    }
    template <class F>
    static void callFunction(F& function, void (F::*)() const, const Event&)
    {
        function();
    }

    void (*_call)(const Listener&, const Event&) = nullptr;
};

// Tells its listeners what happened to it, synchronously: higher priority first, then in order of registration.
// Listeners that were there when the event reached the object are called, unless they are removed meanwhile.
class EventDispatcher : public Object {
public:
    ~EventDispatcher() override;

    // Calls the listener for each event of the type from now on. The same pair added again counts once and keeps its
    // first priority.
    virtual void addEventListener(const QString& type, const Listener& listener, int priority = 0);
    virtual void removeEventListener(const QString& type, const Listener& listener);
    // Removes all listeners, whoever added them.
    void removeAllEventListeners();

    // Whether anybody who still lives listens here.
    bool hasEventListener(const QString& type) const;

    // Calls the listeners. Returns false if one of them has called preventDefault() on a cancelable event. Afterwards
    // this object may be destroyed.
    bool dispatchEvent(const Event& event);

protected:
    // Returns the dispatcher to which a bubbling event goes next; nullptr ends its way.
    virtual EventDispatcher* eventParent() const { return nullptr; }

private:
    struct Registration;

    void callListeners(const Event& event);

    // Made for the first listener, since most objects never have one.
    std::unique_ptr<std::vector<Ref<Registration>>> _registrations;
};

#endif
