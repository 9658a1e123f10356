#pragma once

#include "core/ui/controls/GUIFormField.h"

class GUICheckCircle;
class GUIImage;
class KeyEvent;

class StyleGUIUserInputField : public Object {
public:
    StyleGUIUserInputField() { styleStyleGUIFormField->nLabelOffsetY = 4; }

    // Whether the field also has an icon before the input, a check circle behind it, and a text below it.
    bool bShowIcon = false;
    bool bShowCheckIcons = false;
    bool bShowStateText = false;

    bool bShowErrorHighlighting = false;
    // Whether a change of the text ends the display of an error or a success, and whether the tap does that begins it.
    bool bClearStateOnChange = false;
    bool bClearStateOnFocus = false;
    bool bIsPasswordField = false;

    // The height of the input with its label above it.
    double nInputHeight = 44;
    Ref<StyleGUIFormField> styleStyleGUIFormField = make<StyleGUIFormField>();
    // Says among other things how long the text may be, and which letters it may have.
    Ref<StyleGUITextInput> styleGUITextInput = make<StyleGUITextInput>();
};

// A line of a form: an input with its label, and what has come of checking the text. The owner of the field checks it,
// and calls showError() or showSuccess():
//
//     _inputAlias = make<GUIUserInputField>(getContainer());
//     _inputAlias->styleGUIUserInputField()->bShowStateText = true;
//     _inputAlias->setSize(240);
//     _inputAlias->initData({.sLabel = GLocale::getLang(u"label_managername"_s)});
//     _inputAlias->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowRegistration::onManagerNameChanged});
//
// ElementEvent::CHANGE_EVENT tells that the player has typed something, ElementKeyEvent::ON_ENTER that he has pressed
// the return key once the window for typing was closed. ElementEvent::ERROR_EVENT tells that the text below the input
// has appeared or gone, whether it names an error or a success.
class GUIUserInputField : public GUIElement {
public:
    static constexpr Literal STATE_NORMAL = u"normal";
    static constexpr Literal STATE_ERROR = u"error";
    static constexpr Literal STATE_SUCCESS = u"success";
    static constexpr double IMAGE_SIZE = 32;

    // Return what the icon and the check circle take of the width.
    static double iconWidth();
    static double checkIconWidth();

    struct Content {
        QString sIcon = {};
        QString sLabel = {};
        QString sHint = {};
        // The title of the window in which the player types; when empty, the label is.
        QString sTitle = {};
    };

    using GUIElement::GUIElement;

    virtual void initData(const Content& oData);
    void setHint(const QString& sText);
    // Chooses the phone's keyboard: "email" has the signs for it at hand.
    void setKeyboard(const QString& sKind);
    // Changes the text without an event.
    virtual void setInput(const QString& sText);
    // Shows a text that the player has not chosen: what he types replaces it.
    void suggest(const QString& sText);
    virtual QString getInput() const;
    virtual void setFocus();

    virtual void enable();
    virtual void disable();
    void setAvailability(bool bEnabled);
    bool bIsEnabled() const;

    // Shows that the input is wrong. Without a text, the one that is shown stays.
    virtual void showError(const QString& sErrorText = {});
    // Shows that the input is accepted. After an error, call clearState() first.
    virtual void showSuccess(const QString& sSuccessText = {});
    virtual void clearState();
    bool bInErrorState() const { return _sState == STATE_ERROR; }
    bool bInSuccessState() const { return _sState == STATE_SUCCESS; }
    bool bInNormalState() const { return _sState == STATE_NORMAL; }

    // Return the left and the upper edge of the input, within the form field.
    double inputX() const;
    double inputY() const;

    const Ref<StyleGUIUserInputField>& styleGUIUserInputField() const { return _styleGUIUserInputField; }

protected:
    void init() override;
    void build() override;
    // Returns the style of the class.
    virtual Ref<StyleGUIUserInputField> initStyle() const;

    const Ref<GUIFormField>& formField() const { return _formField; }
    // Returns the check circle; nullptr unless the style asks for it.
    const Ref<GUICheckCircle>& checkCircle() const { return _checkCircle; }
    bool bShowsStateText() const;

private:
    void buildIcon();
    void buildFormField();
    void buildState();
    void setState(const QString& sState, const QString& sText, Rgb nColor);
    void showStateText(bool bShow);

    void onFocus();
    void onChange();
    void onKeyDown(const KeyEvent& event);

    Ref<StyleGUIUserInputField> _styleGUIUserInputField;
    Ref<GUIImage> _imgIcon;
    Ref<GUIFormField> _formField;
    Ref<GUICheckCircle> _checkCircle;
    Ref<GUIText> _txtState;
    QString _sState = STATE_NORMAL;
};
