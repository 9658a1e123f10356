#include "game/loading/TextAssets.h"

#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "runtime/text/PhoneLanguage.h"
#include "runtime/value/Json.h"

// Returns the code under which a language has texts: a phone in Austria speaks "de_AT", for which those of "de_DE" serve.
static QString relatedTo(const QString& sLocale, const Value& languages)
{
    // The server's code for Brazil.
    if (sLocale == u"pt_BR")
        return u"br_FR"_s;
    const QString sLanguage = sLocale.section(u'_', 0, 0) + u'_';
    for (const Value::Member& language : languages.members()) {
        if (language.first.startsWith(sLanguage))
            return language.first;
    }
    return {};
}

QString TextAssets::getLang(const QString& sLocale, const QString& sKey)
{
    // The texts, by the server's codes, of which "br_FR" stands for Brazil.
    const Value languages = readJsonFile(u":/texts/early.json"_s);
    for (const QString& sLanguage : {sLocale, relatedTo(sLocale, languages), DEFAULT_LANG.text()}) {
        if (const Value text = languages[sLanguage][sKey]; text.isText())
            return text.toText();
    }
    return GLocale::SEPARATOR_NOT_FOUND + sKey + GLocale::SEPARATOR_NOT_FOUND;
}

QString TextAssets::getLang(const QString& sKey)
{
    return GLocale::getInstance()->bIsLoaded() ? GLocale::getLang(sKey) : getLang(firstLang(), sKey);
}

QString TextAssets::firstLang()
{
    // Despite its name this is the code of a language.
    const QString sLast = Settings::CCODE();
    return sLast.isEmpty() ? PhoneLanguage::code() : sLast;
}
