#pragma once

#include "runtime/base/Event.h"

#include <QHash>

// The client as the device runs it: what it was started with, and when it comes to the front, goes and ends.
class Application : public EventDispatcher {
public:
    // The player has come back to the client.
    static constexpr Literal ACTIVATE = u"activate";
    // Sent before DEACTIVATE, SUSPEND and LEAVE, and before the client ends. Whoever holds something that the player has
    // begun must save it now, since from here on the phone may end the client without a word.
    static constexpr Literal WRITE_DOWN = u"writeDown";
    // Another app, the home screen or a dialog of the system took over.
    static constexpr Literal DEACTIVATE = u"deactivate";
    // Nothing of the client is to be seen any more, and the phone may stop it.
    static constexpr Literal SUSPEND = u"suspend";
    // The player leaves the client, or the system closes it. Whoever has something to finish first prevents the
    // default, and calls end() later.
    static constexpr Literal LEAVE = u"leave";
    // The client ends now: runClient() returns.
    static constexpr Literal END = u"end";
    // The player pressed the phone's Back key. What that means is up to the client.
    static constexpr Literal BACK = u"back";

    static Application* getInstance();

    // Called with each state that the device reports. Sends ACTIVATE, DEACTIVATE or SUSPEND if it changes anything.
    void state(Qt::ApplicationState state);

    // Whether nothing of the client is to be seen.
    bool isSuspended() const { return _state == Qt::ApplicationSuspended; }

    // Ends the client as soon as nobody has anything to finish.
    void leave();
    // Ends the client, in a later turn.
    void end() { dispatchEvent(Event(END)); }

    // Returns a text that the client was started with, by its name; empty when it was not given.
    QString parameter(const QString& name) const { return _parameters.value(name, u""_s); }
    void parameter(const QString& name, const QString& value) { _parameters.insert(name, value); }
    // Reads parameters: "name=value", also after dashes, or "--name value".
    void readParameters(const QStringList& commandLine);

    // Reads a variable that a developer has set in his shell; a release does not look there.
    static QString environment(const QString& name);

    static QString version();

private:
    Qt::ApplicationState _state = Qt::ApplicationActive;
    QHash<QString, QString> _parameters;
};

// The device is about to turn. A listener that prevents the default keeps the picture as it is.
class OrientationEvent : public Event {
public:
    static constexpr Literal ORIENTATION_CHANGING = u"orientationChanging";

    // Takes the degrees by which the device is turned clockwise from how it is usually held, before and after: 0, 90,
    // 180 or 270.
    OrientationEvent(int before, int after)
        : Event(ORIENTATION_CHANGING, !Bubbles, Cancelable),
          _before(before),
          _after(after)
    {}

    int before() const { return _before; }
    int after() const { return _after; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<OrientationEvent>(*this); }

private:
    int _before;
    int _after;
};
