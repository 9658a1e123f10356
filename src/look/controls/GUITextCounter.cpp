#include "look/controls/GUITextCounter.h"

#include "core/events/ElementEvent.h"
#include "core/timer/GameTimer.h"
#include "core/types/Constants.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"

void GUITextCounter::build()
{
    _txtCounter = make<GUITextHtml>(this);
    _txtCounter->styleGUIText(_styleGUIText);
    _txtCounter->setSize(_width, _height);
}

void GUITextCounter::doResize() { _txtCounter->resize(_width, _height); }

void GUITextCounter::startCounter(qint32 nTime, const QString& sLocaId)
{
    GameTimer* timer = GameTimer::getInstance();
    timer->removeCallback({this, &GUITextCounter::onTick});
    _nTime = nTime;
    _sLocaId = sLocaId;
    show();
    timer->addCallback({this, &GUITextCounter::onTick}, COOLDOWN_UPDATE_INTERVAL);
    showTime();
}

void GUITextCounter::stopCounter(bool bHide)
{
    GameTimer::getInstance()->removeCallback({this, &GUITextCounter::onTick});
    if (bHide)
        hide();
}

// Counts down by the seconds that have passed: more than one when the client was asleep.
void GUITextCounter::onTick(quint32 nSeconds)
{
    _nTime = qint32(std::max<qint64>(0, qint64(_nTime) - nSeconds));
    showTime();
    // A listener to REPORT_EVENT may have destroyed the counter, or started it anew.
    if (bIsDestroyed() || _nTime > 0)
        return;
    stopCounter(_styleGUITextCounter->bHideOnFinish);
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUITextCounter::showTime()
{
    StyleGUITextCounter& style = *_styleGUITextCounter;
    const qint32 nSeconds = std::max(0, _nTime);
    const bool bIsLate = style.nColoringThreshold > -1 && nSeconds <= style.nColoringThreshold;
    // The blank within the tag keeps the time apart from the sentence, whether or not that has one of its own.
    const QString sTime = u"<color \"%1\" > %2</color>"_s.arg(bIsLate ? style.nThresholdColor : _styleGUIText->nColor)
                              .arg(timeText(nSeconds, style));
    _txtCounter->setText(
        _sLocaId.isEmpty() ? sTime : GLocale::getLang(_sLocaId, Value::record({{u"counter"_s, markup(sTime)}})));
    if (style.bResizeText)
        resize(GUIText::calcTextWidth(_txtCounter->getDisplayedText(), _styleGUIText));
    else if (!_styleGUIText->bIsMultiline)
        _txtCounter->fitIntoLine();
    if (style.bDispatchLastMinuteEvent && quint32(nSeconds) < style.nTimePreEndEvent) {
        style.bDispatchLastMinuteEvent = false;
        dispatchEvent(ElementEvent(ElementEvent::REPORT_EVENT, this));
    }
}

QString GUITextCounter::timeText(qint32 nSeconds, const StyleGUITextCounter& style)
{
    constexpr qint32 Hour = Constants::HOUR_IN_SECS, Day = Constants::DAY_IN_SECS;
    const auto text = [](const QString& sKey, qint32 nTime, qint32 nDays = 0) {
        return GLocale::getLang(sKey, Value::record({{u"days"_s, nDays},
                                                     {u"hh"_s, Conversion::secondsTo_HOUR(nTime)},
                                                     {u"mm"_s, Conversion::secondsTo_MIN(nTime)},
                                                     {u"ss"_s, Conversion::secondsTo_SEC(nTime)}}));
    };
    if (style.bSecondsOnly)
        return GLocale::getLang(u"label_seconds"_s, Value::record({{u"ss"_s, nSeconds}}));
    const qint32 nDays = nSeconds / Day;
    // What has just begun to last 14 days has 14 left, and not 13, so an hour that is missing doesn't count.
    if (nDays >= 2 && style.sDayVisualizationType == StyleGUITextCounter::DAYS_ONLY)
        return text(u"label_daysduration"_s, nSeconds, (nSeconds + Hour) / Day);
    if (nDays >= 3)
        return text(u"label_daysduration2"_s, nSeconds % Day, nDays);
    return text(nSeconds >= Hour ? u"label_counter"_s : u"label_counter_short"_s, nSeconds);
}
