#pragma once
#include <string>
#include <vector>

class Node;

// Shows a report about the saves on this device. If a save is damaged, the player can copy the report and send it to
// the developers.
struct RescuePanel {
    static void show(Node* parent, const std::string& intro, const std::vector<std::string>& ids);
};
