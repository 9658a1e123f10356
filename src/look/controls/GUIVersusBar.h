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

    // The usual height of the bar, which its owner has to pass to setSize().
    quint32 nHeightVersusBar = 24;
    // The gap beside the clubs' names.
    quint32 nTextOffset = 12;

    // Whether the bar's ends curve upwards, by nTopRoundingHeight, into what lies above the bar.
    bool bDrawTopRounding = false;
    double nTopRoundingHeight = 0;
};

// Shows the names of a match's two clubs, the home club on blue and the other one on red. Between them is a badge with
// a text.
class GUIVersusBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the badge's text and the names. Width and height count only if setSize() was not called before.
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
    // Draws the background of one club: the left half, or with bAway the right one, which is its mirror image.
    void drawHalf(Rgb nColor, bool bAway);
    void drawBadge();
    static void setName(GUIText* text, const QString& sName);

    Ref<StyleGUIVersusBar> _styleGUIVersusBar = make<StyleGUIVersusBar>();
    Ref<Shape> _shBackground;
    // The badge.
    Ref<Shape> _middleBridge;
    // The home club's name, the badge's text, and the away club's name.
    Ref<GUIText> tf_left;
    Ref<GUIText> tf_center;
    Ref<GUIText> tf_right;
};
