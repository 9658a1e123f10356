#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIDarkContent;
class GUIText;
class GUITextInputBase;
class GUI_KQ_Content;

// The number of a league within a text, "Division 3". A tap lets the player type another one, after which owners hear
// ElementEvent::COMPLETE_EVENT from txtInput(): they know how many leagues there are, and write the text anew.
class GUILeagueSelectorElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The number takes the place of the key's variable 0.
    void setLeagueText(const QString& sLocaKey, quint32 nLeague);
    const QString& sLocaKey() const { return _sLocaKey; }
    quint32 nLeague() const { return _nLeague; }
    // The text stays.
    void nLeague(quint32 nLeague) { _nLeague = nLeague; }

    // Takes what was typed; no number counts as 0.
    void resetInputText();

    const Ref<GUITextInputBase>& txtInput() const { return _txtInput; }
    // The dark background, shown while the player types.
    const Ref<GUIDarkContent>& contDarkBack() const { return _contDarkBack; }

protected:
    void build() override;

private:
    void onTap();
    void showInput(bool bShow);

    Ref<GUI_KQ_Content> _contText;
    Ref<GUIText> _txtLeague;
    Ref<GUIDarkContent> _contDarkBack;
    Ref<GUITextInputBase> _txtInput;
    QString _sLocaKey;
    quint32 _nLeague = 0;
};
