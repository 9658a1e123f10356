#include "core/ui/controls/AGUIItemControl.h"

#include "core/events/ElementEvent.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct GUIList : AGUIItemControl {
    using AGUIItemControl::AGUIItemControl;
    void doSelectItemAt(int nIndex) override { calls += u"select %1 "_s.arg(nIndex); }
    void doAddItem(const Ref<ItemData>&, bool) override {}
    void doDeleteItemAt(int nIndex) override { calls += u"delete %1 "_s.arg(nIndex); }

    void onChange(const ElementEvent&) { calls += u"change "_s; }
    QString taken() { return std::exchange(calls, {}).trimmed(); }
    QString calls;
};

class ItemControlTest : public testing::Test {
protected:
    ItemControlTest()
    {
        list->addEventListener(ElementEvent::CHANGE_EVENT, {list.get(), &GUIList::onChange});
        for (const Value& payload : {Value(u"goal"), match, Value::record({{u"id"_s, 7}, {u"name"_s, u"Ann"}})})
            list->addItem(make<ItemData>(payload));
    }

    Gallery gallery;
    const Value match = Value::record({{u"id"_s, 5}});
    Ref<GUIList> list = make<GUIList>(gallery.root);
};

} // namespace

TEST_F(ItemControlTest, SelectsByIndex)
{
    list->selectItemAt(1);
    EXPECT_EQ(list->taken(), u"select 1 change");
    list->selectItemAt(1);
    EXPECT_EQ(list->taken(), QString());
    list->selectItemAt(2, false);
    EXPECT_EQ(list->taken(), u"select 2");
    EXPECT_EQ(list->getLastIndex(), 1);
    EXPECT_THROW(list->selectItemAt(3), Error);
    EXPECT_EQ(list->getSelectedIndex(), 2);
    list->selectItemAt(-1);
    EXPECT_EQ(list->taken(), u"select -1 change");
    EXPECT_FALSE(list->getSelectedItem());
}

TEST_F(ItemControlTest, SelectsByData)
{
    // Records are found as the very same object, texts by their letters.
    EXPECT_EQ(list->getIndexOf(match), 1);
    EXPECT_EQ(list->getIndexOf(match.deepCopy()), -1);
    EXPECT_EQ(list->getIndexOf(u"goal"), 0);

    // Returns the index that is selected after the call.
    const auto chosen = [&](auto&& select) {
        list->resetIndex();
        select();
        return list->getSelectedIndex();
    };
    // selectItem() finds an item by a record that has all the item's values, and maybe more. selectItem2() finds it by
    // some of its values.
    EXPECT_EQ(chosen([&] { list->selectItem(Value::record({{u"id"_s, u"5"}, {u"more"_s, 1}})); }), 1);
    EXPECT_EQ(chosen([&] { list->selectItem(Value::record({{u"id"_s, 7}})); }), -1);
    EXPECT_EQ(chosen([&] { list->selectItem2(Value::record({{u"id"_s, 7}})); }), 2);
    EXPECT_EQ(chosen([&] { list->selectItem2(Value::record()); }), 0);
    EXPECT_EQ(chosen([&] { list->selectItemByCondition([](const Value& data) { return data[u"id"_s].toInt() > 5; }); }),
              2);
}

TEST_F(ItemControlTest, ForgetsDeletedItems)
{
    list->selectItemAt(2, false);
    list->deleteItemAt(0);
    // The index stays when items go, but there is no third item any more.
    EXPECT_EQ(list->getSelectedIndex(), 2);
    EXPECT_FALSE(list->getSelectedItem());
    EXPECT_THROW(list->deleteItemAt(2), Error);
    EXPECT_THROW(list->deleteItemAt(-1), Error);
    list->taken();
    list->deleteAllItems();
    EXPECT_EQ(list->taken(), u"delete 0 delete 0");
    EXPECT_EQ(list->getSelectedIndex(), -1);
    // Functions that a control does not support raise an error.
    list->addItem(make<ItemData>(1));
    EXPECT_THROW(list->replaceItem(0, make<ItemData>(2)), Error);
}
