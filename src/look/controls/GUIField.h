#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>
#include <optional>

class Data;
class GUIImage;
class GUIText;

class StyleGUIField : public Object {
public:
    // Nobody stands close to the edges. This is the share of the pitch that stays free along each of them.
    double nPaddingFactor = 0.1;
    // The tint of a tactic's marking, unless the marking comes with another one.
    Rgb nTintColorTacticsMarking = 0xA0D434;

    // The pictures of the ground and of its lines. They are read when the pitch gets its size.
    QString sFieldImage = u"field/playfield_ground.swf"_s;
    QString sLineImage = u"field/playfield_field_lines.swf"_s;
    QString sQuadrantLinesImage = u"field/playfield_quadrant_lines.swf"_s;
    QString sOffsideTrapImage = u"field/playfield_offside_trap.swf"_s;

    // Whether the figures of the zones are moved up or down, away from the footballers.
    bool bRelocateStrengthText = false;
    DropShadowFilter dropShadowFilterDots = {.distance = 1, .angle = 90, .alpha = 0.5, .blurX = 2, .blurY = 2};
};

// The football pitch from above, with the own goal at the bottom, and what is shown on it. A place on it is given in
// units that don't depend on the pitch's size. They count from the bottom left of the area where footballers stand, up
// to SEGMENTS_X and SEGMENTS_Y:
//
//     _field = make<GUIField>(getContainer());
//     _field->setSize(GUIField::getWidthByHeight(263), 263);
//     slot->move(_field->translatePositionX(type->pos1_x) - slot->width() / 2, …);
//
// Zones are the ninths of the pitch, counted from the bottom left in rows.
class GUIField : public GUIElement {
public:
    static constexpr quint32 SEGMENTS_X = 7000;
    static constexpr quint32 SEGMENTS_Y = 10000;
    // The width of the pitch, divided by its height.
    static constexpr double SIZE_RATIO = 0.7320245398773007;
    // The colours of a zone, from weak to strong.
    static constexpr std::array<Rgb, 11> STRENGTH_CONDITION_COLORS = {
        0xFF0000, 0xFF3300, 0xFF6600, 0xFF9900, 0xFFCC00, 0xFFFF00, 0xCCFF00, 0x99FF00, 0x66FF00, 0x33FF00, 0x00FF00};

    // The size of the dots. No constant, whatever its name says: owners set it before setFormationDots().
    double FORMATION_DOT_SIZE = 7;

    using GUIElement::GUIElement;

    static constexpr double getWidthByHeight(double nHeight) { return nHeight * SIZE_RATIO; }
    static constexpr double getHeightByWidth(double nWidth) { return nWidth / SIZE_RATIO; }

    double translatePositionX(double xPos) const;
    double translatePositionY(double yPos) const;

    // Shows the places of a formation as dots. Called once: another formation gets another pitch.
    void setFormationDots(const Data* dataFormation);
    // Shows the picture that explains a tactic, in the style's colour or in this one. An empty path hides it.
    void setTacticsMarking(const QString& sImage, std::optional<Rgb> nTintColor = std::nullopt);
    void changeLineImage(const QString& sImage);
    void showOffsideTrapLine(bool bShow);
    void showPlayers(bool bShow = true);
    // Shows or hides a "?" in place of a formation that can't be shown.
    void setFormationUnknown(bool bUnknown);
    // Makes the grass of a preview brighter, or as it was.
    void shopFieldHighlight(bool bShow);

    // Writes a figure on each zone: a number as a percentage, or a text as it is. A zone beyond the end of the list
    // keeps its last figure, but an empty list hides all figures.
    void showInfluences(bool bShow = false, const QList<double>& arrInfluences = {});
    void showInfluences(bool bShow, const QStringList& arrInfluences);
    // Colours the zones by indexes of STRENGTH_CONDITION_COLORS. Any other index leaves its zone without a colour.
    void showInfluenceColors(bool bShow, const QList<int>& arrInfluences = {});

    // The node into which the footballers go.
    KQSprite* spPositions() const { return _spPositions; }
    const Ref<GUIImage>& imgGround() const { return _imgGround; }
    const Ref<GUIImage>& imgQuadrantLines() const { return _imgQuadrantLines; }

    const Ref<StyleGUIField>& styleGUIField() const { return _styleGUIField; }
    void styleGUIField(const Ref<StyleGUIField>& style) { _styleGUIField = style; }

protected:
    void build() override;

private:
    Ref<GUIImage> makeLayer(const QString& sImage, double nTimeFadeIn = 0);
    void buildFormationUnknown();
    void buildInfluences();
    // Shows or hides what is written on the zones.
    void showFigures(bool bShow);
    // Writes a text on a zone, in letters as high as the zone's width divided by nDivisor.
    void setInfluence(int nZone, const QString& sText, double nDivisor);

    Ref<StyleGUIField> _styleGUIField = make<StyleGUIField>();
    // Everything that lies below the footballers. While the footballers move, the pitch is drawn as one picture.
    Ref<KQSprite> _spPitch;
    Ref<GUIImage> _imgGround;
    // The colours of the zones.
    Ref<KQSprite> _spStrengthConditions;
    Ref<GUIImage> _imgFieldLines;
    Ref<GUIImage> _imgQuadrantLines;
    Ref<GUIImage> _imgOffsideTrapLine;
    Ref<GUIImage> _imgTacticsMarking;
    Ref<KQSprite> _spPositions;
    // The question mark on a pitch whose formation nobody knows; nullptr on all others.
    Ref<GUIText> _txtFormationUnknown;
    // The node with the zones' figures; nullptr before the first ones come.
    Ref<KQSprite> _spInfluences;
    std::vector<Ref<GUIText>> _vectInfluenceText;
};
