#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Single.h"

class Data;

// Sends what the player reports: names, pictures and messages that offend.
class InfringementController : public Object {
public:
    static InfringementController* getInstance() { return single<InfringementController>(); }

    // Reports a record that offends, with the player's words and the reasons: types of Rules such as
    // Rules::ASPERSE_MANAGER. One of the two callbacks is called, unless another report follows before.
    void sendReport(const Data* data, const QString& sText, const QStringList& vectTypes,
                    const ResponseCallback& onSuccess, const ResponseCallback& onFailure);

private:
    PendingWrite _report;
};
