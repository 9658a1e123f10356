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
        // The code of a flag, or none.
        QString sCcode = {};
    };
    // Names the field for its owner.
    QString sKey;
    // Stands above the choices, and in the field while nothing is chosen.
    QString sCaption;
    QList<Choice> choices;
    // The language key for any of them.
    QString sAll = u"label_all"_s;
};

// The values of a filter, the first of which is any.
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
    // The chosen value; undefined while nothing is chosen.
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
