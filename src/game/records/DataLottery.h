#pragma once

#include "core/datas/Data.h"

// Raffles, scratch tickets and the video lottery. The foreign_id of a prize is the id of a card, if it is one. Each
// COLUMN is read from the server's row; Data.h tells the kinds of columns.

class Data_account;
class Data_club;
class Data_lottery_booth_prize;

// A prize of a raffle. It comes only within the raffle's row, and so has no table of its own.
class Data_tombola_prize : public Data {
    RECORD(Data_tombola_prize, Data, "tombola")
    static constexpr Literal TYPE_CARD = u"card";
    static constexpr Literal TYPE_STARS = u"stars";

    COLUMN(qint32, amount)
    COLUMN(qint64, foreign_id)
    COLUMN(QString, type)
};

// A raffle.
class Data_tombola : public Data {
    RECORD(Data_tombola, Data, "tombola")
    static constexpr Literal STATUS_OPEN = u"open";
    static constexpr Literal STATUS_DRAWING = u"drawing";
    static constexpr Literal STATUS_FINISHED = u"finished";

    COLUMN(qint64, tombola_id)
    COLUMN(qint32, stamp_drawing)
    COLUMN(QString, status)
    // Who has won, and his club.
    COLUMN_BUILT(Ref<Data_account>, v_account, IfAbsent::Keep)
    COLUMN_BUILT(Ref<Data_club>, v_club, IfAbsent::Keep)
    COLUMN_BUILT(Ref<Data_tombola_prize>, v_dataTombolaPrize, IfAbsent::Keep)

protected:
    void fill(const Value& row) override;
};

// How many raffle tickets the club has.
class Data_v_tombola_ticket_amount : public Data {
    RECORD(Data_v_tombola_ticket_amount, Data, "v_tombola_ticket_amount")
    COLUMN(qint32, amount)
};

// A scratch ticket. Its prize is read from its first row only, since later ones do not change it.
class Data_lottery_booth_ticket : public Data {
    RECORD(Data_lottery_booth_ticket, Data, "lottery_booth_ticket")
    static constexpr Literal STATUS_CREATED = u"created";
    static constexpr Literal STATUS_SCRATCHED = u"scratched";
    static constexpr Literal STATUS_REDEEMED = u"redeemed";
    static constexpr Literal STATUS_REDEMPTION_FAILED = u"redemption_failed";

    // The footballer whom an "upvaluation" makes better. By how much, tells "value" in hundredths.
    COLUMN(qint64, foreign_id)
    COLUMN(qint64, lottery_booth_ticket_id)
    COLUMN(QString, status)
    COLUMN(QString, type)
    COLUMN(double, value, 0)
    COLUMN(Ref<Data_lottery_booth_prize>, v_dataLotteryBoothPrize)

protected:
    void fill(const Value& row) override;
};

// A prize of a scratch ticket.
class Data_lottery_booth_prize : public Data {
    RECORD(Data_lottery_booth_prize, Data, "lottery_booth_prize")
    static constexpr Literal TYPE_CARD = u"card";
    static constexpr Literal TYPE_MONEY = u"money";
    static constexpr Literal TYPE_STARS = u"stars";
    // Makes a footballer better, in what the subtype names, by "amount" hundredths.
    static constexpr Literal TYPE_UPVALUATION = u"upvaluation";
    // What gets better: the footballer's strength in a position, from keeper to striker, or his experience.
    static constexpr Literal LOTTERY_BOOTH_PRIZE_SUBTYPE_KEP = u"kep";
    static constexpr Literal LOTTERY_BOOTH_PRIZE_SUBTYPE_DEF = u"def";
    static constexpr Literal LOTTERY_BOOTH_PRIZE_SUBTYPE_MID = u"mid";
    static constexpr Literal LOTTERY_BOOTH_PRIZE_SUBTYPE_WNG = u"wng";
    static constexpr Literal LOTTERY_BOOTH_PRIZE_SUBTYPE_OFF = u"off";
    static constexpr Literal LOTTERY_BOOTH_PRIZE_SUBTYPE_EXPERIENCE = u"experience";

    COLUMN(double, amount, 0)
    COLUMN(qint64, foreign_id)
    COLUMN(QString, subtype)
    COLUMN(QString, type)
};

// A prize of the video lottery, which the gateway spells "price".
class Data_video_lottery_price : public Data {
    RECORD(Data_video_lottery_price, Data, "video_lottery_price")
    COLUMN(qint64, video_lottery_price_id)
    COLUMN(QString, type)
    COLUMN(qint64, foreign_id)
    COLUMN(double, value, 0)
    // The weight of this prize among all of them. v_chance_percent is worked out from it, once all are there.
    COLUMN(qint32, chance)
    // The row of the card, if the prize is one.
    COLUMN(Value, v_entity)
    COLUMN(bool, v_won)
    COLUMN(double, v_chance_percent)
};
