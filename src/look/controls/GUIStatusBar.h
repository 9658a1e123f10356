#pragma once

#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_Content.h"

class ElementEvent;
class GUIImage;
class GUIText;
class GUITextCounter;

class StyleGUIStatusBar : public Object {
public:
    Rgb nColorIcon = 0x707070;
    // The style of the text and of the countdown.
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();
};

// A coloured strip that says why something is locked, what state it is in, or how long that lasts.
// ElementEvent::COMPLETE_EVENT tells that a countdown is over; what the strip shows then is up to its owner.
//
//     _statusBar->setBar(GUIStatusBar::COLOR_STATUS_BAR_GREY, u"icons/lock_closed.swf"_s, GLocale::getLang(u"label_locked"_s));
//     _statusBar->setBar(GUIStatusBar::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s, u"label_auction_countdown"_s, false,
//                        secondsLeft(auction->end));
class GUIStatusBar : public GUI_KQ_Content {
public:
    static constexpr Rgb COLOR_STATUS_BAR_BLUE = UtilsColor::COLOR_STATUS_BAR_BLUE;
    static constexpr Rgb COLOR_STATUS_BAR_GREEN = UtilsColor::COLOR_STATUS_BAR_GREEN;
    static constexpr Rgb COLOR_STATUS_BAR_RED = UtilsColor::COLOR_STATUS_BAR_RED;
    static constexpr Rgb COLOR_STATUS_BAR_GREY = 0x9E9E9E;
    static constexpr qint32 KEEP_COLOR = -1;
    static constexpr qint32 NO_COUNTDOWN = -1;

    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows the colour, the icon and the text. With a countdown in seconds the text is a language key, whose variable
    // "counter" is the time; for a countdown that may be over, pass 0. Without any text the icon stands in the middle.
    void setBar(qint32 nColor, const QString& sIcon, const QString& sText, bool bCentered = false,
                qint32 nCountdown = NO_COUNTDOWN);
    // Ends a countdown that is shown.
    void resetBar();
    void changeColor(Rgb nColor);

    // Returns the style, which can be replaced before setSize().
    const Ref<StyleGUIStatusBar>& styleGUIStatusBar() const { return _styleGUIStatusBar; }
    void styleGUIStatusBar(const Ref<StyleGUIStatusBar>& style) { _styleGUIStatusBar = style; }

protected:
    void init() override;
    void build() override;

private:
    void onCountedDown(const ElementEvent& event);
    void showIcon(const QString& sIcon);
    void showText(const QString& sText, int nSize);
    // Places the icon, and the text beside it, which is as large as the element measure.
    void place(GUIElement* text, const GUIElement* measure, bool bCentered);

    Ref<StyleGUIStatusBar> _styleGUIStatusBar = make<StyleGUIStatusBar>();
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtLabel;
    Ref<GUITextCounter> _txtCounter;
};
