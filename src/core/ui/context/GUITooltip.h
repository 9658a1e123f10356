#pragma once

#include "core/ui/context/GUIContextContainer.h"

// A small bubble that explains an element. It is as large as its text, lies above everything else, and ends with the
// element. It can be opened and closed any number of times.
//
//     _tooltip = make<GUITooltip>(_btnBook, GUI_Enum_Alignment::TOP);
//     _tooltip->setLocaText(u"text_tickerfull"_s);
//     _tooltip->open();
class GUITooltip : public GUIContextContainer {
public:
    // The greatest width. A longer text gets more lines. For another greatest width make the tooltip with BuildLater,
    // and call setSize().
    static constexpr int MAX_WIDTH = 300;

    explicit GUITooltip(GUIElement* alignElement, const QString& sAlign = GUI_Enum_Alignment::TOP, bool bBuild = true);

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;

    void setText(const QString& sText);
    void setLocaText(const QString& sTextKey, const Value& oReplace = {});
    const Ref<GUIText>& txtComment() const { return _txtComment; }

protected:
    void init() override;
    void build() override;

    void playOpenSound() override;
    void playCloseSound() override {}

private:
    void fitToTexts();

    QString _sAlign;
    Ref<GUIText> _txtComment;
    double _nTextWidth = 0;
};

// A tooltip that opens when its element asks for it, by ElementToolTipEvent::TOOLTIP_SHOW_EVENT, and closes by itself.
class GUIClickTooltip : public GUITooltip {
public:
    static constexpr int DEF_DISPLAY_DURATION = 3000;

    using GUITooltip::GUITooltip;

    // Sets whether the tooltip closes by itself, and after how many milliseconds.
    void hideAutomatically(bool bAuto, int nDisplayDuration = DEF_DISPLAY_DURATION);

protected:
    void init() override;
    void build() override;

private:
    void onShow();
};
