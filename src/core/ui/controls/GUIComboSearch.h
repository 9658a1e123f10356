#pragma once

#include "core/ui/controls/AGUIItemControl.h"
#include "core/ui/controls/comboBox/GUIComboList.h"
#include "core/ui/controls/comboSearch/GUIComboSearchElementMultiIconText.h"

class ElementEvent;
class GUIInputField;
class GUIText;
class GUIWindowCloseButton;

class StyleGUIComboSearch : public StyleGUIComboList {
public:
    StyleGUIComboSearch() { classElement = classOf<GUIComboSearchElementMultiIconText>(); }

    // Whether the results are deleted when the player takes his choice back. Otherwise the list opens again.
    bool bDeleteResultOnUndo = false;
    Ref<StyleGUIComboSearchMultiIconText> styleComboSearchElement = make<StyleGUIComboSearchMultiIconText>();
};

// An input field that searches for what the player types, a second after he has stopped, and lists the results. The
// result that he chooses covers the field until he takes the choice back. A derived class asks the gateway in search()
// and then calls one of these two:
//
//     setSearchResult()   has fillSearchResultElements() add the rows, and opens the list
//     setSearchFailed()   lets the player try the same text again
class GUIComboSearch : public AGUIItemControl {
public:
    static constexpr int SUBMIT_DELAY_TIME = 1000;
    static constexpr int MIN_SEARCH_CHAR = 3;

    using AGUIItemControl::AGUIItemControl;

    // Empties the field and forgets the results and the choice.
    void resetSelection();
    // Whether there is a text in the field for which the player has not chosen a result.
    bool bHasOpenText() const;
    // Returns the last choice, even if the player has taken it back and chooses anew.
    const Ref<ItemData>& selectedItemData() const { return _selectedItemData; }

    const Ref<GUIInputField>& inputField() const { return _inputField; }
    const Ref<GUIText>& txtResult() const { return _txtResult; }
    const Ref<StyleGUIComboSearch>& styleGUIComboSearch() const { return _styleGUIComboSearch; }

protected:
    void build() override;

    virtual void search(const QString& sText) = 0;
    // Calls addItem() for each result. The item's data are a record that has "displayingData" for the row, and whatever
    // else the derived class needs.
    virtual void fillSearchResultElements() = 0;
    // Calls showResult() with a text for selectedItemData().
    virtual void setResultText() = 0;
    // Covers the field with this text.
    void showResult(const QString& sText);

    void setSearchResult();
    void setSearchFailed();

    // Called when the player takes his choice back.
    virtual void onSelectionUndo();

    void doSelectItemAt(int nIndex) override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    void doDeleteItemAt(int nIndex) override;

private:
    void buildResultBox();
    void startSearch();
    void giveUpSearch();
    // Ends the search for this text. If the player has typed on meanwhile, searches for what he wants now.
    void endSearch(const QString& sSearched);
    bool isLongEnough() const;
    void closeList();
    void onTextChange();
    void onSelect(const ElementEvent& event);

    Ref<StyleGUIComboSearch> _styleGUIComboSearch = make<StyleGUIComboSearch>();
    Ref<GUIInputField> _inputField;
    Ref<GUILoadingCircle> _circleSearch;
    Ref<GUIComboList> _list;
    Ref<KQSprite> _spResult;
    Ref<GUIText> _txtResult;
    Ref<GUIWindowCloseButton> _btnUndoSelection;
    Ref<ItemData> _selectedItemData;
    // The last text that was searched for.
    QString _sSearchText;
    bool _bIsSearching = false;
};
