#pragma once

#include "look/controls/GUI_KQ_Button.h"

// Small buttons that show what they do by an icon.

// Loads or saves a preset.
class GUILoadSaveButton : public GUI_KQ_Button {
public:
    enum Type { TYPE_LOAD, TYPE_SAVE };

    GUILoadSaveButton(Sprite* spParent, Type type) : GUI_KQ_Button(spParent), _type(type) {}

    // Colours the button red while there is something to save.
    void setSaveStatus(bool bUnsaved);
    // Makes the icon move, or rest.
    void setFlash(bool bFlash);
    Type type() const { return _type; }

protected:
    void init() override;
    void build() override;

private:
    QString sIcon() const;
    void color(Rgb nColor);

    const Type _type;
    bool _bFlash = false;
};

// Registers by an account with a social network: its sign at the left, then the label.
class GUIFacebookButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

protected:
    void init() override;
    void build() override;
};

// Opens a bubble of choices.
class GUIContextButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

protected:
    void init() override;
    void build() override;
};

// A round "+" that makes a list wider, and the "-" that takes that back.
class GUIButtonExpand : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

protected:
    void init() override;
    void build() override;
    virtual QString sSign() const { return u"+"_s; }
};

class GUIButtonContract : public GUIButtonExpand {
public:
    using GUIButtonExpand::GUIButtonExpand;

protected:
    QString sSign() const override { return u"-"_s; }
};

// A tick that keeps the text edited beside it. A GUIXButton drops such a text.
class GUICheckButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

protected:
    void build() override;
};

class GUIXButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

protected:
    void init() override;
    void build() override;
};

// Plays a card on what stands beside the button. It is hidden while the player looks at another club.
class GUIPlayCardButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

    // Whether the button has a label beside its icon. A change counts only before setSize().
    bool bLabel = false;

protected:
    void init() override;
    void build() override;
};
