#pragma once

#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"

class GUITextCounter;
class GUITextHtml;

class StyleGUISplashBadge : public Object {
public:
    quint32 nOfferTextSize = StyleGUIText::STD_XXL;
    quint32 nSecondTextSize = StyleGUIText::STD_XL;
    // Whether a countdown stands below the text.
    bool bShowTimer = false;
    quint32 nTimerTextSize = StyleGUIText::STD_S;

    // The angle in degrees by which the whole badge is turned.
    double nTextRotation = 30;
    Rgb nTintColor = UtilsColor::COLOR_OFFER_RED1;
    // Whether the badge casts a shadow, which is drawn only while the player has filters on.
    bool bDrawShadow = true;
    DropShadowFilter filterDropShadow = {.distance = 2, .angle = 90, .color = 0, .alpha = 0.5, .blurX = 8, .blurY = 8};
};

// A splash of colour with a large text. It is square. ElementEvent::COMPLETE_EVENT tells that its countdown has ended.
class GUISplashBadge : public GUINestedElement {
public:
    GUISplashBadge(Sprite* spParent, const QString& sText) : GUINestedElement(spParent), _sText(sText) {}

    // Changes the text of a badge that is built. The second line is smaller.
    void setText(const QString& sText, const QString& sTextSecondLine = {});
    // Starts the countdown, if the style asks for one, at so many seconds.
    void setTimer(qint32 nTime);

    const Ref<StyleGUISplashBadge>& styleGUISplashBadge() const { return _styleGUISplashBadge; }

protected:
    void build() override;

private:
    Ref<StyleGUISplashBadge> _styleGUISplashBadge = make<StyleGUISplashBadge>();
    QString _sText;
    Ref<GUITextHtml> _txtOffer;
    Ref<GUITextCounter> _txtTimer;
};
