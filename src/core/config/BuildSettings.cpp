#include "core/config/BuildSettings.h"

#include "runtime/base/Error.h"
#include "runtime/base/PerRun.h"
#include "runtime/value/Json.h"

#include <optional>

namespace {

PerRun<std::optional<BuildSettings>> chosen;

} // namespace

BuildSettings BuildSettings::read(const QString& path)
{
    const Value file = readJsonFile(path);
    const auto text = [&](const QString& name) {
        const Value value = file[name];
        if (!value.isText())
            throw Error(path + u" lacks the text \""_s + name + u"\""_s);
        return value.toText();
    };

    BuildSettings settings;
    settings.gameHost = text(u"gameHost"_s);
    settings.webDomain = text(u"webDomain"_s);
    for (const auto& [name, address] : file[u"pages"_s].members())
        settings.pages.insert(name, address.toText());
    settings.adHost = text(u"adHost"_s);
    settings.clientIdentifier = text(u"clientIdentifier"_s);
    settings.cipherKeyGeneral = text(u"cipherKeyGeneral"_s);
    settings.cipherKeyCookies = text(u"cipherKeyCookies"_s);
    for (const Value& key : file[u"cipherKeysPassword"_s].items())
        settings.cipherKeysPassword.append(key.toText());
    if (settings.cipherKeysPassword.isEmpty())
        throw Error(path + u" lacks the list \"cipherKeysPassword\""_s);
    settings.storeKey = text(u"storeKey"_s);
    settings.rewardedVideoId = file[u"rewardedVideoId"_s].toText();
    settings.rewardedVideoToken = file[u"rewardedVideoToken"_s].toText();
    return settings;
}

QString BuildSettings::page(const QString& name, const QString& country) const
{
    return pages.value(name + u'_' + country, pages.value(name));
}

const BuildSettings& BuildSettings::current()
{
    if (!*chosen)
        chosen.change() = read(u":/settings/local.json"_s);
    return **chosen;
}

void BuildSettings::use(const BuildSettings& settings) { chosen.change() = settings; }
