/*
 * Turns DO_LOAD messages into requests to the gateway and lets the subclass apply the answers to
 * its model. A counter of running requests ties the steps together: load() raises it, and both
 * answer and failure lower it in onEnd(). Only when it is down to 0 do SCR_STATE_READY and then
 * the model go out. loadAnew() can chain a second load to the first, so that the player gets back
 * to the view that was open.
 */
#include "views/games/screens/cups/GUICupsDataHandler.h"

#include "core/datas/DataVect.h"
#include "core/error/GameError.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "game/calls/KQRequestHandler.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/stores/DataStorage.h"
#include "views/games/screens/cups/ComponentMessages_Cups.h"

using Messages = ComponentMessages_Cups;

GUICupsDataHandler::GUICupsDataHandler(const QString& sContext, const QString& sHandlerID)
    : _sContext(sContext),
      _requestHandler(make<KQRequestHandler>(sHandlerID))
{}

void GUICupsDataHandler::constructed()
{
    _bus.addEventListener(Messages::DO_LOAD, {this, &GUICupsDataHandler::onDoLoad});
    _requestHandler->addEventListener(KQRequestHandler::RH_RESPONSE_DATA, {this, &GUICupsDataHandler::onAnswer});
    _requestHandler->addEventListener(KQRequestHandler::RH_RESPONSE_DATA_FAILED,
                                      {this, &GUICupsDataHandler::onFailure});
}

Value GUICupsDataHandler::parametersOfClub()
{
    const Data_club& own = *DataStorage::dataClub();
    return Value::record({{u"action"_s, u"getInitial"}, {u"club_id"_s, own.club_id}, {u"club_db"_s, own.club_db}});
}

Value GUICupsDataHandler::parametersFrom(const Value& oParameterBag, const QString& sAction,
                                         std::initializer_list<QString> aNames)
{
    Value oParameters = Value::record({{u"action"_s, sAction}});
    for (const QString& sName : aNames)
        oParameters.set(sName, oParameterBag[sName]);
    return oParameters;
}

void GUICupsDataHandler::loadAnew()
{
    // The view has to be noted before the first load, whose answer brings a new model. If the
    // player is still where the last first load led, there is nothing to restore.
    if (_bHasData && model()->view() != _firstView)
        _oLookedUp = model()->loadOf(model()->view());
    constexpr int First = 0;
    load(Value::record({{u"doLoad"_s, First}}), true);
}

void GUICupsDataHandler::onDoLoad(const ComponentMessageEvent& message) { load(message.data()); }

void GUICupsDataHandler::load(const Value& oParameterBag, bool bAnew)
{
    if (!oParameterBag.has(u"doLoad"_s))
        GameError::error(u"DoLoad needs valid ParameterBag object!"_s);
    const Value oParameters = parametersOf(oParameterBag[u"doLoad"_s].toInt(), oParameterBag);
    if (oParameters.isNone())
        GameError::error(u"The identifier is not known in this context!"_s);
    // Matches are played while nobody looks.
    if (bAnew)
        readAnew(RemoteServiceCache::getInstance()->getData(_sContext, oParameters));
    // Counted and announced before the request, so that even an answer that came at once would
    // find its load counted.
    ++_nLoadRequestsCnt;
    _bus.dispatchMessage({Messages::SCR_STATE_LOADING, true});
    _requestHandler->requestData(Value::record({{u"sContext"_s, _sContext}, {u"oParams"_s, oParameters}}));
}

void GUICupsDataHandler::onAnswer(const ComponentMessageEvent& message)
{
    const auto* records = message.data().toObject<DataVect>();
    // An answer without a result changes nothing, but it still has to reach onEnd(), or the
    // counter would never get back to 0.
    if (const auto* result = records ? as<Data_result>(records->getElementAt(0)) : nullptr)
        guard([&] {
            apply(result->value);
            _bHasData = true;
            // An answer with "config" counts as that of a first load; others leave _firstView
            // alone.
            if (result->value.has(u"config"_s))
                _firstView = model()->view();
        });
    onEnd();
}

void GUICupsDataHandler::onFailure(const ComponentMessageEvent& message)
{
    // Then all stays as it was.
    _oLookedUp = {};
    _bus.dispatchMessage({Messages::LOAD_REFUSED, message.data()});
    onEnd();
}

void GUICupsDataHandler::onEnd()
{
    // With two loads under way, the first answer takes the counter from 2 to 1 and ends here; the
    // second takes it to 0 and goes on.
    if (--_nLoadRequestsCnt > 0)
        return;
    // The exchange empties the member first, so the load that starts here does not start itself
    // again when it ends. The screen stays in its loading state until then.
    if (const Value oLookedUp = std::exchange(_oLookedUp, {}); !oLookedUp.isNone())
        return load(oLookedUp, true);
    _bus.dispatchMessage({Messages::SCR_STATE_READY, true});
    if (_bHasData)
        _bus.dispatchMessage({Messages::BASIC_DATA_UPDATE, model()});
}
