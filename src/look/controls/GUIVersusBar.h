#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

class GUIText;
class Shape;

class StyleGUIVersusBar : public Object {
public:
    // The width of the badge in the middle, and the height of its text.
    quint32 nWidthVersusItem = 80;
    quint32 nHeightVersusText = 12;
    bool bVersusTextBold = true;
    Rgb nVersusTextColor = UtilsColor::COLOR_GRAY_MIDDLE;

    // The height that owners give to setSize(); the bar does not read it.
    quint32 nHeightVersusBar = 24;
    // The gap beside the clubs' names.
    quint32 nTextOffset = 12;

    // Whether the bar's ends curve upwards, by nTopRoundingHeight, into what lies above the bar.
    bool bDrawTopRounding = false;
    double nTopRoundingHeight = 0;
};

// Names the two clubs of a match in capitals: the home club on blue, the other one on red.
class GUIVersusBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Builds the bar if it has no size yet; otherwise it keeps the one that it has.
    void setData(const QString& caption, const QString& club_1_name, const QString& club_2_name, double nWidth = 300,
                 double nHeight = 40);
    void setHomeTeam(const QString& teamName = {});
    void setAwayTeam(const QString& teamName = {});
    void setVersusText(const QString& text);

    const Ref<GUIText>& txtVersus() const { return tf_center; }

    const Ref<StyleGUIVersusBar>& styleGUIVersusBar() const { return _styleGUIVersusBar; }

protected:
    void build() override;

private:
    // Draws the half of the home club on the left or, mirrored, that of the away club on the right.
    void drawHalf(Rgb nColor, bool bAway);
    void drawBadge();
    static void setName(GUIText* text, const QString& sName);

    Ref<StyleGUIVersusBar> _styleGUIVersusBar = make<StyleGUIVersusBar>();
    Ref<Shape> _shBackground;
    Ref<Shape> _middleBridge;
    Ref<GUIText> tf_left;
    Ref<GUIText> tf_center;
    Ref<GUIText> tf_right;
};
