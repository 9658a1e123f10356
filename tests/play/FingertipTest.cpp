#include "core/events/ElementMouseEvent.h"
#include "core/ui/container/slideShow/GUISlideShowDot.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUISlideShowControl.h"
#include "core/ui/controls/datagrid/GUIDataGridHeaderCell.h"
#include "frame/header/settings/GUISettingsWindow.h"
#include "look/controls/GUIFilterField.h"
#include "look/controls/GUIFlag.h"
#include "play/Play.h"
#include "views/home/screens/profile/GUIScreenProfile.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"

// The finger comes down a little beside what the player means. On a phone of six inches a point of the game is a
// twelfth of a millimetre.
class FingertipTest : public Play {
protected:
    // Taps so many points below the middle of the node's lower edge.
    void tapBelow(Node* node, double way)
    {
        const QRectF box = node->bounds(nullptr);
        tap(QPointF(box.center().x(), box.bottom() + way));
    }
    bool hasBubble() const
    {
        return std::ranges::any_of(parts<GUIContextContainer>(),
                                   [](const Ref<GUIContextContainer>& bubble) { return bubble->bOpen(); });
    }
};

TEST_F(FingertipTest, WhoMissesADotOrAFlagHitsItAllTheSame)
{
    open<GUIScreenProfile>();
    const auto control = parts<GUISlideShowControl>(currentScreen()).front();
    const auto dots = parts<GUISlideShowDot>(control);
    tapBelow(dots.at(1), 6);
    EXPECT_EQ(control->nCurrentPos(), 1);
    tapBelow(dots.at(0), 6);
    EXPECT_EQ(control->nCurrentPos(), 0);

    // Of the flags, one has a layer that takes taps and opens a bubble.
    const auto flags = parts<GUIFlag>(currentScreen());
    const auto flag =
        std::ranges::find_if(flags, [&](const auto& flag) { return !parts<GUIClickLayer>(flag).empty(); });
    ASSERT_NE(flag, flags.end());
    EXPECT_FALSE(hasBubble());
    // Beside the flag, which is 16 wide.
    tap((*flag)->bounds(nullptr).center() - QPointF(20, 0));
    EXPECT_TRUE(hasBubble());
}

// The settings stand in the column of small buttons in the header.
TEST_F(FingertipTest, WhoMissesTheSettingsIsNotLoggedOut)
{
    open<GUIScreenProfile>();
    // Above the settings is the button that logs out.
    tap(driver->placeOf(u"settings"_s) - QPointF(0, 18));
    EXPECT_TRUE(game().bIsLoggedIn());
    EXPECT_FALSE(parts<GUISettingsWindow>().empty());
}

TEST_F(FingertipTest, WhoMissesAFilterOrAHeadingHitsItUnlessHeClosesABubble)
{
    open<GUIScreenTransfers>();
    const auto filters = parts<GUIFilterField>(currentScreen());
    const Ref<GUIFilterField> country = filters.at(0), position = filters.at(3);
    const auto layers = parts<GUIClickLayer>(position);
    const Ref<GUIClickLayer> text = layers.at(0), cross = layers.at(1);
    tapBelow(text, 3);
    ASSERT_TRUE(hasBubble());
    // Chooses a position in the bubble.
    tap(parts<GUIDataGridRow>(parts<GUIContextFilter>().front()).at(1).get());
    EXPECT_FALSE(position->value().isNone());

    // A tap beside the cross that empties the field only closes the open bubble. The next one finds the cross.
    tap(country.get());
    ASSERT_TRUE(hasBubble());
    tapBelow(cross, 3);
    EXPECT_FALSE(hasBubble());
    EXPECT_FALSE(position->value().isNone());
    tapBelow(cross, 3);
    EXPECT_TRUE(position->value().isNone());

    // A heading of the list is hit from a little above, too.
    const Ref<GUIDataGridHeaderCell> heading = parts<GUIDataGridHeaderCell>(currentScreen()).at(3);
    int nTaps = 0;
    heading->addEventListener(ElementMouseEvent::CLICK_EVENT, {heading.get(), [&] { ++nTaps; }});
    tap(QPointF(heading->bounds(nullptr).center().x(), heading->bounds(nullptr).top() - 3));
    EXPECT_EQ(nTaps, 1);
}
