#pragma once
#include <string>
#include <vector>

class Node;

// Shows what is wrong with damaged saves, as a text that the player can copy and send to support.
struct RescuePanel {
    static void show(Node* parent, const std::string& intro, const std::vector<std::string>& ids);
};
