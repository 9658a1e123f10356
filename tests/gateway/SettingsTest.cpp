#include "Game.h"

#include "core/events/SettingsEvent.h"
#include "core/storage/FileSystemStorage.h"
#include "core/storage/Settings.h"
#include "runtime/value/Amf3.h"
#include "runtime/window/Application.h"

namespace {

struct Hearer : Object {
    void onChange(const SettingsEvent& event) { heard.append(event.sSettingsKey() + u'=' + event.oValue().toText()); }
    QStringList heard;
};

class SettingsTest : public GatewayTest {
protected:
    SettingsTest()
    {
        Settings::getInstance()->addEventListener(SettingsEvent::CHANGE_EVENT, {hearer.get(), &Hearer::onChange});
    }

    const Ref<Hearer> hearer = make<Hearer>();
};

} // namespace

TEST_F(SettingsTest, StayWithTheDevice)
{
    EXPECT_EQ(Settings::CCODE(), u""_s);
    EXPECT_FALSE(Settings::CCODE().isNull());
    // Until the player chooses, the schedule shows the first seven kinds of matches.
    EXPECT_TRUE(KQSettings::isScheduleMatchTypeActive(KQSettings::SCHEDULE, 6));
    EXPECT_FALSE(KQSettings::isScheduleMatchTypeActive(KQSettings::SCHEDULE, 7));
    Settings::CCODE(u"de_DE"_s);
    Settings::PASSWORD(u"offside"_s);
    KQSettings::KQ_KNOWN(true);
    // Each bit stands for a kind of match. This chooses the eighth alone.
    KQSettings::setScheduleMatchTypeSelection(KQSettings::SCHEDULE, 1 << 7);
    // The password and the kinds of matches are told to nobody.
    EXPECT_EQ(hearer->heard.join(u' '), u"ccode=de_DE kq_known=true"_s);
    EXPECT_TRUE(FileSystemStorage::preferences()->checkStorage());

    endSingles();
    Settings::getInstance()->setIfNotSet(GUI_Enum_Cookie::CCODE, u"en_US", Settings::OnDevice);
    EXPECT_EQ(Settings::CCODE(), u"de_DE"_s);
    EXPECT_EQ(Settings::PASSWORD(), u"offside"_s);
    EXPECT_TRUE(KQSettings::KQ_KNOWN());
    EXPECT_TRUE(KQSettings::isScheduleMatchTypeActive(KQSettings::SCHEDULE, 7));
    EXPECT_FALSE(KQSettings::isScheduleMatchTypeActive(KQSettings::SCHEDULE, 6));

    // Forgets all but the password.
    Settings::getInstance()->clearCookies();
    EXPECT_FALSE(KQSettings::KQ_KNOWN());
    EXPECT_EQ(Settings::PASSWORD(), u"offside"_s);
}

TEST_F(SettingsTest, SurviveADamagedFileAndMoveOldSecrets)
{
    // The file in which the device keeps its settings.
    const StorageFile file(u"kqzolt"_s);
    file.write("garbage");
    Settings::USER_NAME(u"Robin"_s);
    EXPECT_EQ(Settings::USER_NAME(), u"Robin"_s);

    // An older version has left the player's token here. It moves to the store for secrets.
    file.write(writeAmf3(Value::record({{u"token"_s, u"saved"}, {u"user_name"_s, u"Ann"}})));
    endSingles();
    Config::init(host.address(), {});
    EXPECT_EQ(Config::TOKEN(), u"saved"_s);
    EXPECT_EQ(Settings::USER_NAME(), u"Ann"_s);
    EXPECT_FALSE(file.read().contains("saved"));
    // Only its key stays. The check of the file leaves nothing at all.
    EXPECT_TRUE(FileSystemStorage::preferences()->checkStorage());
    EXPECT_EQ(readAmf3(file.read())->keys(), QList({u"token"_s, u"user_name"_s}));
}

TEST_F(SettingsTest, HoldOnAFullDiskAndAreWrittenOnceThereIsRoom)
{
    const QString sUsual = StorageFile::folder();
    Settings::USER_NAME(u"Robin"_s);
    // Nothing can be written here, since this is a file and no folder.
    StorageFile::folder(folder.filePath(u"kqzolt"_s));
    EXPECT_FALSE(FileSystemStorage::preferences()->checkStorage());
    Settings::USER_NAME(u"Ann"_s);
    EXPECT_EQ(Settings::USER_NAME(), u"Ann"_s);

    StorageFile::folder(sUsual);
    Application::getInstance()->dispatchEvent(Event(Application::WRITE_DOWN));
    endSingles();
    EXPECT_EQ(Settings::USER_NAME(), u"Ann"_s);
}

TEST_F(SettingsTest, FollowTheAccount)
{
    Settings* const settings = Settings::getInstance();
    Settings::SOUND_SONG_ON(false);
    // Before the account's settings have come, a change is told but not kept.
    EXPECT_TRUE(Settings::SOUND_SONG_ON());
    EXPECT_EQ(Settings::VOLUME_GENERAL(), 1);
    EXPECT_EQ(hearer->heard.join(u' '), u"sfx_song=false"_s);

    logIn();
    // The account's settings have come. None was ever changed.
    settings->setSettingsId(AMFPHPNetConnection::getInstance()->nAccountId());
    settings->setData(make<DataVect>());
    Settings::SOUND_SONG_ON(false);
    Settings::VOLUME_SONG(0.5);
    Settings::DECIMAL_SEPARATOR(u","_s);
    Settings::TIME_FORMAT(u"12h"_s);
    KQSettings::setPlayerListColumnSelection(KQSettings::PLAYERLIST, 2);
    EXPECT_FALSE(Settings::SOUND_SONG_ON());

    // The gateway has kept each change, and tells them to the next phone.
    const Ref<AMFPHPRequest> read = RemoteServiceCache::getInstance()->getElements(Data_preferences::DATA_ID, {});
    screen->start(read);
    EXPECT_EQ(endOf(screen), u"result"_s);
    settings->setData(screen->records);
    EXPECT_FALSE(Settings::SOUND_SONG_ON());
    EXPECT_TRUE(Settings::SOUND_EFFECT_ON());
    EXPECT_EQ(Settings::VOLUME_SONG(), 0.5);
    EXPECT_EQ(Settings::DECIMAL_SEPARATOR(), u","_s);
    EXPECT_EQ(Settings::TIME_FORMAT_PATTERN(), u"h:mm a"_s);
    EXPECT_EQ(Settings::CURRENCY_ISO(), u"EUR"_s);
    // Each bit stands for a column.
    EXPECT_TRUE(KQSettings::isPlayerListColumnActive(KQSettings::PLAYERLIST, 1));
    EXPECT_FALSE(KQSettings::isPlayerListColumnActive(KQSettings::PLAYERLIST, 0));
    // The list beside the line-up has columns of its own, which nobody has changed.
    EXPECT_TRUE(KQSettings::isPlayerListColumnActive(KQSettings::PLAYERLIST_FORMATION, 0));
}
