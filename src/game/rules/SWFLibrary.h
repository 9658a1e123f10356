#pragma once

// The icons of the live ticker. They are read ahead, so that none is missing when its goal or card comes.
struct SWFLibrary {
    // Begins to read them.
    static void LibraryInit();
};
