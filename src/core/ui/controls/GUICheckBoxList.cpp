#include "core/ui/controls/GUICheckBoxList.h"

#include "core/events/ElementMouseEvent.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/GUICheckBox.h"

void GUICheckBoxList::init() { _width = _height = 140; }

void GUICheckBoxList::build()
{
    _contBg = ComponentFactory::createContent(getContent());
    _contBg->setSize(width(), height());

    constexpr double Left = 5, Top = 10, GapMain = 10, Gap = 5;
    const StyleGUICheckBoxList& style = *_styleGUICheckBoxList;
    _chbMain = makeCheckBox(Left, Top);
    _chbMain->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICheckBoxList::onMainClicked});
    for (int i = 0; i < style.nNumChildCheckBoxes; ++i) {
        const double y = Top + style.heightCheckBox + GapMain + i * (style.heightCheckBox + Gap);
        _vCheckBoxes.push_back(makeCheckBox(Left + style.widthCheckBox, y));
        _vCheckBoxes.back()->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICheckBoxList::onChildClicked});
    }
}

Ref<GUICheckBox> GUICheckBoxList::makeCheckBox(double x, double y)
{
    const Ref<GUICheckBox> box = ComponentFactory::createCheckBox(_contBg->getContainer());
    box->move(x, y);
    box->setSize(_styleGUICheckBoxList->widthCheckBox, _styleGUICheckBoxList->heightCheckBox);
    return box;
}

void GUICheckBoxList::label(const Ref<GUICheckBox>& box, const QString& sLabel) const
{
    constexpr double Edge = 4;
    box->setLabel(sLabel);
    box->fitLabel(_width - box->x() - Edge);
}

void GUICheckBoxList::setMainChbLabel(const QString& sLabel) { label(_chbMain, sLabel); }

void GUICheckBoxList::setChildChbLabels(const QStringList& aLabels)
{
    for (std::size_t i = 0; i < std::min(_vCheckBoxes.size(), std::size_t(aLabels.size())); ++i)
        label(_vCheckBoxes[i], aLabels[qsizetype(i)]);
}

void GUICheckBoxList::setChecked(bool bSelected)
{
    _chbMain->select(bSelected);
    for (const Ref<GUICheckBox>& box : _vCheckBoxes)
        box->select(bSelected);
}

void GUICheckBoxList::setCheckedByIndex(int nIndex, bool bSelected, bool bCheckMainSelection)
{
    if (nIndex < 0 || nIndex >= int(_vCheckBoxes.size()))
        return;
    _vCheckBoxes[nIndex]->select(bSelected);
    if (bCheckMainSelection && std::ranges::all_of(_vCheckBoxes, &GUICheckBox::bIsSelected))
        _chbMain->select(true);
}

std::vector<bool> GUICheckBoxList::getSelection() const
{
    std::vector<bool> selection;
    for (const Ref<GUICheckBox>& box : _vCheckBoxes)
        selection.push_back(box->bIsSelected());
    return selection;
}

void GUICheckBoxList::onMainClicked() { setChecked(_chbMain->bIsSelected()); }

void GUICheckBoxList::onChildClicked(const ElementMouseEvent& event)
{
    if (!as<GUICheckBox>(event.element())->bIsSelected())
        _chbMain->select(false);
}
