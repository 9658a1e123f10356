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

// A table whose rows lie in groups, which open and close at a tap on their head. Below them stand the rows of the
// balance.
//
//     _accordion->setSize(500, 400);
//     _accordion->setColumns({{u"label_income"_s, GUI_Enum_Alignment::RIGHT, 1}});
//     _accordion->addSection({u"10"_s}, {{u"7"_s}, {u"3"_s}});
//     _accordion->addBalance({u"10"_s}, true);
class GUIAccordion : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Sets the columns. Called once, before any row is added.
    void setColumns(const QList<AccordionColumn>& columns);
    // Adds a section, which is closed at first.
    void addSection(const QStringList& aHead, const QList<QStringList>& aRows);
    void addBalance(const QStringList& aTexts, bool bIsHighlighted);
    void removeRows();

protected:
    void build() override;

private:
    void stack();
    void onDetails();

    QList<AccordionColumn> _columns;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUI_KQ_CheckBox> _cbDetails;
    std::vector<Ref<GUIAccordionGroup>> _groups;
    std::vector<Ref<GUIElement>> _balance;
};
