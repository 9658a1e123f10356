#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"

#include "core/datas/DataVect.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "elements/formation/GUIFormationPanel.h"
#include "elements/formation/LineUpDraft.h"
#include "elements/formation/LineUpLeaving.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "views/youth/screens/youthFormation/GUIYouthFormationField.h"
#include "views/youth/screens/youthFormation/GUIYouthFormationInfluenceContainer.h"
#include "views/youth/screens/youthFormation/GUIYouthFormationSelectionContainer.h"
#include "views/youth/screens/youthFormation/YouthFormationDragging.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

GUIScreenYouthFormation::GUIScreenYouthFormation(Sprite* spParent)
    : GUI_KQ_Screen(spParent),
      _editor(make<YouthFormationEditor>()),
      _draft(make<LineUpDraft>(_editor, u"youth line-up"_s))
{}

void GUIScreenYouthFormation::build()
{
    constexpr double SelectionWidth = 502, InfluenceHeight = 155, Margin = 8;
    _dragging = make<YouthFormationDragging>(_editor);
    _selection = make<GUIYouthFormationSelectionContainer>(getContainer(), _editor, _dragging->manager());
    _selection->setSize(SelectionWidth, getContainerHeight());
    _read.panel(_selection);

    const double x = SelectionWidth + Style::MARGIN_STD(), w = getContainerWidth() - x;
    const double yInfluence = getContainerHeight() - InfluenceHeight;
    _fieldPanel = make<GUIFormationPanel>(getContainer());
    _fieldPanel->bExplainsStrength = false;
    _fieldPanel->setSize(w, yInfluence - Style::MARGIN_STD());
    _fieldPanel->move(x, 0);
    _fieldPanel->showStrength(u"0"_s);
    _field = make<GUIYouthFormationField>(_fieldPanel->getContainer(), _editor, _dragging->manager());
    _field->setSize(_fieldPanel->getContainerWidth() - 2 * Margin, _fieldPanel->getContainerHeight() - 2 * Margin);
    _field->move(Margin, Margin);
    _influence = make<GUIYouthFormationInfluenceContainer>(getContainer(), _editor);
    _influence->setSize(w, InfluenceHeight);
    _influence->move(x, yInfluence);
    showPanels(false);
    _dragging->connect(_selection, _field);

    _editor->addEventListener(YouthFormationEditor::CHANGED, {this, &GUIScreenYouthFormation::onEditor});
    _editor->addEventListener(YouthFormationEditor::LOADING, {this, &GUIScreenYouthFormation::onLoading});
    _editor->addEventListener(YouthFormationEditor::REFUSED, {this, &GUIScreenYouthFormation::onRefused});
    _selection->leaving()->addEventListener(LineUpLeaving::GOES, {this, &GUIScreenYouthFormation::onMayLeave});
    _selection->leaving()->addEventListener(LineUpLeaving::STAYS, {this, &GUIScreenYouthFormation::onStay});
}

void GUIScreenYouthFormation::arrive(const Value& /*args*/)
{
    _draft->beforeOpening();
    _editor->load();
}

// Shows what the pitch and the coach's panel hold. Before the first data they are empty.
void GUIScreenYouthFormation::showPanels(bool bShow)
{
    for (GUI_KQ_Container* panel : std::initializer_list<GUI_KQ_Container*>{_fieldPanel, _influence})
        panel->getContainer()->visible(bShow);
}

void GUIScreenYouthFormation::onLoading()
{
    _read.showLoading();
    if (_editor->bIsOpen())
        return;
    _fieldPanel->startWaiting();
    _influence->startWaiting();
}

void GUIScreenYouthFormation::endWaiting()
{
    _fieldPanel->stopWaiting();
    _influence->stopWaiting();
}

void GUIScreenYouthFormation::onRefused()
{
    endWaiting();
    _read.showFailure([this] { _editor->load(); }, _editor->refusal());
}

void GUIScreenYouthFormation::onEditor()
{
    if (!_editor->bIsOpen())
        return;
    _read.showContent();
    endWaiting();
    showPanels(true);
    // Only the first call after each arrival does something.
    _draft->resume();
    const Data_youth_formation_type* type = _editor->type();
    _fieldPanel->showFormation(type ? UtilsYouthPlayer::formationName(*type) : u"-"_s,
                               UtilsYouthPlayer::calcYouthTeamMatchStrength(_editor->squad(), &_editor->lineUp()));
}

// Leaving

void GUIScreenYouthFormation::hide()
{
    _draft->keep();
    GUI_KQ_Screen::hide();
}

bool GUIScreenYouthFormation::hasPostConditionToHandle() const
{
    // A footballer who is still on his way to a place counts as being there.
    _editor->finishEdits();
    return _selection->bCanSave();
}

void GUIScreenYouthFormation::handlePostCondition()
{
    GUI_KQ_Screen::handlePostCondition();
    _selection->askToSave();
}

void GUIScreenYouthFormation::ignorePostCondition()
{
    GUI_KQ_Screen::ignorePostCondition();
    _selection->leaving()->withdraw();
}

void GUIScreenYouthFormation::onMayLeave()
{
    _draft->forget();
    postConditionDone();
}

// Keeps the screen open. The next attempt to leave asks again.
void GUIScreenYouthFormation::onStay() { ignorePostCondition(); }

void GUIScreenYouthFormation::onDestroy()
{
    if (_dragging)
        _dragging->destroy();
    GUI_KQ_Screen::onDestroy();
}
