#pragma once

// Runs the client until the player closes it. `start` is called before the stage has its size. Returns the exit code.
int runClient(int argc, char** argv, void (*start)());
