#pragma once

#include "core/datas/Data.h"
#include "look/controls/GUITile.h"

class GUIImage;

class StyleGUIImageLabelTile : public Object {
public:
    // Whether the picture is drawn in a single colour: nTintColorWhite while the tile is selected, nTintColorBlack
    // while it can be selected.
    bool bIsBlackAndWhite = false;
    Rgb nTintColorBlack = 0xBCBCBC;
    Rgb nTintColorWhite = 0xA8E048;
    // The filters of such a picture while the tile is selected.
    std::vector<Filter> aFiltersWhiteImage = {DropShadowFilter{
        .distance = 2, .angle = 90, .alpha = 0.6, .blurX = 8, .blurY = 8, .quality = 2, .inner = true}};

    // The width and height of the picture, as a share of the tile's shorter side.
    double nImageRatio = 0.6;
    // The label's style.
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};

// A tile with a picture above a label.
class GUIImageLabelTile : public GUITile {
public:
    using GUITile::GUITile;

    // Sets the picture, the label and the record for which the tile stands. An empty path leaves the picture as it was.
    virtual void setData(const QString& sImageSource, const QString& sLabel, const Ref<Data>& data = nullptr);
    const Ref<Data>& data() const { return _data; }

    void setState(const QString& sState) override;
    void setLocked(bool bLock, const QString& sLockText = {}) override;
    // Gives the picture the colour for the tile's state. setState() does so by itself: call this after a change of the
    // style's colours.
    virtual void updateImageTint();
    // For derived tiles that can show more than a picture and a label. Here it does nothing.
    virtual void editCustomElements(const Value&) {}

    const Ref<GUIImage>& image() const { return _image; }
    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    // The node with the picture. Derived tiles put other pictures there.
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
