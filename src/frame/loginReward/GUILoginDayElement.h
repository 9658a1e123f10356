#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_login_marathon_item;
class GUIClickLayer;
class GUIImage;
class GUIText;

class StyleGUILoginDayElement : public Object {
public:
    StyleGUILoginDayElement();

    // Whether the reward's name stands below the picture.
    bool bDrawRewardText = true;
    // Whether this is the last day, which is shown in gold.
    bool bIsLastDay = false;
    ColorGradientDescriptor colorGradDescrBGDefault;
    ColorGradientDescriptor colorGradDescrBGSelected;
    LineStyleDescriptor lineStyleDescrOutlineDefault;
    LineStyleDescriptor lineStyleDescrOutlineSelected = {6, 0x0088AA};
    GlowFilter glowFilterBG = {.color = 0x000000, .alpha = 0.15, .blurX = 42, .blurY = 12, .strength = 1, .quality = 2};
};

// A day of a login marathon: when it is, what it brings, and whether the player was there. A tap selects it, and tells
// so by ElementMouseEvent::CLICK_EVENT.
class GUILoginDayElement : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    struct Day {
        QString sDay;
        QString sDate;
        int nIndex = 0;
        Ref<Data_login_marathon_item> item = {};
    };
    virtual void setData(const Day& day);
    const Day& data() const { return _day; }

    virtual void select();
    virtual void reset();
    // Show the day in its colours or, as a missed one, in grey.
    virtual void activate();
    virtual void deactivate();
    // Marks the day with a check mark, or with a cross.
    virtual void setCompleted(bool bIsCompleted = true);

    // Whether the day was not missed.
    bool bIsActive() const { return _bIsActive; }
    bool bIsCompleted() const { return _bIsCompleted; }
    // Whether it is the day whose reward can be had now.
    bool bIsCollectable() const { return _bIsCollectable; }
    // Whether an earlier missed day must be bought back before this one.
    bool bIsLocked() const { return _bIsLocked; }
    // Whether the day is still to come.
    bool bIsHidden() const { return _bIsHidden; }
    bool bIsSelected() const { return _bIsSelected; }

    const Ref<StyleGUILoginDayElement>& styleGUILoginDayElement() const { return _styleGUILoginDayElement; }

protected:
    void build() override;
    void drawBackground() override;

    // The places of the day, of the picture and of the middle of the mark. The date stands below the day.
    struct Layout {
        double yDay;
        QRectF picture;
        QPointF mark;
    };
    virtual Layout layout() const;
    virtual void showReward();

    void buildClickLayer();
    void storeDay(const Day& day);

    Ref<GUIText> _txtDay;
    Ref<GUIText> _txtDate;
    // The card or the pack that the day brings; nullptr for rewards that a picture shows.
    Ref<GUIElement> _visual;
    bool _bIsActive = true;
    bool _bIsCompleted = false;
    bool _bIsSelected = false;

private:
    void drawSelected();
    void buildRewardText();
    void placeRewardText();
    void setBold(bool bBold);
    void removeMark();
    void onTap();

    Ref<StyleGUILoginDayElement> _styleGUILoginDayElement = make<StyleGUILoginDayElement>();
    Ref<Shape> _shGold;
    // The check mark or the cross.
    Ref<Node> _mark;
    Ref<GUIImage> _picture;
    Ref<GUIText> _txtReward;
    Ref<GUIImage> _star;
    Ref<GUIClickLayer> _clickLayer;
    Day _day;
    bool _bIsCollectable = false;
    bool _bIsLocked = false;
    bool _bIsHidden = true;
};

// A day before the main prize. It says in a bubble how much it brings.
class GUILoginDayElementSmall : public GUILoginDayElement {
public:
    using GUILoginDayElement::GUILoginDayElement;

protected:
    void init() override;
    Layout layout() const override;
    void showReward() override;
};
