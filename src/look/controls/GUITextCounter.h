#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"

class GUITextHtml;

class StyleGUITextCounter : public Object {
public:
    // Whether the element becomes as wide as its text after each second.
    bool bResizeText = true;
    // Whether ElementEvent::REPORT_EVENT tells, once, that less than nTimePreEndEvent seconds remain.
    bool bDispatchLastMinuteEvent = false;
    quint32 nTimePreEndEvent = 60;
    bool bHideOnFinish = false;

    // Whether the time is a plain number of seconds instead of a clock.
    bool bSecondsOnly = false;
    // Tell how a time from two days on is written: the days alone, or with the clock.
    static constexpr Literal DAYS_ONLY = u"daysOnly";
    static constexpr Literal FULL_TIME = u"fullTime";
    QString sDayVisualizationType = DAYS_ONLY;

    // The number of seconds from which on the time has another colour; -1 for never.
    qint32 nColoringThreshold = -1;
    Rgb nThresholdColor = 0x0FF000;
};

// Counts seconds down, alone or within a sentence, and tells of the end by ElementEvent::COMPLETE_EVENT. Its owner
// knows from the server's clock how many remain:
//
//     _txtEnd->startCounter(secondsLeft(auction->end), u"label_auction_countdown"_s);
class GUITextCounter : public GUIElement {
public:
    static constexpr int COOLDOWN_UPDATE_INTERVAL = 1000;

    explicit GUITextCounter(Sprite* spParent) : GUIElement(spParent) {}

    // Starts the countdown, or starts it anew. The sentence is a language key with the variable "counter".
    void startCounter(qint32 nTime, const QString& sLocaId = {});
    // Stops the countdown without an event. The last text stays, and is hidden unless bHide is false.
    void stopCounter(bool bHide = true);

    // Writes a time for texts that count by themselves.
    static QString timeText(qint32 nSeconds, const StyleGUITextCounter& style = {});

    const Ref<GUITextHtml>& txtCounter() const { return _txtCounter; }

    // Returns the text's style, which can be replaced before setSize().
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
    qint32 _nTime = 0;
    QString _sLocaId;
};
