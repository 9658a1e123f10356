/*
 * Follows a PanelRead through its states on a panel: loading, empty, refused and content. Failures
 * come with a button, which the tests find by its class and tap to see whether the callback given
 * to showFailure() runs. Two further tests check where loading circle and note stand in a bubble,
 * and what the button does once its read is gone.
 */
#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Content.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// The read is a member, so it is destroyed before the base class, while the panel it points to
// still has its content.
struct Panel : GUI_KQ_Content {
    using GUI_KQ_Content::GUI_KQ_Content;
    PanelRead read{this};
};

} // namespace

TEST(PanelReadTest, SaysHowTheReadGoes)
{
    Gallery gallery;
    const auto panel = [&](const QString& caption, double w, double h) {
        const auto made = make<Panel>(gallery.place(caption, w, h));
        made->setSize(w, h);
        return made;
    };
    panel(u"loading"_s, 300, 200)->read.showLoading();
    const auto empty = panel(u"empty"_s, 300, 200);
    empty->read.showEmpty();

    int nTries = 0;
    const auto refused = panel(u"refused"_s, 300, 200);
    refused->read.showLoading();
    refused->read.showFailure([&] { ++nTries; });
    const auto content = panel(u"refused later"_s, 400, 300);
    // Here the failure comes after content was shown, unlike in the panel above, which goes from
    // loading straight to failure.
    content->read.showContent();
    content->read.showFailure([&] { nTries += 10; });
    panel(u"small"_s, 180, 110)->read.showFailure([] {});
    gallery.shot(u"panel-read"_s);

    const auto buttons = [&](Panel* within) { return gallery.driver.parts<GUI_KQ_Button>(within); };
    // These are assertions and not expectations, because front() below must not be called on an
    // empty list.
    ASSERT_EQ(buttons(refused).size(), 1);
    ASSERT_EQ(buttons(content).size(), 1);
    gallery.driver.tap(buttons(refused).front().get());
    gallery.driver.tap(buttons(content).front().get());
    // Each button has counted in its own way: 1 and 10.
    EXPECT_EQ(nTries, 11);
    // The tap has removed the note with its button. If the next try fails too, another note comes, and goes as soon as
    // there is content.
    EXPECT_TRUE(buttons(refused).empty());
    refused->read.showFailure([] {});
    refused->read.showContent();
    EXPECT_TRUE(gallery.driver.parts<GUIText>(refused).empty());
}

// A bubble needs a test of its own, since its origin is the point from which it grows, and not its corner.
TEST(PanelReadTest, LiesInTheMiddleOfABubble)
{
    Gallery gallery;
    const auto element = make<GUI_KQ_Content>(gallery.place(u"element"_s, 30, 30));
    element->setSize(30, 30);
    element->move(300, 300);
    Sprite* const usualLayer = nullptr;
    const auto bubble = make<GUISimpleContextContainer>(element, usualLayer, BuildLater);
    bubble->setSize(320, 240);
    const auto middleOf = [](const Node* node, const QSizeF& size) {
        return node->localToGlobal({size.width() / 2, size.height() / 2});
    };
    // The middle is taken from the container and turned into global coordinates. Parts with other
    // parents and origins can then be compared with it directly.
    const QPointF middle = middleOf(bubble->getContainer(), {320, 240});
    const auto isInTheMiddle = [&](GUIElement* part) {
        const QPointF way = middleOf(part->getContent(), {part->width(), part->height()}) - middle;
        // Allows a distance of less than 2 pixels, which leaves room for rounding.
        return std::hypot(way.x(), way.y()) < 2;
    };
    PanelRead read(bubble);
    read.showLoading();
    // The read shows the bubble's own loading icon, so this is the circle to measure.
    EXPECT_TRUE(isInTheMiddle(bubble->loadingIcon()));
    read.showFailure([] {});
    EXPECT_TRUE(isInTheMiddle(gallery.driver.parts<GUI_KQ_Content>(bubble).front()));
}

TEST(PanelReadTest, EndsBeforeItsPanel)
{
    Gallery gallery;
    const auto panel = make<GUI_KQ_Content>(gallery.place(u"refused"_s, 300, 200));
    panel->setSize(300, 200);
    int nTries = 0;
    // Held by a pointer, so that the read can end while its panel lives on.
    auto read = std::make_unique<PanelRead>(panel);
    read->showFailure([&] { ++nTries; });
    // Fetched while the note is surely there, and held so that the button can still be tapped
    // after the read has ended.
    const auto button = gallery.driver.parts<GUI_KQ_Button>(panel).front();
    read = nullptr;
    gallery.driver.tap(button.get());
    EXPECT_EQ(nTries, 0) << "the button has outlived its read";
}
