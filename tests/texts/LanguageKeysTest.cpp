#include "game/records/Core_Enum_PreloaderSteps.h"
#include "runtime/value/Json.h"

#include <QCoreApplication>
#include <QDir>
#include <QDirIterator>
#include <QFile>
#include <QRegularExpression>
#include <QSet>

#include <gtest/gtest.h>

#include <span>

namespace {

// A screen would show "!!label_…!!" in their place.
TEST(LanguageKeysTest, TheLanguageFileHasEveryTextThatCodeAsksFor)
{
    const QDir host(QFileInfo(QCoreApplication::applicationDirPath() + u"/gamehost.files"_s).canonicalFilePath());
    QSet<QString> known;
    QStringList twice;
    for (const QFileInfo& file : QDir(host.filePath(u"texts"_s)).entryInfoList({u"*.json"_s})) {
        for (const QString& key : readJsonFile(file.filePath()).keys()) {
            if (known.contains(key))
                twice += key;
            known += key;
        }
    }
    EXPECT_TRUE(twice.isEmpty()) << "In two files: " << twice.join(u", "_s).toStdString();

    // Variables in texts that stand for another text end in "_ID".
    const QRegularExpression literal(u"\"((label|text|error)_[A-Za-z0-9_]*[A-Za-z0-9])(?<!_ID)\""_s);
    const QRegularExpression comment(u"^ *//.*$"_s, QRegularExpression::MultilineOption);
    QStringList lacking;
    QDirIterator sources(host.filePath(u"../src"_s), {u"*.cpp"_s, u"*.h"_s}, QDir::Files, QDirIterator::Subdirectories);
    while (sources.hasNext()) {
        QFile source(sources.next());
        ASSERT_TRUE(source.open(QIODevice::ReadOnly));
        const QString code = QString::fromUtf8(source.readAll()).remove(comment);
        for (const QRegularExpressionMatch& match : literal.globalMatch(code)) {
            if (!known.contains(match.captured(1)))
                lacking += match.captured(1);
        }
    }
    // Completed in code.
    for (const auto& steps :
         {std::span<const Literal>(Core_Enum_PreloaderSteps::GAME), {Core_Enum_PreloaderSteps::HOME}}) {
        for (const Literal& step : steps) {
            if (!known.contains(u"label_"_s + step))
                lacking += u"label_"_s + step;
        }
    }
    lacking.removeDuplicates();
    EXPECT_TRUE(lacking.isEmpty()) << "Write them into gamehost/texts/: " << lacking.join(u", "_s).toStdString();
}

} // namespace
