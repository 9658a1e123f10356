#pragma once

#include "core/ui/text/MakeText.h"

class GUIInputField;
class GUIUserInputField;

// Parts of the two forms in which the player writes to the support.

// Whether a field has an icon beside it that tells whether its text is right.
enum class CheckIcon { Hidden, Shown };
// Makes the field for the player's address, filled in as far as the game knows it.
Ref<GUIUserInputField> makeMailField(Sprite* parent, double x, double y, double w, CheckIcon checkIcon);
// Whether the field has an address to which an answer can go. If it hasn't, it says so.
bool checkMail(GUIUserInputField& field);
// Makes the field for the message, below its caption. Until it is sent, the text is kept as the draft of that name.
Ref<GUIInputField> makeMessageField(Sprite* parent, double x, double y, double w, const QString& sDraft);
// Says how many letters a field must have at least.
QString tooShort(const QString& sLocaField, int nFewest);
// Returns why the message can't be sent yet; a null string for one that is long enough.
QString whyTooShort(const GUIInputField& message);
// Empties the field if its draft is gone. Called when the support has got a letter from an earlier form: if this one
// was opened before that, it was filled with the same draft.
void emptyIfSent(GUIInputField& field, const QString& sDraft);
