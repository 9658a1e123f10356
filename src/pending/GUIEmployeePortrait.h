#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIImage;

class StyleGUIEmployeePortrait : public Object {
public:
    bool bHasBackground = false;
    bool bHasOutline = false;
    bool bIsCloseUp = true;
};

// The picture of somebody who works for the club.
class GUIEmployeePortrait : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void loadImageByURL(const QString& sUrl);
    const Ref<StyleGUIEmployeePortrait>& styleEmployeePortrait() const { return _styleEmployeePortrait; }

protected:
    void build() override;

private:
    Ref<StyleGUIEmployeePortrait> _styleEmployeePortrait = make<StyleGUIEmployeePortrait>();
    Ref<GUIImage> _imgFace;
};
