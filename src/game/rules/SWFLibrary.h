#pragma once

// The icons of the live ticker. They are read ahead, so that none is missing when its goal or card comes.
struct SWFLibrary {
    static void LibraryInit();
};
