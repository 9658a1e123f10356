#pragma once

#include "core/events/ElementEvent.h"
#include "game/stores/Drafts.h"

// Fills the field with what the player has typed there before and not sent. From then on each change is kept as the
// draft with this key, see Drafts.h. A field that is empty, or shows again what it has offered by itself, leaves no
// draft. Whoever sends the text removes the draft.
template <class Field>
void keepDraftOf(const Ref<Field>& field, const QString& sKey)
{
    const QString sOffered = field->sText();
    if (const Value draft = Drafts::read(sKey); !draft.isNone())
        field->setText(draft.toText());
    field->addEventListener(ElementEvent::CHANGE_EVENT, {field.get(), [sKey, sOffered, input = field.get()] {
                                                             const QString& sText = input->sText();
                                                             const bool bIsOwn = !sText.isEmpty() && sText != sOffered;
                                                             Drafts::write(sKey, bIsOwn ? Value(sText) : Value());
                                                         }});
}
