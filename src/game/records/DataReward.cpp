#include "game/records/DataReward.h"

#include "core/datas/RecordClass.h"
#include "game/records/DataCard.h"

// Returns the table of the thing that a kind of reward hands out; a null string for amounts.
static QString entityTable(const QString& rewardType)
{
    static const QHash<QString, QString> tables = {
        {u"card"_s, u"card"_s},
        {u"nickname"_s, u"nickname"_s},
        {u"boosterpack"_s, u"boosterpack"_s},
        {u"trophy"_s, u"trophy_type"_s},
        {u"gic_article"_s, u"gic_article"_s},
        {u"premium_account"_s, u"premium_account"_s},
        {u"taf_invitation_reward_lvl17"_s, u"boosterpack"_s},
        {u"torvel1on1"_s, u"club_torvel_1on1_reward_item"_s},
        {u"incentive"_s, u"incentive"_s},
        {u"jersey_type"_s, u"jersey_type"_s},
        {u"logo_type"_s, u"logo_type"_s},
    };
    return tables.value(rewardType);
}

void Data_reward::fill(const Value& row)
{
    const QString table = entityTable(reward_type);
    if (const Value value = row[u"entity"_s]; !table.isNull() && !value.isNone())
        v_dataEntity = carriedRecord(table, value);
}

RECORDS(rewardRecords, Data_reward, Data_login_marathon_preset, Data_login_marathon_item)
