#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/stores/ConstantDataStorage.h"

// Reads the tables that stay the same while the player is logged in, for their store.
class ConstantTables : public Object {
public:
    static ConstantTables* getInstance() { return perLogin<ConstantTables>(); }

    // Asks for all tables, also for those that are there. Only the last caller hears when all have come.
    void load(const Callback<>& onLoaded);

private:
    using Table = ConstantDataStorage::Table;

    void read();
    void read(Table table, const Ref<RPCRequest>& request, const QString& sLoading);
    void onRefused();
    void onAgain();

    Callback<> _onLoaded;
    std::array<PendingRead, ConstantDataStorage::NumTables> _calls;
    int _nAwaited = 0;
    // Whether the player is being asked to try again.
    bool _bIsAsking = false;
};
