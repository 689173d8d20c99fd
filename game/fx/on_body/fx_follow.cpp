#include "game/fx/on_body/fx_follow.h"

#include "game/fx/fx_layers.h"

FxFollow::Mark FxFollow::mark() {
    return {FxLayers::fx_ground ? FxLayers::fx_ground->child_count() : 0,
            FxLayers::fx_air ? FxLayers::fx_air->child_count() : 0};
}

FxFollow* FxFollow::attach(Node2D* who, Mark since) {
    if (!who)
        return nullptr;
    std::vector<Ref<Node2D>> added;
    auto collect = [&](Node2D* layer, int from) {
        for (int i = from; layer && i < layer->child_count(); i++)
            if (auto* node = dynamic_cast<Node2D*>(layer->child(i)))
                added.push_back(node);
    };
    collect(FxLayers::fx_ground, since.ground);
    collect(FxLayers::fx_air, since.air);
    if (added.empty())
        return nullptr;
    auto* follow = new FxFollow;
    follow->target = who;
    follow->nodes = std::move(added);
    follow->_last = who->global_position();
    return who->add_child(follow);
}

void FxFollow::_frame(double delta) {
    _clock += delta;
    std::erase_if(nodes, [](const Ref<Node2D>& node) { return !node || node->is_freeing(); });
    if (nodes.empty() || _clock > MAX_LIFE || !target)
        return queue_free();
    Vec2 now = target->global_position(), moved = now - _last;
    _last = now;
    if (moved != Vec2())
        for (const Ref<Node2D>& node : nodes)
            node->set_position(node->position() + moved);
}
