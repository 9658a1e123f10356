#include "core/remoteservice/AccountSettings.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/ClientCalls.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Single.h"

#include <list>

namespace {

// The writes that are on their way: each choice is saved at once, also while the one before it is not answered.
struct SettingsWrites : Object {
    std::list<PendingWrite> all;
};

} // namespace

bool AccountSettings::canSave() const { return AMFPHPNetConnection::getInstance()->isLoggedIn(); }

void AccountSettings::save(qint64 nAccountId, const QString& sKey, const Value& oValue, const Callback<>& saved,
                           const Callback<>& refused, IfRefused ifRefused)
{
    std::list<PendingWrite>& writes = perLogin<SettingsWrites>()->all;
    writes.remove_if([](const PendingWrite& write) { return !write.isRunning(); });
    // A callback lives as long as its owner, which must be an Object. AccountSettings is none, so the connection to the
    // gateway is the owner.
    Object* const owner = AMFPHPNetConnection::getInstance();
    const ResponseCallback onRefused = {owner, [refused] { refused(); }};
    writes.emplace_back().start(ClientCalls::saveSetting(nAccountId, sKey, oValue), {owner, [saved] { saved(); }},
                                ifRefused == IfRefused::StaySilent ? untold(onRefused) : OnRefusal(onRefused));
}
