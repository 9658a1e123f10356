/*
 * Stacks a widget for each achievement in a scroll pane and keeps the widgets in _widgets, in the
 * order shown. A tapped widget reports to onSelect(), which moves the highlight to it and sends
 * its achievement on. The pane is made in build(), so setData() may be called only after that.
 */
#include "views/career/screens/achievements/GUIAchievementsDetailsBaseContainer.h"

#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "game/records/DataCareer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/career/screens/achievements/GUIAchievementsDetailsWidget.h"

static constexpr double Margin = 8;

void GUIAchievementsDetailsBaseContainer::build()
{
    GUIInfoContainer::build();
    const auto ground = make<GUI_KQ_Content>(getContainer());
    ground->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    ground->styleGUIContent()->rounding.setAll(0);
    ground->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    ground->move(Margin, Margin);
    _scrollPane = make<GUIBlittedScrollPane>(ground->getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = Margin;
    _scrollPane->setSize(ground->width(), ground->height());
}

void GUIAchievementsDetailsBaseContainer::setData(const QList<Ref<Data_club_achievement>>& achievements, bool bIsCombo)
{
    constexpr double Indent = 32, Height = 96;
    // The member is emptied first, and the old widgets live on in the loop's own list until each
    // is destroyed.
    for (const Ref<GUIAchievementsDetailsWidget>& widget : std::exchange(_widgets, {}))
        widget->destroy();
    double y = Margin;
    for (const Ref<Data_club_achievement>& achievement : achievements) {
        // Only parts in a list of combinations are indented: they begin at 8 + 32 = 40, others at
        // 8.
        const double x = Margin + (bIsCombo && achievement->v_is_child ? Indent : 0);
        const auto widget = make<GUIAchievementsDetailsWidget>(_scrollPane->getContainer(), achievement);
        // The indent is taken off the width, so that the right edges stay in line.
        widget->setSize(_scrollPane->getContainerWidth() - x - Margin, Height);
        widget->move(x, y);
        widget->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                 {this, &GUIAchievementsDetailsBaseContainer::onSelect});
        _widgets.push_back(widget);
        y += Height + Margin;
    }
    // Three achievements just fill the pane: a point less keeps them from scrolling.
    constexpr std::size_t Fitting = 3;
    // Three widgets end at y = 8 + 3 * (96 + 8) = 320, which gives a height of 319; four give the
    // full 424.
    _scrollPane->setContentSize(Unset, _widgets.size() <= Fitting ? y - 1 : y);
    // A new list begins at its top, however far the last one was scrolled.
    _scrollPane->scrollVertically(0);
}

void GUIAchievementsDetailsBaseContainer::onSelect(const ElementMouseEvent& event)
{
    // Only the widgets made in setData() are listened to, so the element is one of them.
    const auto* selected = as<GUIAchievementsDetailsWidget>(event.element());
    // Goes through all widgets, which also takes the highlight from the one chosen before.
    for (const Ref<GUIAchievementsDetailsWidget>& widget : _widgets)
        widget->select(widget == selected);
    dispatchEvent(GameDataEvent(GameDataEvent::DATA_EVENT, selected->achievement()));
}
