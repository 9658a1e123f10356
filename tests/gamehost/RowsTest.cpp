#include "gamehost/Rows.h"

#include "core/config/BuildSettings.h"
#include "runtime/base/Error.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

// 12:00 UTC on 15 November 2023, for the host the time at which it starts.
constexpr double Noon = 1'700'049'600;

// A folder of rows, as the host reads them when it starts.
struct Folder {
    explicit Folder(const QByteArray& json) { add(u"rows.json"_s, json); }

    void add(const QString& name, const QByteArray& json) const
    {
        QFile file(directory.filePath(name));
        if (file.open(QIODevice::WriteOnly))
            file.write(json);
    }

    QTemporaryDir directory;
    QString path = directory.filePath(u"rows.json"_s);
};

} // namespace

// "#" names a row, "*" stands for all rows of its table, "@" begins a reference, and "@@" a text that begins with "@".
TEST(Rows, ReferToEachOtherAndToTheClock)
{
    const Folder folder(R"({
        "tables": {
            "club": [
                { "#": "*", "money": 5, "since": "@today-1d+6h" },
                { "#": "own", "club_id": 12, "name": "@@home" },
                { "#": "rival", "money": 7, "url": "@host/rival.png" }
            ],
            "match": [
                { "#": "*", "away_url": "@club[away_id].url" },
                { "home": "@club.own", "away_id": "@club.rival.club_id", "stamp": "@now+90m" }
            ]
        },
        "answers": { "getData match": { "rows": ["match"] } }
    })");
    Rows rows(folder.directory.path(), u"http://host/"_s, Noon);
    const Value match = rows.table(u"match"_s).first();
    // The rival has no id in the file, and gets the next one after 12.
    EXPECT_EQ(match[u"away_id"_s].toInt(), 13);
    EXPECT_EQ(match[u"stamp"_s].toNumber(), Noon + 5400);
    EXPECT_EQ(match[u"away_url"_s].toText(), u"http://host/rival.png");
    // A row that comes later gets the table's defaults too. What it brings itself is no reference.
    const Value next = rows.add(u"match"_s, Value::record({{u"away_id"_s, 13}, {u"note"_s, u"@club.own"}}));
    EXPECT_EQ(next[u"away_url"_s].toText(), u"http://host/rival.png");
    EXPECT_EQ(next[u"note"_s].toText(), u"@club.own");
    EXPECT_EQ(rows.row(u"club.rival"_s)[u"url"_s].toText(), u"http://host/rival.png"_s);
    // Six o'clock of the day before. The host's midnight is at 23:00 UTC.
    EXPECT_EQ(rows.row(u"club.own"_s).dump(), u"{club_id: 12, money: 5, since: 1699938000, name: \"@home\"}"_s);

    // The match refers to the club's row itself, so it sees the change.
    rows.write(u"club"_s, Value::record({{u"club_id"_s, u"12"}, {u"money"_s, 1}}));
    EXPECT_EQ(match[u"home"_s][u"money"_s].toInt(), 1);
    EXPECT_EQ(rows.add(u"club"_s, Value::record())[u"club_id"_s].toInt(), 14);
    // An answer is for all calls whose names begin with its own, word by word.
    EXPECT_EQ(rows.answers(u"getData match today"_s).size(), 1);
    EXPECT_TRUE(rows.answers(u"getData matches"_s).isEmpty());
}

TEST(Rows, FilesAddToEachOther)
{
    const Folder folder(R"({ "tables": { "club": [{ "#": "*", "money": 5 }], "config": { "a": 1 } } })");
    folder.add(u"a.json"_s, R"({ "tables": { "club": [{ "name": "Early" }], "config": { "b": 2 } } })");
    // The club of a.json, which is read first, gets the defaults of rows.json. The table "config" is a single row.
    const Rows rows(folder.directory.path(), u""_s, Noon);
    EXPECT_EQ(rows.table(u"club"_s).size(), 1);
    EXPECT_EQ(rows.table(u"club"_s).first()[u"money"_s].toInt(), 5);
    EXPECT_EQ(rows.table(u"config"_s).size(), 1);
    EXPECT_EQ(rows.row(u"config"_s).dump(), u"{b: 2, a: 1}"_s);
}

// The client takes rows with the same id for one, so that a player would buy one thing and get another.
TEST(Rows, NoIdIsThereTwice)
{
    const Folder folder(R"({ "tables": { "pack": [{ "pack_id": 1, "name": "early" }] } })");
    // These rows are read first. They leave the id to the one that names it.
    folder.add(u"a.json"_s, R"({ "tables": { "pack": [{ "name": "a" }, { "name": "b" }] } })");
    Rows rows(folder.directory.path(), u""_s, Noon);
    EXPECT_EQ(rows.byId(u"pack"_s, 1)[u"name"_s].toText(), u"early");
    EXPECT_EQ(rows.byId(u"pack"_s, 2)[u"name"_s].toText(), u"a");
    EXPECT_THROW(rows.add(u"pack"_s, Value::record({{u"pack_id"_s, u"2"}})), Error);
    EXPECT_EQ(rows.table(u"pack"_s).size(), 3);

    folder.add(u"b.json"_s, R"({ "tables": { "pack": [{ "pack_id": 1, "name": "twice" }] } })");
    EXPECT_THROW(Rows(folder.directory.path(), u""_s, Noon), Error);
}

TEST(Rows, AWrongReferenceIsNamed)
{
    const Folder folder(R"({ "tables": { "match": [{ "home": "@club.none" }] } })");
    try {
        Rows(folder.directory.path(), u""_s, Noon);
        FAIL();
    } catch (const Error& error) {
        EXPECT_TRUE(error.message().contains(u"club")) << qPrintable(error.message());
    }
}

TEST(BuildSettings, TheShippedOnesAreWholeAndOthersAreChecked)
{
    const BuildSettings& settings = BuildSettings::current();
    EXPECT_EQ(settings.clientIdentifier.size(), 11);
    EXPECT_EQ(settings.cipherKeyGeneral.size(), 16);
    EXPECT_EQ(settings.cipherKeyCookies.size(), 16);
    EXPECT_EQ(settings.cipherKeysPassword.size(), 7);

    // The file lacks all but the first setting. The error names the next one.
    const Folder folder(R"({ "gameHost": "http://host/" })");
    try {
        BuildSettings::read(folder.path);
        FAIL();
    } catch (const Error& error) {
        EXPECT_TRUE(error.message().contains(u"\"webDomain\"")) << qPrintable(error.message());
    }
}
