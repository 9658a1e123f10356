#include "core/ui/controls/GUICheckBoxList.h"

#include "core/style/ComponentFactory.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/GUICheckBox.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

class CheckBoxListTest : public testing::Test {
protected:
    CheckBoxListTest()
    {
        ComponentFactory::init({.checkBox = classOf<GUICheckBox>(), .content = classOf<GUIContent>()});
        list = make<GUICheckBoxList>(gallery.place(u"one of four"_s, 140, 140));
        list->setSize();
        list->setMainChbLabel(u"All matches"_s);
        // The list has four boxes, so the fifth text is ignored. A shorter list leaves the other boxes their texts.
        list->setChildChbLabels({u"League"_s, u"Cup"_s, u"Friendly"_s, u"Others"_s, u"too many"_s});
        list->setChildChbLabels({u"League matches"_s});
    }
    void tap(const QString& sLabel) { gallery.driver.tap(sLabel); }
    // Returns the ticks of the boxes from the top: first the main one's.
    QString marks()
    {
        QString marks = mainBox()->bIsSelected() ? u"x "_s : u"- "_s;
        for (const bool bSelected : list->getSelection())
            marks += bSelected ? u'x' : u'-';
        return marks;
    }
    GUICheckBox* mainBox()
    {
        Node* node = gallery.driver.find(u"All matches"_s);
        while (!as<GUICheckBox>(node))
            node = node->parent();
        return as<GUICheckBox>(node);
    }

    Gallery gallery;
    Ref<GUICheckBoxList> list;
};

} // namespace

TEST_F(CheckBoxListTest, TheMainBoxStandsForAll)
{
    tap(u"All matches"_s);
    EXPECT_EQ(marks(), u"x xxxx");
    tap(u"Cup"_s);
    EXPECT_EQ(marks(), u"- x-xx");
    tap(u"Cup"_s);
    EXPECT_EQ(marks(), u"- xxxx");
    tap(u"All matches"_s);
    tap(u"All matches"_s);
    EXPECT_EQ(marks(), u"- ----");

    // The main box is ticked only by a call that asks for it, and only if all others have a tick by then: here the
    // fourth one has none yet when the call for the third one asks. A fifth box does not exist.
    constexpr bool TickMainToo = true;
    for (int i = 0; i < 5; ++i)
        list->setCheckedByIndex(i, true, i == 2 ? TickMainToo : !TickMainToo);
    EXPECT_EQ(marks(), u"- xxxx");
    list->setCheckedByIndex(3, true, TickMainToo);
    EXPECT_EQ(marks(), u"x xxxx");
    list->setChecked(false);
    tap(u"League matches"_s);
    EXPECT_EQ(marks(), u"- x---");
    gallery.driver.wait(1);
    gallery.shot(u"checkBoxList"_s);
}
