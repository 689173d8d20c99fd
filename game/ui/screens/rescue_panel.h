#pragma once
#include <string>
#include <vector>

class Node;

// Shows a report about the saves on this device, with a button that copies it, so that the player can send it to the
// developers.
struct RescuePanel {
    static void show(Node* parent, const std::string& intro, const std::vector<std::string>& ids);
};
