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

// A coloured strip with an icon and a text or a countdown. It says why something is locked, or what state it is in.
//
//     _statusBar->setBar(GUIStatusBar::COLOR_STATUS_BAR_GREY, u"icons/lock_closed.swf"_s, sWhyLocked);
//     _statusBar->setBar(GUIStatusBar::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s, u"label_auction_countdown"_s,
//                        !GUIStatusBar::Centered, secondsLeft(auction->transfer_stamp));
//
// ElementEvent::COMPLETE_EVENT tells that a countdown is over. Then the owner has to say what the strip shows now.
class GUIStatusBar : public GUI_KQ_Content {
public:
    static constexpr Rgb COLOR_STATUS_BAR_BLUE = UtilsColor::COLOR_STATUS_BAR_BLUE;
    static constexpr Rgb COLOR_STATUS_BAR_GREEN = UtilsColor::COLOR_STATUS_BAR_GREEN;
    static constexpr Rgb COLOR_STATUS_BAR_RED = UtilsColor::COLOR_STATUS_BAR_RED;
    static constexpr Rgb COLOR_STATUS_BAR_GREY = 0x9E9E9E;
    static constexpr qint32 KEEP_COLOR = -1;
    static constexpr qint32 NO_COUNTDOWN = -1;

    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows the colour, the icon and the text. Without a text the icon stands in the middle. nCountdown starts a
    // countdown of so many seconds. Then sText is a language key, and the time stands in place of its variable
    // "counter". For a countdown that may be over pass 0 at least, since -1 is NO_COUNTDOWN.
    static constexpr bool Centered = true;
    void setBar(qint32 nColor, const QString& sIcon, const QString& sText, bool bCentered = false,
                qint32 nCountdown = NO_COUNTDOWN);
    // Stops and hides the countdown that is shown. To be called before setBar() where the end of the old countdown must
    // not be told any more: setBar() with a mere text lets it run on unseen.
    void resetBar();
    void changeColor(Rgb nColor);

    // The style can be replaced before setSize().
    const Ref<StyleGUIStatusBar>& styleGUIStatusBar() const { return _styleGUIStatusBar; }
    void styleGUIStatusBar(const Ref<StyleGUIStatusBar>& style) { _styleGUIStatusBar = style; }

protected:
    void init() override;
    void build() override;

private:
    void onCountedDown(const ElementEvent& event);
    void showIcon(const QString& sIcon);
    // A long text goes on in a second line before it gets smaller.
    void showText(const QString& sText, int nSize);
    // Places the icon and beside it the text, which has this width and height.
    void place(GUIElement* text, double nTextWidth, double nTextHeight, bool bCentered);

    Ref<StyleGUIStatusBar> _styleGUIStatusBar = make<StyleGUIStatusBar>();
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtLabel;
    Ref<GUITextCounter> _txtCounter;
};
