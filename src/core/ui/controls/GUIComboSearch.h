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

    // Whether the results go when the player takes a choice back; else they come back.
    bool bDeleteResultOnUndo = false;
    Ref<StyleGUIComboSearchMultiIconText> styleComboSearchElement = make<StyleGUIComboSearchMultiIconText>();
};

// An input field that looks for what the player types, a second after he has stopped, and lists what was found. His
// choice covers the field until he takes it back. A class of searches asks the gateway in search() and answers by one
// of two calls:
//
//     setSearchResult()   has fillSearchResultElements() add the rows, and opens the list
//     setSearchFailed()   lets the player try the same text again
class GUIComboSearch : public AGUIItemControl {
public:
    static constexpr int SUBMIT_DELAY_TIME = 1000;
    static constexpr int MIN_SEARCH_CHAR = 3;

    using AGUIItemControl::AGUIItemControl;

    // Forgets texts, results and choice.
    void resetSelection();
    // Returns the last choice, also while the results are shown again.
    const Ref<ItemData>& selectedItemData() const { return _selectedItemData; }

    const Ref<GUIInputField>& inputField() const { return _inputField; }
    const Ref<GUIText>& txtResult() const { return _txtResult; }
    const Ref<StyleGUIComboSearch>& styleGUIComboSearch() const { return _styleGUIComboSearch; }

protected:
    void build() override;

    virtual void search(const QString& sText) = 0;
    // Adds an item for each result. Its data are a record, with "displayingData" for the row and whatever else is
    // needed.
    virtual void fillSearchResultElements() = 0;
    // Shows selectedItemData() by showResult().
    virtual void setResultText() = 0;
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
    // The text that was looked for last.
    QString _sSearchText;
    bool _bIsSearching = false;
};
