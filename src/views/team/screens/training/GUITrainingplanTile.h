#pragma once

#include "look/controls/GUITile.h"

class Data_v_trainingplan_session;

// A slot of a training session with its programme. Most sessions have one slot; a split one has two, side by side.
class GUITrainingplanTile : public GUITile {
public:
    static constexpr double STANDARD_WIDTH = 69;
    static constexpr double STANDARD_HEIGHT = 43;

    // Builds the tile of a slot. Slots count from 1.
    GUITrainingplanTile(Sprite* spParent, int nSlot);

    // Draws the slot of the session. Once the session has started, an empty slot looks missed.
    void drawSlot(const Data_v_trainingplan_session& session, bool bHasStarted);
    int nSlot() const { return _nSlot; }
    // Returns where the programme's picture stands in getContent().
    QRectF pictureArea() const;

    // Returns the filters by which a ground looks sunk; none while the player has filters off.
    static std::vector<Filter> sunkLook(double nDistance, double nBlur);

protected:
    void init() override;
    void build() override;

private:
    void drawBox(Rgb nColor, const std::vector<Filter>& filters = {});
    void drawPicture(const QString& sPath, const QSizeF& size, bool bIsWhite);
    void drawMovieStrip(const Data_v_trainingplan_session& session, bool bHasStarted);

    const int _nSlot;
    // The size of the coloured box behind the programme's picture. It depends on the slot.
    QSizeF _boxSize;
    Ref<Shape> _shStrip;
    Ref<Shape> _shBox;
    Ref<GUIElement> _picture;
};
