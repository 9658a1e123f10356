#pragma once

#include "core/ui/popup/GUIPopUp.h"

class Data;
class DataVect;
class ElementMouseEvent;
class GUICheckBox;
class GUIFormField;
class GUIInfoContainer;
class GUIStatusBar;

// Lets the player report an offensive message, name or emblem of another manager. He ticks one or more reasons, and
// adds a text:
//
//     make<GUIMultiInfringementPopUp>()->setData(mail);
class GUIMultiInfringementPopUp : public GUIPopUp {
public:
    void setData(const Ref<Data>& data);

protected:
    void constructed() override;
    void init() override;
    void build() override;
    // Sends the report. Once it was sent, the same button closes the popup.
    void onClick() override;

private:
    enum class State : quint8 { Editing, Sending, Reported };

    // Returns the key of the draft that keeps the text until it is sent.
    QString sDraft() const;
    void buildReasons();
    void buildInput();
    // Enables the button that sends the report if there are a reason and a text.
    void updateSendButton();
    void enableClosing(bool bEnable);

    void onCheckBox(const ElementMouseEvent& event);
    void onReported();
    void onFailed();

    Ref<GUIInfoContainer> _contCheckBoxes;
    std::vector<Ref<GUICheckBox>> _vectCheckboxes;
    Ref<GUIStatusBar> _infoBar;
    Ref<GUIFormField> _ffInput;
    Ref<GUIText> _txtSuccess;

    Ref<Data> _data;
    // The types in the order in which they were ticked.
    QStringList _vectSelectedTypes;
    State _state = State::Editing;
};
