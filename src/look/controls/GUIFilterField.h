#pragma once

#include "core/ui/context/GUIContextContainer.h"
#include "runtime/value/Value.h"

class GUIDataGrid;
class GUIFlag;
class GUIImage;
class GUIText;

// What a list can be filtered by, such as the position, and the values to choose from.
struct ListFilter {
    struct Choice {
        QString sLabel;
        Value value;
        // The country whose flag stands beside the label; empty for none.
        QString sCcode = {};
    };
    // The owner's own name for the filter.
    QString sKey;
    // The text above the choices, and in the field while nothing is chosen.
    QString sCaption;
    QList<Choice> choices;
    // The country whose flag stands in the field while nothing is chosen; empty for a field without flags.
    QString sCcodeOfAll = {};
};

// The base of the bubbles in which the player chooses the value of a filter. ElementEvent::CHANGE_EVENT tells that he
// has done so.
class AGUIContextFilter : public GUIContextContainer {
public:
    static constexpr int NO_FILTER_SELECTED = -1;

    AGUIContextFilter(GUIElement* field, const ListFilter& filter)
        : GUIContextContainer(field, nullptr, BuildLater),
          _filter(filter)
    {}

    // Returns the index of the chosen value, or NO_FILTER_SELECTED.
    int nSelected() const { return _nSelected; }
    // Opens the bubble with this value marked.
    void openAt(int nSelected);

protected:
    void init() override;
    // Marks this value.
    virtual void mark(int nSelected) = 0;
    // Notes what the player has chosen, and tells of it.
    void choose(int nSelected);

    const ListFilter& filter() const { return _filter; }

private:
    const ListFilter _filter;
    int _nSelected = NO_FILTER_SELECTED;
};

// A bubble with a list of the values. Its first entry takes the filter away. A tap on an entry closes the bubble.
class GUIContextFilter : public AGUIContextFilter {
public:
    using AGUIContextFilter::AGUIContextFilter;

protected:
    void init() override;
    void build() override;
    void mark(int nSelected) override;

private:
    void onRow();

    Ref<GUIDataGrid> _choices;
};

// A field that shows the chosen value of a filter, or the filter's caption while there is none. A tap opens the bubble
// with the values. The button in the field takes the filter away. ElementEvent::CHANGE_EVENT tells that the player has
// done either.
class GUIFilterField : public GUIElement {
public:
    GUIFilterField(Sprite* spParent, const ListFilter& filter);

    const QString& sKey() const { return _filter.sKey; }
    void reset() { select(AGUIContextFilter::NO_FILTER_SELECTED); }
    // Returns the chosen value; an undefined one while nothing is chosen.
    Value value() const;
    // Chooses that value, if the filter has it.
    void value(const Value& value);

protected:
    void build() override;
    virtual Ref<AGUIContextFilter> makeBubble() { return make<GUIContextFilter>(this, _filter); }

    const ListFilter& filter() const { return _filter; }

private:
    void drawGround();
    void select(int nChoice);
    void onField();
    void onButton();
    void onChoice();

    const ListFilter _filter;
    int _nChoice = AGUIContextFilter::NO_FILTER_SELECTED;
    // Is nullptr in a field without flags.
    Ref<GUIFlag> _flag;
    Ref<GUIText> _txtValue;
    Ref<GUIImage> _icon;
    Ref<AGUIContextFilter> _bubble;
};
