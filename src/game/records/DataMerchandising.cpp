#include "game/records/DataMerchandising.h"

#include "core/datas/DataVect.h"
#include "core/datas/RecordClass.h"

void Data_v_mdse_club_products::fill(const Value& row)
{
    club_product_types = newDataVect<Data_mdse_product_type>(row[u"club_product_types"_s]);
    club_product_stats_today = newDataVect<Data_stats_mdse_product>(row[u"club_product_stats_today"_s]);
    club_product_stats_yesterday = newDataVect<Data_stats_mdse_product>(row[u"club_product_stats_yesterday"_s]);
    club_product_stats_week = newDataVect<Data_stats_mdse_product>(row[u"club_product_stats_week"_s]);
    club_product_stats_total = newDataVect<Data_stats_mdse_product>(row[u"club_product_stats_total"_s]);
    club_product_demand = newDataVect<Data_mdse_product_demand>(row[u"club_product_demand"_s]);
}

PRIVATE_RECORDS(Data_mdse_product_type, Data_mdse_product_demand, Data_stats_mdse_product)
RECORDS(merchandisingRecords, Data_mdse_job, Data_mdse_rack, Data_mdse_selling_price, Data_v_mdse_club_products)
