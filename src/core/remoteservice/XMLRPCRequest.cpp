/*
 * Posts a command as XML to the ad server and turns the answer into at most one row for the
 * listeners. send() builds the body, onDone() hands the answer's text to the response object,
 * which parses it, and onFailure() reports the loss there instead.
 */
#include "core/remoteservice/XMLRPCRequest.h"

#include "core/remoteservice/DataParser.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/XMLRPC.h"
#include "runtime/net/HttpTransfer.h"

namespace {

constexpr Literal OPENX_GATEWAY = u"delivery/axmlrpc.php";

class OpenXProcessResponse : public ProcessResponse {
public:
    void onResult(const Value& answer) override
    {
        const Ref<DataVect> records = make<DataVect>();
        const Value banner = XMLRPC::parseXML(answer.toText());
        if (banner[u"bannerid"_s].toNumber() > 0)
            records->vectData() = DataParser::parseDataObject(u"v_openx_banner"_s, banner);
        // An answer without a banner, even a fault, counts as a success: parseXML() then gives an
        // empty record, the id is not above 0, and the listeners get no rows.
        constexpr bool IsSuccess = true;
        respond(IsSuccess, records);
        // As after each answer, the subscribers are told the news that wait.
        NotificationFeed::current().dispatchAllNotifications();
    }
};

} // namespace

XMLRPCRequest::XMLRPCRequest(const QString& sCommand, const QList<Value>& aArguments)
    : RPCRequest(sCommand, aArguments, make<OpenXProcessResponse>())
{}

void XMLRPCRequest::send()
{
    const QString host = XMLRPC::address();
    // Where no ads are served, the listeners get an answer without a banner at once.
    if (host.isEmpty())
        return onDone({});
    HttpTransfer::post(host + OPENX_GATEWAY, {"application/xml", XMLRPC::createXML(sCommand(), aArguments()).toUtf8()},
                       {.onDone = {this, &XMLRPCRequest::onDone}, .onFailure = {this, &XMLRPCRequest::onFailure}});
}

void XMLRPCRequest::onDone(const HttpAnswer& answer)
{
    complete();
    processResponse()->onResult(answer.text());
}

void XMLRPCRequest::onFailure()
{
    complete();
    processResponse()->onStatus();
}
