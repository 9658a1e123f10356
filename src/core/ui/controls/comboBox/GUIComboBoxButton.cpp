/*
 * Builds the closed combo box from a row element, a filled section with a frame, and an arrow
 * shape that showExpanded() draws anew. The style must be set before build(), since both methods
 * read it and it has no default.
 */
#include "core/ui/controls/comboBox/GUIComboBoxButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/GUIUtils.h"

void GUIComboBoxButton::build()
{
    GUIButtonBehavior::build();
    const StyleGUIComboBoxButton& style = *_styleGUIComboBoxButton;
    const double nSection = style.nArrowBackgroundWidth;
    const bool bArrowLeft = style.sArrowPos == GUI_Enum_Alignment::LEFT;
    // With a width of 200 and a section of 30, an arrow on the right has its section at x 170, and
    // the row gets the 170 before it.
    const double xSection = bArrowLeft ? 0 : width() - nSection;

    _currElement = style.classElement.make(getContent(), Value::record({{u"style"_s, style.oElementStyle}}));
    // The row only displays the option here; the tap belongs to the whole button around it.
    _currElement->styleGUIButtonBehavior()->bIsClickable = false;
    _currElement->move(bArrowLeft ? nSection : 0, 0);
    _currElement->setSize(width() - nSection, height());

    const Ref<Shape> shFrame = ShapePool::getShape(getContent());
    Pen pen(shFrame);
    pen.drawRect(xSection, 0, nSection, height(), 0x7C7C7C);
    pen.lineStyle(1, 0xD5D5D5);
    pen.drawRect(0, 0, width(), height());

    constexpr double ShareX = 0.2, ShareY = 0.3;
    _shArrow = ShapePool::getShape(getContent());
    _shArrow->x(xSection + ShareX * nSection);
    _shArrow->y(ShareY * height() + 0.5);
    showExpanded(false);
}

void GUIComboBoxButton::showExpanded(bool bIsExpanded)
{
    constexpr double ShareWidth = 0.6, ShareHeight = 0.3;
    const StyleGUIComboBoxButton& style = *_styleGUIComboBoxButton;
    GUIUtils::createArrow(ShareWidth * style.nArrowBackgroundWidth, ShareHeight * height(),
                          bIsExpanded ? u"up"_s : u"down"_s, _shArrow, style.lineStyle);
}
