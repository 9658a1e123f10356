#include "look/panels/GUISimpleWindow.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUIInfoContainer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Owns a window, and counts what the player does. With bDestroys it ends the window that he closes.
struct Owner : Object {
    void onClose(const ElementEvent& event)
    {
        ++nClosed;
        if (bDestroys)
            event.element()->destroy();
    }
    void onClick() { ++nClicked; }

    int nClosed = 0;
    int nClicked = 0;
    bool bDestroys = false;
};

// A window without a cross and without a panel.
struct GUIBareWindow : GUISimpleWindow {
    using GUISimpleWindow::GUISimpleWindow;
    void init() override
    {
        GUISimpleWindow::init();
        styleGUISimpleWindow()->bCloseButton = styleGUISimpleWindow()->bDrawInnerContainer = false;
    }
};

} // namespace

TEST(SimpleWindowTest, TheCrossOnlyTellsTheOwnerWhoEndsIt)
{
    Gallery gallery;
    initGameLook();
    const auto owner = make<Owner>();
    // The window covers this button.
    const auto below = make<GUI_KQ_Button>(gallery.root, BuildAtOnce);
    below->move(500, 300);
    below->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onClick});

    const auto window = make<GUISimpleWindow>(gallery.root, BuildAtOnce);
    window->move(100, 150);
    window->setTitle(u"Choose a theme for your stadium"_s);
    window->addEventListener(ElementEvent::CLOSE_EVENT, {owner.get(), &Owner::onClose});
    gallery.driver.wait(0.2);
    gallery.driver.shot(u"simple-window"_s);
    // The window is 824 points wide and 452 high. Its panel leaves the title and the margins free.
    EXPECT_EQ(window->containerInside()->width(), 804);
    EXPECT_EQ(window->containerInside()->height(), 400);
    gallery.driver.tap(below);
    EXPECT_EQ(owner->nClicked, 0);

    // The middle of the cross, in the upper right corner of the window.
    constexpr QPointF Cross(802, 20);
    const QPointF crossOnStage = window->localToGlobal(Cross);
    gallery.driver.tap(crossOnStage);
    EXPECT_EQ(owner->nClosed, 1);
    EXPECT_FALSE(window->bIsDestroyed());
    owner->bDestroys = true;
    gallery.driver.tap(crossOnStage);
    EXPECT_EQ(owner->nClosed, 2);
    gallery.driver.tap(below);
    EXPECT_EQ(owner->nClicked, 1);

    const auto bare = make<GUIBareWindow>(gallery.root, BuildAtOnce);
    EXPECT_FALSE(bare->containerInside());
    // This window has no cross there, and the tap does nothing.
    gallery.driver.tap(bare->localToGlobal(Cross));
}
