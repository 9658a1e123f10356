#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class GUIImage;

class StyleGUIBoosterPack : public Object {
public:
    // Whether there is a shadow below the pack, for which the element becomes higher than setSize() asks for.
    bool bShadow = false;
    // Whether the pack takes taps and shows the hand. Otherwise it is only to be looked at.
    bool bClickable = false;
    // Whether the pack is blurred while the player has filters on.
    bool bBlur = false;
    double nBlurFactor = 1;
};

// A sealed pack of cards. Made by the GUIBoosterpackFactory; then come the style, the size, and the data last.
class GUIBoosterPack : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setSize(double w = Unset, double h = Unset) override;

    // Sets the pack: a Data_boosterpack, or a record that has it as "dataBooster". Such a record can also hold what the
    // owner needs when the pack is tapped, and asks for by oBooster().
    virtual void setData(const Value& oBooster);
    const Value& oBooster() const { return _oBooster; }

    // Sets the name by which a special pack finds its picture. setData() does so by itself.
    void setBoosterPackName(const QString& sBoosterpackName) { _sBoosterpackName = sBoosterpackName; }
    const QString& sBoosterpackName() const { return _sBoosterpackName; }

    const Ref<StyleGUIBoosterPack>& styleGUIBoosterPack() const { return _styleGUIBoosterPack; }

protected:
    void onDestroy() override;

    // Does what the style says about the shadow and about taps.
    void buildBooster();
    // Returns the height of the element without the shadow.
    double boosterHeight() const;
    // Adds a picture that fills the element but for the shadow.
    Ref<GUIImage> addImage();
    void blur(Node* picture) const;

private:
    Ref<StyleGUIBoosterPack> _styleGUIBoosterPack = make<StyleGUIBoosterPack>();
    Value _oBooster;
    QString _sBoosterpackName;
    Ref<GUIImage> _imgShadow;
};

// One of the packs that differ only by their rarity.
class GUIStandardBoosterPack : public GUIBoosterPack {
public:
    using GUIBoosterPack::GUIBoosterPack;

    void setData(const Value& oBooster) final;
    void setRarity(const QString& sRarity);

protected:
    // Does nothing, since the pictures are made by setRarity().
    void build() override {}

private:
    void showPack();

    QString _sRarity;
    Ref<Node> _pack;
    Ref<GUIImage> _imgRarity;
};

// A pack that has a picture of its own.
class GUISpecialBoosterPack : public GUIBoosterPack {
public:
    using GUIBoosterPack::GUIBoosterPack;

    void setData(const Value& oBooster) override;
    void loadByName(const QString& sName);

protected:
    void build() override;

private:
    Ref<GUIImage> _imgPack;
};
