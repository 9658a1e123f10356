#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/ui/elements/GUINestedElement.h"

class GUIText;
class Shape;

class StyleGUILoadingCircle : public Object {
public:
    int nLines = 14;
    // The thickness of a line, as a share of the circle's width.
    double nThicknessLines = 0.085;
    // The length of a line, as a share of the circle's radius.
    double nLinesLength = 0.2;
    // How many of the lines are lit, as a share of all.
    double nHighlightLines = 0.7;
    // The milliseconds for a full turn. The time for one line must be a multiple of 25, the pace of the FrameTimer.
    double nRotationSpeed = 700;
    // The seconds in which the circle fades in or out.
    double nDurationFade = 1;
    bool bShowLoadingText = false;
    QString sLoadingTextId = u"__LOADING"_s;
    ColorDescriptor colorDescrBG = {0xAAAAAA, 0.7};
    ColorDescriptor colorDescrHighlight = {0xFFFFFF, 1};
};

// A ring of short lines, some of them lit, that turns while the player waits. Elements need not make one:
// GUIElement::startWaiting() shows one over them.
class GUILoadingCircle : public GUINestedElement {
public:
    static constexpr double CIRCLE_SIZE = 30;

    using GUINestedElement::GUINestedElement;

    // Shows the circle, which is hidden until then.
    void start(bool bFadeIn = true);
    void stop(bool bFadeOut = true);

    const Ref<StyleGUILoadingCircle>& styleGUILoadingCircle() const { return _styleGUILoadingCircle; }

protected:
    void init() override;
    void build() override;

private:
    // Returns the outer end of a line, measured from the circle's centre.
    QPointF outerEnd(int nIndex) const;
    void fadeTo(double nAlpha, bool bFade, const Callback<>& onComplete = {});
    void onStopped();
    void turn();

    Ref<StyleGUILoadingCircle> _styleGUILoadingCircle = make<StyleGUILoadingCircle>();
    Ref<Shape> _shLit;
    Ref<GUIText> _txtLoading;
};
