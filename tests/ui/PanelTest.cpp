/*
 * Builds panels, windows, views and buttons in the game's look and checks their sizes, positions,
 * colours and flashing. Geometry is read from the objects themselves, while colours are mostly
 * read from pixels of the rendered gallery, because only the drawing shows them. The order of
 * calls matters throughout: styles are set before the size, or are followed by a redraw. Some
 * tests hold no expectation and only produce a picture to look at.
 */
#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUIContentContainer.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Screen.h"
#include "look/panels/GUI_KQ_View.h"
#include "look/panels/GUI_KQ_Window.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// The gallery member is built before the constructor's body runs, and the look is set up before a
// test makes its first panel. Each test gets a fixture of its own.
struct PanelTest : testing::Test {
    PanelTest() { initGameLook(); }

    // The panel comes back with its size already set. A caller that changes the style afterwards
    // calls redrawBackground() itself, and a test that needs the style in place first makes its
    // panel without this helper.
    template <class T>
    Ref<T> panel(const QString& caption, double w = 200, double h = 90)
    {
        const auto panel = make<T>(gallery.place(caption, w, h));
        panel->setSize(w, h);
        return panel;
    }

    Gallery gallery;
};

// Adds nothing but the constructors. It gives ScreensFillTheirView a class to hand to
// showScreen().
struct Screen : GUI_KQ_Screen {
    using GUI_KQ_Screen::GUI_KQ_Screen;
};

struct View : GUI_KQ_View {
    using GUI_KQ_View::GUI_KQ_View;
};

} // namespace

TEST_F(PanelTest, PanelsCarryTheLookOfTheGame)
{
    panel<GUI_KQ_Content>(u"plain"_s);
    panel<GUIDarkContent>(u"dark"_s);
    const auto selected = panel<GUI_KQ_Content>(u"selected"_s);
    selected->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradienBGSelected();
    selected->redrawBackground();
    const auto bare = panel<GUI_KQ_Content>(u"nothing drawn"_s);
    bare->styleGUI_KQ_Content()->bDrawBackground = false;
    bare->redrawBackground();

    panel<GUI_KQ_Container>(u"no title"_s, 300);
    panel<GUI_KQ_Container>(u"short title"_s, 300)->setTitle(u"Transfers"_s);
    panel<GUI_KQ_Container>(u"long title"_s, 300)->setTitle(u"All the transfers of this season"_s);
    const auto slides = panel<GUI_KQ_Container>(u"for slides"_s, 400, 200);
    slides->setTitle(u"News"_s);
    slides->showSlidershowBG();
    gallery.shot(u"panels"_s);
}

TEST_F(PanelTest, InfoPanelsComeInManyForms)
{
    // The change runs before setSize(), so the panel gets its size with the style complete. It
    // also runs after bHasTitleBar is set, so it could still turn the title bar off.
    const auto info = [&](const QString& caption, const std::function<void(StyleGUIInfoContainer&)>& change) {
        const auto panel = make<GUIInfoContainer>(gallery.place(caption, 200, 90));
        panel->styleGUIContainer()->bHasTitleBar = true;
        change(*panel->styleGUIInfoContainer());
        panel->setSize(200, 90);
        panel->setTitle(u"Facts"_s);
        return panel;
    };
    info(u"with a title"_s, [](auto&) {});
    const auto bare = make<GUIInfoContainer>(gallery.place(u"without"_s, 200, 90));
    bare->styleGUIContainer()->bHasTitleBar = false;
    bare->setSize(200, 90);
    // Without a title bar the content keeps the whole height of 90.
    EXPECT_EQ(bare->getContainerHeight(), 90);
    info(u"no shadow"_s, [](auto& style) { style.bDropShadow = false; });

    const auto thick = info(u"thick outline"_s, [](auto& style) { style.bDrawThickOutline = true; });
    EXPECT_FALSE(thick->styleGUIInfoContainer()->bDropShadow) << "the thick outline takes its place";

    // Pixels are compared with their alpha, so both constants are opaque. The pen takes the colour
    // without it: the mask turns 0xFFA4C0D8 into 0xA4C0D8.
    constexpr QRgb TitleColour = 0xFF595959, ContentColour = 0xFFA4C0D8;
    const auto teeth = info(u"teeth"_s, [](auto& style) { style.bDrawZigZagTitleBG = true; });
    // Gives the content a known colour right below the title, so that a gap between two teeth can
    // be told from the title and from an empty background.
    Pen(teeth->getContainer()).drawRect(1, 0, 198, 20, ContentColour & RGB_MASK);
    // The title's lower edge has teeth. Between them the content is seen.
    EXPECT_EQ(gallery.pixel(teeth, 4, 25), TitleColour);
    EXPECT_EQ(gallery.pixel(teeth, 8, 28), ContentColour);
    const auto narrow = make<GUIInfoContainer>(gallery.place(u"teeth that do not fit"_s, 100, 90));
    narrow->styleGUIInfoContainer()->bDrawZigZagTitleBG = true;
    narrow->setSize(100, 90);
    // The panel is 100 wide and covers x from 0 to 99. So 99 is its last column, and 101 lies
    // beyond the edge.
    EXPECT_EQ(gallery.pixel(narrow, 99, 26), TitleColour);
    EXPECT_NE(gallery.pixel(narrow, 101, 26), TitleColour) << "the last tooth is cut off at the panel's edge";

    // The setting is static and outlives the test. It is on before the next two panels are made,
    // and goes off again after the shot so that later tests start without effects.
    Settings::bHasEffects = true;
    info(u"with effects"_s, [](auto&) {});
    info(u"with a glow"_s, [](auto& style) {
        style.bDropShadow = false;
        style.bInnerGlow = true;
    });
    gallery.shot(u"info-panels"_s);
    Settings::bHasEffects = false;
}

TEST_F(PanelTest, APanelMayHoldAnotherOne)
{
    // The inner panel lies below a title bar of 22 points, and 8 points from all sides.
    const auto container = panel<GUIContentContainer>(u"inset"_s, 300, 200);
    // The width loses a margin on both sides: 300 - 2 * 8 = 284. The height loses the title bar
    // too: 200 - 22 - 2 * 8 = 162.
    EXPECT_EQ(container->getContainerWidth(), 284);
    EXPECT_EQ(container->getContainerHeight(), 162);
    // The difference of two global places does not depend on where the gallery put the panel. Its
    // y is the title bar and one margin: 22 + 8 = 30.
    EXPECT_EQ(container->getContainer()->localToGlobal({}) - container->localToGlobal({}), QPointF(8, 30));
    container->setTitle(u"Matches"_s);
    container->resize(320, 150);
    // The inner panel follows a resize by the same sum: 150 - 22 - 16 = 112.
    EXPECT_EQ(container->getContainerHeight(), 112);
    // The title bar goes along.
    EXPECT_GE(container->getTitleBar()->drawnSize().width(), 320);
    gallery.shot(u"content-container"_s);
}

// A title bar is dark behind its title, and white beyond a slanted edge. Most titles are set after the bar was drawn.
TEST_F(PanelTest, ALongTitlePushesTheSlantAside)
{
    const auto container = panel<GUI_KQ_Container>(u"title"_s, 300);
    // Takes a new picture at each call, so it also sees a title that was set since the last one.
    // Grey values run from 0 to 255, and the lower half counts as dark.
    const auto isDark = [&](double x) {
        const QPointF place = container->localToGlobal({x, 12});
        return qGray(gallery.driver.picture().pixel(place.toPoint())) < 128;
    };
    EXPECT_TRUE(isDark(180));
    EXPECT_FALSE(isDark(290));
    container->setTitle(u"A title that is a good deal longer"_s);
    // The bar was dark at 180 even without a title, so only a text wider than that proves that the
    // slant gives way. The next check, at 245, lies between the two places tried before.
    EXPECT_GT(container->txtTitle()->textWidth(), 180);
    EXPECT_TRUE(isDark(245));
}

TEST_F(PanelTest, AWindowKeepsRoomForItsButton)
{
    const auto narrow = make<GUI_KQ_Window>(gallery.root);
    narrow->setSize(316, 120);
    narrow->move(40, 620);
    narrow->setTitle(u"A title that is longer than the window"_s);
    // A title that needs all the room gets a dark bar: its white letters could not be read on the white stripes.
    EXPECT_LT(qGray(gallery.pixel(narrow, 287, 15)), 128);
    const auto window = make<GUI_KQ_Window>(gallery.root);
    window->setSize(500, 400);
    window->setTitle(u"Window"_s);
    // The title bar is 30 points high. The button, which is 32 high, stands 16 above the lower edge, and the content
    // ends 12 above the button.
    EXPECT_EQ(window->btnOk()->y(), 322);
    // The button's y counts from below the title bar: 400 - 30 - 32 - 16 = 322. The gap of 12
    // above it leaves 310 for the content.
    EXPECT_EQ(window->getContainerHeight(), 310);
    gallery.driver.wait(1);
    gallery.driver.shot(u"game-window"_s);
    window->resize(500, 300);
    // The button keeps its distance from the lower edge: 100 points less height move it from 322
    // to 222.
    EXPECT_EQ(window->btnOk()->y(), 222);

    const auto plain = make<GUI_KQ_Window>(gallery.root);
    plain->styleGUIWindow()->bDrawOkButton = false;
    plain->setSize(500, 400);
    // Without the button only the title bar is taken off: 400 - 30 = 370.
    EXPECT_EQ(plain->getContainerHeight(), 370);
}

TEST_F(PanelTest, ScreensFillTheirView)
{
    constexpr int AnySlot = 3;
    const auto view = make<View>(gallery.root);
    EXPECT_EQ(view->getCurrentKQScreen(), nullptr);
    view->showScreen(u"first"_s, classOf<Screen>(), AnySlot);
    const GUI_KQ_Screen* screen = view->getCurrentKQScreen();
    // Stops the test here if there is no screen, since the next lines read through the pointer.
    ASSERT_NE(screen, nullptr);
    // The view has 900 x 570 points. Its title takes 19, and its margins are 6 and 10.
    EXPECT_EQ(QRectF(screen->x(), screen->y(), screen->width(), screen->height()), QRectF(6, 10, 888, 531));
    // The screen's y of 10 counts from its parent, which starts below the title. So its height is
    // 570 - 19 - 2 * 10 = 531, and its width is 900 - 2 * 6 = 888.
    EXPECT_EQ(screen->parent()->y(), 19);
}

TEST_F(PanelTest, ButtonsTellWhatTheyAreFor)
{
    const auto button = [&](const QString& caption, const QString& label = u"Save"_s) {
        const auto made = make<GUI_KQ_Button>(gallery.place(caption, 140, 32), BuildAtOnce);
        made->setLabel(label);
        return made;
    };
    button(u"green"_s);
    // No release follows, so the button is still held down when the picture is taken.
    button(u"pressed"_s)->dispatchEvent(PointerEvent(PointerEvent::MOUSE_DOWN, {}, false));
    button(u"red"_s)->bRedColored(true);
    button(u"grey"_s)->bGreyColored(true);
    button(u"disabled"_s)->disable();
    button(u"icon and label"_s)->addIcon(u"icons/countdown_clock.swf"_s, GUI_Enum_Alignment::CENTER);
    for (const Literal icon : {GUIIconButton::ICON_ARROW_LEFT, GUIIconButton::ICON_ARROW_RIGHT})
        make<GUIIconButton>(gallery.place(icon, 32, 32), BuildAtOnce)->setIcon(icon);
    gallery.driver.wait(1);
    gallery.shot(u"game-buttons"_s);
}

TEST_F(PanelTest, AFlashingButtonGoesBackToItsLook)
{
    const auto button = make<GUI_KQ_Button>(gallery.place(u"flash"_s, 140, 32), BuildAtOnce);
    // Kept as the reference for later, so the test needs no assumption about what the resting
    // colours are.
    const ColorTransform atRest = button->colorTransform();
    // Flashes twice, in red.
    button->initFlash(true, 2, 0xFF0000);
    // While it flashes, a second start changes nothing.
    button->initFlash(true, 9, 0x00FF00);
    constexpr double UntilBrightest = 1.4;
    gallery.driver.wait(UntilBrightest);
    EXPECT_GT(button->colorTransform().redOffset, 100);
    // The second start asked for green. An offset of 0 here, beside a high one for red, shows that
    // the first start still rules.
    EXPECT_EQ(button->colorTransform().greenOffset, 0);
    gallery.driver.wait(5);
    EXPECT_EQ(button->colorTransform(), atRest);

    button->initFlash();
    gallery.driver.wait(UntilBrightest);
    EXPECT_NE(button->colorTransform(), atRest);
    // The owner stops the flashing when the player taps the button, which is still springing back then.
    Pointer* const finger = Pointer::getInstance();
    finger->press(gallery.driver.placeOf(button.get()));
    gallery.driver.wait(0.1);
    finger->release(gallery.driver.placeOf(button.get()));
    // Comes right after the release, with no wait between them, so that the stop falls into the
    // springing back.
    button->initFlash(false);
    gallery.driver.wait(3);
    EXPECT_EQ(button->colorTransform(), atRest);
    // Stopping the flash must not cut off the other animation: the button has to reach its full
    // size again as well as its colours.
    EXPECT_EQ(button->scaleX(), 1);
}
