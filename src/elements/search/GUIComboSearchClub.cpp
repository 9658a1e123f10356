#include "elements/search/GUIComboSearchClub.h"

#include "core/datas/DataVect.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/elements/OnView.h"
#include "core/util/HTML.h"
#include "elements/search/ClubSearch.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataClub.h"
#include "runtime/text/Letters.h"

void GUIComboSearchClub::init()
{
    constexpr Rgb Color = 0x666666;
    GUIComboSearch::init();
    StyleGUIComboSearchMultiIconText& style = *styleGUIComboSearch()->styleComboSearchElement;
    style.styleGUIText->sVAlign = GUI_Enum_Alignment::MIDDLE;
    style.styleGUIText->nColor = Color;
    style.styleGUIImage->bImageCentered = true;
    style.styleGUIImage->tint(Color);
    style.nCustomHlColor = UtilsColor::COLOR_KQ_GREEN;
    setColumns(0.65, 0.16, 0.19);
}

void GUIComboSearchClub::setColumns(double nText, double nIcon, double nStrength)
{
    styleGUIComboSearch()->styleComboSearchElement->aColumns = {
        {.nWidth = nText, .nPaddingLeft = 8, .nPaddingRight = 8},
        {.bIsImage = true, .nWidth = nIcon, .nPaddingLeft = 8},
        {.nWidth = nStrength, .nPaddingLeft = 2, .nPaddingRight = 8}};
}

void GUIComboSearchClub::search(const QString& sText)
{
    _call.start(OpponentGateway::search(sText, searchedBy()), {this, &GUIComboSearchClub::onHits},
                {this, &GUIComboSearchClub::onRefused});
}

void GUIComboSearchClub::onHits(const Ref<DataVect>& rows)
{
    _hits = ClubSearch::hits(*rows);
    setSearchResult();
    if (!_hits.isEmpty() || !isOnView(this))
        return;
    if (!_tooltip)
        _tooltip = make<GUIClickTooltip>(this);
    _tooltip->setLocaText(u"text_no_result"_s);
    _tooltip->open();
}

void GUIComboSearchClub::onRefused() { setSearchFailed(); }

void GUIComboSearchClub::fillSearchResultElements()
{
    for (const Ref<Data_search_result>& hit : std::as_const(_hits)) {
        // The values go by the numbers of their columns, see setColumns().
        const Value oShown = Value::record({{u"0"_s, sRowText(*hit)},
                                            {u"1"_s, u"icons/strength_best11.swf"},
                                            {u"2"_s, QString::number(hit->strength11)}});
        addItem(make<ItemData>(Value::record(
                    {{u"displayingData"_s, oShown}, {u"resultData"_s, Value::record({{u"data"_s, hit}})}})),
                !UpdateNow);
    }
}

QString GUIComboSearchClub::sRowText(const Data_search_result& hit) const { return hit.club_name; }

Data_search_result* GUIComboSearchClub::chosen() const
{
    return selectedItemData()
               ? selectedItemData()->oItemData()[u"resultData"_s][u"data"_s].toObject<Data_search_result>()
               : nullptr;
}

void GUIComboSearchClub::setResultText()
{
    const Ref<Data_search_result> hit = chosen();
    showResult(hit->club_name);
    _screenBus.dispatchMessage({Torvel1on1Message::OPPONENT_SELECTED, hit});
}

void GUIComboSearchClub::onSelectionUndo()
{
    GUIComboSearch::onSelectionUndo();
    _screenBus.dispatchMessage({Torvel1on1Message::OPPONENT_DESELECTED, Value::record()});
}

// Managers

void GUIComboSearchAccount::init()
{
    GUIComboSearchClub::init();
    styleGUIComboSearch()->bDeleteResultOnUndo = true;
    setColumns(0.76, 0.12, 0.12);
}

QString GUIComboSearchAccount::sRowText(const Data_search_result& hit) const
{
    constexpr int Longest = 23;
    const QString sStart = Letters::first(hit.club_name, Longest);
    return literal(hit.account_alias) + u" ("_s +
           literal(sStart.size() < hit.club_name.size() ? sStart + u'…' : sStart) + u')';
}

void GUIComboSearchAccount::setResultText() { showResult(chosen()->account_alias); }

void GUIComboSearchAccount::setResult(const QString& sResult)
{
    // showResult() only covers the field, so the field gets the text too.
    inputField()->setText(sResult);
    showResult(sResult);
}
