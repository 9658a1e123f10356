#pragma once

#include "core/datas/Data.h"

// Merchandise: production, racks, prices, and what sells. Each COLUMN is read from the server's row; Data.h tells the
// kinds of columns.

class DataVect;

// A production job of the factory.
class Data_mdse_job : public Data {
    RECORD(Data_mdse_job, Data, "mdse_job")
    COLUMN(qint64, mdse_job_id)
    COLUMN(qint64, mdse_product_type_id)
    COLUMN(qint64, club_id)
    COLUMN(qint64, slot)
    COLUMN(qint64, start_stamp)
    // The seconds that the job takes: as planned, and since the player has hurried it.
    COLUMN(qint32, duration)
    COLUMN(qint32, duration_reduced)
    COLUMN(qint64, amount)
    COLUMN(double, costs, 0)
    COLUMN(QString, v_product_name)
    COLUMN(bool, v_deleted)
    COLUMN(bool, v_finished)

    // Returns when the job ends, in seconds since the epoch.
    qint64 nEnd() const { return start_stamp + duration_reduced; }
};

// A rack of the club shop.
class Data_mdse_rack : public Data {
    RECORD(Data_mdse_rack, Data, "mdse_rack")
    COLUMN(qint64, mdse_rack_id)
    COLUMN(qint64, mdse_product_type_id)
    COLUMN(qint64, position)
    COLUMN(qint64, amount)
    COLUMN(QString, v_product_name)
    COLUMN(bool, v_deleted)
};

// The club's price of a product.
class Data_mdse_selling_price : public Data {
    RECORD(Data_mdse_selling_price, Data, "mdse_selling_price")
    COLUMN(qint64, mdse_selling_price_id)
    COLUMN(qint64, mdse_product_type_id)
    COLUMN(qint64, club_id)
    COLUMN(double, price, 0)
    COLUMN(qint64, stamp)
};

// A product, such as a scarf.
class Data_mdse_product_type : public Data {
    RECORD(Data_mdse_product_type, Data, "mdse_product_type")
    COLUMN(qint64, mdse_product_type_id)
    COLUMN(QString, name)
    COLUMN(qint64, base_price)
    // The type that takes this one's place; 0 for none.
    COLUMN(qint64, replace_id)
};

// How much the fans want a product.
class Data_mdse_product_demand : public Data {
    RECORD(Data_mdse_product_demand, Data, "mdse_product_demand")
    COLUMN(qint64, mdse_product_demand_id)
    COLUMN(qint64, mdse_product_type_id)
    COLUMN(qint64, v_demand)
    COLUMN(qint32, v_demand_tendency)
};

// What the club has made of a product and earned by it in some period.
class Data_stats_mdse_product : public Data {
    RECORD(Data_stats_mdse_product, Data, "mdse_stats_mdse_product")
    COLUMN(qint64, mdse_stats_mdse_product_id)
    COLUMN(qint64, mdse_product_type_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, interval)
    COLUMN(qint64, produced)
    COLUMN(qint32, sold)
    COLUMN(double, revenue)
    COLUMN(double, profit)
    COLUMN(qint64, demand)
    // The calendar week.
    COLUMN(qint64, cw)
    COLUMN(qint32, stamp)
};

// All about the club's products.
class Data_v_mdse_club_products : public Data {
    RECORD(Data_v_mdse_club_products, Data, "v_mdse_club_products")
    COLUMN(Ref<DataVect>, club_product_types)
    COLUMN(Ref<DataVect>, club_product_stats_today)
    COLUMN(Ref<DataVect>, club_product_stats_yesterday)
    COLUMN(Ref<DataVect>, club_product_stats_week)
    COLUMN(Ref<DataVect>, club_product_stats_total)
    // How many there are in stock, by product: "type_12".
    COLUMN_CLEARED(Value, club_product_stock, Value::record())
    COLUMN(Ref<DataVect>, club_product_demand)
    // The names of the products that earn the most, and that sell the most.
    COLUMN_CLEARED(QString, topPerformanceProduct, u""_s)
    COLUMN_CLEARED(QString, topSellerProduct, u""_s)

protected:
    void fill(const Value& row) override;
};
