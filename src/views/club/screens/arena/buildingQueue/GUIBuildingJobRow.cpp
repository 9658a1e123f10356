#include "views/club/screens/arena/buildingQueue/GUIBuildingJobRow.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/util/Conversion.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "look/controls/GUIBuildingProgressBar.h"
#include "look/controls/GUITextCounter.h"

#include <numbers>

static constexpr int LastMinute = 60;

void GUIBuildingJobRow::build()
{
    constexpr double LowerY = 31, BarWidth = 72, BarHeight = 14, Margin = 8, Gap = 8;
    GUIBuildingInfo::build();
    const double nIcon = _height / 2, xIcon = _width - Margin - nIcon, xLine = xIcon - Margin;
    _txtName->setSize(xLine - GapLeft - Gap);

    _progressBar = make<GUIBuildingProgressBar>(getContent());
    _progressBar->move(GapLeft, LowerY - 1);
    _progressBar->setSize(BarWidth, BarHeight);

    _counter = make<GUITextCounter>(getContent());
    _counter->styleGUITextCounter()->bResizeText = false;
    _counter->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    _counter->styleGUIText()->sAlign = GUI_Enum_Alignment::RIGHT;
    const double xCounter = GapLeft + BarWidth + Gap;
    _counter->move(xCounter, LowerY);
    _counter->setSize(xLine - Gap - xCounter, BarHeight);
    _counter->addEventListener(ElementEvent::REPORT_EVENT, {this, &GUIBuildingJobRow::onLastMinute});

    Pen(ShapePool::getShape(getContent())).drawEmbossLine(xLine, Margin, xLine, _height - Margin, Pen::Vertical);
    _imgStatus = make<GUIImage>(getContent());
    _imgStatus->styleGUIImage()->bImageCentered = _imgStatus->styleGUIImage()->bImageTinted = true;
    _imgStatus->styleGUIImage()->nTimeFadeIn = 0;
    _imgStatus->setSize(nIcon, nIcon);
    _imgStatus->move(xIcon, (_height - nIcon) / 2);
    drawLook();
}

void GUIBuildingJobRow::bIsSelected(bool bIsSelected)
{
    if (std::exchange(_bIsSelected, bIsSelected) == bIsSelected)
        return;
    // The time takes another colour only when it is written anew.
    if (dataClubBuilding())
        showFigures();
    else
        drawLook();
}

// Draws the row: blue in a place where builders work, grey where a job waits and while a building is dragged out of the
// list, and in a blue of its own when it is selected.
void GUIBuildingJobRow::drawLook()
{
    const auto gradient = [](Rgb nUpper, Rgb nLower, double nFrom) {
        return ColorGradientDescriptor{{nUpper, nLower}, {1, 1}, {nFrom, 255}, std::numbers::pi / 2};
    };
    const bool bWaits = (nSlotID < 0 || nSlotID >= BuildingJob::nRunningJobs()) && !_bIsSelected;
    const Rgb nText = bWaits ? UtilsColor::COLOR_TEXT_DARKGREY_REGULAR : UtilsColor::COLOR_WHITE;
    if (bWaits)
        drawSurface(greySurface(), UtilsColor::COLOR_BLACK);
    else
        drawSurface(_bIsSelected ? gradient(0x607D8B, 0x629CB7, 0) : gradient(0x6DABC7, 0x629CB7, 140),
                    UtilsColor::COLOR_WHITE);
    _txtName->setColor(nText);
    _counter->styleGUIText()->nColor = nText;
    _imgStatus->styleGUIImage()->nTintColor = nText;
    _imgStatus->tintImage();
}

void GUIBuildingJobRow::showFigures()
{
    const Data_club_building& building = *dataClubBuilding();
    const BuildingJob job(building);
    drawLook();
    // A building without a job is being dragged here from the list, to be repaired.
    const qint64 nSeconds = building.v_queued > 0 ? job.nSecondsLeft() : building.v_repair_duration;
    // Shows a job running only in the place that the server has given it, and not where the player is moving it. The
    // server counts the places from 1.
    const bool bIsInItsPlace = nSlotID == building.build_queue_pos - 1;
    if (job.isRunning() && bIsInItsPlace && nSeconds > 0) {
        _counter->styleGUITextCounter()->bDispatchLastMinuteEvent = nSeconds > LastMinute;
        _counter->startCounter(qint32(nSeconds));
        _progressBar->startProgress(double(nSeconds), job.nPercentDone());
    } else {
        // Stops the counter, but leaves it on view for the text below.
        _counter->stopCounter(false);
        // Outside of the queue there is no time yet.
        _counter->txtCounter()->setText(nSlotID < 0 ? QString() : Conversion::secondsTo_HOUR_MIN_SEC(nSeconds));
        _progressBar->resetTimer();
        _progressBar->setCurrentValue(job.nPercentDone());
    }
    _imgStatus->bIsVisible(building.v_queued > 0);
    _imgStatus->loadImage(job.sIcon());
}

bool GUIBuildingJobRow::bIsLastMinute() const
{
    const BuildingJob job(*dataClubBuilding());
    return job.isRunning() && job.nSecondsLeft() <= LastMinute;
}

void GUIBuildingJobRow::onLastMinute() { dispatchEvent(ElementEvent(ElementEvent::REPORT_EVENT, this)); }
