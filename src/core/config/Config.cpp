#include "core/config/Config.h"

#include "core/error/GameError.h"
#include "core/storage/FileSystemStorage.h"
#include "runtime/base/Single.h"
#include "runtime/net/HttpsOnly.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/window/Application.h"

namespace {

struct Values : Object {
    QString GAME_HOST;
    QString CLIENT_HASH;
    QString TOKEN;
    Config::Params params;
    bool TEXT_EDITING_ON = false;
};

Values& values() { return *single<Values>(); }

} // namespace

void Config::init(const QString& sGameHost, const QString& sClientHash)
{
    GAME_HOST(sGameHost);
    // From now on a client that begins with https sends nothing in the clear.
    HttpsOnly::beginAt(GAME_HOST());
    values().CLIENT_HASH = sClientHash;
    // Opens the preferences first: they move a token that an older version has left there into the store for secrets.
    FileSystemStorage::preferences();
    const QByteArray token = SecretStore::current().read(u"token"_s);
    TOKEN(token.isEmpty() ? QString() : QString::fromUtf8(token));
}

void Config::initParams(const Params& params)
{
    Precondition::checkBool(!GAME_HOST().isNull(), u"Please call init-method with valid data before setting params!"_s);
    values().params = params;
    // Developers switch this on later, in the running game.
    TEXT_EDITING_ON(false);
}

QString Config::GAME_HOST() { return values().GAME_HOST; }

void Config::GAME_HOST(const QString& sHost)
{
    const bool bHasScheme =
        sHost.startsWith(u"http://", Qt::CaseInsensitive) || sHost.startsWith(u"https://", Qt::CaseInsensitive);
    values().GAME_HOST = (bHasScheme ? QString() : u"http://"_s) + sHost + (sHost.endsWith(u'/') ? QString() : u"/"_s);
}

QString Config::CLIENT_HASH() { return values().CLIENT_HASH; }
QString Config::CLIENT_VERSION() { return Application::version(); }

QString Config::TOKEN() { return values().TOKEN; }
void Config::TOKEN(const QString& sToken) { values().TOKEN = sToken; }

QString Config::MEDIA_HOST() { return values().params.MEDIA_HOST; }
QString Config::ASSETS_XML_HASH() { return values().params.ASSETS_XML_HASH; }

QString Config::LCODE() { return values().params.LCODE; }
void Config::LCODE(const QString& sCode) { values().params.LCODE = sCode; }
QString Config::LCODE_HASH() { return values().params.LCODE_HASH; }
void Config::LCODE_HASH(const QString& sHash) { values().params.LCODE_HASH = sHash; }

bool Config::DISPLAY_ERRORS() { return values().params.DISPLAY_ERRORS; }
bool Config::AUTO_LOGIN() { return values().params.AUTO_LOGIN; }
QString Config::DEFAULT_USER() { return values().params.DEFAULT_USER; }
QString Config::DEFAULT_PASSWORD() { return values().params.DEFAULT_PASSWORD; }
bool Config::SANDBOX_MODE() { return values().params.SANDBOX_MODE; }
bool Config::PERFORM_LOGIN_IN_SANDBOX() { return values().params.PERFORM_LOGIN_IN_SANDBOX; }

bool Config::TEXT_EDITING_ON() { return values().TEXT_EDITING_ON; }
void Config::TEXT_EDITING_ON(bool bOn) { values().TEXT_EDITING_ON = bOn; }
