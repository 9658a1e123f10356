#include "look/controls/datagrid/GUIDataGridCell_GUICard.h"

#include "core/ui/text/GUIText.h"
#include "core/util/Given.h"
#include "game/records/DataCard.h"
#include "look/controls/card/GUICard.h"

CellGUICard::operator Value() const
{
    return recordOfGiven({{u"dCardData"_s, dCardData},
                          {u"sText1"_s, sText1},
                          {u"sText2"_s, sText2},
                          {u"sLocaId"_s, sLocaId},
                          {u"sLocaId2"_s, sLocaId2},
                          {u"oReplace"_s, oReplace},
                          {u"sort"_s, sort},
                          {u"bText1Bold"_s, bText1Bold},
                          {u"bText2Bold"_s, bText2Bold},
                          {u"nColor"_s, nColor},
                          {u"nTextFormat"_s, nTextFormat},
                          {u"nVerticalMargin1"_s, nVerticalMargin1},
                          {u"nVerticalMargin2"_s, nVerticalMargin2}});
}

void GUIDataGridCell_GUICard::build()
{
    // Leaves room for the card.
    nMargin(60);
    _txt = makeLine(0, _height / 2);
    _txt2 = makeLine(_height / 2, _height / 2);
}

void GUIDataGridCell_GUICard::setAlign(const QString& sAlign)
{
    GUIDataGridCell_Text::setAlign(sAlign);
    _txt2->setAlign(sAlign);
}

void GUIDataGridCell_GUICard::setValue(const Value& oValue)
{
    if (isPlain(oValue))
        return setValue(CellGUICard{.sText1 = oValue.toText(), .sText2 = oValue.toText()});
    if (!oValue.isRecord())
        return;
    const auto margin = [&](const QString& sKey) { return oValue.has(sKey) ? oValue[sKey].toNumber() : 0; };
    showLine(_txt, oValue, {u"sText1"_s, u"sLocaId"_s, u"bText1Bold"_s});
    _txt->move(Unset, GUIText::calcTextCenteredY(_height / 2 + margin(u"nVerticalMargin1"_s),
                                                 _txt->styleGUIText()->nIdFormat));
    showLine(_txt2, oValue, {u"sText2"_s, u"sLocaId2"_s, u"bText2Bold"_s});
    _txt2->move(Unset, _height / 2 + margin(u"nVerticalMargin2"_s), Rounded);
    _oSort = oValue.has(u"sort"_s) ? oValue[u"sort"_s] : Value(_txt2->sText());
    if (oValue.has(u"dCardData"_s))
        showCard(oValue[u"dCardData"_s]);
}

void GUIDataGridCell_GUICard::showLine(GUIText* text, const Value& oValue, const Keys& keys)
{
    Value oLine = oValue.copyOfMembers();
    oLine.set(u"sText"_s, oValue[keys.sText]);
    oLine.set(u"sLocaId"_s, oValue[keys.sLocaId]);
    oLine.set(u"bBold"_s, oValue[keys.bBold]);
    applyKeys(text, oLine);
}

void GUIDataGridCell_GUICard::showCard(const Value& dCardData)
{
    constexpr double Size = 0.5, FromLeft = 20, AboveMiddle = 15;
    if (!_guiCard) {
        _guiCard = make<GUICard>(this, GUICard::PREVIEW);
        _guiCard->scaleX(Size);
        _guiCard->scaleY(Size);
        _guiCard->move(FromLeft, _height / 2 - AboveMiddle);
    }
    _guiCard->setData(dCardData.toObject<Data_card>());
}
