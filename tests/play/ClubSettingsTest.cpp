#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUISpinner.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/clubSettings/GUIClubName.h"
#include "elements/clubSettings/GUICustomAvatarUpload.h"
#include "elements/clubSettings/GUIDesignList.h"
#include "elements/clubSettings/GUIShirtDesigner.h"
#include "elements/clubSettings/GUIWindowClubSettings.h"
#include "elements/clubSettings/GUIWindowShirt.h"
#include "elements/stadiumMap/GUIArenaStands.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIColorPicker.h"
#include "play/FileDialog.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "runtime/window/Device.h"

#include <QImage>

#include <algorithm>

namespace {

// What a new name for the club costs.
constexpr int NamePrice = 250'000;
// The first colour of the club's logo.
constexpr int ClubBlue = 0x0000C0;
constexpr bool Home = true, Away = false;

// The club is "Harbour Rovers", and the field for a new name begins with that: what a test enters is typed after it.
class ClubSettingsTest : public Play {
protected:
    explicit ClubSettingsTest(const QSize& size = {1024, 768}) : Play(size)
    {
        startAndLogIn();
        driver->wait(1);
    }
    void openClub(const QString& sTab = {})
    {
        make<GUIWindowClubSettings>();
        driver->wait(1);
        if (!sTab.isEmpty())
            tap(sTab);
    }
    void openShirts()
    {
        make<GUIWindowShirt>();
        driver->wait(1);
    }
    template <class Window>
    bool isOpen() const
    {
        return !parts<Window>().empty();
    }
    // Returns one of several buttons with the same label, counted from the left.
    GUIButton* button(const QString& sLabel, std::size_t nIndex = 0) const
    {
        std::vector<Ref<GUIButton>> buttons = parts<GUIButton>();
        std::erase_if(buttons,
                      [&](const auto& button) { return !button->txtLabel() || button->txtLabel()->sText() != sLabel; });
        std::ranges::stable_sort(buttons, {}, [](const auto& button) { return button->localToGlobal({}).x(); });
        return nIndex < buttons.size() ? buttons[nIndex].get() : nullptr;
    }
    static const Data_club& club() { return *DataStorage::dataClub(); }
    // Returns what the last call of that name has sent.
    Value sent(const QString& sCall) const
    {
        for (auto request = host.requests().rbegin(); request != host.requests().rend(); ++request) {
            if (request->name == sCall)
                return request->arguments.last();
        }
        return {};
    }
    // Picks red, which is in the lower left corner of the colour picker.
    void pickRed()
    {
        GUIColorPicker* const picker = parts<GUIColorPicker>().front();
        tap(picker->localToGlobal({2, picker->height() - 10}));
    }
    // Picks a colour that the club has nowhere.
    void pickNewColor()
    {
        GUIColorPicker* const picker = parts<GUIColorPicker>().front();
        tap(picker->localToGlobal({picker->width() / 2, picker->height() / 3}));
    }

    // Takes a picture of each page of both windows.
    void shotAll(const QString& sSize)
    {
        openClub();
        shot(u"club-settings-name"_s + sSize);
        tap(u"LOGO"_s);
        shot(u"club-settings-logo"_s + sSize);
        tap(u"Your picture"_s);
        shot(u"club-settings-upload"_s + sSize);
        tap(u"LOGO COLOURS"_s);
        shot(u"club-settings-colours"_s + sSize);
        tap(u"OK"_s);
        openShirts();
        shot(u"shirts-design"_s + sSize);
        tap(u"COLOUR 2"_s);
        shot(u"shirts-colour"_s + sSize);
    }
};

class LargeClubSettingsTest : public ClubSettingsTest {
protected:
    LargeClubSettingsTest() : ClubSettingsTest({2400, 1080}) {}
};

TEST_F(ClubSettingsTest, Looks) { shotAll({}); }
TEST_F(LargeClubSettingsTest, Looks) { shotAll(u"-2400"_s); }

// -- names

TEST_F(ClubSettingsTest, ANewNameIsJudgedConfirmedAndPaidOnce)
{
    const int nMoney = club().money;
    openClub();
    enter(u"New name:"_s, u"Harbour Rovers FC"_s);
    driver->wait(1);
    EXPECT_EQ(host.count(u"processData checkClubname"_s), 1);
    EXPECT_TRUE(driver->sees(u"Tap Change to take it."_s));
    shot(u"club-settings-free"_s);
    tap(button(u"CHANGE"_s));
    shot(u"club-settings-sure"_s);
    tap(u"DISCARD"_s);
    EXPECT_EQ(host.count(u"setElement club club_name"_s), 0);

    // The player can go on with what he has typed, whether the name was refused or lost on the way.
    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::HangUp}) {
        host.fail(fault, u"setElement club club_name"_s);
        tap(button(u"CHANGE"_s));
        tap(u"YES, CHANGE IT"_s);
        EXPECT_TRUE(driver->sees(u"Something went wrong"_s));
        tap(u"OK"_s);
        EXPECT_TRUE(button(u"CHANGE"_s)->bEnabled());
    }
    host.fail(GameHost::Fault::None);
    EXPECT_EQ(club().money, nMoney);
    tap(button(u"CHANGE"_s));
    tap(u"YES, CHANGE IT"_s);
    EXPECT_EQ(club().name, u"Harbour Rovers FC");
    EXPECT_EQ(club().money, nMoney - NamePrice);

    tap(button(u"CHANGE"_s));
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_samename"_s)));
    tap(u"CLOSE"_s);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
}

TEST_F(ClubSettingsTest, ANameThatCannotBeTakenIsNotSent)
{
    host.rows().table(u"club"_s).last().set(u"name"_s, u"Harbour Rovers FC"_s);
    openClub();
    enter(u"New name:"_s, u"Harbour Rovers FC"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"taken"_s));
    shot(u"club-settings-taken"_s);
    tap(button(u"CHANGE"_s));
    EXPECT_FALSE(driver->sees(u"YES, CHANGE IT"_s));

    DataStorage::dataClub()->money = NamePrice - 1;
    const int nChecks = host.count(u"processData checkClubname"_s);
    tap(button(u"CHANGE"_s));
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_nomoney_short"_s)));
    DataStorage::dataConfigGeneral()->min_char_club_name = 30;
    tap(button(u"CHANGE"_s));
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"label_nameshort"_s)));
    EXPECT_EQ(host.count(u"processData checkClubname"_s), nChecks);
}

// The gateway has words of its own for a refusal, under a code that is no text's key.
TEST_F(ClubSettingsTest, TheGatewaySaysWhyANameIsRefused)
{
    openClub();
    enter(u"New name:"_s, u"Harbour Rovers FC"_s);
    driver->wait(1);
    host.gateway().on(u"processData checkClubname"_s, [](const Call&, Answer& answer) {
        answer.add(u"exception_showclient"_s,
                   Value::record({{u"code"_s, u"CLUB_99"}, {u"err_message_full"_s, u"This name is not allowed."}}));
        answer.refuse(u"CLUB_99"_s);
    });
    tap(button(u"CHANGE"_s));
    shot(u"club-settings-refused"_s);
    EXPECT_TRUE(driver->sees(u"This name is not allowed."_s));
}

// The gateway judges each name that is typed. Here its judgement of the first one comes after the second one was typed,
// which is refused for its length.
TEST_F(ClubSettingsTest, ALateJudgementCountsNoMore)
{
    openClub();
    host.delayCalls(2000);
    enter(u"New name:"_s, u"Harbour Rovers FC"_s);
    DataStorage::dataConfigGeneral()->min_char_club_name = 30;
    enter(u"New name:"_s, u"s"_s);
    driver->wait(4);
    EXPECT_TRUE(driver->sees(u"At least 30 characters"_s));
    EXPECT_TRUE(parts<GUIUserInputField>().front()->bInErrorState());
}

TEST_F(ClubSettingsTest, TheNicknameIsTheOneThatTheGatewayHasAgreedTo)
{
    openClub();
    // The first button changes the club's name, the second one the manager's nickname.
    const auto change = [this] { return button(u"CHANGE"_s, 1); };
    EXPECT_FALSE(change()->bEnabled());
    driver->tap(u"Newcomer"_s);
    driver->wait(2);
    host.fail(GameHost::Fault::Refusal, u"setElement club set_nickname"_s);
    tap(change());
    tap(u"OK"_s);
    EXPECT_TRUE(change()->bEnabled());
    host.fail(GameHost::Fault::None);
    tap(change());
    EXPECT_FALSE(change()->bEnabled());
    EXPECT_EQ(DataStorage::dataAccount()->v_nickname, u"newcomer");

    driver->tap(u"No nickname"_s);
    driver->wait(2);
    EXPECT_TRUE(change()->bEnabled());
    // The wheel goes round, so the last nickname stands above the first entry. The player has not earned it yet.
    constexpr double Row = 36;
    driver->tap(driver->placeOf(u"No nickname"_s) - QPointF(0, Row));
    driver->wait(2);
    EXPECT_FALSE(change()->bEnabled());
    EXPECT_TRUE(driver->sees(u"League champion"_s));
    shot(u"club-settings-nickname"_s);
    tap(u"CLOSE"_s);
    EXPECT_TRUE(driver->sees(u"Newcomer"_s)) << "at home";
}

// -- the logo

TEST_F(ClubSettingsTest, LookingAtLogosChangesNothing)
{
    openClub(u"LOGO"_s);
    tap(u"LOGO COLOURS"_s);
    tap(u"COLOUR 2"_s);
    tap(u"CLUB NAME"_s);
    tap(u"CLOSE"_s);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    openClub(u"LOGO"_s);
    tap(u"Logo 3"_s);
    tap(parts<GUIWindowCloseButton>().front().get());
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    EXPECT_EQ(host.count(u"setElement club set_logo"_s), 0);
    EXPECT_EQ(club().dataAvatar->v_logo_type_id, 1);
}

TEST_F(ClubSettingsTest, DesignAndColoursAreWrittenTogether)
{
    openClub(u"LOGO"_s);
    tap(u"Logo 3"_s);
    tap(u"LOGO COLOURS"_s);
    tap(u"COLOUR 2"_s);
    pickRed();
    tap(u"LOGO"_s);
    shot(u"club-settings-chosen"_s);

    // The button says that it saves, also from the page that has nothing to do with the logo.
    tap(u"CLUB NAME"_s);
    host.fail(GameHost::Fault::Refusal, u"setElement club set_logo"_s);
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"Something went wrong"_s));
    tap(u"OK"_s);
    ASSERT_TRUE(isOpen<GUIWindowClubSettings>());
    host.fail(GameHost::Fault::HangUp, u"setElement club set_logo"_s);
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"No connection"_s));
    host.fail(GameHost::Fault::None);
    tap(u"AGAIN"_s);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    const Value values = sent(u"setElement club set_logo"_s);
    EXPECT_EQ(values[u"logo_type_id"_s].toInt(), 3);
    EXPECT_TRUE(values[u"set_custom_logo"_s].toBool());
    EXPECT_EQ(values[u"logo_color1"_s].toInt(), ClubBlue);
    const Rgb nRed = values[u"logo_color2"_s].toUInt();
    EXPECT_GT(nRed >> 16, 0xF0u);
    EXPECT_LT(nRed & 0xFFFF, 0x1000u);
    EXPECT_EQ(club().dataAvatar->v_logo_color2, qint64(nRed));
}

// The club's logo is seen at home and in the header, which shows the next match once that is near. The seats of the
// stadium have the logo's first colour.
TEST_F(ClubSettingsTest, NewColoursAreSeenEverywhereAtOnce)
{
    constexpr double UntilTheMatchIsNear = 18 * 3600 * 1000.0;
    driver->clock.sleep(UntilTheMatchIsNear);
    driver->wait(3);
    openClub(u"LOGO COLOURS"_s);
    const qint64 nBefore = club().dataAvatar->v_logo_color1;
    GUIColorPicker* const picker = parts<GUIColorPicker>().front();
    tap(picker->localToGlobal({10, picker->height() - 10}));
    tap(u"OK"_s);
    const qint64 nNow = club().dataAvatar->v_logo_color1;
    ASSERT_NE(nNow, nBefore);
    int nLogos = 0;
    for (const Ref<GUIAvatar>& logo : parts<GUIAvatar>())
        if (logo->dataAvatar() && logo->dataAvatar()->club_id == club().club_id) {
            EXPECT_EQ(logo->dataAvatar()->v_logo_color1, nNow);
            ++nLogos;
        }
    EXPECT_GE(nLogos, 3);
    int nSeats = 0;
    for (const Ref<Node>& node : parts<Node>(parts<GUIArenaStands>().front()))
        // What is drawn in the club's first colour has this name.
        if (node->name() == u"c1") {
            EXPECT_EQ(node->colorTransform(), tint(Rgb(nNow)));
            ++nSeats;
        }
    EXPECT_GT(nSeats, 0);
}

TEST_F(ClubSettingsTest, TheClubsLogoIsFoundByItsIdAndLockedOnesStayOut)
{
    constexpr int OtherThanItsPlace = 40, LockedTile = 9;
    // The fourth design in the list is the club's.
    host.rows().byId(u"logo_type"_s, 4).set(u"logo_type_id"_s, OtherThanItsPlace);
    DataStorage::dataClub()->dataAvatar->v_logo_type_id = OtherThanItsPlace;
    openClub(u"LOGO"_s);
    GUIDesignList* const designs = parts<GUIDesignList>().front();
    // The player's own picture has the place 0, before the designs.
    EXPECT_EQ(designs->getSelectedIndex(), 4);
    designs->selectTile(LockedTile);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"Achievement needed: Cup winner"_s));
    EXPECT_EQ(designs->getSelectedIndex(), 4);
    shot(u"club-settings-locked"_s);
    // Later nobody would know which logo that was about.
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"Achievement needed"_s));
    tap(u"OK"_s);
    EXPECT_EQ(host.count(u"setElement club set_logo"_s), 0);
}

// -- a picture of one's own

class LogoUploadTest : public ClubSettingsTest {
protected:
    LogoUploadTest()
    {
        openClub(u"LOGO"_s);
        tap(u"Your picture"_s);
    }
    // Writes a file, and returns its path.
    QString file(const QString& sName, const QByteArray& content) const
    {
        QFile file(folder.filePath(sName));
        file.open(QFile::WriteOnly);
        file.write(content);
        return file.fileName();
    }
    // Returns a square picture as a file, which also says where it was taken.
    static QByteArray picture(int nSide)
    {
        QImage image(nSide, nSide, QImage::Format_RGB32);
        image.fill(0xE08020);
        image.setText(u"Comment"_s, u"Behind our house"_s);
        return pngOf(image);
    }
    void choose(const QString& sPath)
    {
        driver->tap(u"CHOOSE"_s);
        chooseInDialog(sPath);
        driver->wait(1);
    }
};

TEST_F(LogoUploadTest, OnlyPicturesThatTheGameTakesAreChosen)
{
    const QString sTooLarge = file(u"c.png"_s, picture(8));
    QFile(sTooLarge).resize(GUICustomAvatarUpload::MAX_BYTES_CHOSEN + 1);
    // The last one is cut off.
    for (const QString& sPath : {file(u"a.png"_s, "no picture"),
                                 file(u"b.png"_s, "<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'/>"),
                                 sTooLarge, file(u"d.png"_s, picture(300).left(100))}) {
        choose(sPath);
        ASSERT_TRUE(button(u"OK"_s)) << sPath.toStdString();
        tap(button(u"OK"_s));
    }
    tap(u"OK"_s);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    EXPECT_EQ(host.count(u"upload_logo.php"_s), 0);
}

// A phone takes far larger pictures than the game, and reads them for a moment. Meanwhile the player chooses another
// one and confirms it.
TEST_F(LogoUploadTest, APhotoIsMadeSmallerAndNotLostWhileItIsRead)
{
    const auto tapAtOnce = [this](const QString& sButton) {
        const QPointF place = driver->placeOf(sButton);
        Pointer::getInstance()->press(place);
        Pointer::getInstance()->release(place);
    };
    QImage photo(4000, 3000, QImage::Format_RGB32);
    photo.fill(0xE08020);
    const QString sPhoto = folder.filePath(u"photo.jpg"_s);
    ASSERT_TRUE(photo.save(sPhoto));
    driver->tap(u"CHOOSE"_s);
    chooseInDialog(file(u"a.png"_s, picture(100)));
    tapAtOnce(u"CHOOSE"_s);
    chooseInDialog(sPhoto);
    tapAtOnce(u"OK"_s);
    driver->wait(3);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    EXPECT_EQ(host.count(u"upload_logo.php"_s), 1);
    const QByteArray& sent = host.received();
    EXPECT_EQ(QImage::fromData(sent.mid(sent.lastIndexOf("\x89PNG"))).size(), QSize(1024, 768));
}

TEST_F(LogoUploadTest, ThePictureFollowsTheColoursAndBecomesTheLogo)
{
    choose(file(u"our logo.png"_s, picture(1024)));
    shot(u"club-settings-picture"_s);
    tap(u"LOGO COLOURS"_s);
    pickRed();
    tap(u"OK"_s);
    driver->wait(2);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    EXPECT_EQ(host.count(u"setElement club set_logo"_s), 1);
    EXPECT_EQ(host.count(u"upload_logo.php"_s), 1);
    // What a photo's file tells besides the picture, such as where it was taken, is not sent.
    EXPECT_FALSE(host.received().contains("Behind our house"));
    EXPECT_EQ(club().dataAvatar->standard_logo_active, 0);
    EXPECT_FALSE(club().dataAvatar->avatar.isEmpty());
    shot(u"club-settings-uploaded"_s);

    // Other news of the club don't make the logo load again.
    const auto logo = parts<GUIAvatar>().front();
    const Ref<Node> picture = logo->imgShadow()->childAt(0);
    Value row = host.rows().row(u"club.own"_s);
    row.set(u"name"_s, u"Dry Dock Athletic"_s);
    host.gateway().push(u"club"_s, row);
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"DRY DOCK ATHLETIC"_s); }));
    EXPECT_EQ(logo->imgShadow()->childAt(0), picture);

    // The uploaded logo is chosen when the player comes back, and stays.
    openClub(u"LOGO"_s);
    shot(u"club-settings-own"_s);
    EXPECT_EQ(parts<GUIDesignList>().front()->getSelectedIndex(), 0);
    tap(u"OK"_s);
    EXPECT_EQ(host.count(u"setElement club set_logo"_s), 1);
}

TEST_F(LogoUploadTest, TheLogoAppearsAsSoonAsTheMediaHostHasIt)
{
    // The host names pictures after the club, and numbers them.
    const QString sFile = u"avatar/%1 1.png"_s.arg(club().club_id);
    host.fail(GameHost::Fault::ServerError, sFile);
    choose(file(u"a.png"_s, picture(100)));
    tap(u"OK"_s);
    driver->wait(5);
    const Ref<GUIImage> logo = parts<GUIAvatar>().front()->imgShadow();
    EXPECT_EQ(host.count(sFile), 1);
    EXPECT_EQ(logo->numChildren(), 0);
    host.fail(GameHost::Fault::None, sFile);
    // The client looks again once a minute.
    constexpr double UntilNextTry = 65;
    EXPECT_TRUE(driver->waitFor([&] { return logo->numChildren() > 0; }, UntilNextTry));
}

TEST_F(LogoUploadTest, WhoLeavesTheGameLosesNoPicture)
{
    int nEnds = 0;
    Application::getInstance()->addEventListener(Application::END, {Application::getInstance(), [&] { ++nEnds; }});
    choose(file(u"a.png"_s, picture(100)));
    host.delayCalls(500);
    driver->tap(u"OK"_s);
    Application::getInstance()->leave();
    EXPECT_EQ(nEnds, 0);
    EXPECT_TRUE(driver->waitFor([&] { return nEnds > 0; }, 5));
    EXPECT_EQ(host.count(u"upload_logo.php"_s), 1);
}

TEST_F(LogoUploadTest, AnUploadAlwaysEnds)
{
    // The club has an older picture, but shows a design. It still does after an upload to which nothing answers, and
    // does not get the design that the player has tried on before.
    tap(u"OK"_s);
    club().dataAvatar->avatar = u"old.png"_s;
    openClub(u"LOGO"_s);
    tap(u"Logo 3"_s);
    tap(u"Your picture"_s);
    host.fail(GameHost::Fault::Silence, u"upload_logo.php"_s);
    choose(file(u"a.png"_s, picture(100)));
    driver->tap(u"OK"_s);
    // An upload fails after 65 seconds of silence.
    driver->wait(70);
    EXPECT_TRUE(driver->sees(u"Something went wrong"_s));
    tap(u"OK"_s);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    EXPECT_EQ(club().dataAvatar->standard_logo_active, 1);
    EXPECT_EQ(host.count(u"setElement club set_logo"_s), 0);
}

// -- shirts

TEST_F(ClubSettingsTest, BothShirtsAreWrittenAndTheWindowWaitsForEach)
{
    openShirts();
    tap(u"Use the club's colours"_s);
    tap(u"AWAY SHIRT"_s);
    tap(u"Design 7"_s);
    shot(u"shirts-away"_s);
    host.fail(GameHost::Fault::Refusal, u"setElement club set_jersey"_s);
    tap(button(u"OK"_s));
    while (driver->sees(u"Something went wrong"_s))
        tap(u"OK"_s);
    ASSERT_TRUE(isOpen<GUIWindowShirt>());
    EXPECT_EQ(host.count(u"setElement club set_jersey"_s), 2);

    host.fail(GameHost::Fault::None);
    tap(button(u"OK"_s));
    EXPECT_FALSE(isOpen<GUIWindowShirt>());
    ASSERT_EQ(host.count(u"setElement club set_jersey"_s), 4);
    // The home shirt is written last.
    EXPECT_TRUE(sent(u"setElement club set_jersey"_s)[u"home"_s].toBool());
    // It still has the club's design, 5, and only its colours are new.
    EXPECT_EQ(GUIShirtDesigner::shirtOf(club(), Home),
              (GUIShirtDesigner::Shirt{u"standard_jersey_5.swf"_s, ClubBlue, 0xFFFFFF}));
    EXPECT_EQ(GUIShirtDesigner::shirtOf(club(), Away),
              (GUIShirtDesigner::Shirt{u"standard_jersey_7.swf"_s, ClubBlue, 0xFFFFFF}));

    // Without a change nothing is written.
    openShirts();
    tap(button(u"OK"_s));
    EXPECT_FALSE(isOpen<GUIWindowShirt>());
    EXPECT_EQ(host.count(u"setElement club set_jersey"_s), 4);
}

TEST_F(ClubSettingsTest, TheAwayShirtCanGetWhatTheHomeShirtHas)
{
    DataStorage::dataClub()->v_jersey_home_pic_url = u"standard_jersey_7.swf"_s;
    openShirts();
    tap(u"AWAY SHIRT"_s);
    tap(u"Design 7"_s);
    tap(button(u"OK"_s));
    EXPECT_EQ(GUIShirtDesigner::shirtOf(club(), Away),
              (GUIShirtDesigner::Shirt{u"standard_jersey_7.swf"_s, ClubBlue, 0xFFFFFF}));
}

// The player changes a colour here, and has chosen another design on his other phone meanwhile.
TEST_F(ClubSettingsTest, AShirtIsSavedAsHeSeesIt)
{
    openShirts();
    tap(u"COLOUR 1"_s);
    pickNewColor();
    tap(u"DESIGN"_s);
    const auto seen = GUIShirtDesigner::shirtOf(*parts<GUIShirtDesigner>().front()->dataClub(), Home);
    DataStorage::dataClub()->v_jersey_home_pic_url = u"standard_jersey_2.swf"_s;
    DataStorage::dataClub()->v_jersey_home_color2 = 0x102030;
    host.fail(GameHost::Fault::Refusal, u"setElement club set_jersey"_s);
    tap(button(u"OK"_s));
    tap(u"OK"_s);
    const auto chosen = as<Data_jersey_type>(parts<GUIDesignList>().front()->selectedDesign());
    EXPECT_EQ(chosen->pic_url, u"standard_jersey_5.swf");
    host.fail(GameHost::Fault::None);
    tap(button(u"OK"_s));
    EXPECT_EQ(GUIShirtDesigner::shirtOf(club(), Home), seen);
}

// The gateway takes the home shirt only. The player looks at a locked design before he tries again.
TEST_F(ClubSettingsTest, AShirtThatWasSavedKeepsItsDesignWhileTheOtherIsTriedAgain)
{
    constexpr int LockedTile = 11;
    openShirts();
    tap(u"Design 7"_s);
    tap(u"AWAY SHIRT"_s);
    tap(u"Design 9"_s);
    QList<int> designs;
    host.gateway().on(u"setElement club set_jersey"_s, [&](const Call& call, Answer& answer) {
        if (call.parameters[u"home"_s].toBool())
            designs.append(call.parameters[u"jersey_type_id"_s].toInt());
        else
            answer.refuse(u"text_error_general"_s);
    });
    tap(button(u"OK"_s));
    tap(u"OK"_s);
    ASSERT_TRUE(isOpen<GUIWindowShirt>());
    tap(button(u"OK"_s));
    tap(u"OK"_s);
    EXPECT_EQ(designs, QList{7}) << "it was saved already";
    tap(u"HOME SHIRT"_s);
    parts<GUIDesignList>().front()->selectTile(LockedTile);
    driver->wait(1);
    tap(u"AWAY SHIRT"_s);
    tap(button(u"OK"_s));
    EXPECT_EQ(designs.last(), 7);
}

TEST_F(ClubSettingsTest, TheClubsColoursCanBeTakenBack)
{
    openShirts();
    const auto shirt = [this] {
        return GUIShirtDesigner::shirtOf(*parts<GUIShirtDesigner>().front()->dataClub(), Home);
    };
    const GUIShirtDesigner::Shirt before = shirt();
    tap(u"COLOUR 1"_s);
    tap(u"Use the club's colours"_s);
    EXPECT_EQ(shirt().nColor1, ClubBlue);
    EXPECT_EQ(parts<GUIColorPicker>().front()->getColor(), Rgb(ClubBlue));
    tap(u"Use the club's colours"_s);
    EXPECT_EQ(shirt(), before);

    // A colour that is picked after that is the player's own choice.
    tap(u"Use the club's colours"_s);
    pickNewColor();
    const GUIShirtDesigner::Shirt picked = shirt();
    EXPECT_NE(picked.nColor1, ClubBlue);
    tap(u"Use the club's colours"_s);
    tap(u"Use the club's colours"_s);
    EXPECT_EQ(shirt(), picked);
    EXPECT_EQ(club().v_jersey_home_color1, before.nColor1);
}

TEST_F(ClubSettingsTest, ALockedDesignIsSeenAndNotWorn)
{
    constexpr int LockedTile = 11;
    openShirts();
    tap(u"COLOUR 1"_s);
    pickNewColor();
    tap(u"DESIGN"_s);
    parts<GUIDesignList>().front()->selectTile(LockedTile);
    driver->wait(1);
    shot(u"shirts-locked"_s);
    EXPECT_TRUE(driver->sees(u"Achievement needed: League champion"_s));
    EXPECT_FALSE(button(u"OK"_s)->bEnabled());
    // The player may go on to the other shirt. The first one then keeps its design, and gets only the new colour.
    tap(u"AWAY SHIRT"_s);
    EXPECT_TRUE(button(u"OK"_s)->bEnabled());
    tap(button(u"OK"_s));
    EXPECT_FALSE(isOpen<GUIWindowShirt>());
    EXPECT_EQ(host.count(u"setElement club set_jersey"_s), 1);
    EXPECT_EQ(club().v_jersey_home_pic_url, u"standard_jersey_5.swf");
}

// New colours are only written together with a design. Here the client does not know the club's design. Nor does it
// know one in the list, which must not be taken for the club's.
TEST_F(ClubSettingsTest, AnUnknownDesignIsNeverWritten)
{
    DataStorage::dataClub()->v_jersey_home_pic_url = u"retro.swf"_s;
    host.rows().byId(u"jersey_type"_s, 2).set(u"pic_url"_s, u"also_unknown.swf"_s);
    // The designs arrive only after the tap on OK.
    host.delayCalls(3000);
    openShirts();
    tap(u"Use the club's colours"_s);
    tap(button(u"OK"_s));
    driver->wait(4);
    ASSERT_TRUE(isOpen<GUIWindowShirt>());
    EXPECT_EQ(parts<GUIDesignList>().front()->getSelectedTile(), nullptr);
    EXPECT_EQ(host.count(u"setElement club set_jersey"_s), 0);
    host.delayCalls(0);
    tap(u"Design 1"_s);
    tap(button(u"OK"_s));
    EXPECT_FALSE(isOpen<GUIWindowShirt>());
    EXPECT_EQ(club().v_jersey_home_pic_url, u"standard_jersey_1.swf");
}

} // namespace

// The player has typed a new name and not saved it. He may close the window by the cross, or by its button.
TEST_F(ClubSettingsTest, ANameThatIsNotSavedWaitsInItsField)
{
    const auto typed = [this] { return parts<GUIUserInputField>(parts<GUIClubName>().front()).front()->getInput(); };
    openClub();
    enter(u"New name:"_s, u"Harbour Rovers FC"_s);
    driver->wait(1);
    tap(static_cast<Node*>(parts<GUIWindowClubSettings>().front()->btnClose().get()));
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    openClub();
    EXPECT_EQ(typed(), u"Harbour Rovers FC");
    tap(u"CLOSE"_s);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
    EXPECT_EQ(host.count(u"setElement club club_name"_s), 0);
    openClub();
    // Another one takes its place, and doesn't stand behind it.
    enter(u"New name:"_s, u"Harbour Town"_s);
    EXPECT_EQ(typed(), u"Harbour Town");
    tap(button(u"CHANGE"_s));
    tap(u"YES, CHANGE IT"_s);
    tap(u"CLOSE"_s);
    EXPECT_EQ(club().name, u"Harbour Town");
    openClub();
    EXPECT_EQ(typed(), u"Harbour Town");
}

TEST_F(ClubSettingsTest, ANameWaitsForItsOwnClub)
{
    openClub();
    enter(u"New name:"_s, u"Harbour Rovers FC"_s);
    tap(u"CLOSE"_s);
    DataStorage::dataAccount()->v_no_of_clubs = 2;
    tap(u"logout"_s);
    driver->tap(u"Lighthouse United"_s);
    ASSERT_TRUE(driver->waitFor([] { return club().name == u"Lighthouse United"; }));
    driver->wait(2);
    openClub();
    EXPECT_EQ(parts<GUIUserInputField>(parts<GUIClubName>().front()).front()->getInput(), club().name);
}

// Without a connection nobody can say whether the name is free.
TEST_F(ClubSettingsTest, ANameThatCouldNotBeJudgedIsNotCalledWrong)
{
    openClub();
    enter(u"New name:"_s, u"Harbour Rovers FC"_s);
    driver->wait(1);
    host.fail(GameHost::Fault::ServerError, u"processData checkClubname"_s);
    tap(button(u"CHANGE"_s));
    ASSERT_TRUE(driver->waitFor([this] { return driver->sees(GLocale::getLang(u"label_error_caps"_s)); }));
    tap(u"OK"_s);
    EXPECT_FALSE(parts<GUIUserInputField>(parts<GUIClubName>().front()).front()->bInErrorState());
    EXPECT_TRUE(button(u"CHANGE"_s)->bEnabled());
}

// The player has renamed his club on another phone. Here he has entered nothing.
TEST_F(ClubSettingsTest, ANameFromElsewhereIsNoNewOne)
{
    openClub();
    Value news = host.rows().row(u"club.own"_s);
    news.set(u"name"_s, u"Harbour United"_s);
    host.gateway().push(u"club"_s, news);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"Harbour United"_s));
    tap(u"CLOSE"_s);
    EXPECT_FALSE(isOpen<GUIWindowClubSettings>());
}
