#include "views/team/screens/training/GUITrainingHeader.h"

#include "core/ui/container/GUIContent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/rules/GUITrainingUtils.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "views/team/screens/training/GUITrainingEfficiencyContext.h"
#include "views/team/screens/training/TrainingPlanner.h"

GUITrainingHeader::GUITrainingHeader(Sprite* spParent, const Ref<TrainingPlanner>& planner)
    : GUIElement(spParent),
      _planner(planner)
{}

void GUITrainingHeader::build()
{
    constexpr double Left = 6, AreaWidth = 150, BarWidth = 116, BubbleAway = 40, Gap = 12;
    const auto area = make<GUIContent>(getContent());
    area->setSize(AreaWidth, _height);
    _efficiency = area;
    _txtDay = makeText(area->getContainer(), {.x = Left, .w = AreaWidth}, greyText().small().bold());
    _bar = make<GUI_KQ_ValueBar>(area->getContainer());
    StyleGUIValueBar& bar = *_bar->styleGUIValueBar();
    constexpr double Max = GUITrainingUtils::MAX_EFFICIENCY;
    bar.nMaxValue = Max;
    bar.bShowPercentLabel = true;
    bar.bShowRatioLine = true;
    // Marks 100 percent.
    bar.nRatioLimit = 100 / Max;
    // Red up to 79 percent, yellow up to 99, green above that.
    _bar->styleGUI_KQ_ValueBar()->aCueValuePoints = {79 / Max, 99 / Max, 1};
    _bar->setSize(BarWidth);
    _hint = make<GUITrainingEfficiencyContext>(_efficiency, getContent(),
                                               _width - AreaWidth - BubbleAway - REPORT_WIDTH - Gap);
    _hint->setSize();
    _txtPreview = makeText(getContent(), {Left, 0, AreaWidth, _height}, greyText().small().bold(), u"label_preview"_s);
    for (const Literal& sEvent : {TrainingPlanner::EFFICIENCY, TrainingPlanner::SELECTED, TrainingPlanner::PLAN})
        _planner->addEventListener(sEvent, {this, &GUITrainingHeader::update});
    update();
}

void GUITrainingHeader::update()
{
    constexpr double Gap = 4;
    const bool bIsPreview = _planner->bIsChoosingPlan() || _planner->bIsPreview();
    _txtPreview->bIsVisible(bIsPreview);
    _efficiency->bIsVisible(!bIsPreview);
    // Until the week has come, today's bar is empty.
    const bool bHasDay = !_planner->sSelectedDay().isEmpty();
    const QString sDay = bHasDay ? _planner->sSelectedDay() : GUITrainingUtils::today();
    _txtDay->setText(
        GLocale::getLang(u"label_efficiency"_s, Value::record({{u"day"_s, GLocale::getLang(u"label_"_s + sDay)}})));
    _txtDay->fitIntoLine();
    const double nPercent = _planner->nEfficiency() * 100;
    _bar->setValue(nPercent);
    const double nText = _txtDay->textHeight();
    _txtDay->move(Unset, (_height - nText - Gap - _bar->height()) / 2, Rounded);
    _bar->move(_txtDay->x(), _txtDay->y() + nText + Gap);

    const bool bIsFilled = _planner->areAllSlotsFilled();
    _hint->bIsVisible(!bIsPreview && bHasDay && (!bIsFilled || nPercent < 100));
    // For a full day: how it can become better. Otherwise: that some sessions are still free.
    _hint->updateText(bIsFilled ? u"text_efficiencyinfo"_s : u"text_efficiencyinfo2"_s);
}
