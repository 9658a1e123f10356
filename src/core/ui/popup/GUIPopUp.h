#pragma once

#include "core/ui/window/GUIWindow.h"

class StyleGUIPopUp : public Object {
public:
    StyleGUIPopUp();

    // The labels of the buttons for yes and no: a language key, or a text that takes its place.
    QString sButtonPosLabelKey = u"label_ok_caps"_s;
    QString sButtonPosLabelText;
    QString sButtonNegLabelKey = u"label_cancel_caps"_s;
    QString sButtonNegLabelText;
    // Whether a button is red, as for decisions that can't be undone.
    bool bYesButtonRed = false;
    bool bNoButtonRed = false;
    // The window's style. A popup is modal.
    Ref<StyleGUIWindow> styleGUIWindow = make<StyleGUIWindow>();

    QString positiveLabel() const;
    QString negativeLabel() const;
};

// Asks or tells the player something, above everything else. It has a window of its own, which ends with it. A
// DecisionEvent tells his answer, once: yes if he has tapped the button for it, no if the window closes in any other
// way. Then the popup is over.
//
// Ready-made ones come from PopupManager. Others derive from this class, set their size in init() and build their
// content into getContainer():
//
//     make<GUIPopUpRename>()->setSize();
class GUIPopUp : public GUIElement {
public:
    GUIPopUp();

    // Closes the popup, which counts as a no.
    void close();

    void setTitle(const QString& sTitle) { _win->setTitle(sTitle); }
    KQSprite* getContainer() const { return _win->getContainer(); }
    double getContainerWidth() const { return _win->getContainerWidth(); }
    double getContainerHeight() const { return _win->getContainerHeight(); }

    const Ref<GUIButton>& btnYes() const { return _btnYes; }
    // Returns the button for no, which is the OK button of the window.
    const Ref<GUIButton>& btnNo() const { return _win->btnOk(); }
    const Ref<GUIWindowCloseButton>& btnClose() const { return _win->btnClose(); }

    // Returns what the question is about, kept for the caller who asks it.
    const Value& oData() const { return _oData; }
    void oData(const Value& oData) { _oData = oData; }

    // Returns the style, which can be replaced before the popup is built.
    const Ref<StyleGUIPopUp>& styleGUIPopUp() const { return _styleGUIPopUp; }
    void styleGUIPopUp(const Ref<StyleGUIPopUp>& style) { _styleGUIPopUp = style; }

protected:
    void build() override;
    void doMove() override;
    void doResize() override;
    void onDestroy() override;

    // Called by the button for yes.
    virtual void onClick();

private:
    void onWindowClosed();
    void answer(bool bYes);

    Ref<StyleGUIPopUp> _styleGUIPopUp = make<StyleGUIPopUp>();
    Ref<GUIWindow> _win;
    Ref<GUIButton> _btnYes;
    Value _oData;
    bool _bIsAnswered = false;
};
