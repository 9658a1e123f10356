/*
 * Holds one slot for each value of Table in a single shared instance. Static getters read a slot
 * through table(), while setTable() and reset() work on the instance itself.
 */
#pragma once

#include "core/datas/DataVect.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <array>

class Data_v_config_trainingplan;

// The tables that stay the same while the player is logged in. They are none until they have arrived.
class ConstantDataStorage : public EventDispatcher {
public:
    // The values index _tables, so they have to run from 0 without gaps.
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

    static ConstantDataStorage* getInstance() { return single<ConstantDataStorage>(); }

    void setTable(Table table, const Ref<DataVect>& rows);
    void reset();

    static const Ref<DataVect>& dataVectBuildingUpgrades() { return table(BuildingUpgrades); }
    static const Ref<DataVect>& dataVectCards() { return table(Cards); }
    static const Ref<DataVect>& dataVectCardShop() { return table(CardShop); }
    static const Ref<DataVect>& dataVectFormationTypes() { return table(FormationTypes); }
    static const Ref<DataVect>& dataVectTactic() { return table(Tactics); }
    static const Ref<DataVect>& dataVectTrainingprograms() { return table(TrainingPrograms); }
    static const Ref<DataVect>& dataVectVideoLotteryPrice() { return table(VideoLotteryPrices); }
    static Ref<Data_v_config_trainingplan> dataVectTrainingConfig();

private:
    // Gives a reference to the slot itself: whoever must keep the rows beyond a reset() needs a
    // Ref of their own.
    static const Ref<DataVect>& table(Table table) { return getInstance()->_tables[table]; }

    // Sized by the last value of Table, here 7 + 1 = 8 slots.
    std::array<Ref<DataVect>, VideoLotteryPrices + 1> _tables;
};
