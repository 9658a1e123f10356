#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"

class GUITextHtml;

class StyleGUITextCounter : public Object {
public:
    // Whether the element becomes as wide as its text after each second. Otherwise a line that is too long gets smaller
    // letters.
    bool bResizeText = true;
    // Whether ElementEvent::REPORT_EVENT tells, once, that less than nTimePreEndEvent seconds remain.
    bool bDispatchLastMinuteEvent = false;
    quint32 nTimePreEndEvent = 60;
    bool bHideOnFinish = false;

    // Whether the time is a plain number of seconds instead of a clock.
    bool bSecondsOnly = false;
    // How a time of two days or more is written; a shorter one is always a clock. DAYS_ONLY is the mere number of days.
    static constexpr Literal DAYS_ONLY = u"daysOnly";
    // FULL_TIME is a clock that goes up to 71 hours. From three days on the number of days stands before it.
    static constexpr Literal FULL_TIME = u"fullTime";
    QString sDayVisualizationType = DAYS_ONLY;

    // When so many seconds are left, the time gets another colour; -1 for never.
    qint32 nColoringThreshold = -1;
    Rgb nThresholdColor = 0x0FF000;
};

// Shows how much time is left, and tells by ElementEvent::COMPLETE_EVENT that it is over. The time can stand in a
// sentence:
//
//     _txtEnd->startCounter(secondsLeft(auction->transfer_stamp), u"label_auction_countdown"_s);
class GUITextCounter : public GUIElement {
public:
    // The milliseconds between two changes of the text.
    static constexpr int COOLDOWN_UPDATE_INTERVAL = 1000;

    explicit GUITextCounter(Sprite* spParent) : GUIElement(spParent) {}

    // Starts a countdown of so many seconds. sLocaId is the key of a sentence, in which the time stands in place of the
    // variable "counter". Without it the time stands alone.
    void startCounter(qint32 nTime, const QString& sLocaId = {});
    // Stops the countdown without an event, and hides it unless bHide is false.
    void stopCounter(bool bHide = true);

    // Returns a time as a GUITextCounter would write it, for those who count by themselves.
    static QString timeText(qint32 nSeconds, const StyleGUITextCounter& style = {});

    const Ref<GUITextHtml>& txtCounter() const { return _txtCounter; }

    // The text's style can be replaced before setSize().
    const Ref<StyleGUIText>& styleGUIText() const { return _styleGUIText; }
    void styleGUIText(const Ref<StyleGUIText>& style) { _styleGUIText = style; }
    const Ref<StyleGUITextCounter>& styleGUITextCounter() const { return _styleGUITextCounter; }

protected:
    void build() override;
    void doResize() override;

private:
    void onTick(quint32 nSeconds);
    void showTime();

    Ref<StyleGUIText> _styleGUIText = make<StyleGUIText>();
    Ref<StyleGUITextCounter> _styleGUITextCounter = make<StyleGUITextCounter>();
    Ref<GUITextHtml> _txtCounter;
    // The seconds that are left.
    qint32 _nTime = 0;
    QString _sLocaId;
};
