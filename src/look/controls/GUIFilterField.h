#pragma once

#include "core/ui/context/GUIContextContainer.h"
#include "runtime/value/Value.h"

class GUIDataGrid;
class GUIImage;
class GUIText;

// One thing to filter by, with the values that can be chosen.
struct ListFilter {
    struct Choice {
        QString sLabel;
        Value value;
        // The code of a flag; empty for none.
        QString sCcode = {};
    };
    // The name by which the owner knows the field.
    QString sKey;
    // The text above the choices, and in the field while nothing is chosen.
    QString sCaption;
    QList<Choice> choices;
    // The language key of the entry that takes the filter away.
    QString sAll = u"label_all"_s;
};

// A bubble with the values of a filter, below an entry for any value.
class GUIContextFilter : public GUIContextContainer {
public:
    static constexpr int NO_FILTER_SELECTED = -1;

    GUIContextFilter(GUIElement* field, const ListFilter& filter);

    int nSelected() const { return _nSelected; }
    void open(int nSelected);

protected:
    void init() override;
    void build() override;

private:
    void onRow();

    const ListFilter _filter;
    Ref<GUIDataGrid> _choices;
    int _nSelected = NO_FILTER_SELECTED;
};

// A field that shows what is filtered by, or its caption. A tap lets the player choose; one on its button takes the
// filter away. ElementEvent::CHANGE_EVENT tells of both.
class GUIFilterField : public GUIElement {
public:
    GUIFilterField(Sprite* spParent, const ListFilter& filter);

    const QString& sKey() const { return _filter.sKey; }
    void reset() { select(GUIContextFilter::NO_FILTER_SELECTED); }
    // Returns the chosen value; an undefined one while nothing is chosen.
    Value value() const;
    // Chooses the entry with that value.
    void value(const Value& value);

protected:
    void build() override;

private:
    void select(int nChoice);
    void onField();
    void onButton();
    void onChoice();

    const ListFilter _filter;
    int _nChoice = GUIContextFilter::NO_FILTER_SELECTED;
    Ref<GUIText> _txtValue;
    Ref<GUIImage> _icon;
    Ref<GUIContextFilter> _bubble;
};
