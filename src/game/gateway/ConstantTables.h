#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/stores/ConstantDataStorage.h"

// Fills the ConstantDataStorage: it has the tables that stay the same while the player is logged in.
class ConstantTables : public Object {
public:
    static ConstantTables* getInstance() { return perLogin<ConstantTables>(); }

    // Asks for all tables anew, and calls back when all have come. If it is called again before that, only the last
    // caller hears of it.
    void load(const Callback<>& onLoaded);

private:
    using Table = ConstantDataStorage::Table;

    void readAll();
    void read(Table table, const Ref<RPCRequest>& request, const QString& sLoading);
    void onRefused();
    void onAgain();

    Callback<> _onLoaded;
    std::array<PendingRead, ConstantDataStorage::NumTables> _calls;
    int _nAwaited = 0;
    // Whether the player is being asked to try again.
    bool _bIsAsking = false;
};
