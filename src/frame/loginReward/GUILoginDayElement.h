#pragma once

#include "core/datas/ShownRecords.h"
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

// The tile of a day in a login marathon: when it is, what it brings, and whether the player was there. It tells of a
// tap by ElementMouseEvent::CLICK_EVENT, unless it is selected already.
class GUILoginDayElement : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    struct Day {
        // The name of the weekday, or the number of the day.
        QString sDay;
        QString sDate;
        // The day's place in the marathon, from 0.
        int nIndex = 0;
        Ref<Data_login_marathon_item> item = {};
    };
    void setData(const Day& day);
    const Day& data() const { return _day; }

    // Draw the tile as the selected one, and as one among others.
    virtual void select();
    virtual void reset();
    // Draw the tile in its colours, and in grey with a cross for a day that the player has missed.
    virtual void activate();
    virtual void deactivate();
    // Puts a check mark on a day whose reward the player has, or else a cross.
    virtual void setCompleted(bool bIsCompleted = true);

    // Whether the player has not missed the day. That goes for days to come too.
    bool bIsActive() const { return _bIsActive; }
    // Whether the player has the reward.
    bool bIsCompleted() const { return _bIsCompleted; }
    // Whether the reward was there to be collected when the day was last set. This stays true once the player has it.
    bool bIsCollectable() const { return _bIsCollectable; }
    // Whether the player has missed the day, and must buy back an earlier one before it.
    bool bIsLocked() const { return _bIsLocked; }
    // Whether the day is still to come.
    bool bIsHidden() const { return _bIsHidden; }
    bool bIsSelected() const { return _bIsSelected; }

    const Ref<StyleGUILoginDayElement>& styleGUILoginDayElement() const { return _styleGUILoginDayElement; }

protected:
    void build() override;
    void drawBackground() override;

    struct Layout {
        // The upper edge of the day's name. The date stands below it.
        double yDay;
        QRectF picture;
        // The middle of the check mark or the cross.
        QPointF mark;
        double nCardScale = 1;
    };
    virtual Layout layout() const;
    // Shows what the day brings. Parts that only some rewards need go into reward(), which is new and empty then.
    virtual void showReward();
    const Ref<GUIElement>& reward() const { return _reward; }

    void buildClickLayer();

    Ref<GUIText> _txtDay;
    Ref<GUIText> _txtDate;
    bool _bIsActive = true;
    bool _bIsCompleted = false;
    bool _bIsSelected = false;

private:
    void drawSelected();
    void buildRewardText();
    void placeStar();
    void setBold(bool bBold);
    Ref<Node> makeCheckMark();
    Ref<Node> makeCross();
    void removeMark();
    void onTap();

    Ref<StyleGUILoginDayElement> _styleGUILoginDayElement = make<StyleGUILoginDayElement>();
    // The gold frame of the last day.
    Ref<Shape> _shGold;
    // The check mark or the cross.
    Ref<Node> _mark;
    Ref<GUIElement> _reward;
    ShownRecords _shownReward;
    Ref<GUIImage> _picture;
    Ref<GUIText> _txtReward;
    Ref<GUIImage> _star;
    Ref<GUIClickLayer> _clickLayer;
    Day _day;
    bool _bIsCollectable = false;
    bool _bIsLocked = false;
    bool _bIsHidden = true;
};

// The small tile of a day before the main prize. A bubble says how much the day brings.
class GUILoginDayElementSmall : public GUILoginDayElement {
public:
    using GUILoginDayElement::GUILoginDayElement;

protected:
    void init() override;
    Layout layout() const override;
    void showReward() override;
};
