#pragma once

#include "core/events/ElementEvent.h"
#include "game/stores/Drafts.h"

// Fills the field with what the player has typed there before and not sent. From then on each change is written into
// the draft with this key (see Drafts.h). Whoever sends the text removes the draft.
template <class Field>
void keepDraftOf(const Ref<Field>& field, const QString& sKey)
{
    if (const Value draft = Drafts::read(sKey); !draft.isNone())
        field->setText(draft.toText());
    field->addEventListener(ElementEvent::CHANGE_EVENT, {field.get(), [sKey, input = field.get()] {
                                                             const QString& sText = input->sText();
                                                             Drafts::write(sKey, sText.isEmpty() ? Value() : sText);
                                                         }});
}
