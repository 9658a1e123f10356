#pragma once

// An interface through which lower code calls an object of a higher layer. An object that derives from it plays the
// role from its construction to its end. While nobody does, a plain T answers, so that T's own functions say what
// happens without a game.
//
//     class NotificationFeed : public Role<NotificationFeed> { … };
//     NotificationFeed::current().dispatchAllNotifications();
template <class T>
class Role {
public:
    static T& current()
    {
        if (!player) {
            // Plays the role while nobody else does.
            static T nobody;
            player = &nobody;
        }
        return static_cast<T&>(*player);
    }

protected:
    Role() { player = this; }
    virtual ~Role()
    {
        if (player == this)
            player = nullptr;
    }
    Role(const Role&) = delete;
    Role& operator=(const Role&) = delete;

private:
    static inline Role* player = nullptr;
};
