#pragma once

#include "core/ui/context/GUIContextContainer.h"
#include "runtime/value/Value.h"

class GUIDataGrid;
class GUIImage;
class GUIText;
class GameDataEvent;

// One thing to filter by, with the values that can be chosen.
struct TransferFilter {
    struct Choice {
        QString sLabel;
        Value value;
        // The code of a flag, or none.
        QString sCcode = {};
    };
    // In the search.
    QString sKey;
    QString sCaption;
    QList<Choice> choices;

    // Nationality, talent, age, position, character and strength.
    static QList<TransferFilter> all();
};

// The values of a filter, the first of which is any.
class GUIContextTransferFilter : public GUIContextContainer {
public:
    static constexpr int NO_FILTER_SELECTED = -1;

    GUIContextTransferFilter(GUIElement* field, const TransferFilter& filter);

    int nSelected() const { return _nSelected; }
    void open(int nSelected);

protected:
    void init() override;
    void build() override;

private:
    void onRow();

    const TransferFilter _filter;
    Ref<GUIDataGrid> _choices;
    int _nSelected = NO_FILTER_SELECTED;
    bool _bIsOpening = false;
};

// A field that shows what is filtered by, or its caption. A tap lets the player choose; one on its button takes the filter away.
// ElementEvent::CHANGE_EVENT tells of both.
class GUITransferFilterElement : public GUIElement {
public:
    GUITransferFilterElement(Sprite* spParent, const TransferFilter& filter);

    const QString& sKey() const { return _filter.sKey; }
    // None while nothing is chosen.
    Value value() const;
    // The choice with that value.
    void value(const Value& value);

protected:
    void build() override;

private:
    void select(int nChoice);
    void onField();
    void onButton();
    void onChoice();

    const TransferFilter _filter;
    int _nChoice = GUIContextTransferFilter::NO_FILTER_SELECTED;
    Ref<GUIText> _txtValue;
    Ref<GUIImage> _icon;
    Ref<GUIContextTransferFilter> _bubble;
};
