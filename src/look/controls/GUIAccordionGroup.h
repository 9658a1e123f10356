#pragma once

#include "look/controls/GUIAccordion.h"

// A row of an accordion, with a cell for each column.
class GUIAccordionRow : public GUIElement {
public:
    struct Look {
        Rgb nFill;
        double nFillAlpha;
        Rgb nText;
        bool bBold;
        // What stays free at both sides of a cell's text.
        double nMargin;
    };

    GUIAccordionRow(Sprite* spParent, const Look& look) : GUIElement(spParent), _look(look) {}

    void setTexts(const QStringList& aTexts, const QList<AccordionColumn>& columns);

protected:
    void build() override {}

private:
    const Look _look;
};

// A section of an accordion: its head, and rows that are seen only while the section is open.
// ElementEvent::CHANGE_EVENT tells that a tap on the head has opened or closed it.
class GUIAccordionGroup : public GUIElement {
public:
    static constexpr double HEAD_HEIGHT = 40;
    static constexpr double ROW_HEIGHT = 24;

    using GUIElement::GUIElement;

    // Makes the head and the rows. Called once.
    void setRows(const QStringList& aHead, const QList<QStringList>& aRows, const QList<AccordionColumn>& columns);

    bool bIsOpen() const { return _spRows->visible(); }
    void bIsOpen(bool bOpen) { _spRows->visible(bOpen); }
    // Returns the height of what is seen now.
    double nSectionHeight() const;

protected:
    void build() override;

private:
    void onHead();

    Ref<KQSprite> _spRows;
    qsizetype _nRows = 0;
};
