#pragma once

#include "core/ui/elements/GUIElement.h"
#include "elements/stadium/ArenaParts.h"

class Data_v_avatar;
class ElementEvent;
class GUITilePicture;

// The pictures of the nine parts of an arena, in the colours of its club. They appear together, as soon as all have
// come. Then ElementEvent::COMPLETE_EVENT is sent, once.
class GUIArenaStands : public GUIElement {
public:
    using GUIElement::GUIElement;

    struct Picture {
        QString sPlain;
        // The part in the looks of a famous stadium; a null string without them. If one such picture is missing, all
        // parts look plain.
        QString sSkin;
    };
    using Pictures = std::array<Picture, ArenaParts::NAMES.size()>;

    // Shows the parts in the colours of that logo. Without a logo the colours stay as they are drawn. A part without a
    // picture is left out.
    void setData(const Pictures& pictures, const Ref<Data_v_avatar>& logo);
    // Changes the logo without loading anything anew.
    void setLogo(const Ref<Data_v_avatar>& logo);
    bool bIsSkinned() const { return _bIsSkinned; }
    // Returns the part that is seen under the pointer; -1 for none.
    int partUnderPointer() const;

protected:
    void init() override;

private:
    void load();
    void onArrival(const ElementEvent& event);
    void onError();
    void paint(const GUITilePicture& picture) const;

    Pictures _pictures;
    Ref<Data_v_avatar> _logo;
    std::array<Ref<GUITilePicture>, ArenaParts::NAMES.size()> _parts;
    // Which parts have nothing left to load.
    std::array<bool, ArenaParts::NAMES.size()> _arrived{};
    bool _bIsSkinned = false;
};
