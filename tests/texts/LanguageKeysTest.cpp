#include "game/records/Core_Enum_PreloaderSteps.h"
#include "runtime/value/Json.h"

#include <QCoreApplication>
#include <QDir>
#include <QDirIterator>
#include <QFile>
#include <QRegularExpression>
#include <QSet>

#include <gtest/gtest.h>

namespace {

// Returns the folder of the texts that come from the gateway: gamehost/texts. A link beside the tests leads to it.
QDir gatewayTexts()
{
    return QFileInfo(QCoreApplication::applicationDirPath() + u"/gamehost.files/texts"_s).canonicalFilePath();
}

// Returns the file of texts that the client brings itself.
QString ownTexts(const QString& language) { return gatewayTexts().filePath(u"../../texts/%1.json"_s.arg(language)); }

// The variables, nested texts and tags of a text, in any order: other languages put their words elsewhere.
QStringList marksOf(const QString& text)
{
    static const QRegularExpression mark(u"##\\w+##|\\$\\$\\w+\\$\\$|<[^>]+>"_s);
    QStringList marks;
    for (const QRegularExpressionMatch& match : mark.globalMatch(text))
        marks += match.captured();
    marks.sort();
    return marks;
}

bool hasWords(QString text)
{
    for (const QString& mark : marksOf(text))
        text.remove(mark);
    return std::ranges::any_of(text, [](QChar sign) { return sign.isLetter(); });
}

// Returns the keys that every gateway has. A key that ends in "*" stands for all that code completes.
QSet<QString> gatewayKeys()
{
    QFile file(gatewayTexts().filePath(u"../../tests/corpus/texts/keys"_s));
    if (!file.open(QIODevice::ReadOnly))
        return {};
    const QStringList lines = QString::fromUtf8(file.readAll()).split(u'\n', Qt::SkipEmptyParts);
    return {lines.begin(), lines.end()};
}

// Returns the keys of the texts in gamehost/texts. One that stands in two files comes twice.
QStringList keysOfGatewayTexts()
{
    QStringList keys;
    for (const QFileInfo& file : gatewayTexts().entryInfoList({u"*.json"_s}))
        keys += readJsonFile(file.filePath()).keys();
    return keys;
}

QStringList keysOfOwnTexts() { return readJsonFile(ownTexts(u"en"_s)).keys(); }

// Returns the first group of each match in the client's code, without its comments.
QStringList foundInCode(const QRegularExpression& pattern)
{
    const QRegularExpression comment(u"^ *//.*$"_s, QRegularExpression::MultilineOption);
    QStringList found;
    QDirIterator sources(gatewayTexts().filePath(u"../../src"_s), {u"*.cpp"_s, u"*.h"_s}, QDir::Files,
                         QDirIterator::Subdirectories);
    while (sources.hasNext()) {
        QFile source(sources.next());
        EXPECT_TRUE(source.open(QIODevice::ReadOnly));
        const QString code = QString::fromUtf8(source.readAll()).remove(comment);
        for (const QRegularExpressionMatch& match : pattern.globalMatch(code))
            found += match.captured(1);
    }
    return found;
}

TEST(LanguageKeysTest, NoTextHasTwoSources)
{
    QSet<QString> known;
    QStringList twice;
    for (const QString& key : keysOfOwnTexts() + keysOfGatewayTexts()) {
        if (known.contains(key))
            twice += key;
        known += key;
    }
    EXPECT_TRUE(twice.isEmpty()) << "In two files: " << twice.join(u", "_s).toStdString();
}

// In place of a text without a source a screen shows "!!label_…!!".
TEST(LanguageKeysTest, EveryTextThatCodeAsksForHasASource)
{
    const QStringList own = keysOfOwnTexts(), gateway = keysOfGatewayTexts();
    const QSet<QString> everywhere = gatewayKeys();
    QStringList lacking;
    // A text of the gateway counts only if every gateway has it.
    const auto check = [&](const QString& key) {
        if (!own.contains(key) && !(gateway.contains(key) && everywhere.contains(key)))
            lacking += key;
    };
    // Leaves out variables that stand for another text, which end in "_ID", and the keys of the test store ("host_"),
    // whose texts come with the host.
    const QRegularExpression wholeKey(u"\"((?:label|text|error)_(?!host_)[A-Za-z0-9_]*[A-Za-z0-9])(?<!_ID)\""_s);
    for (const QString& key : foundInCode(wholeKey))
        check(key);
    // The steps of the loading bar have a text each, whose key only code completes: "label_" and the step's name.
    for (const Literal& step : Core_Enum_PreloaderSteps::AFTER_LOGIN)
        check(u"label_"_s + step);
    for (const Literal& step : Core_Enum_PreloaderSteps::HOME_SCREEN)
        check(u"label_"_s + step);

    // The beginnings of keys that code completes: what ends in "_", and what stands before a "%1".
    const QRegularExpression beginning(u"\"((?:label|text|error)_[A-Za-z0-9_]+)(?:(?<=_)\"|%1)"_s);
    for (const QString& start : foundInCode(beginning)) {
        const auto beginsSo = [&](const QString& key) { return key.startsWith(start); };
        if (!everywhere.contains(start + u'*') && std::ranges::none_of(own, beginsSo))
            lacking += start + u'*';
    }
    lacking.removeDuplicates();
    EXPECT_TRUE(lacking.isEmpty())
        << "Write them into texts/. If every gateway has them, into gamehost/texts/ and the list of its keys: "
        << lacking.join(u", "_s).toStdString();
}

// Returns the keys of texts that lack a translation, or have other marks there, or no English text. A text without
// words needs no translation.
QStringList notAsInEnglish(const QString& englishFile, const QString& translatedFile)
{
    const Value english = readJsonFile(englishFile);
    const Value translated = QFile::exists(translatedFile) ? readJsonFile(translatedFile) : Value::record();
    QStringList wrong;
    for (const auto& [key, text] : english.members()) {
        if (translated.has(key) ? marksOf(translated[key].toText()) != marksOf(text.toText()) : hasWords(text.toText()))
            wrong += key;
    }
    for (const QString& key : translated.keys()) {
        if (!english.has(key))
            wrong += key;
    }
    return wrong;
}

TEST(LanguageKeysTest, EveryLanguageHasAllTextsWithTheSameMarks)
{
    // The English texts lie in the folder itself, and those of each other language in a folder of its own.
    for (const QString& language : gatewayTexts().entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        QStringList wrong = notAsInEnglish(ownTexts(u"en"_s), ownTexts(language));
        for (const QString& file : gatewayTexts().entryList({u"*.json"_s}))
            wrong += notAsInEnglish(gatewayTexts().filePath(file), gatewayTexts().filePath(language + u'/' + file));
        EXPECT_TRUE(wrong.isEmpty()) << "Not as in English: " << language.toStdString() << ": "
                                     << wrong.join(u", "_s).toStdString();
    }
}

} // namespace
