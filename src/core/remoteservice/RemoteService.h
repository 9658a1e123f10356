#pragma once

#include "core/remoteservice/AMFPHPRequest.h"
#include "core/remoteservice/XMLRPCRequest.h"

// The names of the gateway's operations, and the calls that are never answered from a cache: orders, and the question
// for a banner. Reads go through RemoteServiceCache.
class RemoteService : public Object {
public:
    static constexpr Literal GET_ELEMENTS = u"getElements";
    static constexpr Literal GET_ELEMENT = u"getElement";
    static constexpr Literal SET_ELEMENT = u"setElement";
    static constexpr Literal GET_DATA = u"getData";
    static constexpr Literal GET_INFO = u"getInfo";
    static constexpr Literal PROCESS_DATA = u"processData";
    // An operation of the ad server.
    static constexpr Literal OPENX_VIEW = u"view";

    static RemoteService* getInstance();

    // Makes an order to change a row. Arguments that are left out are not sent either.
    Ref<AMFPHPRequest> setElement(const QString& sTable, qint64 nId, const QString& sAction, const Value& oValues = {});
    // Makes any other order: an action in a context, such as "hire_upgradeable_emp" in "Employee".
    Ref<AMFPHPRequest> processData(const QString& sContext, const Value& sAction = {}, const Value& oParams = {});

    // Asks the ad server for a banner that suits the device's network address and the country of the account.
    Ref<XMLRPCRequest> phpAdsView(const QString& sRemoteAddr, const QString& sRegCcode, const Value& oParams = {});
};
