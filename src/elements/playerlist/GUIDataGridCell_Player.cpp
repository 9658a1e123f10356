#include "elements/playerlist/GUIDataGridCell_Player.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Given.h"
#include "elements/player/jersey/DragItemPolicyJersey.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUITalentBar.h"

static constexpr double NarrowHeight = 24;

CellPlayer::operator Value() const
{
    return recordOfGiven({{u"dataPlayer"_s, dataPlayer}, {u"dragManager"_s, dragManager}});
}

GUIDataGridCell_Player::Layout GUIDataGridCell_Player::layout() const
{
    return {.jersey = {14, 2},
            .nJerseyHeight = _height - 8,
            .xLine = 56,
            .nLine = 1,
            .xRest = 68,
            .yName = 4,
            .yTalent = _height - 18 - nMargin(),
            .bHasExtras = true};
}

void GUIDataGridCell_Player::build()
{
    _bNarrow = _height <= NarrowHeight;
    _layout = layout();
    drawGrip();
    buildJersey();
    Pen pen(this);
    pen.lineStyle(_layout.nLine, UtilsColor::COLOR_CONTAINER_LINE, 1, LineCaps::None);
    pen.drawLine(_layout.xLine, 0, _layout.xLine, _height);

    double nEnd = _width - 4;
    if (!_bNarrow && _layout.bHasExtras) {
        _flag = make<GUIFlag>(this);
        _flag->setSize();
        _flag->move(_width - 14 - GUIFlag::FLAG_WIDTH, 5, Rounded);
        nEnd = _flag->x() - 2;
    }
    const TextBox name =
        _bNarrow ? TextBox{65, 6, _width - 109} : TextBox{_layout.xRest, _layout.yName, nEnd - _layout.xRest};
    _txtName = makeText(this, name, greyBoldText());
    if (_bNarrow) {
        _talentIcon = make<GUISimpleTalentIcon>(this);
        _talentIcon->move(_width - 44, (_height - 16) / 2, Rounded);
    } else {
        _talentBar = make<GUITalentBar>(this);
        _talentBar->setSize();
        _talentBar->move(_layout.xRest, _layout.yTalent);
        _talentBar->mouseEnabled(false);
        _talentBar->mouseChildren(false);
    }
    _shMarks = ShapePool::getShape(this);
}

void GUIDataGridCell_Player::buildJersey()
{
    _jersey = make<GUIJersey>(this);
    // The jersey needs no news: with each change the cell gets a new value.
    _jersey->styleGUIJersey()->bChangeOnNotifications = false;
    if (_bNarrow) {
        // There is room for the jersey's upper half only.
        _jersey->setSize(Unset, 2 * _height - 8);
        _jersey->scrollRect(QRectF(0, 0, _jersey->width() + 10, _height - 2));
        _jersey->txtNumber()->setTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_XXS));
        _jersey->txtNumber()->move(0, 10);
    } else {
        _jersey->setSize(Unset, _layout.nJerseyHeight);
    }
    _jersey->move(_bNarrow ? 12 : _layout.jersey.x(), _bNarrow ? 2 : _layout.jersey.y());
}

void GUIDataGridCell_Player::drawGrip()
{
    constexpr double Width = 8;
    _shGrip = ShapePool::getShape(this);
    Pen pen(_shGrip);
    pen.drawRect(0, 0, Width, _height, 0x7D7D7D);
    for (double y = 10; y <= std::min(34.0, _height - 4); y += 2) {
        pen.drawRect(2, y, 1, 1, 0xD7D7D7);
        pen.drawRect(4, y, 1, 1, 0xD7D7D7);
    }
    _shGrip->visible(false);
}

void GUIDataGridCell_Player::setValue(const Value& oValue)
{
    const Ref<Data_v_player_master> before =
        std::exchange(_dataPlayer, oValue[u"dataPlayer"_s].toObject<Data_v_player_master>());
    showParts(_dataPlayer);
    if (_txtNobody)
        std::exchange(_txtNobody, nullptr)->destroy();
    if (!_dataPlayer)
        return showNobody(oValue.toText());
    if (auto* manager = oValue[u"dragManager"_s].toObject<GUIDragManager>(); manager && !_jerseySlot)
        buildSlot(manager);
    // If only something about the same footballer has changed, an empty slot stays empty: his jersey is in the line-up.
    const bool bIsSamePlayer = before && before->v_id == _dataPlayer->v_id;
    if (_jerseySlot && (_jerseySlot->itemData() || !bIsSamePlayer)) {
        static_cast<DragItemPolicyJersey*>(_jerseySlot->itemPolicy().get())->nPlayerId = _dataPlayer->v_id;
        constexpr bool WithJersey = true;
        fillSlot(WithJersey);
    }
    _jersey->setData(_dataPlayer);
    _txtName->setText(_dataPlayer->surname);
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    if (_flag)
        _flag->setFlag(_dataPlayer->ccode);
    if (_talentBar)
        _talentBar->setData(_dataPlayer);
    else
        _talentIcon->setData(_dataPlayer);
    showNoteSign();
    updateFieldIndicator();
    _oSort = keyOf(oValue);
}

void GUIDataGridCell_Player::showNobody(const QString& sReason)
{
    _jersey->clear();
    if (sReason.isEmpty())
        return;
    _txtNobody =
        makeText(this, {_layout.xRest, 0, _width - _layout.xRest - 4, _height}, greyText().small().wrapped().center());
    _txtNobody->setText(sReason);
}

Value GUIDataGridCell_Player::keyOf(const Value& oValue)
{
    const auto* player = oValue[u"dataPlayer"_s].toObject<Data_v_player_master>();
    return player ? Value(player->trikot_number) : Value();
}

void GUIDataGridCell_Player::showParts(bool bShow)
{
    for (GUIElement* part : std::initializer_list<GUIElement*>{_txtName, _flag, _talentBar, _talentIcon})
        if (part)
            part->bIsVisible(bShow);
    _shMarks->visible(bShow);
    if (_noteSign)
        _noteSign->bIsVisible(bShow);
}

void GUIDataGridCell_Player::showNoteSign()
{
    const bool bHasNote = _flag && !_dataPlayer->v_note.isEmpty();
    if (!bHasNote && _noteSign) {
        std::exchange(_noteSign, nullptr)->destroy();
    } else if (bHasNote && !_noteSign) {
        _noteSign = make<GUIImage>(this);
        _noteSign->styleGUIImage()->bEnableDropShadow = true;
        _noteSign->bBitmapDataCaching(true);
        _noteSign->setSize(14, 14);
        _noteSign->move(2, 1);
        _noteSign->loadImage(u"icons/notes_indicator_mini.swf"_s);
    }
}

void GUIDataGridCell_Player::buildSlot(GUIDragManager* manager)
{
    _dragManager = manager;
    _jerseySlot = make<GUIDragTargetSlotJersey>(this);
    // The slot takes only the row's own footballer back. Until setValue() names him, it takes nobody.
    _jerseySlot->itemPolicy(make<DragItemPolicyJersey>(0));
    _jerseySlot->sGroupId = GUIDragTargetSlotJersey::GROUP_ID_PLAYERLIST;
    _jerseySlot->bGlowsAsTarget = _layout.bHasExtras;
    _jerseySlot->setSize(_jersey->width());
    const QRectF slot(_jersey->x(), _jersey->y(), _jerseySlot->width(), _jerseySlot->height());
    _jerseySlot->move(slot.x(), slot.y());
    // All that is left of the line counts as the jersey, which is small for a thumb.
    _jerseySlot->extendTapArea({slot.x(), slot.y(), _layout.xLine - slot.right(), _height - slot.bottom()});
    manager->addTargetSlot(_jerseySlot);
    _jerseySlot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIDataGridCell_Player::onSlotChange});
}

void GUIDataGridCell_Player::fillSlot(bool bWithJersey)
{
    _jerseySlot->setItemData(bWithJersey ? _dataPlayer : nullptr);
    // The cell draws the jersey itself, also while the slot is empty.
    _jerseySlot->item()->bIsVisible(false);
}

void GUIDataGridCell_Player::onSlotChange()
{
    _shGrip->visible(_jerseySlot->itemData() && !_jerseySlot->bIsDisabled());
    updateFieldIndicator();
}

void GUIDataGridCell_Player::bIsDraggable(bool bIsDraggable)
{
    _jerseySlot->bIsDisabled(!bIsDraggable);
    onSlotChange();
}

void GUIDataGridCell_Player::setPlayerStatusByMatchType(const QString& sMatchType)
{
    _jersey->setData(_dataPlayer, GUIJersey::WithStatus, sMatchType);
}

void GUIDataGridCell_Player::updateFieldIndicator()
{
    if (!_dataPlayer)
        return;
    Pen pen(_shMarks);
    pen.clear();
    constexpr Rgb Pitch = 0xA4A92D, Bench = 0xEA9A00;
    // The list notes in each footballer's record where he plays. The grip would cover this mark.
    if (const int nWhere = _dataPlayer->get(u"nFieldIndicator"_s).toInt(); nWhere > 0 && !_shGrip->visible())
        pen.drawRect(0, 0, _bNarrow ? 4 : 8, _height, nWhere == UtilsFormation::Starter ? Pitch : Bench);
    const auto* player = as<Data_player>(_dataPlayer);
    if (player && UtilsPlayer::isBorrowed(*player)) {
        // A red corner marks a footballer who belongs to another club.
        pen.beginFill(0xE91C3A);
        pen.moveTo(_layout.xLine - 8, _height);
        pen.lineTo(_layout.xLine, _height - 8);
        pen.lineTo(_layout.xLine, _height);
        pen.endFill();
    }
}

void GUIDataGridCell_Player::onDestroy()
{
    if (const Ref<GUIDragManager> manager = _dragManager.get(); manager && _jerseySlot)
        manager->removeTargetSlot(_jerseySlot);
    GUIDataGridCell::onDestroy();
}
