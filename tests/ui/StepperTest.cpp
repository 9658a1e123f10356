#include "look/controls/GUIStepper.h"

#include "core/events/ElementEvent.h"
#include "core/style/StyleFactory.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUIIconButton.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onChange(const ElementEvent&) { ++nChanges; }
    int taken() { return std::exchange(nChanges, 0); }
    int nChanges = 0;
};

class StepperTest : public testing::Test {
protected:
    StepperTest()
    {
        StyleFactory::init({.stepper = &GUIStepper::createStyle});
        stepper = make<GUIStepper>(gallery.root);
        stepper->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        stepper->move(100, 100);
    }
    static constexpr bool ShowsFirst = true;
    void fill(int nItems, bool bShowsFirst)
    {
        stepper->setSize();
        for (int i = 0; i < nItems; ++i)
            stepper->addItem(make<ItemDataLabel>(u"item %1"_s.arg(i)), bShowsFirst);
        owner->taken();
    }
    // Tap the arrow on that side. Return the index that the stepper tells then; -1 if it tells nothing.
    int left() { return tap({112, 114}); }
    int right() { return tap({228, 114}); }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUIStepper> stepper;

private:
    int tap(const QPointF& place)
    {
        gallery.driver.tap(place);
        EXPECT_LE(owner->nChanges, 1);
        return owner->taken() ? stepper->getSelectedIndex() : -1;
    }
};

} // namespace

TEST_F(StepperTest, LeadsAround)
{
    fill(3, !ShowsFirst);
    EXPECT_EQ(stepper->txtLabel()->sText(), QString());
    // Nothing is selected yet, so the arrows do nothing.
    EXPECT_EQ(right(), -1);
    stepper->selectItemAt(1);
    EXPECT_EQ(owner->taken(), 1);
    EXPECT_EQ(right(), 2);
    EXPECT_EQ(right(), 0);
    EXPECT_EQ(left(), 2);
    EXPECT_EQ(stepper->txtLabel()->sText(), u"item 2");
    // A stepper always shows an item: -1 stands for the first one.
    stepper->selectItemAt(-1);
    EXPECT_EQ(stepper->getSelectedIndex(), 0);
}

TEST_F(StepperTest, StopsAtTheEnds)
{
    stepper->styleGUIStepper()->bCycling = false;
    fill(3, ShowsFirst);
    EXPECT_EQ(stepper->getSelectedIndex(), 0);
    EXPECT_EQ(left(), -1);
    EXPECT_EQ(right(), 1);
    EXPECT_EQ(right(), 2);
    EXPECT_EQ(right(), -1);
    EXPECT_EQ(left(), 1);
}

TEST_F(StepperTest, TakesTapsOnlyWhileEnabled)
{
    // enable() shows the current item and tells of it, even while there are no items.
    stepper->setSize();
    stepper->enable();
    EXPECT_EQ(owner->taken(), 1);
    stepper->addItem(make<ItemDataLabel>(u"A"_s), !ShowsFirst);
    stepper->addItem(make<ItemDataLabel>(u"B"_s), !ShowsFirst);

    // Disabled, it shows what is selected, but takes no taps.
    stepper->disable();
    EXPECT_EQ(right(), -1);
    constexpr bool TellsChange = true;
    stepper->selectItemAt(0, !TellsChange);
    EXPECT_EQ(stepper->txtLabel()->sText(), u"A");
    EXPECT_EQ(right(), -1);

    stepper->enable();
    EXPECT_EQ(owner->taken(), 1);
    EXPECT_EQ(right(), 1);
}

TEST(StepperGallery, Steppers)
{
    StyleFactory::init({.stepper = &GUIStepper::createStyle});
    Gallery gallery;
    const auto add = [&](const QString& caption, const QString& sLabel, auto&& change) {
        KQSprite* box = gallery.place(caption, 140, 28);
        box->graphics().beginFill(0, 0.15);
        box->graphics().drawRect(0, 0, 140, 28);
        const auto stepper = make<GUIStepper>(box);
        change(*stepper->styleGUIStepper());
        stepper->setSize();
        stepper->addItem(make<ItemDataLabel>(sLabel));
        return stepper;
    };
    const auto plain = [](StyleGUIStepper&) {};
    add(u"plain"_s, u"Defence"_s, plain);
    add(u"long text, cut"_s, u"All players of the first squad"_s, plain);
    add(u"right to left"_s, u"حراس المرمى"_s, plain);
    add(u"one item, not cycling"_s, u"Defence"_s, [](StyleGUIStepper& style) { style.bCycling = false; });
    add(u"bold, arrows further out"_s, u"Defence"_s, [](StyleGUIStepper& style) {
        style.bBoldLabel = true;
        style.nArrowOffset = 6;
    });
    add(u"disabled"_s, u"Defence"_s, plain)->disable();
    gallery.driver.wait(0.5);
    gallery.shot(u"steppers"_s);
}
