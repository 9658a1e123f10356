#include "game/calls/InfringementController.h"

#include "core/config/WireNames.h"
#include "core/datas/Data.h"
#include "core/remoteservice/Remote.h"

void InfringementController::sendReport(const Data* data, const QString& sText, const QStringList& vectTypes,
                                        const ResponseCallback& onSuccess, const ResponseCallback& onFailure)
{
    Value aReasons = Value::list();
    for (const QString& sType : vectTypes)
        aReasons.append(sType);
    Value oReport = Value::record(
        {{u"type"_s, data->sType()}, {u"id"_s, data->id()}, {u"reasons"_s, aReasons}, {u"text"_s, sText}});
    // Ids are unique only within their database.
    if (!data->db().isNull())
        oReport.set(u"db"_s, data->db());
    _report.start(Remote::processData(wire::INFRINGEMENT, wire::REPORT, oReport), Trace::again(), onSuccess, onFailure);
}
