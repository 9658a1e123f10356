#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/contextContainer/GUIInfoContextContainer.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Notes whether a bubble had its text when it told that it is open.
struct Owner : Object {
    void onOpened(const ElementEvent& event)
    {
        bWasComplete = as<GUIInfoContextContainer>(event.element())->txt() != nullptr;
    }
    bool bWasComplete = false;
};

} // namespace

TEST(InfoBubbleTest, IsCompleteWhenItTellsThatItIsOpen)
{
    Gallery gallery;
    initGameLook();
    GLocale::setLangString(u"text_line"_s, u"The ball is round."_s);
    GLocale::setLangString(u"text_lines"_s,
                           u"Hello ##name##! Choose a name under which the other managers know you, "
                           u"and a password that only you know."_s);
    const auto owner = make<Owner>();
    // Adds a bubble at a button of its own. It opens in setSize().
    const auto add = [&](const QString& caption, double h, auto&& change) {
        const auto element = make<GUI_KQ_Button>(gallery.place(caption, 460, 110));
        element->move(0, 40);
        element->setSize(60);
        const auto bubble = make<GUIInfoContextContainer>(element);
        bubble->addEventListener(ElementEvent::OPENED_EVENT, {owner.get(), &Owner::onOpened});
        change(*bubble->styleGUIInfoContextContainer());
        bubble->setSize(296, h);
        EXPECT_TRUE(std::exchange(owner->bWasComplete, false));
        return bubble;
    };
    const auto plain = [](StyleGUIInfoContextContainer&) {};
    const auto noIcon = [](StyleGUIInfoContextContainer& style) { style.bShowIcon = false; };
    const GUIInfoContextContainer::Content lines = {
        .sIcon = u"icons/info.swf"_s, .sLocaId = u"text_lines"_s, .oReplace = Value::record({{u"name"_s, u"Robin"}})};
    const auto bubble = add(u"icon"_s, 80, plain);
    bubble->setData({.sIcon = u"icons/countdown_clock.swf"_s, .sLocaId = u"text_line"_s});
    // The text stands beside the icon: 64 are the icon's 40 and a margin of 12 on both sides, and the panel in the
    // bubble is 280 wide.
    EXPECT_EQ(bubble->txt()->x(), 64);
    EXPECT_EQ(bubble->txt()->width(), 204);
    add(u"lines"_s, 100, plain)->setData(lines);
    add(u"no icon"_s, 100, noIcon)->setData(lines);
    const auto resized = add(u"resized"_s, 60, noIcon);
    resized->setData(lines);
    resized->resize(360, 100);
    resized->setData(lines);
    gallery.driver.wait(1);
    gallery.shot(u"info bubbles"_s);
}
