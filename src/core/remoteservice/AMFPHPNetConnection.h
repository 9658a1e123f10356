#pragma once

#include "core/remoteservice/AccountSettings.h"
#include "runtime/net/RemotingConnection.h"

class AMFPHPRequest;

// The connection to the game gateway. Calls that are made before a session carry the login, and those in a session are
// signed.
class AMFPHPNetConnection : public Object {
public:
    static constexpr Literal HEADER_CREDENTIALS = u"Credentials";
    static constexpr Literal HEADER_SSO = u"SSO";
    static constexpr Literal HEADER_TOKEN = u"Token";

    static AMFPHPNetConnection* getInstance();

    // Connects to the game host as it is known now, without any headers.
    void resetNetConnection();

    // Set the data of one way to log in, and forget those of the others: name and password, a login token, or a session
    // that the gateway knows already (single sign-on).
    void sAlias(const QString& value);
    void sPass(const QString& value);
    void sToken(const QString& value);
    void bSSO(bool value);
    const QString& sToken() const { return _sToken; }
    bool bSSO() const { return _bSSO; }
    void clearLogin();
    // Takes over the login data: from now on calls carry them.
    void connect();

    // Begins the session. It lasts until setLoggedOut(), which still sends the calls that wait. The calls' signatures
    // are made with the seed, which the gateway may change.
    void setLoggedIn(qint64 nAccountId, const QString& sSeed);
    void updateSeed(const QString& sSeed) { _sSeed = sSeed; }
    void setLoggedOut();
    bool isLoggedIn() const { return _isLoggedIn; }
    qint64 nAccountId() const { return _nAccountId; }
    // Returns the number of the session. Each logout raises it.
    int session() const { return _session; }

    // Logs out, and forgets the login data.
    void reset();

    // Makes a call, which the caller executes. Outside of a session it logs in by itself, if it needs a login.
    Ref<AMFPHPRequest> request(const QString& sCommand, const QList<Value>& aArguments, bool bLoginRequired = true);
    // Returns the proof that a call comes from the session's own client; empty outside of a session.
    QString getRemoteHandleCall(const QList<Value>& aArguments) const;

    // Signs a call at the moment it leaves, since an answer may have renewed the session's token after the call was
    // made.
    void identify(RemotingConnection* connection) const;
    // Returns the session's data for a script beside the gateway, as headers of HTTP: "zolt-token", "zolt-token-salt" …
    Value httpHeaders() const;

    // Returns what proves to the server that the client knows the token.
    static QString buildTokenSalt(const QString& sToken);

protected:
    void constructed() override { resetNetConnection(); }

private:
    static constexpr Literal HEADER_ZOLT = u"zolt";

    Value sessionHeader() const;

    Ref<RemotingConnection> _connection;
    // The login data. Only those of one way to log in are set.
    QString _sAlias;
    QString _sPass;
    QString _sToken;
    bool _bSSO = false;

    bool _isLoggedIn = false;
    qint64 _nAccountId = 0;
    QString _sSeed;
    int _session = 0;
    // Plays the role of the SettingsKeeper for as long as this object lives.
    AccountSettings _settings;
};
