#pragma once

// An interface through which lower code calls an object of a higher layer. An object that derives from it plays the
// role from its construction to its end. While there is none, a plain T plays it: T's own functions say what happens
// then.
//
//     class NotificationFeed : public Role<NotificationFeed> { … };
//     NotificationFeed::current().dispatchAllNotifications();
template <class T>
class Role {
public:
    static T& current()
    {
        if (!actor) {
            // Plays the role while nobody else does.
            static T standIn;
            actor = &standIn;
        }
        return static_cast<T&>(*actor);
    }

protected:
    Role() { actor = this; }
    virtual ~Role()
    {
        if (actor == this)
            actor = nullptr;
    }
    Role(const Role&) = delete;
    Role& operator=(const Role&) = delete;

private:
    static inline Role* actor = nullptr;
};
