#pragma once

// Gives everything that the framework makes by itself the look of the game. To be called before the first element is
// made.
void initGameLook();
