#include "elements/formation/GUIFormationPitch.h"

#include "core/datas/Data.h"
#include "core/events/ElementEvent.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/formation/GUIFormationBench.h"
#include "elements/formation/LineUpEditor.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/rules/LineUp.h"
#include "game/rules/Rules.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_Stepper.h"

#include <span>

static constexpr double FieldHeight = 330, Gap = 8;

GUIFormationPitch::GUIFormationPitch(Sprite* spParent, const Ref<LineUpEditor>& editor,
                                     const Ref<GUIDragManagerClick>& dragManager)
    : GUIElement(spParent),
      _dragManager(dragManager),
      _editor(editor)
{}

void GUIFormationPitch::build()
{
    const bool bFieldTakesRest = _layout.nBesidePitch > 0;
    const double nHeight = bFieldTakesRest ? _height : std::min(_height, FieldHeight);
    _field = make<GUIField>(getContent());
    const double nFieldWidth =
        bFieldTakesRest ? _width - _layout.nBesidePitch - Gap : std::floor(GUIField::getWidthByHeight(nHeight) + 0.5);
    _field->setSize(nFieldWidth, nHeight);
    _field->move(_width - nFieldWidth, 0);

    const double nWidth = _width - nFieldWidth - Gap;
    buildMode(nWidth);
    buildBench(_mode->y() + _mode->height() + Gap, nWidth);
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        buildSlot(_field->spPositions(), nPlace);
        slotAt(nPlace)->sGroupId = GUIDragTargetSlotJersey::GROUP_ID_FIELD;
        // The slot shows when placeSlots() knows from the formation where it belongs.
        slotAt(nPlace)->hide();
    }
    _editor->addEventListener(LineUpEditor::CHANGED, {this, &GUIFormationPitch::showLineUp});
}

void GUIFormationPitch::buildMode(double nWidth)
{
    _txtMode = makeText(getContent(), {.w = nWidth}, greyText().small(), u"label_selector"_s);
    _txtMode->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    _mode = make<GUI_KQ_Stepper>(getContent());
    _mode->setSize(nWidth, _layout.nModeHeight);
    _mode->move(0, _txtMode->textHeight() + _layout.nBelowCaption, Rounded);
    for (const Literal& sMode : {Literal(u"number"), Literal(u"strength")})
        _mode->addItem(make<ItemDataLabel>(GLocale::getLang(u"label_"_s + sMode), QString(sMode)));
    _mode->selectItemAt(0, !AGUIItemControl::TellChange);
    _mode->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationPitch::showLineUp});
}

Ref<GUIFormationBench> GUIFormationPitch::makeBench() { return make<GUIFormationBench>(getContent()); }

void GUIFormationPitch::buildBench(double y, double nWidth)
{
    constexpr double Height = 274, Between = 12;
    const Ref<GUIFormationBench> bench = makeBench();
    const double nRoom = _field->height() - y;
    bench->setSize(nWidth, _layout.nBesidePitch > 0 ? nRoom : std::min(Height, nRoom));
    bench->move(0, y);
    _nJerseyHeight = bench->row(0).height() - Between;
    fillBench(*bench);
}

void GUIFormationPitch::buildSlot(KQSprite* parent, int nPlace)
{
    Ref<GUIDragTargetSlotJersey>& slot = _slots[std::size_t(nPlace - 1)] = make<GUIDragTargetSlotJersey>(parent);
    slot->name(u"place%1"_s.arg(nPlace));
    slot->styleGUIDragTargetSlot()->nSpaceBorderX = slot->styleGUIDragTargetSlot()->nSpaceBorderY = _layout.nPlaceEdge;
    if (_layout.nPlace > 0)
        slot->setSize(_layout.nPlace);
    else
        slot->setSize(Unset, _nJerseyHeight);
    slot->jerseyItem()->jersey()->styleGUIJersey()->bOnFormationScr = true;
    _dragManager->addTargetSlot(slot);
    slot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationPitch::onSlot});
}

void GUIFormationPitch::showLineUp()
{
    if (!_editor->bIsOpen())
        return;
    // The slots stay where they are until the player chooses another formation.
    if (const Data* layout = _editor->layout(); layout && layout->id() != _nLayoutId) {
        _nLayoutId = layout->id();
        placeSlots(*layout);
    }
    fillSlots();
}

void GUIFormationPitch::placeSlots(const Data& layout)
{
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        const auto column = [&](const QString& sName) { return layout.get(u"pos%1_%2"_s.arg(nPlace).arg(sName)); };
        slot->setPosition(column(u"slot_type"_s).toText().toLower());
        slot->nTypePosX = column(u"x"_s).toInt();
        slot->move(_field->translatePositionX(slot->nTypePosX) - slot->width() / 2,
                   _field->translatePositionY(column(u"y"_s).toNumber()) - slot->height() / 2);
        slot->show();
    }
    widenSlots();
}

// Returns how far two slots of the same size are apart.
static double gapBetween(const GUIElement& a, const GUIElement& b)
{
    return std::max(std::abs(a.x() - b.x()) - a.width(), std::abs(a.y() - b.y()) - a.height());
}

// Lets taps and drops beside a jersey count as well, up to halfway to the next: a thumb is wider than a jersey.
void GUIFormationPitch::widenSlots()
{
    constexpr double Most = 14;
    const std::span starters(_slots.begin(), LineUp::Starters);
    for (const Ref<GUIDragTargetSlotJersey>& slot : starters) {
        double nBeside = Most;
        for (const Ref<GUIDragTargetSlotJersey>& other : starters)
            if (other != slot)
                nBeside = std::min(nBeside, gapBetween(*slot, *other) / 2);
        slot->extendReach(std::max(nBeside, 0.0));
    }
}

void GUIFormationPitch::fillSlots()
{
    // The place of the strengths in the stepper, behind the numbers.
    constexpr int Strengths = 1;
    // Whether the place that a tap has selected gets somebody else, for whom the next tap is not meant.
    bool bIsOther = false;
    _bIsFilling = true;
    const bool bStrength = _mode->getSelectedIndex() == Strengths;
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace) {
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        // The youth team has no places on the bench.
        if (!slot)
            continue;
        const Ref<Data> player = _editor->playerOf(LineUp::playerAt(_editor->lineUp(), nPlace));
        if (const Ref<Data> before = slot->itemData(); before != player) {
            slot->setItemData(player);
            // News may bring a new record of the same footballer.
            const bool bIsSame = before && player && before->id() == player->id();
            bIsOther |= !bIsSame && slot == _dragManager->slotCurrent();
        }
        if (player)
            showJersey(nPlace, bStrength);
    }
    _bIsFilling = false;
    // While somebody is dragged, the selected place is the one that he came from, and stays selected.
    if (bIsOther && !_dragManager->bHasItemsOnTheirWay())
        _dragManager->unselectSlot();
}

// Called when a footballer was taken out of a place, or has arrived in one.
void GUIFormationPitch::onSlot(const ElementEvent& event)
{
    // What fillSlots() changes comes from the editor itself.
    if (_bIsFilling || !_editor->bIsOpen())
        return;
    const int nPlace = int(std::ranges::find(_slots, event.element()) - _slots.begin()) + 1;
    const Ref<Data> data = slotAt(nPlace)->itemData();
    _editor->put(nPlace, data ? data->id() : 0);
}

void GUIFormationPitch::highlightPositionSlots(const QString& sPosition)
{
    for (const Ref<GUIDragTargetSlotJersey>& slot : _slots)
        if (slot)
            slot->highlight(!sPosition.isEmpty() &&
                            Rules::getPositionsOfDoublePosition(slot->sPosition()).contains(sPosition));
}

void GUIFormationPitch::removeHighlights()
{
    for (const Ref<GUIDragTargetSlotJersey>& slot : _slots)
        if (slot)
            slot->highlight(false);
}

void GUIFormationPitch::highlightPlayer(qint64 nPlayerId)
{
    if (!_editor->bIsOpen())
        return;
    if (const int nPlace = LineUp::placeOf(_editor->lineUp(), nPlayerId); nPlace > 0)
        slotAt(nPlace)->markSelected();
}

void GUIFormationPitch::onDestroy()
{
    for (const Ref<GUIDragTargetSlotJersey>& slot : _slots)
        if (slot)
            _dragManager->removeTargetSlot(slot);
    GUIElement::onDestroy();
}
