#include "core/storage/Settings.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/util/GLocale.h"
#include "frame/news/BaseUserEventBubble.h"
#include "frame/quests/GUIActiveQuest.h"
#include "frame/quests/GUIWindowQuestLog.h"
#include "game/records/DataNews.h"
#include "game/records/DataQuest.h"
#include "game/rules/UtilsTutorial.h"
#include "gamehost/Gateway.h"
#include "gamehost/world/Days.h"
#include "play/OnlyNews.h"
#include "screens/Legibility.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/social/screens/mails/GUIScreenMails.h"

#include <QCoreApplication>
#include <QDir>

#include <set>

namespace {

// Reads all that the game tells a player, in every language of the host.
class WordsTest : public Play {
protected:
    // Returns the languages as the account names them: English, and those that have a folder of texts.
    static QStringList languages()
    {
        QStringList codes = {u"en_US"_s};
        for (const QString& folder : QDir(QCoreApplication::applicationDirPath() + u"/gamehost.files/texts"_s)
                                         .entryList(QDir::Dirs | QDir::NoDotAndDotDot))
            codes.append(folder + u'_' + folder.toUpper());
        return codes;
    }
    // Fails for each text on view that shows a key or a variable in place of words.
    void expectWords(const QString& where)
    {
        for (const QString& fault : rawTexts(*driver))
            ADD_FAILURE() << qPrintable(where) << ": " << qPrintable(fault);
    }
    QList<Value> kindsOfNews();
    void readNews(const QList<Value>& kinds);
    void readQuests();
    void readMails();
};

// Makes this quest the only one, with none of its tasks done.
void tellOnlyQuest(GameHost& host, const Value& kind)
{
    Rows& rows = host.rows();
    for (const Value& old : rows.table(u"club_quest"_s))
        rows.remove(u"club_quest"_s, old);
    // A quest has a task for each of its pictures, of which the host knows the shape.
    Value tasks = Value::list();
    for (const Value& ratio : kind[u"host_pictures"_s].items())
        tasks.append(Value::record({{u"club_quest_task_id"_s, tasks.size() + 1},
                                    {u"task_id"_s, tasks.size()},
                                    {u"passed_stamp"_s, 0},
                                    {u"v_ratio"_s, ratio}}));
    Value list = rows.row(u"v_quest_list"_s);
    for (const QString& key : list.keys())
        list.remove(key);
    list.set(u"club_quest"_s,
             rows.add(u"club_quest"_s, Value::record({{u"data_quest"_s, kind}, {u"sub_tasks"_s, tasks}})));
    host.gateway().push(u"v_quest_list"_s, list);
    NotificationSystem::getInstance()->forceTick();
}

} // namespace

// Returns one event of each kind, as a season brings them.
QList<Value> WordsTest::kindsOfNews()
{
    constexpr int Season = 28;
    for (int day = 0; day < Season; ++day) {
        driver->clock.sleep(days::Day * 1000.0);
        host.world().moveOn();
    }
    QList<Value> all = host.rows().table(u"club_user_event"_s);
    for (const Value& past : host.rows().table(u"club_user_event_history"_s))
        all.append(newsAgain(past));
    std::set<QString> known;
    all.removeIf(
        [&](const Value& event) { return !known.insert(event[u"data_user_event"_s][u"name"_s].toText()).second; });
    return all;
}

void WordsTest::readNews(const QList<Value>& kinds)
{
    for (const Value& kind : kinds) {
        const QString name = kind[u"data_user_event"_s][u"name"_s].toText();
        tellOnly(host, {kind});
        driver->wait(1);
        // The world goes on, and may have news of its own.
        const auto icons = newsIcons(*driver);
        const auto icon = std::ranges::find_if(
            icons, [&](const auto& shown) { return shown->event()->data_user_event->name == name; });
        ASSERT_NE(icon, icons.end()) << qPrintable(name);
        tap(static_cast<Node*>(icon->get()));
        EXPECT_FALSE(parts<BaseUserEventBubble>().empty()) << qPrintable(name);
        expectWords(name);
        for (const auto& bubble : parts<BaseUserEventBubble>())
            bubble->destroy();
    }
}

// The log shows a quest with all its steps, and what is said when they are done.
void WordsTest::readQuests()
{
    for (const Value& kind : host.rows().table(u"quest"_s)) {
        const QString name = kind[u"name"_s].toText();
        // These only greet the player, and stand in no log.
        if (kind[u"type"_s].toText() == u"popup")
            continue;
        tellOnlyQuest(host, kind);
        driver->wait(1);
        const auto log = make<GUIWindowQuestLog>();
        driver->wait(0.5);
        ASSERT_EQ(parts<GUIActiveQuest>().size(), 1) << qPrintable(name);
        EXPECT_EQ(parts<GUIActiveQuest>().front()->quest()->data_quest->name, name);
        expectWords(name);
        log->close();
        // Where a quest leads through the menu, its first picture has the names that stand there.
        const QString point = kind[u"menu_point"_s].toText(), view = point.section(u'_', 0, 0);
        const QList<QString> way = UtilsTutorial::getLabel(kind[u"quest_id"_s].toInt(), 0);
        if (!point.isEmpty() && way.size() == 2) {
            EXPECT_EQ(GLocale::getLang(way[0]), GLocale::getLang(u"label_menu_"_s + view)) << qPrintable(name);
            EXPECT_EQ(GLocale::getLang(way[1]), GLocale::getLang(u"label_menu_"_s + point)) << qPrintable(name);
        }
    }
}

void WordsTest::readMails()
{
    open<GUIScreenMails>();
    const Ref<GUIDataGrid> list = parts<GUIDataGrid>(currentScreen()).front();
    ASSERT_GT(list->getNumOfRows(), 0);
    for (int i = 0; i < list->getNumOfRows(); ++i) {
        list->selectRow(i);
        driver->wait(0.5);
        expectWords(u"mail %1"_s.arg(i + 1));
    }
}

TEST_F(WordsTest, NewsQuestsAndMailsAreInWords)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    const QList<Value> kinds = kindsOfNews();
    // With fewer kinds the season has not brought what it should.
    ASSERT_GT(kinds.size(), 70);
    for (const QString& language : languages()) {
        SCOPED_TRACE(language.toStdString());
        host.rows().row(u"account.own"_s).set(u"lcode"_s, language);
        ASSERT_TRUE(logIn());
        EXPECT_EQ(Settings::CCODE(), language);
        open<GUIScreenBank>();
        readNews(kinds);
        readQuests();
        readMails();
        game().logout();
    }
}
