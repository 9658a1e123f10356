#include "core/ui/controls/GUIComboSearch.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "runtime/text/Letters.h"
#include "runtime/time/Tween.h"

// The pattern for sRestrict. Its first "^" forbids all signs that follow. The player searches for names, and these have
// no signs but ".", "_" and "-".
static constexpr Literal SpecialChars = u"^!\"\\^°§$%&/()=?`²³{[]}\\\\´+*~'#,;:<>|@µ€";

void GUIComboSearch::build()
{
    _inputField = make<GUIInputField>(getContent());
    _inputField->styleGUIInputField()->styleGUITextInput->sRestrict = SpecialChars;
    _inputField->styleGUIInputField()->styleGUITextInput->sMobileWindowTitle = GLocale::getLang(u"label_search_caps"_s);
    _inputField->setSize(width(), height());
    _inputField->setHintText(GLocale::getLang(u"label_notenoughchars"_s, Value::record({{u"min"_s, MIN_SEARCH_CHAR}})));
    _inputField->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIComboSearch::onTextChange});

    constexpr double Margin = 4;
    const double nSize = height() - 2 * Margin;
    _circleSearch = make<GUILoadingCircle>(getContent());
    _circleSearch->move(width() - nSize - Margin, Margin);
    _circleSearch->setSize(nSize, nSize);

    _styleGUIComboSearch->oElementStyle = _styleGUIComboSearch->styleComboSearchElement;
    _list = make<GUIComboList>(getContent(), _styleGUIComboSearch);
    _list->setSize(width(), height());
    _list->addEventListener(ElementEvent::SELECT_EVENT, {this, &GUIComboSearch::onSelect});
    buildResultBox();
}

void GUIComboSearch::buildResultBox()
{
    constexpr Rgb ColorText = 0x676767;
    _spResult = SpritePool::getSprite(getContent());
    _spResult->visible(false);
    _spResult->mouseEnabled(true);
    Pen pen(_spResult);
    pen.lineStyle(4, ColorText, 0.5);
    pen.drawRect(0, 0, width(), height(), 0xFFFFFF);

    constexpr double SizeButton = 15;
    _btnUndoSelection = make<GUIWindowCloseButton>(_spResult, BuildLater);
    _btnUndoSelection->bOnlyEmpties = true;
    _btnUndoSelection->move(width() - SizeButton - Style::MARGIN_S(), (height() - SizeButton) / 2);
    _btnUndoSelection->setSize(SizeButton, SizeButton);
    _btnUndoSelection->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIComboSearch::onSelectionUndo});

    _txtResult = makeText(_spResult, {Style::MARGIN_S(), 0, width() - SizeButton - 4 * Style::MARGIN_S(), height()},
                          greyText().vAlign(GUI_Enum_Alignment::MIDDLE));
}

void GUIComboSearch::onTextChange()
{
    cancelDelayedCall({this, &GUIComboSearch::startSearch});
    // Leaves the text to endSearch(), which looks at it again when the running search is over.
    if (_bIsSearching)
        return;
    if (isLongEnough()) {
        delayedCall(SUBMIT_DELAY_TIME / 1000.0, {this, &GUIComboSearch::startSearch});
        return;
    }
    // Notes the short text. So the longer text before it can be searched for again.
    _sSearchText = _inputField->sText();
    closeList();
}

bool GUIComboSearch::isLongEnough() const { return Letters::areEnough(_inputField->sText(), MIN_SEARCH_CHAR); }

bool GUIComboSearch::bHasOpenText() const { return !_spResult->visible() && !_inputField->sText().isEmpty(); }

void GUIComboSearch::closeList()
{
    // slide() closes an open list, and opens a closed one.
    if (_list->bIsExpanded())
        _list->slide();
}

void GUIComboSearch::startSearch()
{
    const QString sText = _inputField->sText();
    if (sText == _sSearchText)
        return;
    closeList();
    _sSearchText = sText;
    _bIsSearching = true;
    _circleSearch->start();
    search(sText);
}

void GUIComboSearch::setSearchResult()
{
    // Drops the result of a search that was given up.
    if (!_bIsSearching)
        return;
    deleteAllItems();
    fillSearchResultElements();
    // Opens the list, unless the player has typed on meanwhile: then endSearch() looks at the new text.
    if (_inputField->sText() == _sSearchText)
        _list->slide();
    endSearch(_sSearchText);
}

void GUIComboSearch::setSearchFailed()
{
    if (!_bIsSearching)
        return;
    deleteAllItems();
    // Forgets the text, so that the player can search for it again. The client does not search for it again by itself.
    endSearch(std::exchange(_sSearchText, QString()));
}

void GUIComboSearch::endSearch(const QString& sSearched)
{
    _bIsSearching = false;
    _circleSearch->stop();
    if (_inputField->sText() == sSearched)
        return;
    // For a text that is too short, onTextChange() closes the list.
    if (isLongEnough())
        startSearch();
    else
        onTextChange();
}

void GUIComboSearch::onSelect(const ElementEvent& event) { selectItemAt(_list->getIndexOf(event.element())); }

void GUIComboSearch::showResult(const QString& sText)
{
    // Closes the list also for a result that was not chosen there. Else its hits would lie over other fields, and take
    // the next tap.
    giveUpSearch();
    closeList();
    _txtResult->setText(sText);
    _txtResult->fitIntoLine();
    _spResult->visible(true);
}

void GUIComboSearch::onSelectionUndo()
{
    _spResult->visible(false);
    if (_styleGUIComboSearch->bDeleteResultOnUndo) {
        resetSelection();
        return;
    }
    // Opens the list again with nothing selected, so that the player can also choose the same result.
    resetIndex();
    _list->slide();
}

void GUIComboSearch::giveUpSearch()
{
    cancelDelayedCall({this, &GUIComboSearch::startSearch});
    if (std::exchange(_bIsSearching, false))
        _circleSearch->stop();
}

void GUIComboSearch::resetSelection()
{
    giveUpSearch();
    deleteAllItems();
    _selectedItemData = nullptr;
    _sSearchText = QString();
    _inputField->setText(QString());
    _txtResult->setText(QString());
    _spResult->visible(false);
}

void GUIComboSearch::doSelectItemAt(int nIndex)
{
    _selectedItemData = getItemAt(nIndex);
    setResultText();
}

void GUIComboSearch::doAddItem(const Ref<ItemData>& item, bool) { _list->addRow(item->oItemData()); }
void GUIComboSearch::doDeleteItemAt(int nIndex) { _list->deleteRow(nIndex); }
