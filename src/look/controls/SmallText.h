#pragma once

#include "core/ui/text/GUIText.h"

// The grey text that explains things on a panel. It wraps at its width, and shows nothing yet.
Ref<GUIText> makeSmallText(KQSprite* parent, double x, double y, double w, bool bBold = false);
// Alone in the middle of an empty page.
Ref<GUIText> makePageText(KQSprite* parent, double w, double h, const QString& sLocaId = u"text_info_nodata"_s);
