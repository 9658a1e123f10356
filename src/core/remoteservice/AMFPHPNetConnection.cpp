#include "core/remoteservice/AMFPHPNetConnection.h"

#include "core/config/BuildSettings.h"
#include "core/config/Config.h"
#include "core/config/WireNames.h"
#include "core/remoteservice/AMFPHPRequest.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/RequestQueue.h"
#include "core/util/Encryption.h"
#include "core/util/Hash.h"
#include "runtime/base/Single.h"
#include "runtime/services/PhoneServices.h"
#include "runtime/window/Device.h"

namespace {

const QString& clientIdentifier() { return BuildSettings::current().clientIdentifier; }

// Returns what an argument adds to the signature: its key, and its value if that is a flag or reads as a number.
QString buildHashStr(const QString& key, const Value& value)
{
    QString text = key;
    for (qsizetype i = 0; i < value.size(); ++i)
        text += buildHashStr(QString::number(i), value.at(i));
    for (const auto& [name, member] : value.members())
        text += buildHashStr(name, member);
    if (value.type() == Value::Type::Boolean)
        text += value.toBool() ? u'1' : u'0';
    else if ((value.isNumber() || value.isText()) && !std::isnan(value.toNumber()))
        text += value.toText();
    return text;
}

// Returns the signature of the name and password with which a player logs in.
QString getRemoteHandleLogin(const QString& text)
{
    QString plain;
    for (const QChar unit : text) {
        if (unit.unicode() < 0x80 && unit.isLetterOrNumber())
            plain += unit;
    }
    return Hash::calculate(plain + clientIdentifier());
}

} // namespace

AMFPHPNetConnection* AMFPHPNetConnection::getInstance() { return single<AMFPHPNetConnection>(); }

void AMFPHPNetConnection::resetNetConnection()
{
    _connection = make<RemotingConnection>(Config::GAME_HOST() + wire::GATEWAY);
}

void AMFPHPNetConnection::sAlias(const QString& value)
{
    const QString pass = _sPass;
    clearLogin();
    _sAlias = value;
    _sPass = pass;
}

void AMFPHPNetConnection::sPass(const QString& value)
{
    const QString alias = _sAlias;
    clearLogin();
    _sAlias = alias;
    _sPass = value;
}

void AMFPHPNetConnection::sToken(const QString& value)
{
    clearLogin();
    _sToken = value;
}

void AMFPHPNetConnection::bSSO(bool value)
{
    clearLogin();
    _bSSO = value;
}

void AMFPHPNetConnection::clearLogin()
{
    _sAlias = _sPass = _sToken = QString();
    _bSSO = false;
}

void AMFPHPNetConnection::connect()
{
    if (!_sAlias.isEmpty()) {
        const QString proof = Encryption::encryptPassword(_sPass) + getRemoteHandleLogin(_sAlias + _sPass);
        _connection->setHeader(HEADER_CREDENTIALS, Value::record({{u"userid"_s, _sAlias}, {u"password"_s, proof}}));
    } else if (_bSSO) {
        _connection->setHeader(HEADER_SSO, Value::record());
    } else if (!_sToken.isEmpty()) {
        _connection->setHeader(HEADER_TOKEN,
                               Value::record({{u"key"_s, _sToken}, {u"salt"_s, buildTokenSalt(_sToken)}}));
    }
}

void AMFPHPNetConnection::setLoggedIn(qint64 nAccountId, const QString& sSeed)
{
    _nAccountId = nAccountId;
    _sSeed = sSeed;
    _isLoggedIn = true;
    // The connection's headers go, since the calls of a session need no login.
    resetNetConnection();
    RequestQueue::getInstance()->startQueuing();
}

void AMFPHPNetConnection::setLoggedOut()
{
    // The calls that still wait are sent first, while they can be signed with the session that ends here.
    RequestQueue::getInstance()->stopQueuing();
    if (std::exchange(_isLoggedIn, false)) {
        ++_session;
        FailedRequests::current().forget();
    }
    _nAccountId = 0;
    _sSeed = QString();
    // Gives the next calls another connection. What was just sent leaves at the end of this turn, with the headers that
    // its connection has then: they must still be those of the session.
    resetNetConnection();
}

void AMFPHPNetConnection::reset()
{
    clearLogin();
    setLoggedOut();
}

Ref<AMFPHPRequest> AMFPHPNetConnection::request(const QString& sCommand, const QList<Value>& aArguments,
                                                bool bLoginRequired)
{
    if (!_isLoggedIn && bLoginRequired)
        connect();
    return make<AMFPHPRequest>(_connection, sCommand, aArguments);
}

void AMFPHPNetConnection::identify(RemotingConnection* connection) const
{
    connection->setHeader(HEADER_ZOLT, sessionHeader());
}

Value AMFPHPNetConnection::sessionHeader() const
{
    const GatewayOwner& owner = GatewayOwner::current();
    const QSize screen = screenSize();
    // The view in which developers try something in is no place of the game.
    const bool isInGame = !Config::SANDBOX_MODE();
    Value header = Value::record({
        {u"view"_s, isInGame ? owner.viewIdentifier() : u""_s},
        {u"screen"_s, isInGame ? owner.screenIdentifier() : u""_s},
        {u"device"_s, Config::DEVICE},
        {u"displaySettings"_s, Value::record({{u"deviceWidth"_s, screen.width()},
                                              {u"deviceHeight"_s, screen.height()},
                                              {u"deviceDpi"_s, dotsPerInch()}})},
    });
    if (_isLoggedIn) {
        const QString token = Config::TOKEN();
        header.set(u"token"_s, token);
        header.set(u"token_salt"_s, token.isEmpty() ? Value(nullptr) : buildTokenSalt(token));
    }
    header.set(u"device_id"_s, PhoneServices::getInstance()->deviceId);
    header.set(u"clientVersion"_s, Config::CLIENT_VERSION());
    header.set(u"clientHash"_s, Config::CLIENT_HASH());
    return header;
}

Value AMFPHPNetConnection::httpHeaders() const
{
    Value headers = Value::record();
    const Value session = sessionHeader();
    for (const auto& [name, value] : session.members()) {
        if (value.isText())
            headers.set(HEADER_ZOLT + u'-' + QString(name).replace(u'_', u'-'), value);
    }
    return headers;
}

QString AMFPHPNetConnection::getRemoteHandleCall(const QList<Value>& aArguments) const
{
    if (!_isLoggedIn)
        return u""_s;
    return Hash::calculate(clientIdentifier() + QString::number(_nAccountId) + _sSeed +
                           buildHashStr({}, Value::list(aArguments)));
}

QString AMFPHPNetConnection::buildTokenSalt(const QString& sToken)
{
    return Encryption::encryptPassword(Hash::calculate(Config::DEVICE + clientIdentifier() + sToken));
}
