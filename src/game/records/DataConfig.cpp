#include "game/records/DataConfig.h"

#include "core/datas/DataVect.h"
#include "core/datas/RecordClass.h"
#include "game/records/DataCareer.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataFormation.h"
#include "game/records/DataLeague.h"
#include "game/records/DataStadium.h"
#include "game/records/DataYouth.h"

void PrizeConfig::fill(const Value& row)
{
    if (row[u"color"_s].isNone())
        color = 0xFFFFFF;
}

void Data_v_config_general::fill(const Value&)
{
    Value colors = Value::list();
    for (const Value& color : allowed_colors.values())
        colors.append(color.toNumber());
    allowed_colors = colors;
}

void Data_v_config_employee::fill(const Value& row)
{
    // A row without the types' names brings no types either.
    if (row.has(u"employee_type_names"_s))
        employee_type_entities = newDataVect<Data_employee_type>(row[u"employee_type_entities"_s]);
}

void Data_v_config_national_cup::fill(const Value& row)
{
    vect_trophy_types = newDataVect<Data_trophy_type>(row[u"trophy_types"_s]);
}

void Data_v_config_masters::fill(const Value& row)
{
    im_cups_of_season = newDataVect<Data_im_cup>(row[u"im_cups_of_season"_s]);
    // Anything but a whole number means that no half is running.
    const Value half = row[u"season_half"_s];
    season_half = half.isNumber() && half.toNumber() == half.toUInt() ? half.toUInt() : 0;
}

void Data_v_config_torvel1on1::fill(const Value& row)
{
    // Only the names count, whatever the server sends beside them.
    Value types = Value::record();
    for (const QString& key : row[u"paymentTypes"_s].keys())
        types.set(key, key);
    paymentTypes = types;
}

void Data_v_disabled_views::fill(const Value& row)
{
    vectDisabled.clear();
    const auto add = [this](const QString& context, const Value& entry) {
        const Ref<DisabledView> view = newRecord<DisabledView>(entry);
        view->sContext = context;
        vectDisabled.append(view);
    };
    for (const auto& [context, value] : row.members()) {
        if (context == u"v_disabled_views_id")
            continue;
        // Either the whole view is switched off, or only the screens that it names.
        if (!value[u"disable"_s].isNone())
            add(context, value);
        else
            for (const auto& [screen, entry] : value.members())
                add(context + u'_' + screen, entry);
    }
}

PRIVATE_RECORDS(PrizeConfig, DisabledView)
RECORDS(configRecords, Data_v_config_gateway, Data_v_config_info, Data_v_config_general, Data_v_config_account,
        Data_v_config_game, Data_v_config_club, Data_v_config_player, Data_v_config_match, Data_v_config_employee,
        Data_v_config_youth, Data_v_config_transfer, Data_v_config_trainingplan, Data_v_config_bank, Data_v_config_mdse,
        Data_v_config_shop, Data_v_config_lottery_booth, Data_v_config_national_cup, Data_v_config_masters,
        Data_v_config_torvel, Data_v_config_torvel1on1, Data_v_disabled_views, Data_v_client_reload,
        Data_v_season_pause, Data_v_global_info, Data_v_sai_status_code)
