#pragma once

#include "core/ui/controls/GUIClickLayer.h"
#include "core/util/UtilsColor.h"

class GUIImage;
class GUIQuestBanderole;
class GUIText;
class GlowFlash;

// A point of the menu, which stands for a view ("team") or a screen ("team_transfers"). The server says what it looks
// like, and may switch it off.
class GUIMenuPoint : public GUIClickLayer {
public:
    static constexpr Literal HOME = u"HOME";
    static constexpr Literal BACK = u"BACK";

    using GUIClickLayer::GUIClickLayer;

    // The colour of the label and of the picture. To be set before setSize(), as bFunctional.
    Rgb nLabelColor = UtilsColor::COLOR_WHITE;
    // Whether the point looks pale while it is disabled.
    bool bFunctional = true;
    // Whether the client has the screen: the server may name others. To be set before setPoint().
    bool bLeadsSomewhere = true;

    // Sets what the point stands for. HOME and BACK get no picture here, since their owner brings it.
    void setPoint(const QString& sContext);
    // Enables the point, or disables it if the server has switched it off.
    void updateButtonState();
    // Only sends ROLL_OUT_EVENT, in spite of its name: the look at rest comes back by itself.
    void resetColorState() { rollOut(false); }

    // Draws the player's attention to the point, see GlowFlash.
    void flash(int nRepeat = 0, bool bInner = true, Rgb nColor = UtilsColor::COLOR_MENU_FLASH);
    void stopFlash();

    const Ref<GUIImage>& img() const { return _img; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void showEntry();
    // Shows a ribbon if the server advertises the point.
    void updateRibbon();

    QString _sContext;
    Ref<GUIImage> _img;
    Ref<GUIText> _txtLabel;
    Ref<GUIQuestBanderole> _ribbon;
    Ref<GlowFlash> _flash;
};
