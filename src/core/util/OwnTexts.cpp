#include "core/util/OwnTexts.h"

#include "core/util/HTML.h"
#include "runtime/base/Single.h"
#include "runtime/value/Json.h"

#include <QFile>

OwnTexts* OwnTexts::getInstance() { return single<OwnTexts>(); }

void OwnTexts::speak(const QString& sLcode)
{
    // The texts of the language come second, and replace the English ones.
    for (const QString& sLanguage : {u"en"_s, sLcode.section(u'_', 0, 0)}) {
        const QString sPath = u":/texts/"_s + sLanguage + u".json"_s;
        if (!QFile::exists(sPath))
            continue;
        for (const auto& [sKey, text] : readJsonFile(sPath).members())
            _texts.insert(sKey, gameText(text.toText()));
    }
}
