#pragma once

#include "core/remoteservice/PendingRead.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <array>

class Data_v_config_trainingplan;

// The tables that stay the same while the player is logged in. They are none until they have arrived.
class ConstantDataStorage : public EventDispatcher {
public:
    enum Table {
        BuildingUpgrades,
        Cards,
        CardShop,
        FormationTypes,
        Tactics,
        TrainingPrograms,
        TrainingConfig,
        VideoLotteryPrices,
    };
    static constexpr int NumTables = VideoLotteryPrices + 1;
    // All tables are there.
    static constexpr Literal COMPLETE = u"complete";

    static ConstantDataStorage* getInstance() { return single<ConstantDataStorage>(); }

    // Asks for all tables, also for those that are there.
    void getData();
    // Forgets the tables, and the answers that are still on their way.
    void reset();
    void setTable(Table table, const Ref<DataVect>& rows);

    static const Ref<DataVect>& dataVectBuildingUpgrades() { return table(BuildingUpgrades); }
    static const Ref<DataVect>& dataVectCards() { return table(Cards); }
    static const Ref<DataVect>& dataVectCardShop() { return table(CardShop); }
    static const Ref<DataVect>& dataVectFormationTypes() { return table(FormationTypes); }
    static const Ref<DataVect>& dataVectTactic() { return table(Tactics); }
    static const Ref<DataVect>& dataVectTrainingprograms() { return table(TrainingPrograms); }
    static const Ref<DataVect>& dataVectVideoLotteryPrice() { return table(VideoLotteryPrices); }
    static Ref<Data_v_config_trainingplan> dataVectTrainingConfig();

private:
    static const Ref<DataVect>& table(Table table) { return getInstance()->_tables[table]; }

    void load(Table table, const QString& sLoading, const Ref<RPCRequest>& request);
    void onRefused();
    void onAgain();

    std::array<Ref<DataVect>, NumTables> _tables;
    std::array<PendingRead, NumTables> _calls;
    // The player, whether to try again.
    int _nAwaited = 0;
    bool _bIsAsking = false;
};
