#include "game/news/NewMoney.h"

#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

static qint64 moneyNow() { return DataStorage::dataClub()->money; }

NewMoney::NewMoney() : NewValue(moneyNow) {}
