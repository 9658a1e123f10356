#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/digitsDisplay/GUIDigitsDisplay.h"
#include "elements/slotMachine/GUISlotMachine.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

using Descriptor = GUISlotMachineBarrelElementDescriptor;

struct Owner : Object {
    void onComplete() { ++nCompleted; }
    void onReady() { ++nReady; }
    int nCompleted = 0;
    int nReady = 0;
};

QString labels(const GUIDigitsDisplay* display)
{
    QStringList aLabels;
    for (const Ref<GUIElement>& digit : display->getDigits())
        aLabels.append(as<GUIDigit>(digit)->txtLabel()->sText());
    return aLabels.join(u'|');
}

class SlotMachineTest : public testing::Test {
protected:
    SlotMachineTest()
    {
        initGameLook();
        GLocale::setLangString(u"label_questionmark"_s, u"?"_s);
        descriptor->sBarrelElementType = Descriptor::SLOT_MACHINE_BARREL_ELEMENT_LABEL;
        descriptor->nBarrelElementSize = 20;
        descriptor->barrelElementLabelStyle->bBold = true;
        descriptor->barrelElementLabelStyle->nColor = GUIDigit::COLOR_LABEL;
        descriptor->barrelElementLabelStyle->nIdFormat = StyleGUIText::STD_L;
    }

    Ref<GUIDigitsDisplay> display(const QString& caption, int nLeft, int nRight, bool hasDecimalPoint)
    {
        const auto display = make<GUIDigitsDisplay>(gallery.place(caption, 110, 26));
        StyleGUIDigitsDisplay& style = *display->styleDigitsDisplay();
        style.nDigitsLeft = nLeft;
        style.nDigitsRight = nRight;
        style.hasDecimalPoint = hasDecimalPoint;
        style.styleDigit->sBackgroundStyle = StyleGUIDigit::GUI_DIGIT_BACKGROUND_STYLE_BARREL;
        style.styleDigit->styleGUITextLabel->nIdFormat = StyleGUIText::STD_L;
        display->setSize(100, 26);
        return display;
    }

    // Makes reels with the digits 1 to 9 and 0 over a display.
    Ref<GUISlotMachine> reels(GUIDigitsDisplay* display)
    {
        const auto reels = make<GUISlotMachine>(as<KQSprite>(display->parent()));
        reels->barrelElementDescriptor = descriptor;
        reels->setTargets(display->getDigits());
        reels->setSlotElements(u"1 2 3 4 5 6 7 8 9 0"_s.split(u' '));
        reels->nTargetsSize(26);
        reels->addEventListener(GUISlotMachine::SLOTMACHINE_READY, {owner.get(), &Owner::onReady});
        reels->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onComplete});
        reels->setSize(100, 26);
        return reels;
    }

    // Returns what the windows of the reels show; "~" stands for a reel between two elements.
    QString seen(GUISlotMachine* reels, const GUIDigitsDisplay* display)
    {
        QString sSeen;
        for (const Ref<GUIElement>& digit : display->getDigits()) {
            // An element of 20 points lies in the middle of its window of 26.
            const QPointF corner = digit->localToGlobal({3, 3});
            QString sElement = u"~"_s;
            for (const Ref<GUIText>& text : gallery.driver.parts<GUIText>(reels)) {
                if ((text->parent()->localToGlobal({}) - corner).manhattanLength() < 0.001)
                    sElement = text->sText();
            }
            sSeen += sElement;
        }
        return sSeen;
    }

    Gallery gallery{0xE8E8E8};
    Ref<Descriptor> descriptor = make<Descriptor>();
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(SlotMachineTest, DigitsShowANumberCharacterByCharacter)
{
    const struct {
        int nLeft;
        int nRight;
        bool hasDecimalPoint;
        std::vector<std::pair<double, const char*>> values;
    } displays[] = {
        {1, 1, true, {{5, "5|0"}, {5.5, "5|5"}, {0.5, "0|5"}, {3.64, "3|6"}, {10.5, "10|5"}}},
        // Without a point, a number that is too long changes nothing.
        {1, 1, false, {{17, "1|7"}, {7, "0|7"}, {100, "0|7"}, {-5, "-|5"}}},
        {2, 1, true, {{12.5, "1|2|5"}, {12, "1|2|0"}, {5, "0|5|0"}}},
        {1, 3, true, {{3.125, "3|1|2|5"}}},
    };
    for (const auto& [nLeft, nRight, hasDecimalPoint, values] : displays) {
        const auto digits = display(u"digits"_s, nLeft, nRight, hasDecimalPoint);
        for (const auto& [value, expected] : values) {
            digits->setValue(value);
            EXPECT_EQ(labels(digits), QString::fromLatin1(expected)) << value;
        }
    }
    const auto digits = display(u"covered"_s, 1, 1, true);
    digits->setCovered();
    EXPECT_EQ(labels(digits), u"?|?"_s);
    digits->clear();
    EXPECT_EQ(labels(digits), u"|"_s);
    // Displays with and without a point line up, one below the other.
    EXPECT_EQ(digits->getDigits()[1]->x(), display(u""_s, 1, 1, false)->getDigits()[1]->x());
}

TEST_F(SlotMachineTest, ABoxShowsAnIconInPlaceOfItsCharacter)
{
    const auto digit = make<GUIDigit>(gallery.place(u"digit"_s, 26, 26));
    digit->setSize(26, 26);
    digit->addIcon(u"icons/header_star.swf"_s, u"center"_s);
    digit->addIcon(u"icons/info.swf"_s, u"left"_s);
    // The second icon takes the place of the first one, and stays in the middle.
    const auto* icon = as<GUIImage>(digit->childAt(1));
    EXPECT_EQ(icon->getPosition(), QPointF(4, 4));
    EXPECT_EQ(icon->sImage(), u"icons/info.swf"_s);
    EXPECT_FALSE(digit->txtLabel()->visible());
    digit->setLabel(u"7"_s);
    EXPECT_TRUE(digit->txtLabel()->visible());
    EXPECT_FALSE(icon->visible());
}

TEST_F(SlotMachineTest, ReelsEndOnWhatTheyAreTold)
{
    const auto digits = display(u"strength"_s, 1, 1, true);
    const auto machine = reels(digits);
    EXPECT_EQ(owner->nReady, 1);
    machine->start();
    gallery.driver.wait(4);
    EXPECT_EQ(owner->nCompleted, 0);
    // The elements at which the reels stop, and what they show then. 10 stands for the first element, as 0 does.
    for (const auto& [aStops, sShown] : std::vector<std::pair<QList<int>, QString>>{
             {{4, 7}, u"58"_s}, {{0, 9}, u"10"_s}, {{10, 1}, u"12"_s}, {{8, 0}, u"91"_s}}) {
        const int nBefore = owner->nCompleted;
        machine->stop(aStops);
        EXPECT_TRUE(gallery.driver.waitFor([&] { return owner->nCompleted > nBefore; }, 2));
        EXPECT_EQ(seen(machine, digits), sShown);
        gallery.driver.wait(3);
        EXPECT_EQ(owner->nCompleted, nBefore + 1);
        EXPECT_EQ(seen(machine, digits), sShown);
        machine->restart();
        gallery.driver.wait(1);
    }
    // An unknown index leaves the reel to chance.
    machine->stop({11, -1});
    gallery.driver.wait(3);
    EXPECT_FALSE(seen(machine, digits).contains(u'~'));
}

TEST_F(SlotMachineTest, ReelsCanBeginAndEndOneAfterTheOther)
{
    const auto digits = display(u"three"_s, 2, 1, false);
    const auto machine = reels(digits);
    // These indexes are those of the elements 2, 3 and 4.
    machine->stop({1, 2, 3});
    constexpr int SecondsBetween = 1;
    machine->start(SecondsBetween);
    gallery.driver.wait(1.5);
    EXPECT_EQ(seen(machine, digits).left(1), u"2"_s);
    // The first reel stands already, but after a reset all three count anew.
    constexpr bool Restart = true;
    machine->reset(Restart);
    machine->stop({4, 5, 6});
    // The last reel begins two seconds after the first one, and needs about one more.
    gallery.driver.wait(2.5);
    EXPECT_EQ(owner->nCompleted, 0);
    gallery.driver.wait(1);
    EXPECT_EQ(owner->nCompleted, 1);
    EXPECT_EQ(seen(machine, digits), u"567"_s);
}

TEST_F(SlotMachineTest, FastReelsSlowDownFirst)
{
    const auto digits = display(u"slow"_s, 1, 0, false);
    descriptor->bStopWithSlowDown = true;
    descriptor->nBarrelSpeed = 0.3;
    const auto machine = reels(digits);
    machine->start();
    machine->stop({2});
    // 1.5 s to begin with, a slow turn of 1.8 s, and as long to stop.
    gallery.driver.wait(5);
    EXPECT_EQ(owner->nCompleted, 0);
    gallery.driver.wait(0.2);
    EXPECT_EQ(owner->nCompleted, 1);
    EXPECT_EQ(seen(machine, digits), u"3"_s);
}

TEST_F(SlotMachineTest, Pictures)
{
    const auto standard = make<GUIDigit>(gallery.place(u"standard"_s, 26, 26));
    standard->setSize(26, 26);
    standard->setLabel(u"7"_s);
    const auto icon = make<GUIDigit>(gallery.place(u"icon"_s, 26, 26));
    icon->styleDigit()->sBackgroundStyle = StyleGUIDigit::GUI_DIGIT_BACKGROUND_STYLE_BARREL;
    icon->styleDigit()->rounding.setAll(5);
    icon->styleDigit()->styleGUIImage->bImageTinted = true;
    icon->setSize(26, 26);
    icon->addIcon(u"icons/header_star.swf"_s, u"center"_s);
    display(u"a value"_s, 1, 1, true)->setValue(5.5);
    display(u"without a point"_s, 1, 1, false)->setValue(17);
    display(u"covered"_s, 1, 1, true)->setCovered();
    display(u"longer"_s, 2, 1, true)->setValue(12.5);
    reels(display(u"reels at rest"_s, 1, 1, true));
    const auto stopped = reels(display(u"reels that show 5.5"_s, 1, 1, true));
    stopped->stop({4, 4});
    stopped->start();
    gallery.driver.wait(3);
    reels(display(u"reels that turn"_s, 1, 1, true))->start();
    gallery.driver.wait(1.33);
    gallery.shot(u"slot-machines"_s);
}
