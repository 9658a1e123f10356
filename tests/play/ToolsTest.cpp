// The tools inside the game for those who build it.

#include "core/events/ElementMouseEvent.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIFormField.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "frame/GUIViewSandbox.h"
#include "game/match/MatchLog.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "play/FileDialog.h"
#include "play/Play.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/tools/GUIComboBoxOBSOLETE.h"
#include "views/tools/GUIDebugTileMap.h"

namespace {

struct ToolsTest : Play {
    Value config() { return host.rows().row(u"v_config_info"_s); }
    // Enters the game at the view with the tools, to which only a single sign-on ("sso") leads.
    void openTools()
    {
        Value info = config();
        info.set(u"sso"_s, true);
        info.set(u"sso_view"_s, u"tools");
        info.set(u"sso_screen"_s, u"");
        start();
        ASSERT_TRUE(arrivesAt(u"tools"_s));
        driver->waitFor([] { return game().bPreloadingCompleted(); });
        driver->wait(1);
    }
    void write(const Ref<GUIInputField>& field, const QString& text)
    {
        driver->tap(field.get());
        driver->type(text + u'\n');
        driver->wait(1);
    }
    void tapBox(const QString& label)
    {
        for (const Ref<GUICheckBox>& box : driver->parts<GUICheckBox>()) {
            if (box->txtLabel()->sText() == label)
                tap(box->clickLayer().get());
        }
    }
};

} // namespace

// The overlay for developers is there only in the world "alpha", in which the game is developed.
TEST_F(ToolsTest, DevelopersSeeWhatTheClientNeeds)
{
    Value info = config();
    info.set(u"world"_s, u"alpha");
    // The server takes cheats, so there is a button for them.
    info.set(u"do_something_for_me"_s, true);
    open<GUIScreenFinances>();
    EXPECT_FALSE(driver->sees(u"Cheat"_s));
    // The overlay opens by a tap into the corner of the screen.
    driver->tap(u"systemInfo"_s);
    driver->wait(2);
    // The checks below look for elements that are left behind, not for sprites or listeners.
    driver->tap(u"GUIElement"_s);
    tap(u"clean up check"_s);
    EXPECT_TRUE(driver->sees(u"There is no leak in the element GUIScreenFinances."_s));

    // As long as no card is named, this check does nothing.
    tap(u"create/destroy card masks"_s);
    constexpr Literal ACardOfTheClub = u"1011";
    write(as<GUIInputField>(driver->find(u"cardId"_s)), ACardOfTheClub);
    tap(u"create/destroy card masks"_s);
    EXPECT_TRUE(driver->sees(u"There is no leak in the element GUICardMaskWindow"_s));
    shot(u"developer"_s);

    tap(u"Cheat"_s);
    EXPECT_EQ(host.count(u"processData doSomethingForMe"_s), 1);
    tap(u"Clear"_s);
    tap(u"live ticker log"_s);
    MatchLog::add(u"MiniTicker::goal", 1);
    EXPECT_TRUE(driver->sees(u"MiniTicker::goal 1"_s));
    tap(u"live ticker log"_s);
    MatchLog::add(u"MiniTicker::goal", 2);
    EXPECT_FALSE(driver->sees(u"MiniTicker::goal 2"_s));

    tap(u"destroy screen"_s);
    EXPECT_FALSE(currentScreen());
    // Without a screen these two must not fail.
    tap(u"destroy screen"_s);
    tap(u"clean up check"_s);
    tap(u"reload screen"_s);
    EXPECT_TRUE(currentScreen());
    driver->tap(u"systemInfo"_s);
    EXPECT_FALSE(driver->sees(u"Cheat"_s));
}

// The tool shows the tiles of the ground with their numbers, such as 400 or 816, and where the buildings stand on them.
TEST_F(ToolsTest, TheStadiumsGroundIsMeasured)
{
    openTools();
    shot(u"tools-stadium"_s);
    EXPECT_FALSE(driver->sees(u"816"_s));
    tapBox(u"Indices"_s);
    EXPECT_TRUE(driver->sees(u"400"_s));
    tapBox(u"Tile Mesh"_s);
    GUITileMap* map = driver->parts<GUITileMap>().front();
    map->setData(DataStorage::dataVectClubBuilding(), DataStorage::dataVectClubBuildingUpgrades());
    driver->wait(2);
    tapBox(u"Borders"_s);
    tapBox(u"Labels"_s);
    shot(u"tools-stadium-all"_s);
    tapBox(u"Indices"_s);
    EXPECT_FALSE(driver->sees(u"400"_s));
}

TEST_F(ToolsTest, EveryWidgetIsShownWithItsStyles)
{
    openTools();
    // Shows the widgets in place of the stadium.
    tap(u"W"_s);
    const auto list = driver->parts<GUIComboBoxOBSOLETE>().front();
    tap(u"styles"_s);
    for (int i = 0; i < list->getNumOfItems(); ++i) {
        const QString sWidget = list->getItemAt(i)->oItemData()[u"widget"_s].toText();
        SCOPED_TRACE(sWidget.toStdString());
        list->selectItemAt(i);
        driver->wait(1);
        EXPECT_TRUE(driver->sees(u" >> "_s + sWidget));
        shot(u"tools-"_s + sWidget);
    }
    list->selectItemAt(0);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"colorGradDescrBG"_s));
    tap(u"styles"_s);
    EXPECT_FALSE(driver->sees(u"colorGradDescrBG"_s));
}

TEST_F(ToolsTest, AWidgetIsMadeToMeasureAndSaved)
{
    openTools();
    tap(u"W"_s);
    // A tap on the chosen widget opens the list of all. A content has no label, so the field for it goes.
    tap(u"GUI_KQ_Button"_s);
    tap(u"GUI_KQ_Content"_s);
    EXPECT_FALSE(driver->sees(u"Label:"_s));
    tap(u"GUI_KQ_Content"_s);
    tap(u"GUI_KQ_Button"_s);
    // Height, width and label, since the fields are listed from the bottom up. The width is too small, and becomes 20.
    const auto fields = driver->parts<GUIFormField>();
    ASSERT_EQ(fields.size(), 3);
    write(fields[0]->input(), u"30"_s);
    write(fields[1]->input(), u"5"_s);
    write(fields[2]->input(), u"OK"_s);
    shot(u"tools-made"_s);
    driver->tap(u"export"_s);
    chooseInDialog(folder.filePath(u"widget.png"_s));
    const QImage picture(folder.filePath(u"widget.png"_s));
    // The picture is twice as large as the button and the margin around it.
    constexpr int Height = 30, Margin = 5;
    EXPECT_EQ(picture.height(), 2 * (Height + 2 * Margin));
    EXPECT_EQ(picture.pixelColor(0, 0).alpha(), 0);
    EXPECT_EQ(picture.pixelColor(picture.width() / 4, picture.height() / 2).alpha(), 255);
}

// The list slides out of its button, and grows a scroll bar when it gets too long.
TEST_F(ToolsTest, ASlidingListIsChosenFrom)
{
    constexpr double RowHeight = 30;
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    const auto list = make<GUIComboBoxOBSOLETE>(GameController::spViews());
    list->styleGUIComboBox()->nHeightItemsSection = 3 * RowHeight;
    list->setSize(200, RowHeight);
    list->move(100, 300);
    list->addItemColumn(u"name"_s, 0.6);
    list->addItemColumn(u"number"_s, 0.4);
    QStringList events;
    list->addEventListener(ElementMouseEvent::CLICK_EVENT, {list.get(), [&] { events.append(u"click"_s); }});
    list->addEventListener(ElementEvent::CHANGE_EVENT, {list.get(), [&] { events.append(u"change"_s); }});
    const auto add = [&](const QString& sName) {
        list->addItem(
            make<ItemData>(Value::record({{u"name"_s, sName}, {u"number"_s, QString::number(list->getNumOfItems())}})));
    };
    for (const QString& sName : {u"Anna"_s, u"Bruno"_s})
        add(sName);
    list->selectItemAt(0, false);
    EXPECT_TRUE(parts<GUIBlittedScrollPane>(list).empty());
    tap(u"Anna"_s);
    shot(u"tools-sliding-list"_s);
    tap(u"Bruno"_s);
    EXPECT_EQ(events.join(u' '), u"click click change");
    EXPECT_FALSE(list->bIsOpen());
    EXPECT_FALSE(driver->sees(u"Anna"_s));
    for (const QString& sName : {u"Carla"_s, u"Dario"_s, u"Elena"_s})
        add(sName);
    tap(u"Bruno"_s);
    EXPECT_EQ(parts<GUIBlittedScrollPane>(list).size(), 1U);
    shot(u"tools-sliding-list-long"_s);
    // A tap on the chosen item only closes the list, and so does disabling it.
    tap(u"Bruno"_s);
    EXPECT_FALSE(list->bIsOpen());
    tap(u"Bruno"_s);
    list->disable();
    EXPECT_FALSE(list->bIsOpen());
    tap(u"Bruno"_s);
    EXPECT_FALSE(list->bIsOpen());
    list->replaceItem(1, make<ItemData>(Value::record({{u"name"_s, u"Bella"}, {u"number"_s, u"1"}})));
    EXPECT_TRUE(driver->sees(u"Bella"_s));
    EXPECT_FALSE(driver->sees(u"Bruno"_s));
}

TEST_F(ToolsTest, TheSandboxStandsInThePlaceOfTheGame)
{
    Application::getInstance()->parameter(u"sandbox"_s, u"on"_s);
    start();
    ASSERT_TRUE(arrivesAt(u"sandbox"_s));
    EXPECT_EQ(game().componentMessenger(), GUIViewSandbox::getMessenger());
    EXPECT_FALSE(game().bIsLoggedIn());

    restart();
    Application::getInstance()->parameter(u"sandbox"_s, u"login"_s);
    ASSERT_TRUE(arrivesAt(u"login"_s));
    game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {});
    ASSERT_TRUE(arrivesAt(u"sandbox"_s));
    driver->wait(5);
    EXPECT_FALSE(game().gameLayer());
    // Calls from there name no place of the game.
    const Value header = AMFPHPNetConnection::getInstance()->httpHeaders();
    EXPECT_EQ(header[u"zolt-view"_s].toText() + header[u"zolt-screen"_s].toText(), u"");
    shot(u"sandbox"_s);
}
