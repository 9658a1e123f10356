#include "game/calls/InfringementController.h"

#include "game/gateway/FriendsGateway.h"

void InfringementController::sendReport(const Data* data, const QString& sText, const QStringList& vectTypes,
                                        const ResponseCallback& onSuccess, const ResponseCallback& onFailure)
{
    _report.start(FriendsGateway::report(*data, sText, vectTypes), onSuccess, onFailure);
}
