#include "look/controls/GUI_KQ_TextStepper.h"

#include "core/error/GameError.h"

void GUI_KQ_TextStepper::addItems(const QStringList& aTexts, int nDefaultSelection)
{
    Precondition::checkBool(nDefaultSelection >= 0 && nDefaultSelection < aTexts.size(), u"Invalid default index."_s);
    deleteAllItems();
    for (const QString& sText : aTexts)
        addItem(make<ItemDataLabel>(sText), !UpdateNow);
    selectItemAt(nDefaultSelection);
}

QString GUI_KQ_TextStepper::getSelectedText() const { return as<ItemDataLabel>(getSelectedItem())->sLabel(); }
