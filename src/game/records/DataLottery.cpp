#include "game/records/DataLottery.h"

#include "core/datas/RecordClass.h"
#include "game/records/DataClub.h"

// Gives the raffle an empty prize if it has none, so that readers need not ask. A scratch ticket gets one, too.
void Data_tombola::fill(const Value&)
{
    if (!v_dataTombolaPrize)
        v_dataTombolaPrize = newRecord<Data_tombola_prize>();
}

void Data_lottery_booth_ticket::fill(const Value& row)
{
    if (!v_dataLotteryBoothPrize)
        v_dataLotteryBoothPrize = newRecord<Data_lottery_booth_prize>(row[u"v_dataLotteryBoothPrize"_s]);
}

PRIVATE_RECORDS(Data_tombola_prize, Data_lottery_booth_prize)
RECORDS(lotteryRecords, Data_tombola, Data_v_tombola_ticket_amount, Data_lottery_booth_ticket, Data_video_lottery_price)
