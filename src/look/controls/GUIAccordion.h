#pragma once

#include "look/panels/GUIInfoContainer.h"

#include <QStringList>

class GUIAccordionGroup;
class GUIBlittedScrollPane;
class GUI_KQ_CheckBox;

struct AccordionColumn {
    QString sLocaId;
    QString sAlign;
    // The column's share of the width.
    double nShare;
};

// A table whose rows lie in sections. A tap on a section's head opens or closes it, and a check box below opens or
// closes all. Under the sections stand the rows of the balance, which are always seen.
//
//     _accordion->setSize(500, 400);
//     _accordion->setColumns({{u"label_income"_s, GUI_Enum_Alignment::RIGHT, 1}});
//     _accordion->addSection({u"10"_s}, {{u"7"_s}, {u"3"_s}});
//     constexpr bool Highlighted = true;
//     _accordion->addBalance({u"10"_s}, Highlighted);
class GUIAccordion : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Sets the columns. Called once, before any row is added.
    void setColumns(const QList<AccordionColumn>& columns);
    // Adds a section, which is closed at first.
    void addSection(const QStringList& aHead, const QList<QStringList>& aRows);
    void addBalance(const QStringList& aTexts, bool bIsHighlighted);
    void removeRows();
    // Replaces all rows by those that addRows adds, while the player may be reading them. Open sections stay open.
    void refill(const Callback<>& addRows);

protected:
    void build() override;

private:
    void drawGround(double w, double h);
    void placeRows();
    void openOrCloseAll();

    QList<AccordionColumn> _columns;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUI_KQ_CheckBox> _cbDetails;
    // The sections.
    std::vector<Ref<GUIAccordionGroup>> _groups;
    std::vector<Ref<GUIElement>> _balance;
};
