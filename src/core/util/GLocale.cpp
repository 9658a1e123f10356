#include "core/util/GLocale.h"

#include "core/config/Config.h"
#include "core/config/WireNames.h"
#include "core/error/GameError.h"
#include "core/storage/Settings.h"
#include "core/util/HTML.h"
#include "core/util/OwnTexts.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/text/Language.h"
#include "runtime/text/PhoneLanguage.h"

namespace {

// The most texts that may be nested in one, and the longest result. No text of the game needs a tenth of these.
constexpr int MostNested = 1000;
constexpr int LongestText = 100'000;

// Finds a text with all that is nested in it.
class TextLookup {
public:
    explicit TextLookup(const QHash<QString, QString>& texts) : _texts(texts) {}

    QString find(const QString& key, const Value& variables, bool replaceNested = true, bool replaceVariables = true)
    {
        const QHash<QString, QString>& source = sourceOf(key);
        const auto entry = source.constFind(key);
        if (entry == source.cend()) {
            // Reports that the text is missing. Callers who want no marker replaced only ask whether there is a text,
            // and before the language file has come all of them are missing.
            if (!_texts.isEmpty() && (replaceNested || replaceVariables))
                reportLack(u"The language file has no \"%1\""_s.arg(key));
            return GLocale::SEPARATOR_NOT_FOUND + key + GLocale::SEPARATOR_NOT_FOUND;
        }
        const QString text = singularOrText(source, key, *entry, variables);
        if (_depth == GLocale::MAX_LOOP_DEPTH || ++_found > MostNested) {
            qWarning("Warning: Glocale detected loop, aborting!");
            _isLoop = true;
            return text;
        }
        ++_depth;
        const QString result = withReplacements(text, variables, replaceNested, replaceVariables);
        --_depth;
        return result;
    }

private:
    const QHash<QString, QString>& sourceOf(const QString& key) const
    {
        return _texts.contains(key) ? _texts : OwnTexts::getInstance()->texts();
    }

    // Returns the text of "key_one" if there is such a text and a variable is 1: "1 day". Otherwise returns the text
    // itself: "2 days".
    static QString singularOrText(const QHash<QString, QString>& source, const QString& key, const QString& text,
                                  const Value& variables)
    {
        const auto one = source.constFind(key + GLocale::FOR_ONE);
        if (one == source.cend())
            return text;
        // A text without markers, such as "days", stands beside its number. Then the variable may have any name.
        const bool isBeside = !text.contains(GLocale::REPLACE_SEPARATOR.text());
        const auto isOne = [&](const QString& name) {
            return variables[name].toText() == u"1" &&
                   (isBeside || text.contains(GLocale::REPLACE_SEPARATOR + name + GLocale::REPLACE_SEPARATOR));
        };
        return std::ranges::any_of(variables.keys(), isOne) ? *one : text;
    }

    // Returns what takes the place of "$$name$$", or nothing if that stays in the text.
    std::optional<QString> nestedText(const QString& name, const Value& variables, bool replaceNested)
    {
        // Two markers in different lines are no pair.
        if (!replaceNested || name.isEmpty() || name.contains(QChar::LineSeparator))
            return std::nullopt;
        return find(name, variables);
    }

    // Returns what takes the place of "##name##", or nothing if that stays in the text.
    std::optional<QString> variableNamed(const QString& name, const Value& variables, bool replaceVariables)
    {
        // "##STARS##" always becomes the name of the premium currency. No variable is needed for it.
        if (name == u"STARS")
            return find(u"label_stars_caps"_s, {});
        if (!replaceVariables || !variables.has(name))
            return std::nullopt;
        return variableText(variables[name], variables);
    }

    // Returns a text with its markers replaced. Markers within the inserted values stay, since players put them into
    // their names.
    QString withReplacements(const QString& text, const Value& variables, bool replaceNested, bool replaceVariables)
    {
        QString result;
        // How much of the text has gone into the result.
        qsizetype copied = 0;
        qsizetype at = 0;
        while (at < text.size() && !_isLoop && _nReplaced < LongestText) {
            const QStringView marker = QStringView(text).mid(at, 2);
            const bool isNested = marker == GLocale::REPLACE_SEPARATOR_NESTED;
            const bool isMarker = isNested || marker == GLocale::REPLACE_SEPARATOR;
            const qsizetype end = isMarker ? text.indexOf(marker, at + 2) : -1;
            if (end < 0) {
                ++at;
                continue;
            }
            const QString name = text.mid(at + 2, end - at - 2);
            const std::optional<QString> replacement = isNested ? nestedText(name, variables, replaceNested)
                                                                : variableNamed(name, variables, replaceVariables);
            if (replacement) {
                _nReplaced += replacement->size();
                result += QStringView(text).mid(copied, at - copied);
                result += *replacement;
                at = copied = end + 2;
            } else if (isNested && name.isEmpty()) {
                // In "$$$$" the second marker begins no name.
                at = end + 2;
            } else {
                // The second marker may begin the next name.
                ++at;
            }
        }
        return result + text.mid(copied);
    }

    QString variableText(const Value& value, const Value& variables)
    {
        const Value marked = value[u"markup"_s];
        if (marked.isNone())
            return literal(value.isNone() ? u"null"_s : value.toText());
        // The value of a markup() may name another text, by its key between two markers.
        const QString text = marked.toText();
        QString key = text;
        for (int marker = 0; marker < 2; ++marker) {
            if (const qsizetype at = key.indexOf(GLocale::REPLACE_SEPARATOR.text()); at >= 0)
                key.remove(at, 2);
        }
        return key != text && sourceOf(key).contains(key) ? find(key, variables) : text;
    }

    const QHash<QString, QString>& _texts;
    // How deep the search is nested now, and how many texts it has found in all.
    int _depth = 0;
    int _found = 0;
    // The length of all that was put into the place of markers.
    qsizetype _nReplaced = 0;
    // Whether texts nest each other without end. Then nothing more is replaced.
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

void GLocale::setLangString(const QString& sKey, const QString& sValue)
{
    getInstance()->_texts.insert(sKey, gameText(sValue));
}

void GLocale::load(const QString& sUrl, const Callback<>& functionCallBack, const Callback<>& functionFailure)
{
    if (!sUrl.isEmpty())
        return FileLoader::load(sUrl, functionCallBack, functionFailure);
    const auto loadOfGateway = [=, this] {
        loadLanguage(Config::LCODE(), Config::LCODE_HASH(), functionCallBack, functionFailure);
    };
    // Despite its name this is the code of a language, the one that the player has used last.
    const QString ccode = Settings::CCODE();
    if (ccode.isEmpty() || ccode == Config::LCODE())
        return loadOfGateway();
    // If the gateway no longer has the player's language, the game starts in that of the gateway.
    loadLanguage(ccode, Config::LCODE_HASH(), functionCallBack, {this, loadOfGateway});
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
    // Checks for a key that every language file has.
    if (!data.has(u"label_ok_caps"_s))
        GameError::error(u"This is no language file."_s);
    OwnTexts::getInstance()->speak(_sCcode);
    Language::choose(_sCcode);
    // The server means Brazil by the code "br_FR".
    PhoneLanguage::spoken = _sCcode == u"br_FR" ? u"pt_BR"_s : _sCcode;
    for (const auto& [key, text] : data.members())
        _texts.insert(key, gameText(text.toText()));
}

// Forgets the language that could not be loaded, so that it can be asked for again.
void GLocale::onFailure() { _sCcode.clear(); }
