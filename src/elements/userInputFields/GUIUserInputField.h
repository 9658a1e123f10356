#pragma once

#include "core/ui/controls/GUIFormField.h"

class GUICheckCircle;
class GUIImage;
class KeyEvent;

class StyleGUIUserInputField : public Object {
public:
    StyleGUIUserInputField() { styleStyleGUIFormField->nLabelOffsetY = 4; }

    // The parts of the field besides the input.
    bool bShowIcon = false;
    bool bShowCheckIcons = false;
    bool bShowStateText = false;

    bool bShowErrorHighlighting = false;
    // Whether typing ends the display of an error or a success.
    bool bClearStateOnChange = false;
    bool bIsPasswordField = false;

    // The height with the label.
    double nInputHeight = 44;
    Ref<StyleGUIFormField> styleStyleGUIFormField = make<StyleGUIFormField>();
    // The limits of what is typed.
    Ref<StyleGUITextInput> styleGUITextInput = make<StyleGUITextInput>();
};

// A line of a form: the input with its label, perhaps an icon before it, and what has come of checking the text. Its
// owner checks, and says how it went:
//
//     _inputAlias = make<GUIUserInputField>(getContainer());
//     _inputAlias->styleGUIUserInputField()->bShowStateText = true;
//     _inputAlias->setSize(240);
//     _inputAlias->initData({.sLabel = GLocale::getLang(u"label_managername"_s)});
//     _inputAlias->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowRegistration::onManagerNameChanged});
//
// ElementEvent::CHANGE_EVENT tells that the player has typed, and ElementEvent::ERROR_EVENT that the text under the
// input has come or gone. ElementKeyEvent::ON_ENTER tells of the return key, after the change that it has ended.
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

    // Shows that the input is wrong. An empty text leaves the one that is shown.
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

    void onChange();
    void onKeyDown(const KeyEvent& event);

    Ref<StyleGUIUserInputField> _styleGUIUserInputField;
    Ref<GUIImage> _imgIcon;
    Ref<GUIFormField> _formField;
    Ref<GUICheckCircle> _checkCircle;
    Ref<GUIText> _txtState;
    QString _sState = STATE_NORMAL;
};
