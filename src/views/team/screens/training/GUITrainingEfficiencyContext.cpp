/*
 * Fits a bubble around one line of text, anew for each text it is given.
 */
#include "views/team/screens/training/GUITrainingEfficiencyContext.h"

#include "core/ui/text/MakeText.h"

static constexpr double Beside = 12, AboveAndBelow = 24;

GUITrainingEfficiencyContext::GUITrainingEfficiencyContext(GUIElement* efficiency, Sprite* spParent, double nMostWidth)
    : GUISimpleContextContainer(efficiency, spParent, BuildLater),
      _nMostWidth(nMostWidth)
{}

void GUITrainingEfficiencyContext::init()
{
    GUISimpleContextContainer::init();
    // Changed after the base class has set up its style, and before build() makes use of it.
    StyleGUISimpleContextContainer& style = *styleGUISimpleContextContainer();
    style.sAlign = GUI_Enum_Alignment::RIGHT;
    style.nContextOffsetX = 24;
    style.nAnimationDuration = 0;
    style.lineStyleDescrOutline.nColor = UtilsColor::COLOR_CONTAINER_OUTLINE_GRAY;
    style.bOpeningOnBuild = style.bFilter = false;
}

void GUITrainingEfficiencyContext::build()
{
    GUISimpleContextContainer::build();
    _text = makeText(getContainer(), {0, AboveAndBelow / 2, _nMostWidth}, whiteText().small().center());
}

void GUITrainingEfficiencyContext::updateText(const QString& sLocaId)
{
    _text->setLocaText(sLocaId);
    _text->fitIntoLine();
    // With _nMostWidth 200 and a text 100 wide, the bubble is 112 wide and the field moves to -44.
    // The field's middle is then at 56, which is the middle of the bubble.
    const double w = _text->textWidth() + Beside;
    // The text stands in the middle of its own width.
    _text->move((w - _nMostWidth) / 2, Unset, Rounded);
    resize(w, _text->textHeight() + AboveAndBelow);
}
