#include "views/tools/GUIViewTools.h"

#include "core/events/ElementMouseEvent.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "views/tools/GUIDebugTileMap.h"
#include "views/tools/WidgetGenerator.h"

UtilsViewScreen::Entry GUIViewTools::entry() { return {.view = classOf<GUIViewTools>(), .screens = {}}; }

void GUIViewTools::build()
{
    GUI_KQ_View::build();
    auto& [stadium, widgets] = _tools;
    add(stadium, u"S"_s, make<GUIDebugTileMap>(getContainer()));
    add(widgets, u"W"_s, make<WidgetGenerator>(getContainer()));
    constexpr bool LikeATap = true;
    stadium.box->select(true, LikeATap);
}

void GUIViewTools::add(Tool& tool, const QString& sLabel, const Ref<GUIElement>& panel)
{
    constexpr double Size = 16, Distance = 30;
    const double nMargin = Style::MARGIN_S();
    tool.panel = panel;
    panel->move(nMargin, nMargin);
    panel->setSize(getContainerWidth() - 2 * nMargin, getContainerHeight() - 2 * nMargin);
    panel->hide();

    // The boxes lie in the corner that the game leaves free.
    const double nOffset = &tool == &_tools.front() ? 0 : Distance;
    tool.box = make<GUI_KQ_CheckBox>(getContent());
    tool.box->styleGUICheckBox()->nMarginLabel = 2;
    tool.box->setSize(Size, Size);
    tool.box->move(nMargin / 2 - Style::VIEW_POS_X() + nOffset, _height - Size - nMargin / 2);
    tool.box->setLabel(sLabel);
    tool.box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, [this, &tool] { open(tool); }});
}

// Shows the panel of the box that was ticked, and clears the other box.
void GUIViewTools::open(const Tool& opened)
{
    for (const Tool& tool : _tools) {
        tool.panel->bIsVisible(&tool == &opened);
        if (&tool != &opened)
            tool.box->select(false);
    }
}
