#include "frame/quests/GUIActiveQuest.h"

#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "frame/quests/GUIQuestTaskTitle.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "look/controls/GUIValueBarSteps.h"

#include <numbers>

namespace {

constexpr double Margin = 8, HeaderHeight = 70, Gap = 12;

ColorGradientDescriptor gradient(Rgb nTop, Rgb nBottom)
{
    return {{nTop, nBottom}, {1, 1}, {0, 255}, std::numbers::pi / 2};
}

} // namespace

void GUIActiveQuest::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->colorGradDescrBG = gradient(0xFFFFFF, 0xEDEDED);
}

void GUIActiveQuest::build()
{
    constexpr double MinimalHeight = 190;
    _height = MinimalHeight;
    GUI_KQ_Content::build();
    buildHeader();
    const QuestProgress progress(*_quest);
    double y = Margin + HeaderHeight + 2 * Margin;
    for (int i = 0; i < progress.nTasks; ++i) {
        const auto task = make<GUIQuestTaskTitle>(getContainer(), _quest, i, i == progress.nNextTask);
        task->move(2 * Margin, y);
        task->setSize(_width - 4 * Margin);
        y += task->height() + Gap;
    }
    resize(_width, std::max(MinimalHeight, y));
    const auto layer = make<GUIClickLayer>(getContainer());
    layer->setSize(_width, _height);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIActiveQuest::onTap});
}

void GUIActiveQuest::buildHeader()
{
    constexpr double Portrait = HeaderHeight - 2 * Margin, BarWidth = 75, BarHeight = 14, TextGap = 10;
    _header = make<GUI_KQ_Content>(getContainer());
    _header->styleGUI_KQ_Content()->colorGradDescrBG = gradient(0xFAFAFA, 0xE4E4E4);
    _header->move(Margin, Margin);
    _header->setSize(_width - 2 * Margin, HeaderHeight);
    const auto portrait = make<GUIEmployeePortrait>(_header->getContainer());
    portrait->styleEmployeePortrait()->bHasBackground = portrait->styleEmployeePortrait()->bHasOutline = true;
    portrait->styleEmployeePortrait()->bIsCloseUp = false;
    portrait->move(Margin, Margin);
    portrait->setSize(Portrait, Portrait);
    portrait->loadImageByURL(_quest->data_quest->employee_url);

    const double x = Margin + Portrait + TextGap, yBar = HeaderHeight - Margin - BarHeight;
    const auto name = makeText(_header->getContainer(), {x, 0, _header->width() - x - TextGap, yBar}, greyBoldText());
    name->setText(QuestTexts(*_quest->data_quest).title());
    name->fitIntoLine();

    const QuestProgress progress(*_quest);
    // Tasks can be done in any order.
    const int nDone =
        int(std::ranges::count_if(_quest->vSubTasks, [](const auto& task) { return task->passed_stamp != 0; }));
    const auto bar = make<GUIValueBarSteps>(_header->getContainer());
    bar->move(x, yBar);
    bar->setSize(BarWidth, BarHeight);
    bar->setProgressValue(nDone, progress.nTasks);
    bar->percentLabel()->setLocaText(u"label_questprogressbar"_s,
                                     Value::record({{u"0"_s, nDone}, {u"1"_s, progress.nTasks}}));
}

void GUIActiveQuest::select(bool bSelect)
{
    styleGUI_KQ_Content()->colorGradDescrBG = bSelect ? gradient(0xCACACA, 0xEDEDED) : gradient(0xFFFFFF, 0xEDEDED);
    _header->styleGUI_KQ_Content()->colorGradDescrBG =
        bSelect ? gradient(0xD4D4D4, 0xF7F7F7) : gradient(0xFAFAFA, 0xE4E4E4);
    redrawBackground();
    _header->redrawBackground();
    if (Settings::FILTER_ON())
        filters(bSelect ? std::vector<Filter>{GlowFilter{
                              .alpha = 0.4, .blurX = 12, .blurY = 12, .strength = 1, .quality = 2, .inner = true}}
                        : std::vector<Filter>{});
}

void GUIActiveQuest::onTap() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }
