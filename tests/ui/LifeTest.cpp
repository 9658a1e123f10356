#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIContainer.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/container/GUIValueContainer.h"
#include "core/ui/controls/GUIArrowButton.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/ui/text/GUIText.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

// What a class of elements leaves behind adds up over an evening of play. Each one is made, used and destroyed a hundred times:
// add yours to the list.
namespace {

template <class T>
void use(T& element)
{
    element.setSize(100, 40);
    element.startWaiting();
}
template <>
void use(GUIText& text)
{
    text.setText(u"Two\\nlines"_s);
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
void use(GUIWindowCloseButton&)
{}

template <class T>
class LifeTest : public testing::Test {
protected:
    Gallery gallery;
};

using Classes = testing::Types<GUIText, GUILoadingCircle, GUIImage, GUIButton, GUIWindowCloseButton, GUIClickLayer,
                               GUIArrowButton, GUIContainer, GUIContent, GUIValueContainer>;
TYPED_TEST_SUITE(LifeTest, Classes);

} // namespace

TYPED_TEST(LifeTest, LeavesNothingBehind)
{
    GUIElement::bDebugging(true);
    const auto live = [&] {
        const auto element = make<TypeParam>(this->gallery.root);
        use(*element);
        this->gallery.driver.wait(0.05);
        element->destroy();
    };
    live();
    const quint32 nSprites = SpritePool::nIndex(), nShapes = ShapePool::nIndex();
    for (int i = 0; i < 100; ++i)
        live();
    EXPECT_EQ(SpritePool::nIndex(), nSprites);
    EXPECT_EQ(ShapePool::nIndex(), nShapes);
    EXPECT_EQ(GUIElement::nCreationCounter(), 0);
    EXPECT_EQ(this->gallery.root->numChildren(), 0);
}
