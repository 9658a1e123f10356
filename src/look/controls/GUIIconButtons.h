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
    // Shows the icon with or without its animation.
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

// Registers the player by his account with a social network. The network's logo is on the left of the label.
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

// A round "+" that makes a list wider. A GUIButtonContract is the "-" that makes it narrow again.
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

// A tick that saves what the player has typed beside it. A GUIXButton is the cross that drops it.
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

// Plays a card on what is shown beside the button. It is hidden while the player visits another club.
class GUIPlayCardButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

    // Whether the button has a label beside its icon. A change counts only before setSize().
    bool bLabel = false;

protected:
    void init() override;
    void build() override;
};
