#include "elements/menu/ClubClicks.h"

#include "core/remoteservice/PendingRead.h"
#include "game/gateway/ClubGateway.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Single.h"

namespace {

// The call that counts. It outlives the buttons, since a tap on one of them often ends it.
struct Counting : Object {
    // The same number may be set twice, so this needs no PendingWrite.
    PendingRead call;
};

} // namespace

int ClubClicks::count(const QString& sCounter)
{
    const Ref<Data_v_config_club>& config = DataStorage::dataConfigClub();
    return config ? config->club_config[sCounter].toInt() : 0;
}

void ClubClicks::add(const QString& sCounter, int nLimit)
{
    const int nClicks = count(sCounter);
    if (nClicks >= nLimit)
        return;
    // Nobody waits for the answer: the new count comes as news.
    single<Counting>()->call.start(ClubGateway::setCounter(sCounter, nClicks + 1), {}, untold(), u"counting"_s);
}
