#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Object.h"

class Data;
class GameNotificationEventDataStoragePlayerUpdate;
class GameNotificationEventPlayer;
class GameNotificationEventYouthPlayer;

// Tells an owner who shows a footballer whenever the news bring a newer row of him. A footballer of another squad or
// country can have the same id, so the watch also compares where the row comes from.
class PlayerWatch : public Object {
public:
    explicit PlayerWatch(const Callback<Ref<Data>>& changed);

    // Watches another footballer; nullptr for nobody.
    void watch(const Ref<Data>& player) { _player = player; }

protected:
    void constructed() override;

private:
    void onPlayer(const GameNotificationEventPlayer& event);
    void onYouthPlayer(const GameNotificationEventYouthPlayer& event);
    void onSquad(const GameNotificationEventDataStoragePlayerUpdate& event);
    void update(const Ref<Data>& player);

    const Callback<Ref<Data>> _changed;
    Ref<Data> _player;
};
