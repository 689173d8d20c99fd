#include "game/ui/top_layer.h"

#include "engine/canvas/layer.h"
#include "engine/tree/tree.h"
#include "game/core/gg.h"
#include "game/core/messages.h"
#include "game/ui/screens/ad_notice.h"

// px; distance of a message from the top of the screen while a menu is open, and during the game.
static constexpr double IN_MENU = 4, IN_PLAY = 70;

void TopLayer::start() {
    auto* layer = tree().root()->add_child(new Layer(110));
    layer->set_mode(Node::ALWAYS);
    Messages::posted.connect(layer, [layer](std::string text, double seconds) {
        UiKit::flash(layer, text, seconds, tree().paused ? IN_MENU : IN_PLAY);
    });
    Gg::question_asked.connect(layer, [layer](Gg::Question question) { layer->add_child(new AdNotice(question)); });
}
