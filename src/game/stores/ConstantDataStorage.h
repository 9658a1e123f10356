#pragma once

#include "core/datas/DataVect.h"
#include "runtime/base/Single.h"

#include <array>

class Data_v_config_trainingplan;

// The tables of the server that stay the same while the player is logged in. Each is nullptr until it has arrived.
class ConstantDataStorage : public Object {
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

    static ConstantDataStorage* getInstance() { return perLogin<ConstantDataStorage>(); }

    void setTable(Table table, const Ref<DataVect>& rows);

    static Ref<const DataVect> dataVectBuildingUpgrades() { return table(BuildingUpgrades); }
    static Ref<const DataVect> dataVectCards() { return table(Cards); }
    static Ref<const DataVect> dataVectCardShop() { return table(CardShop); }
    static Ref<const DataVect> dataVectFormationTypes() { return table(FormationTypes); }
    static Ref<const DataVect> dataVectTactic() { return table(Tactics); }
    static Ref<const DataVect> dataVectTrainingprograms() { return table(TrainingPrograms); }
    static Ref<const DataVect> dataVectVideoLotteryPrice() { return table(VideoLotteryPrices); }
    // Returns the only row of its table, and no list, whatever its name says.
    static Ref<Data_v_config_trainingplan> dataVectTrainingConfig();

private:
    static Ref<const DataVect> table(Table table) { return getInstance()->_tables[table]; }

    std::array<Ref<DataVect>, NumTables> _tables;
};
