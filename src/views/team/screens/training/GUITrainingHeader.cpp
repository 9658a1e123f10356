#include "views/team/screens/training/GUITrainingHeader.h"

#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/rules/GUITrainingUtils.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "views/team/screens/training/TrainingPlanner.h"

GUITrainingHeader::GUITrainingHeader(Sprite* spParent, const Ref<TrainingPlanner>& planner)
    : GUIElement(spParent),
      _planner(planner)
{}

void GUITrainingHeader::build()
{
    constexpr double DayWidth = 150, BarWidth = 150, BarHeight = 18, Gap = 12;
    _txtDay = makeText(getContent(), {Gap, 0, DayWidth}, noteText().bold());
    _bar = make<GUI_KQ_ValueBar>(getContent());
    StyleGUIValueBar& bar = *_bar->styleGUIValueBar();
    constexpr double Max = GUITrainingUtils::MAX_EFFICIENCY;
    bar.nMaxValue = Max;
    bar.bShowPercentLabel = true;
    bar.bShowRatioLine = true;
    // Marks 100 percent.
    bar.nRatioLimit = 100 / Max;
    // Red up to 79 percent, yellow up to 99, green above that.
    _bar->styleGUI_KQ_ValueBar()->aCueValuePoints = {79 / Max, 99 / Max, 1};
    _bar->setSize(BarWidth, BarHeight);
    _bar->move(2 * Gap + DayWidth, (_height - BarHeight) / 2, Rounded);
    const double x = _bar->x() + BarWidth + 5 * Gap;
    _txtHint = makeText(getContent(), {x, 0, _width - x - Gap}, noteText());
    _txtPreview = makeText(getContent(), {Gap, 0, _width}, noteText().bold(), u"label_preview"_s);
    for (const Literal& sEvent : {TrainingPlanner::EFFICIENCY, TrainingPlanner::SELECTED, TrainingPlanner::PLAN})
        _planner->addEventListener(sEvent, {this, &GUITrainingHeader::update});
    update();
}

void GUITrainingHeader::update()
{
    const bool bIsShown = !_planner->bIsPreview() && !_planner->sSelectedDay().isEmpty();
    _txtDay->bIsVisible(bIsShown);
    _bar->bIsVisible(bIsShown);
    _txtPreview->bIsVisible(_planner->bIsPreview());
    const double nPercent = _planner->nEfficiency() * 100;
    const bool bIsFilled = _planner->areAllSlotsFilled();
    _txtHint->bIsVisible(bIsShown && (!bIsFilled || nPercent < 100));
    if (bIsShown) {
        _txtDay->setText(
            GLocale::getLang(u"label_efficiency"_s,
                             Value::record({{u"day"_s, GLocale::getLang(u"label_"_s + _planner->sSelectedDay())}})));
        _bar->setValue(nPercent);
        // For a full day: how it can become better. Otherwise: that some sessions are still free.
        _txtHint->setLocaText(bIsFilled ? u"text_efficiencyinfo"_s : u"text_efficiencyinfo2"_s);
    }
    for (const Ref<GUIText>& text : {_txtDay, _txtHint, _txtPreview})
        text->move(text->x(), (_height - text->textHeight()) / 2, Rounded);
}
