/*
 * Shows a club in a table cell, with the avatar on the left, two lines of text beside it and the
 * flag on the right. build() makes the parts and must run before setValue(), which fills them from
 * a record.
 */
#include "views/torvel1on1/elements/GUIDataGridCell_1on1Club.h"

#include "core/ui/text/MakeText.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"
#include "look/controls/GUIFlag.h"

void GUIDataGridCell_1on1Club::build()
{
    constexpr double Edge = 12, Top = 8, Flag = 22, Gap = 8;
    // The texts get what is left between avatar and flag. In a cell of 200 x 50 the avatar is 34,
    // x is 54 and w is 200 - 54 - 22 - 24 = 100.
    const double nAvatar = _height - 2 * Top, x = Edge + nAvatar + Gap, w = _width - x - Flag - 2 * Edge;
    _avatar = make<GUIAvatar>(this);
    _avatar->setSize(nAvatar, nAvatar);
    _avatar->move(Edge, Top);
    _txtClub = makeText(this, {x, Top, w}, greyBoldText().small());
    _txtManager = makeText(this, {x, _height / 2 + 3, w}, greyText().small());
    _flag = make<GUIFlag>(this);
    _flag->styleGUIImage()->nTimeFadeIn = 0;
    _flag->setSize(Flag);
    _flag->mouseEnabled(false);
    _flag->move(_width - Flag - Edge, (_height - _flag->height()) / 2, true);
}

void GUIDataGridCell_1on1Club::setValue(const Value& oValue)
{
    if (auto* avatar = oValue[u"dataAvatar"_s].toObject<Data_v_avatar>())
        _avatar->setData(avatar);
    for (const auto& [text, sText] :
         {std::pair(_txtClub, oValue[u"sTextMain"_s]), std::pair(_txtManager, oValue[u"sTextSub"_s])}) {
        text->setText(sText.toText());
        text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    }
    if (const QString sCcode = oValue[u"sCcode"_s].toText(); !sCcode.isEmpty())
        _flag->setFlag(sCcode);
    _oSort = oValue[u"sTextMain"_s];
}
