#include "core/util/GLocale.h"

#include "core/Config.h"
#include "core/WireNames.h"
#include "core/storage/Settings.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

#include <QRegularExpression>

namespace {

// No text of the game nests a tenth of these.
constexpr int MostNested = 1000;
constexpr int LongestText = 100'000;

// Finds a text with all that is nested in it.
class TextLookup {
public:
    explicit TextLookup(const QHash<QString, QString>& texts) : _texts(texts) {}

    QString find(const QString& key, const Value& variables, bool replaceNested = true, bool replaceVariables = true)
    {
        const auto entry = _texts.constFind(key);
        if (entry == _texts.cend()) {
            // Before it has come there are none.
            if (!_texts.isEmpty())
                reportLack(u"The language file has no \"%1\""_s.arg(key));
            return GLocale::SEPARATOR_NOT_FOUND + key + GLocale::SEPARATOR_NOT_FOUND;
        }
        QString text = *entry;
        if (_depth == GLocale::MAX_LOOP_DEPTH || ++_found > MostNested) {
            qWarning("Warning: Glocale detected loop, aborting!");
            _isLoop = true;
            return text;
        }
        ++_depth;
        replaceStars(text);
        QString before;
        for (int pass = 0; pass < GLocale::MAX_LOOP_DEPTH && text != before && !_isLoop && text.size() < LongestText;
             ++pass) {
            before = text;
            if (replaceNested)
                text = withNested(text, variables);
            if (replaceVariables)
                replaceAll(text, variables);
        }
        --_depth;
        return text;
    }

private:
    // The premium currency has its own name in every language.
    void replaceStars(QString& text)
    {
        static const QString placeholder = u"##STARS##"_s;
        if (text.contains(placeholder))
            text.replace(placeholder, find(u"label_stars_caps"_s, {}));
    }

    QString withNested(const QString& text, const Value& variables)
    {
        static const QRegularExpression nested(u"\\$\\$(.*?)\\$\\$"_s);
        if (!text.contains(GLocale::REPLACE_SEPARATOR_NESTED.text()))
            return text;
        QString result;
        qsizetype end = 0;
        for (const QRegularExpressionMatch& match : nested.globalMatch(text)) {
            if (match.capturedLength(1) == 0 || _isLoop)
                continue;
            result += QStringView(text).mid(end, match.capturedStart() - end);
            result += find(match.captured(1), variables);
            end = match.capturedEnd();
        }
        return result + text.mid(end);
    }

    // A list names its items by their numbers.
    void replaceAll(QString& text, const Value& variables)
    {
        for (qsizetype i = 0; i < variables.size(); ++i)
            replaceOne(text, QString::number(i), variables.at(i), variables);
        for (const auto& [name, value] : variables.members())
            replaceOne(text, name, value, variables);
    }

    void replaceOne(QString& text, const QString& name, const Value& value, const Value& variables)
    {
        const QString placeholder = GLocale::REPLACE_SEPARATOR + name + GLocale::REPLACE_SEPARATOR;
        if (_isLoop || !text.contains(placeholder))
            return;
        QString replacement = value.isNone() ? u"null"_s : value.toText();
        if (replacement.contains(GLocale::REPLACE_SEPARATOR.text())) {
            QString key = replacement;
            for (int marker = 0; marker < 2; ++marker) {
                if (const qsizetype at = key.indexOf(GLocale::REPLACE_SEPARATOR.text()); at >= 0)
                    key.remove(at, 2);
            }
            // Players put such signs into their names.
            if (_texts.contains(key))
                replacement = find(key, variables);
        }
        text.replace(placeholder, replacement);
    }

    const QHash<QString, QString>& _texts;
    int _depth = 0;
    int _found = 0;
    // Texts that nest each other without end would multiply with every further step.
    bool _isLoop = false;
};

} // namespace

GLocale* GLocale::getInstance() { return single<GLocale>(); }

QString GLocale::getLang(const QString& sId, const Value& oReplace, bool bReplaceNested, bool bReplaceVars)
{
    if (Settings::DEBUG_SHOW_LANG_IDS)
        return sId;
    return TextLookup(getInstance()->_texts).find(sId, oReplace, bReplaceNested, bReplaceVars);
}

void GLocale::setLangString(const QString& sKey, const QString& sValue) { getInstance()->_texts.insert(sKey, sValue); }

void GLocale::load(const QString& sUrl, const Callback<>& functionCallBack, const Callback<>& functionFailure)
{
    if (!sUrl.isEmpty())
        return FileLoader::load(sUrl, functionCallBack, functionFailure);
    const auto loadServersOwn = [=, this] {
        loadLanguage(Config::LCODE(), Config::LCODE_HASH(), functionCallBack, functionFailure);
    };
    const QString ccode = Settings::CCODE();
    if (ccode.isEmpty() || ccode == Config::LCODE())
        return loadServersOwn();
    // A language that the server has given up must not keep the player out.
    loadLanguage(ccode, Config::LCODE_HASH(), functionCallBack, {this, loadServersOwn});
}

bool GLocale::loadCcode(const QString& sCcode, const QString& sHash, const Callback<>& funcComplete,
                        const Callback<>& funcFailure)
{
    if (sCcode.isEmpty() || sCcode == _sCcode)
        return false;
    loadLanguage(sCcode, sHash, funcComplete, funcFailure);
    return true;
}

void GLocale::loadLanguage(const QString& sCcode, const QString& sHash, const Callback<>& funcComplete,
                           const Callback<>& funcFailure)
{
    _sCcode = sCcode;
    const HttpBody query = HttpBody::form(
        Value::record({{u"type"_s, u"game"_s}, {u"lcode"_s, sCcode}, {u"reset"_s, false}, {u"hash"_s, sHash}}));
    FileLoader::load(Config::GAME_HOST() + wire::LANGUAGE_FILE + u'?' + QString::fromLatin1(query.bytes), funcComplete,
                     funcFailure);
}

void GLocale::parse(const Value& data)
{
    for (const auto& [key, text] : data.members())
        _texts.insert(key, text.toText());
}

// So that it can be asked for again.
void GLocale::onFailure() { _sCcode.clear(); }
