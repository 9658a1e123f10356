#pragma once

#include "runtime/base/Object.h"

#include <QMap>

class Node;

// The icons of the live ticker, each read and drawn once for all who show it:
//
//     if (const Ref<Node> icon = SWFLibrary::getInstance()->getTexture(u"icons/card_red.swf"_s))
//         addChild(icon);
class SWFLibrary : public Object {
public:
    static SWFLibrary* getInstance();

    // Reads the icons ahead, so that none is missing when its goal or card comes. Only the first call does so, and the
    // first one after freeBitmaps(). With bDebug the log tells which icons are read, and when each has come.
    void LibraryInit(bool bDebug = false);
    // Whether the icons have been read ahead.
    bool bInit() const { return _bInit; }

    // Reads the icon of a path, and keeps its bitmap.
    void setTexture(const QString& sPath);
    // Returns a new node with a copy of the icon. While there is none, it returns nullptr and reads the icon.
    Ref<Node> getTexture(const QString& sPath);
    // Forgets all icons.
    void freeBitmaps();

private:
    class Icon;

    QMap<QString, Ref<Icon>> _icons;
    bool _bInit = false;
    bool _bDebug = false;
};
