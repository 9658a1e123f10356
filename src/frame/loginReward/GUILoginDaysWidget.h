#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_login_marathon_item;
class Data_login_marathon_preset;
class ElementMouseEvent;
class GUILoginDayElement;

class StyleGUILoginDaysWidget : public Object {
public:
    int nVisibleDays = 7;
    // How the days stand: one of the two flags is set. With bSingleLine they stand in one line and look alike. With
    // bMainPriceElement there are two rows of small ones, and the main prize beside them.
    bool bSingleLine = true;
    bool bMainPriceElement = false;
    double nMainPriceWidth = 190;
    // The additional gap before the main prize.
    double nMainPriceOffsetX = 12;
};

// The days of a login marathon, of which one is selected. ElementEvent::CHANGE_EVENT tells that the player has tapped
// another day.
class GUILoginDaysWidget : public GUIElement {
public:
    using GUIElement::GUIElement;

    using Items = QList<Ref<Data_login_marathon_item>>;
    // Shows the days, and selects the one that the marathon has come to, unless the player has chosen one to look at.
    void setData(const Items& items, const Data_login_marathon_preset* preset);
    // Returns the selected day; nullptr until there is one.
    const Ref<GUILoginDayElement>& currentSelectedDay() const { return _selected; }
    // Whether there is a missed day that the player can buy back only after an earlier one.
    bool bHasLockedDay() const;
    // Whether the player can still collect today's reward.
    bool bHasReward() const;

    const Ref<StyleGUILoginDaysWidget>& styleGUILoginDaysWidget() const { return _styleGUILoginDaysWidget; }

protected:
    void build() override;

private:
    void buildLine();
    void buildRows();
    void add(const Ref<GUILoginDayElement>& tile, const QRectF& place);
    void select(const Ref<GUILoginDayElement>& tile);
    // Returns "today", "tomorrow" or "yesterday", and the date of other days.
    static QString dateText(qint64 nStamp, qsizetype nDaysFromNow);
    void onTile(const ElementMouseEvent& event);

    Ref<StyleGUILoginDaysWidget> _styleGUILoginDaysWidget = make<StyleGUILoginDaysWidget>();
    QList<Ref<GUILoginDayElement>> _tiles;
    Ref<GUILoginDayElement> _selected;
    // Whether the player has tapped a day, which then stays selected.
    bool _bIsChosen = false;
};
