#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIDarkContent;
class GUIText;
class GUITextInputBase;
class GUI_KQ_Content;

// Shows which league is chosen, such as "Division 3". After a tap the player can type another number. Then txtInput()
// tells of it by ElementEvent::COMPLETE_EVENT. The owner knows how many leagues there are, so it has to call
// setLeagueText() with a number that exists.
class GUILeagueSelectorElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the text of that language key, with the league's number for its variable 0.
    void setLeagueText(const QString& sLocaKey, quint32 nLeague);
    const QString& sLocaKey() const { return _sLocaKey; }
    quint32 nLeague() const { return _nLeague; }
    // Remembers the number of the league. The text stays as it is.
    void nLeague(quint32 nLeague) { _nLeague = nLeague; }

    // Ends the typing, and shows the number that was typed, or 0 if there is none.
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
