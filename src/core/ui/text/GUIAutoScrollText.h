#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"

class Command;
class GUITextHtml;

class StyleGUIAutoScrollText : public Object {
public:
    // Whether a text that has moved to its end fades out and begins anew; else it moves back.
    bool bDoFade = true;
    // The speed in points a second. The times below are in seconds.
    double nAnimationSpeed = 20;
    double nFadeInOutDuration = 0.5;
    double nPause = 0.8;
    // The gap between an end of the box and the text that has moved there.
    int nMarginScrolling = Style::MARGIN_S();
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};

// One line of marked-up text in a box. A text that is wider than the box moves, so that all of it can be read.
class GUIAutoScrollText : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setText(const QString& sText);

    const Ref<GUITextHtml>& txtLabel() const { return _txtLabel; }
    const Ref<StyleGUIAutoScrollText>& styleGUIAutoScrollText() const { return _styleGUIAutoScrollText; }

protected:
    void init() override;
    void build() override;
    void onDestroy() override { stopScrolling(); }

private:
    void startScrolling();
    void stopScrolling();

    Ref<StyleGUIAutoScrollText> _styleGUIAutoScrollText = make<StyleGUIAutoScrollText>();
    Ref<GUITextHtml> _txtLabel;
    // The endless movement of a text that is wider than the box; nullptr for others.
    Ref<Command> _movement;
};
