#pragma once

#include "core/ui/controls/GUIClickLayer.h"
#include "core/util/UtilsColor.h"

class GUIImage;
class GUIQuestBanderole;
class GUIText;
class GlowFlash;

// A tile that leads to one of the views ("team") or screens ("team_transfers"). The server says what it looks like, and
// may switch it off.
class GUIMenuPoint : public GUIClickLayer {
public:
    static constexpr Literal HOME = u"HOME";
    static constexpr Literal BACK = u"BACK";

    using GUIClickLayer::GUIClickLayer;

    // The colour of the label and of the picture. Changes of this and of bFunctional count only before setSize().
    Rgb nLabelColor = UtilsColor::COLOR_WHITE;
    // Whether the entry looks pale while it is disabled.
    bool bFunctional = true;
    // Whether the client has the screen, since a server may offer others. Must be set before setPoint().
    bool bLeadsSomewhere = true;

    // Sets what the entry leads to. Home and back bring pictures of their own.
    void setPoint(const QString& sContext);
    void updateButtonState();
    void resetColorState() { rollOut(false); }

    // Draws attention to the entry, see GlowFlash.
    void flash(int nRepeat = 0, bool bInner = true, Rgb nColor = UtilsColor::COLOR_MENU_FLASH);
    void stopFlash();

    const Ref<GUIImage>& img() const { return _img; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void showEntry();
    void updateRibbon();

    QString _sContext;
    Ref<GUIImage> _img;
    Ref<GUIText> _txtLabel;
    Ref<GUIQuestBanderole> _ribbon;
    Ref<GlowFlash> _flash;
};
