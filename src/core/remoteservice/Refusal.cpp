#include "core/remoteservice/Refusal.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"

bool isByGateway(const DataVect& refusal) { return refusal.getElement<Data_exception_showclient>() != nullptr; }

QString reasonOf(const DataVect& refusal)
{
    const auto* reason = refusal.getElement<Data_exception_showclient>();
    return reason && !reason->err_message_full.isEmpty() ? gameText(reason->err_message_full)
                                                         : GLocale::getLang(u"text_error_general"_s);
}

Ref<DataVect> refusal(const QString& sReason)
{
    return newDataVect<Data_exception_showclient>(Value::list({Value::record({{u"err_message_full"_s, sReason}})}));
}
