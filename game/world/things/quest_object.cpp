#include "game/world/things/quest_object.h"

#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/world/things/prop_sprite.h"
#include "game/world/things/quest_item.h"

static std::string path_of(const std::string& name) { return "assets/quest/" + name + ".png"; }

QuestObject::QuestObject(Id kind) : kind(kind) {
    _glow = add_child(new SoftGlow);
    _glow->behind_parent = true;
    _glow->color = QuestItem::COLOR;
    _glow->radius = 19;
    _glow->squash = 0.45;
    _picture = add_child(new PropSprite);
    _show(kind.text());
    add_to_group("quest_targets");
}

QuestObject* QuestObject::stand(Node2D* actors, Id kind, Vec2 at, bool used) {
    auto* object = new QuestObject(kind);
    object->set_position(at);
    actors->add_child(object);
    if (used)
        object->use();
    return object;
}

void QuestObject::_ready() {
    if (!used)
        _light = LightSource::attach(this, QuestItem::COLOR, 48, 0.7, 0, {0, -6});
}

void QuestObject::_show(const std::string& name) {
    _picture->texture = Texture::load(path_of(name));
    Vec2 size = _picture->texture ? _picture->texture.size() : Vec2(32, 32);
    _picture->offset = {-size.x / 2, -size.y + 4};
    _picture->half_w = size.x / 2;
    _picture->height = size.y - 4;
}

void QuestObject::set_look(Id look) {
    if (Texture::exists(path_of(look.text())))
        _show(look.text());
}

void QuestObject::use() {
    used = true;
    leave_group("quest_targets");
    _glow->set_visible(false);
    if (_light)
        _light->queue_free();
    set_look(kind.text() + "_used");
}

void QuestObject::_frame(double delta) {
    if (used)
        return;
    _age += delta;
    _glow->strength = (0.3 + 0.15 * std::sin(4 * _age)) * 1.1;
    _glow->queue_redraw();
}
