/*
 * Runs one leak check over a long list of element classes. For a listed class, create() picks a
 * way to construct it, use() drives it through typical work, and the element is destroyed a moment
 * later. The test does this once to warm up, notes the pool indexes, repeats it a hundred times
 * and compares. Pools, the creation counter and the window layers are static state, so what an
 * element leaves there can be seen after the element itself is gone.
 */
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/Controller.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/container/GUIContainer.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/container/GUIValueContainer.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIArrowButton.h"
#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUICheckBoxList.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIComboBox.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIFormField.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/controls/GUIRadioButtonBox.h"
#include "core/ui/controls/GUISpinner.h"
#include "core/ui/controls/GUITendencyBar.h"
#include "core/ui/controls/GUITendencyCircle.h"
#include "core/ui/controls/GUIValueBar.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/ui/popup/GUIPopUpDecision.h"
#include "core/ui/text/GUIAutoScrollText.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/GUITextInputMobile.h"
#include "core/ui/text/textExtended/GUITextExtended.h"
#include "core/ui/window/GUIWindow.h"
#include "elements/pushButton/GUIPushButton.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUIMultiList.h"
#include "look/controls/GUISeparatorMultiList.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/GUIStepper.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUISimpleWindow.h"
#include "look/popups/GUINoInternetPopUp.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

// What a class of elements leaves behind adds up over an evening of play. Each class is made, used and destroyed a
// hundred times. Add yours to the list, with a use() if it needs more than a size.
namespace {

// Serves the listed classes that have no specialization below, such as GUIImage or GUIContainer. A
// specialization is matched by the exact type: a class derived from one of those below still lands
// here until it gets its own. startWaiting() gives the element a loading circle, so the clean-up
// of that child is covered too.
template <class T>
void use(T& element)
{
    element.setSize(100, 40);
    element.startWaiting();
}
template <>
void use(GUIText& text)
{
    // The doubled backslash hands over a backslash and an n, not a line break character.
    text.setText(u"Two\\nlines"_s);
    // Nothing stops the flashing, so destroy() meets the text while it is still at it.
    text.startFlashing();
}
template <>
void use(GUIButton& button)
{
    button.setSize();
    button.setLabel(u"Save"_s);
    button.addIcon(u"icons/feet.swf"_s);
    button.disableLoading();
}
template <>
void use(GUILoadingCircle& circle)
{
    circle.styleGUILoadingCircle()->bShowLoadingText = true;
    circle.setSize(30, 30);
    circle.start();
}
template <>
void use(GUIMovie& movie)
{
    movie.setSize(20, 20);
    movie.loadMovie(u"icons/feet.swf"_s);
}
// The empty body keeps the general use() away, with its size and its loading circle. Here making
// and destroying the element is the whole exercise.
template <>
void use(GUIWindowCloseButton&)
{}
template <>
void use(GUITextHtml& text)
{
    text.setText(u"One "_s + GUITextHtml::createLinkTag(u"link"_s));
}
template <>
void use(GUIAutoScrollText& text)
{
    text.setSize(20, 20);
    text.setText(u"Wider than its box"_s);
}
template <>
void use(GUITextExtended& text)
{
    text.setSize(200, 20);
    // The second round sets a text over one that already holds an image, so the parts of a
    // replaced text are checked as well as those of the last one.
    for (int i = 0; i < 2; ++i)
        text.setHtmlText(GUITextExtended::ImageTagObject(1, u"icons/feet.swf"_s, 13, 13) + u" 74"_s);
}
template <>
void use(GUIValueBar& bar)
{
    bar.styleGUIValueBar()->bShowPercentLabel = true;
    bar.setSize();
    bar.setValue(50);
}
template <>
void use(GUITendencyCircle& circle)
{
    circle.setSize();
    circle.setValueAndTendency(50, 1);
}
template <>
void use(GUITendencyBar& bar)
{
    bar.setSize();
    bar.setValueAndTendency(50, 1);
}
template <>
void use(GUIStepper& stepper)
{
    stepper.setSize();
    stepper.addItem(make<ItemDataLabel>(u"Defence"_s));
}
template <>
void use(GUISpinner& wheel)
{
    wheel.setSize(200, 110);
    wheel.addItemColumn(u"name"_s);
    // Two items are needed because positions count from 0: selectItemAt(1) below turns to the
    // second one.
    for (int i = 0; i < 2; ++i)
        wheel.addItem(make<ItemData>(Value::record({{u"name"_s, i}})));
    wheel.selectItemAt(1);
}
template <>
void use(GUIComboBox& box)
{
    box.setSize(200, 30);
    box.addItem(make<ItemData>(Value::record({{u"displayingData"_s, u"Defence"_s}})));
    box.selectItemAt(0);
}
template <>
void use(GUIRadioButtonBox& box)
{
    box.setSize();
    box.addItem(make<ItemDataLabel>(u"Defence"_s));
    box.selectItemAt(0);
}
template <>
void use(GUITextInputMobile& input)
{
    input.setSize(100, 20);
    input.setFocus();
}
template <>
void use(GUIWindow& window)
{
    window.styleGUIWindow()->bIsModal = window.styleGUIWindow()->bIsDraggable = true;
    window.setSize(400, 300);
}
template <>
void use(GUIPopUpDecision& popup)
{
    popup.setMessage(u"Sure?"_s);
}
template <>
void use(GUIContextContainer& context)
{
    context.styleGUIContextContainer()->bDrawLightBG = true;
    // The bubble is due to close after 1000 milliseconds, but live() destroys it after about 50,
    // so the closing is still outstanding at that time.
    context.styleGUIContextContainer()->nMillisecondsToClose = 1000;
    context.setSize();
}
template <>
void use(GUIClickTooltip& tooltip)
{
    tooltip.setText(u"Not yet"_s);
    tooltip.open();
}
template <>
void use(GUIFormField& field)
{
    field.setSize();
    field.setHint(u"Name"_s);
    // Highlight and focus are both left on, so that destroy() has to cope with an element that
    // still holds them.
    field.highlight(true);
    field.setFocus();
}
template <>
void use(GUIInfoContainer& container)
{
    container.styleGUIInfoContainer()->bDrawZigZagTitleBG = true;
    container.setSize(100, 90);
}
template <>
void use(GUIPushButton& button)
{
    button.setSize();
    for (int i = 0; i < 2; ++i)
        button.addContent(GUIPushButton::ColorLayer{{0x739A3F}}, GUIPushButton::FlagLayer{u"flags/de.swf"_s});
    button.setOuterTextLabels(u"DE"_s);
    button.disable();
}
template <>
void use(GUIStatusBar& bar)
{
    bar.setSize(300, 40);
    bar.setBar(GUIStatusBar::COLOR_STATUS_BAR_RED, u"icons/info.swf"_s, u"label_counter"_s, true, 10);
}
template <>
void use(GUISimpleWindow& window)
{
    window.setSize();
}
template <>
void use(GUINoInternetPopUp&)
{}
template <>
void use(GUIBlittedScrollPane& pane)
{
    pane.setSize(100, 40);
    // The text goes into the pane's inner container, not into the pane. update(true) follows once
    // the content is there, and the scrolling it starts next is not stopped before destroy().
    make<GUIText>(pane.getContainer())->setText(u"A\\nlong\\ntext"_s);
    pane.update(true);
    pane.startScroll();
}
template <>
void use(GUIDataGrid& grid)
{
    grid.styleGUIDataGrid()->bHasScrollPane = grid.styleGUIDataGrid()->bHasOutline = true;
    grid.setSize(200, 100);
    // The column comes before the rows, whose records refer to it by its key "name".
    grid.addColumn(u"name"_s, 1, classOf<GUIDataGridCell_TextTooltip>(), {.sLabel = u"Name"_s});
    for (int i = 0; i < 5; ++i)
        grid.addRow(Value::record({{u"name"_s, CellText{.sText = QString::number(i), .sTooltip = u"Why"_s}}}));
    grid.sort();
    grid.selectRow(2);
    // Deletes the row that has just been selected. Of the five rows four remain for destroy(), and
    // what belonged to the deleted one must have been given back too.
    grid.deleteRow(2);
}
template <>
void use(GUIDatagridContainer& container)
{
    // Must be set before the grid is fetched: the cast below is to a reference and throws
    // std::bad_cast if the container holds another kind of grid.
    container.styleGUIDatagridContainer()->bPageable = true;
    container.setSize(300, 200);
    auto& grid = dynamic_cast<GUI_KQ_DataGridPageable&>(*container.dataGrid());
    grid.addColumn(u"name"_s, 1);
    grid.configurePaging(2, 1);
    grid.setData({Value::record({{u"name"_s, u"Ann"_s}})}, 1);
}
template <>
void use(GUIMultiList& list)
{
    list.setSize(300, 100);
    list.addLeftSectionColumn(u"name"_s);
    list.addRightSectionColumn(u"points"_s);
    list.addRow(Value::record({{u"name"_s, u"Ann"_s}}), {});
    list.dgHeaderLeftSection()->sort(0);
    list.selectRow(0);
}
template <>
void use(GUISeparatorMultiList& list)
{
    list.setSize(300, 100);
    list.addItem(u"Bids"_s);
    list.addLeftSectionColumn(0, u"name"_s);
    list.addRow(0, Value::record({{u"name"_s, u"Ann"_s}}), {});
    list.addRowOverlay(0, 0);
}

// Windows and popups know their own layer, and bubbles need an anchor at which they stand.
template <class T>
Ref<T> create(const Ref<GUIElement>& anchor, const Ref<KQSprite>& parent)
{
    // The first branch that fits is taken, so the two bubble bases are asked about before the
    // general question of a parent. Branches not taken are not compiled for T, which lets each
    // call a constructor that other classes lack. A class that accepts no parent sprite ends in
    // the last branch.
    if constexpr (std::is_base_of_v<GUITooltip, T>)
        return make<T>(anchor);
    else if constexpr (std::is_base_of_v<GUISimpleContextContainer, T>)
        return make<T>(anchor, nullptr, BuildLater);
    else if constexpr (std::is_constructible_v<T, KQSprite*>)
        return make<T>(parent);
    else
        return make<T>();
}

// The test below is instantiated once for each type in the list and gets a fresh gallery each
// time. The static pools outlive it, which is why the test compares them with a baseline and not
// with fixed numbers.
template <class T>
class LifeTest : public testing::Test {
protected:
    Gallery gallery;
};

using Classes =
    testing::Types<GUIText, GUILoadingCircle, GUIImage, GUIButton, GUIWindowCloseButton, GUIClickLayer, GUIArrowButton,
                   GUIContainer, GUIContent, GUIValueContainer, GUITextHtml, GUIAutoScrollText, GUITextExtended,
                   GUIValueBar, GUITendencyCircle, GUITendencyBar, GUIStepper, GUIRadioButtonBox, GUITextInputMobile,
                   GUIFormField, GUIWindow, GUIPopUpDecision, GUIContextContainer, GUIClickTooltip, GUISpinner,
                   GUIComboBox, GUICheckBoxList, GUIInfoContainer, GUISimpleWindow, GUIPushButton, GUIStatusBar,
                   GUINoInternetPopUp, GUIBlittedScrollPane, GUIDataGrid, GUIDatagridContainer, GUIMultiList,
                   GUISeparatorMultiList, GUIMovie>;
TYPED_TEST_SUITE(LifeTest, Classes);

} // namespace

TYPED_TEST(LifeTest, LeavesNothingBehind)
{
    // Lets nCreationCounter() count the elements that were made and not destroyed yet.
    GUIElement::bDebugging(true);
    // Shared by all rounds and made before the baseline is taken, so it does not count as a
    // difference. It has no parent, which keeps it out of the check that the gallery's root is
    // empty.
    const auto anchor = make<GUIElement>();
    const auto live = [&] {
        // The fixture is a template, so its members are found through this-> and not by their
        // plain names.
        const Ref<TypeParam> element = create<TypeParam>(anchor, this->gallery.root);
        use(*element);
        // Gives what use() has started a little time to run, so that elements are destroyed in the
        // middle of their work and not just after being made.
        this->gallery.driver.wait(0.05);
        element->destroy();
    };
    // The first one fills the pools, from which all others take their sprites and shapes.
    live();
    // The check is for equality, so even a small loss shows: a class that keeps one sprite per
    // round would be 100 sprites away from this baseline at the end.
    const quint32 nSprites = SpritePool::nIndex(), nShapes = ShapePool::nIndex();
    for (int i = 0; i < 100; ++i)
        live();
    EXPECT_EQ(SpritePool::nIndex(), nSprites);
    EXPECT_EQ(ShapePool::nIndex(), nShapes);
    EXPECT_EQ(GUIElement::nCreationCounter(), 0);
    EXPECT_EQ(this->gallery.root->numChildren(), 0);
    // Windows, popups and bubbles stand on these layers and not under the gallery's root, so the
    // check above would miss one that stayed.
    for (const KQSprite* layer :
         {Controller::spWindows(), Controller::spContextBubbles(), Controller::spPopup(), Controller::spTooltips()})
        EXPECT_EQ(layer->numChildren(), 0);
}
