#include "game/ui/top_layer.h"

#include "engine/canvas/layer.h"
#include "engine/tree/tree.h"
#include "game/core/gg.h"
#include "game/core/messages.h"
#include "game/ui/screens/ad_notice.h"

static constexpr double ON_FRAME = 4, IN_PLAY = 70;  // px from the top; a menu shows its own messages below its frame

void TopLayer::start() {
    auto* layer = tree().root()->add_child(new Layer(110));
    layer->set_mode(Node::ALWAYS);
    Messages::posted.connect(layer, [layer](std::string text, double seconds) {
        UiKit::flash(layer, text, seconds, tree().paused ? ON_FRAME : IN_PLAY);
    });
    Gg::question_asked.connect(layer, [layer](Gg::Question question) { layer->add_child(new AdNotice(question)); });
}
