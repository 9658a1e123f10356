#pragma once

#include "core/types/Rounding.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "core/ui/text/StyleGUIText.h"

class GUIImage;
class GUIText;

class StyleGUITabSheetButton : public Object {
public:
    bool bShowIconNotText = false;
    // Whether a filter marks the selected icon, while the player has filters on.
    bool bHighlightWithIconFilter = false;
    Rgb nColorText = 0xFFFFFF;
    Rgb nColorTextHighlight = 0xFFFFFF;
    // The side of the icon on which the text stands: "right", or else left.
    QString sAdditionalTextAlignment = GUI_Enum_Alignment::RIGHT;
    Rounding rounding = Rounding(0, 0, 0, 0);
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};

// The button of a tab: a text, or an icon with or without a text beside it.
class GUITabSheetButton : public GUIButtonBehavior {
public:
    explicit GUITabSheetButton(Sprite* spParent) : GUIButtonBehavior(spParent) {}

    // Returns what the tab shows: its text, or with bShowIconNotText the path of its icon. sContext() and
    // sAdditionalContext() set it before setSize().
    const QString& sContext() const { return _sContext; }
    void sContext(const QString& sContext) { _sContext = sContext; }
    // Sets a text beside the icon.
    void sAdditionalContext(const QString& sText) { _sAdditionalContext = sText; }

    // Shows by its colours whether the tab is the selected one.
    void highlight(bool bHighlight = true) override;

    // Returns the icon; nullptr if there is none.
    const Ref<GUIImage>& img() const { return _img; }
    // Returns the text; nullptr if there is none.
    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    const Ref<StyleGUITabSheetButton>& styleGUITabSheetButton() const { return _styleGUITabSheetButton; }

protected:
    void build() override;
    // Draws what lies behind the selected tab.
    virtual void drawHighlight(KQSprite* spBgHighlight);

private:
    void buildIcon(double nMargin);
    void buildLabel(const QString& sText);

    Ref<StyleGUITabSheetButton> _styleGUITabSheetButton = make<StyleGUITabSheetButton>();
    QString _sContext;
    QString _sAdditionalContext;
    Ref<KQSprite> _spBgHighlight;
    Ref<GUIImage> _img;
    Ref<GUIText> _txtLabel;
};
