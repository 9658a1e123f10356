/*
 * Tells which of the listed classes a widget belongs to, and what stands in the style record of
 * each. classesOf() sends a Chain through fixed groups of questions; each question is a cast, and
 * a hit adds the class with its fields. The order of the questions is the order of the result, so
 * a derived class has to be asked for before its base. Each field goes through lookOf(), which
 * keeps a value that can be drawn and lets textOf() turn the others into text. The values are read
 * once, so a later change of a style needs a new call.
 */
#include "views/tools/WidgetStyles.h"

#include "core/ui/controls/GUIFormField.h"
#include "core/ui/window/GUIWindow.h"
#include "elements/notifier/GUIBadge.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/GUI_KQ_PageScrollBar.h"
#include "look/controls/GUI_KQ_ScrollBar.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "look/controls/GUI_KQ_TabSheetButton.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Window.h"

namespace {

// Fills up to six digits with zeros: 0xFF becomes "#0000ff". Used where a colour is part of a
// longer text, since a colour by itself is kept as a value by lookOf().
QString hex(Rgb nColor) { return u"#%1"_s.arg(nColor, 6, 16, QChar(u'0')); }

// The overloads of textOf() cover what StyleLook can't hold. A style field whose type fits neither
// does not compile, and then needs an overload here.
QString textOf(bool bValue) { return bValue ? u"true"_s : u"false"_s; }
QString textOf(int nValue) { return QString::number(nValue); }
// Qt writes at most six significant digits here, so 0.1234567 reads "0.123457".
QString textOf(double nValue) { return QString::number(nValue); }
// Thickness, colour and alpha, such as "2, #ffffff, 0.5".
QString textOf(const LineStyleDescriptor& line)
{
    return u"%1, %2, %3"_s.arg(textOf(line.nThickness), hex(line.nColor), textOf(line.nAlpha));
}
// The order is nTL, nTR, nBL, nBR, and not a walk round the corners.
QString textOf(const Rounding& radii)
{
    return u"%1, %2, %3, %4"_s.arg(textOf(radii.nTL), textOf(radii.nTR), textOf(radii.nBL), textOf(radii.nBR));
}
// The order is nT, nR, nB, nL.
QString textOf(const Padding& space)
{
    return u"%1, %2, %3, %4"_s.arg(textOf(space.nT), textOf(space.nR), textOf(space.nB), textOf(space.nL));
}
// Only distance, colour and alpha are told, in this order.
QString textOf(const DropShadowFilter& shadow)
{
    return u"%1, %2, %3"_s.arg(textOf(shadow.distance), hex(shadow.color), textOf(shadow.alpha));
}
// Returns the class of another style record, which belongs to a part of the widget.
template <class T>
QString textOf(const Ref<T>&)
{
    // The name comes from the declared type T and not from the object, which isn't looked at. A
    // null reference therefore gives the same text.
    return ClassId(typeid(T)).name();
}
// Returns the first colour of a gradient, which is one of several in a list.
QString textOf(const ColorGradientDescriptor& gradient) { return hex(gradient.aColor.front()); }
// Joins the texts of the entries, so 1, 2 and 3 read "1, 2, 3"; an empty list gives an empty text.
// Overloads for plain types such as int must stand above this template, since they are looked up
// from here.
template <class T>
QString textOf(const std::vector<T>& values)
{
    QStringList texts;
    for (const T& value : values)
        texts.append(textOf(value));
    return texts.join(u", "_s);
}

// Whether a T is one of the types that the variant holds.
template <class T, class Variant>
constexpr bool IsHeldBy = false;
// The types must match exactly. An int is in no place of StyleLook and is told as text, even if it
// could be converted to one of the types there.
template <class T, class... Looks>
constexpr bool IsHeldBy<T, std::variant<Looks...>> = (std::same_as<T, Looks> || ...);

// Returns the value itself if it can be drawn, and otherwise a text that tells it.
template <class T>
StyleLook lookOf(const T& value)
{
    // The branch that isn't taken is not compiled for this T. That matters for a QString, for
    // which there is no textOf().
    if constexpr (IsHeldBy<T, StyleLook>)
        return value;
    else
        return textOf(value);
}
// Preferred to the general lookOf() for an optional, as the more special template. A value inside
// is treated like a plain one, so an optional colour is still drawn; an empty optional reads
// "none".
template <class T>
StyleLook lookOf(const std::optional<T>& value)
{
    return value ? lookOf(*value) : u"none"_s;
}

// Returns the name of a field, which the compiler knows: "… [with auto Field = &StyleGUIButton::bDrawBG]".
template <auto Field>
QString nameOf()
{
    // Takes what follows the last colon, "bDrawBG]" in the example, and cuts off the bracket. The
    // record's name is lost with that, and renaming a field renames its row. GCC and Clang provide
    // this macro in the form that is needed here.
    return QString::fromLatin1(__PRETTY_FUNCTION__).section(u':', -1).chopped(1);
}

// Asks for one class after the other whether the widget belongs to it. Derived ones come before their bases.
class Chain {
public:
    // Keeps a bare pointer, so the widget must live as long as questions are asked.
    explicit Chain(GUIElement* widget) : _widget(widget) {}

    // Adds the class by its name, without fields. The result lets the other add() stop when the
    // widget is of another class.
    template <class Widget>
    bool add()
    {
        const bool bBelongs = as<Widget>(_widget) != nullptr;
        if (bBelongs)
            classes.push_back({ClassId(typeid(Widget)).name(), {}});
        return bBelongs;
    }
    // Also adds these fields of the style record that styleOf() returns for the widget.
    template <class Widget, auto... Fields>
    void add(const auto& styleOf)
    {
        if (!add<Widget>())
            return;
        // The fold runs from left to right, so the fields keep the order of the template
        // arguments. They go to classes.back(), which is the class that the call above has just
        // added.
        const auto style = styleOf(*as<Widget>(_widget));
        (classes.back().fields.push_back(make<StyleField>(nameOf<Fields>(), lookOf((*style).*Fields))), ...);
    }

    // Filled in the order of the hits, and read by classesOf() at the end.
    std::vector<WidgetClass> classes;

private:
    GUIElement* _widget;
};

// Questions for classes that the widget doesn't belong to add nothing, so unrelated branches can
// stand in one function. Only the order between a class and its bases counts.
void addButtons(Chain& chain)
{
    using Stars = StyleGUI_Stars_Button;
    chain.add<GUIStarsButton, &Stars::bShowStarsIcon, &Stars::bTwoTextLines, &Stars::bAnimatedStartEnabled,
              &Stars::colorGradDescrStarButton, &Stars::colorLineStyleDescrOutline>(
        [](const GUIStarsButton& button) { return button.styleGUI_Stars_Button(); });

    using Game = StyleGUI_KQ_Button;
    // The lambda is needed because each class returns its record by a method of another name. The
    // field pointers must fit the record that it returns, or the call doesn't compile.
    chain.add<GUI_KQ_Button, &Game::colorGradDescrBG, &Game::lineStyleDescrEdge, &Game::lineStyleDescrOutline,
              &Game::bEnableDropShadow, &Game::dropShadow>(
        [](const GUI_KQ_Button& button) { return button.styleGUI_KQ_Button(); });

    using Button = StyleGUIButton;
    // A field that is a Ref to another record, for a part of the button, shows only the class of
    // that record and not its values.
    chain.add<GUIButton, &Button::bIsAutoSized, &Button::bBoldLabel, &Button::nTextMargin, &Button::styleGUITextLabel,
              &Button::bDrawBG, &Button::colorDescrBG, &Button::rounding, &Button::colorTransformHighlightBG,
              &Button::nIconMargin, &Button::styleGUIImage, &Button::nMobileHitareaExtra>(
        [](const GUIButton& button) { return button.styleGUIButton(); });

    using GameTab = StyleGUI_KQ_TabSheetButton;
    chain.add<GUI_KQ_TabSheetButton, &GameTab::colorGradDescrHighlight>(
        [](const GUI_KQ_TabSheetButton& tab) { return tab.styleGUI_KQ_TabSheetButton(); });

    using Tab = StyleGUITabSheetButton;
    chain.add<GUITabSheetButton, &Tab::bShowIconNotText, &Tab::bHighlightWithIconFilter, &Tab::nColorText,
              &Tab::nColorTextHighlight, &Tab::sAdditionalTextAlignment, &Tab::rounding, &Tab::styleGUIText>(
        [](const GUITabSheetButton& tab) { return tab.styleGUITabSheetButton(); });

    using Behavior = StyleGUIButtonBehavior;
    // Stands behind the buttons and the tabs, so that it is listed after them for a widget that
    // belongs to both.
    chain.add<GUIButtonBehavior, &Behavior::bStandardSound, &Behavior::bPlaySounds, &Behavior::bIsClickable,
              &Behavior::bInteractionOnDisabled, &Behavior::bKeepFunctionInTextEditingMode, &Behavior::bDelayedCall,
              &Behavior::bHasSlideshowBackground, &Behavior::nScaleRollOver, &Behavior::nScalePressed,
              &Behavior::timeTweens, &Behavior::nAlphaDisabled, &Behavior::sTooltipAlign,
              &Behavior::colorTransformRollOver, &Behavior::colorTransformPressed, &Behavior::colorTransformRollOut,
              &Behavior::colorTransformHighlight>(
        [](const GUIButtonBehavior& button) { return button.styleGUIButtonBehavior(); });
}

// Goes through containers, contents and windows in turn, each time from the game's classes to the
// general one.
void addPanels(Chain& chain)
{
    using Game = StyleGUI_KQ_Container;
    chain.add<GUI_KQ_Container, &Game::nColorTitleBarBrightBG, &Game::nColorTitleBarDarkBG,
              &Game::colorGradDescrTitleGlance, &Game::lineStyleDescrTitleDecorationBar, &Game::colorDescrSeperator,
              &Game::nGapTextToSlant, &Game::nColorOutlineBG, &Game::nThicknessOutline, &Game::bHasSliderBackground,
              &Game::nHeightControlSection, &Game::colorGradientDescrFlap, &Game::colorGradientDescrBackground,
              &Game::dropShadowFilterFlap>([](const GUI_KQ_Container& panel) { return panel.styleGUI_KQ_Container(); });

    using Info = StyleGUIInfoContainer;
    chain
        .add<GUIInfoContainer, &Info::nBackgroundColor, &Info::bDrawPattern, &Info::nBackgroundFillMeshSize,
             &Info::colorGradDescrOutline, &Info::lineStyleDescrOutline, &Info::bDrawThickOutline,
             &Info::colorOutlineDesc, &Info::colorDescrTitleBarBG, &Info::lineStyleDescrTitleBarOutline,
             &Info::roundingContainerBG, &Info::bDrawZigZagTitleBG, &Info::nZigZagToothWidth, &Info::nZigZagToothHeight,
             &Info::bDropShadow, &Info::dropShadowFilter, &Info::bInnerGlow, &Info::glowFilterBG>(
            [](const GUIInfoContainer& panel) { return panel.styleGUIInfoContainer(); });

    using Container = StyleGUIContainer;
    // Asked after the two containers above, so their own fields come before these.
    chain.add<GUIContainer, &Container::nHeightTitleBar, &Container::bHasTitleBar, &Container::rounding,
              &Container::styleGUITextTitle>([](const GUIContainer& panel) { return panel.styleGUIContainer(); });

    // Has no fields to list. In the table it becomes a heading with nothing below.
    chain.add<GUIDarkContent>();
    using GameContent = StyleGUI_KQ_Content;
    chain.add<GUI_KQ_Content, &GameContent::bDrawBackground, &GameContent::bDrawOutline, &GameContent::colorGradDescrBG,
              &GameContent::lineStyleDescrOutline, &GameContent::nAlphaBG, &GameContent::dropShadowInner>(
        [](const GUI_KQ_Content& panel) { return panel.styleGUI_KQ_Content(); });
    chain.add<GUIContent, &StyleGUIContent::rounding>([](const GUIContent& panel) { return panel.styleGUIContent(); });

    using Window = StyleGUIWindow;
    // Only the name is added; the fields of a window stand under GUIWindow.
    chain.add<GUI_KQ_Window>();
    chain.add<GUIWindow, &Window::bIsModal, &Window::colorDescrModal, &Window::bIsDraggable, &Window::bDrawCloseButton,
              &Window::bDrawOkButton, &Window::dropShadowFilterWindow, &Window::dropShadowFilterWindowDragging,
              &Window::styleGUIContainer>([](const GUIWindow& window) { return window.styleGUIWindow(); });
}

// Page bars, scroll bars and value bars. For the first two the game's class adds just its name,
// while the value bar has a record of its own.
void addBars(Chain& chain)
{
    using Pages = StyleGUIPageScrollBar;
    chain.add<GUI_KQ_PageScrollBar>();
    chain
        .add<GUIPageScrollBar, &Pages::numPages, &Pages::bCycle, &Pages::bExactJump, &Pages::nIndexSettingsTab,
             &Pages::nWidthLeftRightButtons, &Pages::nThicknessLeftRightOutline, &Pages::colorGradDescrLeftRightOutline,
             &Pages::colorGradDescrLeftRight, &Pages::colorGradDescrTriangle, &Pages::roundingLeftRigth,
             &Pages::nThicknessPaneOutline, &Pages::colorGradDescrPaneOutline, &Pages::colorGradDescrPaneBG,
             &Pages::nMarginThumb, &Pages::nThicknessThumbOutline, &Pages::colorGradDescrThumbOutline,
             &Pages::colorGradDescrThumb, &Pages::roundingThumb, &Pages::colorTransformRollOverThumb>(
            [](const GUIPageScrollBar& bar) { return bar.styleGUIPageScrollBar(); });

    using Scroll = StyleGUIScrollBar;
    chain.add<GUI_KQ_ScrollBar>();
    chain.add<GUIScrollBar, &Scroll::bVertical, &Scroll::nHeightThumb, &Scroll::nWidthThumb,
              &Scroll::nScaleThumbOnRollOver, &Scroll::glowFilterDragging, &Scroll::rounding>(
        [](const GUIScrollBar& bar) { return bar.styleGUIScrollBar(); });

    using GameValue = StyleGUI_KQ_ValueBar;
    chain.add<GUI_KQ_ValueBar, &GameValue::aCueValuePoints, &GameValue::vectValueBarGradientColorsKQ,
              &GameValue::bAdjustColorByValue, &GameValue::colorGradDesrValue, &GameValue::bBuildToolip,
              &GameValue::bPlaySound>([](const GUI_KQ_ValueBar& bar) { return bar.styleGUI_KQ_ValueBar(); });

    using Bar = StyleGUIValueBar;
    // The name colorGradDesrValue also occurs under GUI_KQ_ValueBar. As nameOf() leaves out the
    // record, only the heading of the class tells the two rows apart.
    chain.add<GUIValueBar, &Bar::nMinValue, &Bar::nMaxValue, &Bar::bShowPercentLabel, &Bar::sLabelPlacement,
              &Bar::styleGUITextLabel, &Bar::bShowRatioLine, &Bar::nRatioLimit, &Bar::lineStyleDescrRatioLine,
              &Bar::nSpace, &Bar::rounding, &Bar::bStraightEdge, &Bar::colorGradDesrBG, &Bar::lineStyleDescrOutline,
              &Bar::colorGradDesrValue, &Bar::lineStyleDescrValue, &Bar::glowFilterBG, &Bar::glowFilterValue>(
        [](const GUIValueBar& bar) { return bar.styleGUIValueBar(); });
}

void addInputs(Chain& chain)
{
    using Check = StyleGUICheckBox;
    chain.add<GUI_KQ_CheckBox>();
    chain.add<GUICheckBox, &Check::sLabelPlacement, &Check::nMarginLabel, &Check::styleGUITextLabel,
              &Check::bRadioButtonStyle, &Check::nMarginIcon, &Check::nAlphaUnchecked, &Check::nAlphaDisabled,
              &Check::rounding, &Check::colorGradDescrBG, &Check::colorGradDescrBGDisable,
              &Check::colorGradDescrCheckMark, &Check::lineStyleCheckMark, &Check::nMobileHitareaExtra>(
        [](const GUICheckBox& box) { return box.styleGUICheckBox(); });

    using Form = StyleGUIFormField;
    // nRatioWidth and the other plain values are shown as they are, while a Ref to the style of
    // the input or the label shows its class.
    chain.add<GUIFormField, &Form::sLabelPlacement, &Form::nLabelOffsetY, &Form::nRatioWidth, &Form::nRatioHeight,
              &Form::styleGUIInputField, &Form::styleGUITextLabel>(
        [](const GUIFormField& field) { return field.styleGUIFormField(); });

    using Stepper = StyleGUIStepper;
    chain.add<GUI_KQ_Stepper>();
    chain.add<GUIStepper, &Stepper::bCycling, &Stepper::bBoldLabel, &Stepper::nArrowOffset>(
        [](const GUIStepper& stepper) { return stepper.styleGUIStepper(); });
    // Asked after the input classes above, so it is listed behind them.
    chain.add<AGUIItemControl>();
}

void addTable(Chain& chain)
{
    using Grid = StyleGUIDataGrid;
    chain.add<GUI_KQ_DataGrid>();
    // A new field of StyleGUIDataGrid does not appear by itself; it has to be added to this list,
    // at the place where its row should stand.
    chain.add<GUIDataGrid, &Grid::bIsSelectable, &Grid::bThrowRowClickOnCellClick, &Grid::bDelayDispatchData,
              &Grid::nTimeDelayDispatch, &Grid::bHeaderShown, &Grid::nHeaderHeight, &Grid::nHeaderRoundingTL,
              &Grid::nHeaderRoundingTR, &Grid::bIsSortable, &Grid::styleGUIDataGridHeaderCellEven,
              &Grid::styleGUIDataGridHeaderCellOdd, &Grid::nCellHeight, &Grid::nRowOffset, &Grid::padding,
              &Grid::styleGUIDataGridRow, &Grid::bHasScrollPane, &Grid::styleGUIBlittedScrollPane, &Grid::nFixedHeight,
              &Grid::nRowSeperatorLineStyle, &Grid::bHasOutline, &Grid::bHeaderSeperator,
              &Grid::bHasAdditionalColSeperatorLines, &Grid::bHasAdditionalRowSeperatorLines,
              &Grid::bHasAdditionalCellSeperatorLines, &Grid::bDottedCellSeperatorLines, &Grid::bDrawFirstSeperatorLine,
              &Grid::aExcludeAdditionalHeaderCellSeparatorIndices, &Grid::aExcludeAdditionalCellSeparatorIndices>(
        [](const GUIDataGrid& grid) { return grid.styleGUIDataGrid(); });
}

} // namespace

// To list another class, ask for it in one of the groups before its bases. If it is left out, its
// bases are still found, and only its own entry is missing.
std::vector<WidgetClass> classesOf(GUIElement* widget)
{
    Chain chain(widget);
    addButtons(chain);
    addPanels(chain);
    addBars(chain);
    addInputs(chain);
    addTable(chain);
    chain.add<GUIBadge>();
    // Comes last, behind all the groups, so that it ends the list of a widget that belongs to it.
    chain.add<GUINestedElement>();
    // The vector is copied out of the chain, but the copy shares the StyleField objects through
    // their references.
    return chain.classes;
}
