#pragma once

#include "core/datas/Data.h"
#include "look/controls/GUITile.h"

class GUIImage;

class StyleGUIImageLabelTile : public Object {
public:
    // Whether the picture is a silhouette. It has the "black" colour while the tile can be selected, and the "white"
    // one while it is selected.
    bool bIsBlackAndWhite = false;
    Rgb nTintColorBlack = 0xBCBCBC;
    Rgb nTintColorWhite = 0xA8E048;
    // The picture's filters while the tile is selected.
    std::vector<Filter> aFiltersWhiteImage = {DropShadowFilter{
        .distance = 2, .angle = 90, .alpha = 0.6, .blurX = 8, .blurY = 8, .quality = 2, .inner = true}};

    // The picture's side, as a share of the tile's smaller one.
    double nImageRatio = 0.6;
    // The label's style.
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};

// A tile with a picture above a label.
class GUIImageLabelTile : public GUITile {
public:
    using GUITile::GUITile;

    // Sets the picture, the label and the record of the tile. An empty path leaves the picture as it was.
    virtual void setData(const QString& sImageSource, const QString& sLabel, const Ref<Data>& data = nullptr);
    const Ref<Data>& data() const { return _data; }

    void setState(const QString& sState) override;
    void setLocked(bool bLock, const QString& sLockText = {}) override;
    // Colours the picture by the tile's state. Needed where a tile becomes two-coloured when it already has its state.
    virtual void updateImageTint();
    // Shows what derived tiles have beside the picture and the label.
    virtual void editCustomElements(const Value&) {}

    const Ref<GUIImage>& image() const { return _image; }
    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    // The node around the picture, into which derived tiles put other ones.
    KQSprite* getImageContainer() const { return _spImageContainer; }

    const Ref<StyleGUIImageLabelTile>& styleGUIImageLabelTile() const { return _styleGUIImageLabelTile; }
    void styleGUIImageLabelTile(const Ref<StyleGUIImageLabelTile>& style) { _styleGUIImageLabelTile = style; }

protected:
    void init() override;
    void build() override;

private:
    Ref<StyleGUIImageLabelTile> _styleGUIImageLabelTile = make<StyleGUIImageLabelTile>();
    Ref<KQSprite> _spImageContainer;
    Ref<GUIImage> _image;
    Ref<GUIText> _txtLabel;
    Ref<Data> _data;
};
