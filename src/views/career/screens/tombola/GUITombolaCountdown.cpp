/*
 * Shows the time left until a moment in four boxes, with a label at their right. startCounter()
 * keeps the moment and has the timer call onTick() each second, which refreshes the boxes until no
 * time is left and then sends the event. The time left is worked out anew from _nStamp on each
 * tick, so late ticks add up to no error.
 */
#include "views/career/screens/tombola/GUITombolaCountdown.h"

#include "core/events/ElementEvent.h"
#include "core/timer/GameTimer.h"
#include "core/types/Constants.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/rules/SecondsLeft.h"
#include "look/panels/GUI_KQ_Content.h"

static constexpr double BoxesWidth = 260, LabelWidth = 190, Gap = 12, BoxHeight = 36, CaptionHeight = 14;

void GUITombolaCountdown::init()
{
    _width = BoxesWidth + LabelWidth;
    _height = BoxHeight + CaptionHeight;
}

void GUITombolaCountdown::build()
{
    constexpr double LabelGap = 16;
    // Four boxes share the width left by three gaps: (260 - 3 * 12) / 4 = 56.
    const double w = std::round((BoxesWidth - (_boxes.size() - 1) * Gap) / _boxes.size());
    double x = 0;
    for (Box& box : _boxes) {
        const auto panel = make<GUI_KQ_Content>(this);
        panel->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
        panel->styleGUIContent()->rounding.setAll(4);
        panel->setSize(w, BoxHeight);
        panel->move(x, 0);
        box.txtNumber =
            makeText(panel->getContainer(), {0, 0, w, BoxHeight}, greyBoldText().size(StyleGUIText::STD_XXL).center());
        // A caption reaches half a gap beyond its box on both sides, 68 wide for a box of 56, so
        // neighbouring captions meet but don't overlap.
        box.txtCaption = makeText(this, {x - Gap / 2, BoxHeight, w + Gap, CaptionHeight},
                                  greyBoldText().size(StyleGUIText::STD_XXS).center());
        // The colon stands in the gap before a box, so the first box has none.
        if (x > 0)
            makeText(this, {x - Gap, 0, Gap, BoxHeight}, greyBoldText().size(StyleGUIText::STD_XL).center())
                ->setText(u":"_s);
        x += w + Gap;
    }
    _txtLabel = makeText(this, {BoxesWidth + LabelGap, 0, LabelWidth - LabelGap, BoxHeight},
                         greyText().size(StyleGUIText::STD_XS).wrapped(3));
}

void GUITombolaCountdown::setLocaLabel(const QString& sLocaId)
{
    _txtLabel->setLocaText(sLocaId);
    _txtLabel->fitInto(BoxHeight);
}

void GUITombolaCountdown::startCounter(qint64 nStamp)
{
    constexpr quint32 Second = 1000;
    _nStamp = nStamp;
    // If the countdown runs already, this changes nothing: only the moment is another one.
    GameTimer::getInstance()->addCallback({this, &GUITombolaCountdown::onTick}, Second);
    // Without this the boxes would stay as they were until the first tick.
    showTime();
}

void GUITombolaCountdown::onTick()
{
    showTime();
    if (secondsLeft(_nStamp) > 0)
        return;
    // The callback goes before the event is sent, so a listener that calls startCounter() in
    // answer keeps the newly added one.
    GameTimer::getInstance()->removeCallback({this, &GUITombolaCountdown::onTick});
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUITombolaCountdown::showTime()
{
    constexpr qint64 Day = Constants::DAY_IN_SECS;
    // A moment in the past counts as zero. For example, 93784 seconds are 1 day with a rest of
    // 7384, which the parts below split into 2 hours, 3 minutes and 4 seconds.
    const qint64 nSeconds = std::max<qint64>(0, secondsLeft(_nStamp)), nRest = nSeconds % Day;
    struct Part {
        QString sNumber;
        Literal sOne;
        Literal sMany;
    };
    const std::array<Part, 4> parts = {
        {{QString::number(nSeconds / Day), u"label_day", u"label_days"},
         {Conversion::secondsTo_HOUR(nRest), u"label_hour", u"label_hours"},
         {Conversion::secondsTo_MIN(nRest), u"label_minute", u"label_minutes"},
         {Conversion::secondsTo_SEC(nRest), u"label_second_long", u"label_seconds_long"}}};
    for (std::size_t i = 0; i < _boxes.size(); ++i) {
        _boxes[i].txtNumber->setText(parts[i].sNumber);
        // The number is compared as an integer, so "01" would take the singular just as "1" does.
        // Zero takes the plural.
        _boxes[i].txtCaption->setLocaText(parts[i].sNumber.toInt() == 1 ? parts[i].sOne : parts[i].sMany);
    }
}
