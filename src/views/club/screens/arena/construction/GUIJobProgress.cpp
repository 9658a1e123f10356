#include "views/club/screens/arena/construction/GUIJobProgress.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "look/controls/GUIBuildingProgressBar.h"
#include "look/controls/GUIInstantRequester.h"
#include "look/controls/GUITextCounter.h"

static constexpr double Gap = 12;

void GUIJobProgress::build()
{
    constexpr double Width = 100, Height = 30;
    _cancel = make<GUIInstantRequester>(this);
    _cancel->setSize(Width, Height);
    _cancel->setLocaLabel(u"label_cancel_caps"_s);
    _cancel->bRedColored(false);
    _cancel->move(_width - Width, (_height - Height) / 2, Rounded);
    _cancel->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIJobProgress::onCancel});
}

void GUIJobProgress::setData(const Data_club_building& building)
{
    constexpr double BarWidth = 140, BarHeight = 14;
    const BuildingJob job(building);
    const double yMiddle = showRefund(building.build_cost_ingame > 0 || building.build_cost_stars > 0) / 2;
    const auto bar = make<GUIBuildingProgressBar>(this);
    bar->setSize(BarWidth, BarHeight);
    bar->move(0, yMiddle - BarHeight / 2, Rounded);

    const auto counter = make<GUITextCounter>(this);
    counter->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    counter->styleGUITextCounter()->bResizeText = false;
    counter->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    counter->setSize(_cancel->x() - BarWidth - 2 * Gap);
    if (job.isWaiting()) {
        bar->setCurrentValue(job.nPercentDone());
        counter->txtCounter()->setText(Conversion::secondsTo_HOUR_MIN_SEC(job.nSecondsLeft()));
    } else {
        bar->startProgress(double(job.nSecondsLeft()), job.nPercentDone());
        counter->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIJobProgress::onComplete});
        counter->startCounter(qint32(job.nSecondsLeft()));
    }
    counter->move(BarWidth + Gap, yMiddle - counter->txtCounter()->textHeight() / 2, Rounded);
}

double GUIJobProgress::showRefund(bool bIsRefunded)
{
    const auto note = makeText(this, {.w = _cancel->x() - Gap}, greyText().wrapped(),
                               bIsRefunded ? u"text_cancelconstruction"_s : u"text_cancel_job"_s);
    note->move(0, _height - note->textHeight());
    return note->y();
}

void GUIJobProgress::disableCancel() { _cancel->disable(); }

void GUIJobProgress::onCancel() { dispatchEvent(ElementEvent(ElementEvent::ABORT_EVENT, this)); }

void GUIJobProgress::onComplete() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }
