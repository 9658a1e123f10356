#include "game/loading/TextAssets.h"

#include "core/util/GLocale.h"
#include "runtime/value/Json.h"

QString TextAssets::getLang(const QString& sLocale, const QString& sKey)
{
    // The texts, by the server's codes, of which "br_FR" stands for Brazil.
    const Value languages = readJsonFile(u":/texts/early.json"_s);
    for (const QString& sLanguage : {sLocale, DEFAULT_LANG.text()}) {
        if (const Value text = languages[sLanguage][sKey]; text.isText())
            return text.toText();
    }
    return GLocale::SEPARATOR_NOT_FOUND + sKey + GLocale::SEPARATOR_NOT_FOUND;
}

QString TextAssets::getLang(const QString& sKey)
{
    return GLocale::getInstance()->bIsLoaded() ? GLocale::getLang(sKey) : getLang(DEFAULT_LANG, sKey);
}
