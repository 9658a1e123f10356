#include "elements/clubSettings/GUIWindowShirt.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "elements/clubSettings/DesignerPages.h"
#include "elements/clubSettings/GUIShirtDesigner.h"
#include "game/gateway/ClubGateway.h"
#include "game/records/DataClub.h"

void GUIWindowShirt::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bIsModal = true;
    setSize(DESIGNER_WINDOW_WIDTH, DESIGNER_WINDOW_HEIGHT);
}

void GUIWindowShirt::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_shirtmaintenance_caps"_s);
    _tabs = makeDesignerTabs(this, {u"label_shirthome_caps"_s, u"label_shirtaway_caps"_s});
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowShirt::onTab});
    _tabs->select(SHIRT_DESIGN_HOME, GUITabSheet::AtOnce);
}

void GUIWindowShirt::onTab()
{
    const int nSide = _tabs->nCurrentTabIndex();
    Ref<GUIShirtDesigner>& designer = _sides[nSide].designer;
    if (!designer) {
        designer = makeDesigner<GUIShirtDesigner>(_tabs, [&](GUIShirtDesigner& made) {
            made.sClassification(nSide == SHIRT_DESIGN_HOME ? GUIShirtDesigner::HOME : GUIShirtDesigner::AWAY);
        });
        designer->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowShirt::checkOkBtnState});
        designer->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIWindowShirt::onDesigns});
        designer->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIWindowShirt::onNoDesigns});
    }
    checkOkBtnState();
}

// Disables the button while a locked design is chosen. The player can look at it, but his club can't wear it.
void GUIWindowShirt::checkOkBtnState()
{
    const Ref<GUIShirtDesigner>& designer = _sides[_tabs->nCurrentTabIndex()].designer;
    const Data_jersey_type* design = designer ? designer->dataJerseyCurrent().get() : nullptr;
    enableIf(btnOk(), !design || design->locked != 1);
}

void GUIWindowShirt::onClick(const ElementMouseEvent& event)
{
    if (event.element() == btnOk())
        confirm();
    else
        close();
}

// A locked design can't be saved. The club then keeps the design that it wears.
Ref<Data_jersey_type> GUIWindowShirt::designOf(int nSide) const
{
    const GUIShirtDesigner& designer = *_sides[nSide].designer;
    const Ref<Data_jersey_type>& current = designer.dataJerseyCurrent();
    return current && current->locked != 1 ? current : designer.dataJerseyInitial();
}

void GUIWindowShirt::confirm()
{
    QList<int> changed;
    // Each shirt has a call of its own, so their order does not matter.
    for (const int nSide : {SHIRT_DESIGN_AWAY, SHIRT_DESIGN_HOME}) {
        if (const auto& designer = _sides[nSide].designer; !designer || !designer->bIsChanged())
            continue;
        if (!designOf(nSide))
            return askForDesigns(nSide);
        changed.append(nSide);
    }
    if (changed.isEmpty())
        return close();
    disable();
    for (const int nSide : changed)
        write(nSide);
}

// Opens the page with the designs, since a shirt is saved with its design also if only a colour was changed. If they
// have not come yet, the page asks for them. If the club's design is none of them, the player has to choose one there.
void GUIWindowShirt::askForDesigns(int nSide)
{
    GUIShirtDesigner& designer = *_sides[nSide].designer;
    _bIsAwaitingDesigns = !designer.bHasDesigns();
    if (_bIsAwaitingDesigns)
        disable();
    _tabs->select(nSide, GUITabSheet::AtOnce);
    designer.showDesigns();
}

void GUIWindowShirt::onDesigns()
{
    if (!std::exchange(_bIsAwaitingDesigns, false))
        return;
    enable();
    confirm();
}

void GUIWindowShirt::onNoDesigns()
{
    if (std::exchange(_bIsAwaitingDesigns, false))
        enable();
}

void GUIWindowShirt::write(int nSide)
{
    const bool bHome = nSide == SHIRT_DESIGN_HOME;
    const GUIShirtDesigner::Shirt shirt = GUIShirtDesigner::shirtOf(*_sides[nSide].designer->dataClub(), bHome);
    const Ref<Data_jersey_type> design = designOf(nSide);
    const auto onSaved = [=, this] {
        _sides[nSide].designer->onSaved(design);
        onWritten();
    };
    _sides[nSide].write.start(ClubGateway::setShirt(bHome, *design, shirt.nColor1, shirt.nColor2), {this, onSaved},
                              {this, &GUIWindowShirt::onRefused},
                              bHome ? u"change_home_shirt"_s : u"change_away_shirt"_s);
}

void GUIWindowShirt::onRefused()
{
    _bIsRefused = true;
    onWritten();
}

void GUIWindowShirt::onWritten()
{
    if (_sides[SHIRT_DESIGN_HOME].write.isRunning() || _sides[SHIRT_DESIGN_AWAY].write.isRunning())
        return;
    // After a refusal the player can change the shirt, or try again.
    if (std::exchange(_bIsRefused, false))
        enable();
    else
        close();
}
