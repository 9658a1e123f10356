#include "elements/friends/FriendListCells.h"

#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/Given.h"
#include "core/util/HTML.h"
#include "elements/activity/GUIOnlineStatus.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"
#include "look/controls/GUIFlag.h"

static Ref<GUIFlag> makeFlag(GUIDataGridCell* cell, double nWidth)
{
    Ref<GUIFlag> flag = make<GUIFlag>(cell);
    flag->styleGUIImage()->nTimeFadeIn = 0;
    flag->setSize(nWidth);
    // Lets taps through to the cell.
    flag->mouseEnabled(false);
    return flag;
}

static void showFlag(GUIFlag& flag, const Value& sCcode)
{
    if (!sCcode.toText().isEmpty())
        flag.setFlag(sCcode.toText());
}

// Lines

CellFriendList::operator Value() const
{
    return recordOfGiven({{u"sTextMain"_s, sTextMain},
                          {u"sTextSub"_s, sTextSub},
                          {u"bAlone"_s, bAlone},
                          {u"sort"_s, sort},
                          {u"sCcode"_s, sCcode},
                          {u"dataAvatar"_s, dataAvatar},
                          {u"aClubs"_s, aClubs},
                          {u"bOnline"_s, bOnline}});
}

void GUIDataGridCell_TwoLines::buildLines(double x, double nRight, double xSub)
{
    _txtMain = makeText(this, {x, Top, nRight - x}, greyBoldText().small());
    _txtSub = makeText(this, {xSub, _height / 2 + 3, nRight - xSub}, greyText().small());
}

void GUIDataGridCell_TwoLines::setValue(const Value& oValue)
{
    const bool bAlone = oValue[u"bAlone"_s].toBool();
    if (bAlone && !_txtAlone)
        _txtAlone = makeText(this, {Edge, 0, _width - 2 * Edge, _height}, greyText().small().center());
    if (_txtAlone) {
        _txtAlone->setText(bAlone ? oValue[u"sTextMain"_s].toText() : QString());
        _txtAlone->fitIntoLine();
        _txtAlone->bIsVisible(bAlone);
    }
    _txtMain->bIsVisible(!bAlone);
    _txtSub->bIsVisible(!bAlone);
    for (const auto& [text, sText] :
         {std::pair(_txtMain, oValue[u"sTextMain"_s]), std::pair(_txtSub, oValue[u"sTextSub"_s])}) {
        text->setText(sText.toText());
        text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    }
    _txtMain->move(GUIElement::Unset, hasTwoLines() ? Top : GUIText::calcTextCenteredY(_height, StyleGUIText::STD_S));
    _oSort = keyOf(oValue);
}

bool GUIDataGridCell_TwoLines::hasTwoLines() const { return !_txtSub->sText().trimmed().isEmpty(); }

bool GUIDataGridCell_TwoLines::bIsAlone() const { return _txtAlone && _txtAlone->bIsVisible(); }

// Clubs

void GUIDataGridCell_FriendListClub::build()
{
    constexpr double Flag = 22;
    const double nAvatar = _height - 2 * Top, x = Edge + nAvatar + Gap;
    _avatar = make<GUIAvatar>(this);
    _avatar->setSize(nAvatar, nAvatar);
    _avatar->move(Edge, Top);
    _flag = makeFlag(this, Flag);
    _flag->move(_width - Flag - Edge, (_height - _flag->height()) / 2, Rounded);
    buildLines(x, _flag->x() - Edge, x);
}

void GUIDataGridCell_FriendListClub::setValue(const Value& oValue)
{
    GUIDataGridCell_TwoLines::setValue(oValue);
    _avatar->bIsVisible(!bIsAlone());
    _flag->bIsVisible(!bIsAlone());
    if (auto* avatar = oValue[u"dataAvatar"_s].toObject<Data_v_avatar>())
        _avatar->setData(avatar);
    showFlag(*_flag, oValue[u"sCcode"_s]);
    QStringList names;
    for (const Value& club : oValue[u"aClubs"_s].values())
        names.append(literal(club[u"name"_s].toText()));
    if (names.isEmpty())
        return;
    if (!_clickLayer) {
        _clickLayer = make<GUIClickLayer>(this);
        _clickLayer->setSize(_width, _height);
    }
    _clickLayer->sTooltip(
        GLocale::getLang(u"label_tooltip_clubs"_s, Value::record({{u"clublisting"_s, markup(names.join(u", "_s))}})));
}

// Leagues

void GUIDataGridCell_FriendListLeague::build()
{
    constexpr double Flag = 14;
    _flag = makeFlag(this, Flag);
    _flag->move(Edge, Top + 1);
    buildLines(Edge + Flag + Gap, _width - Gap, Edge);
}

void GUIDataGridCell_FriendListLeague::setValue(const Value& oValue)
{
    GUIDataGridCell_TwoLines::setValue(oValue);
    _flag->bIsVisible(!bIsAlone());
    showFlag(*_flag, oValue[u"sCcode"_s]);
}

// Managers

void GUIDataGridCell_FriendListManager::build()
{
    constexpr double Flag = 22;
    const double x = 2 * Gap + GUIOnlineStatus::SIZE;
    _online = make<GUIOnlineStatus>(this);
    _online->setSize(GUIOnlineStatus::SIZE, GUIOnlineStatus::SIZE);
    _flag = makeFlag(this, Flag);
    _flag->move(_width - Flag - Edge, (_height - _flag->height()) / 2, Rounded);
    buildLines(x, _flag->x() - Gap, x);
}

void GUIDataGridCell_FriendListManager::setValue(const Value& oValue)
{
    GUIDataGridCell_TwoLines::setValue(oValue);
    _online->setStatus(oValue[u"bOnline"_s].toBool());
    _online->move(Gap, hasTwoLines() ? Top : (_height - GUIOnlineStatus::SIZE) / 2);
    showFlag(*_flag, oValue[u"sCcode"_s]);
}
