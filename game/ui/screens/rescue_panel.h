#pragma once
#include <string>
#include <vector>

class Node;

// What is wrong with saved heroes, in words that a player can copy and send to us.
struct RescuePanel {
    static void show(Node* parent, const std::string& intro, const std::vector<std::string>& ids);
};
