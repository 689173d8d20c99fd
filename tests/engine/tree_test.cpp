#include "engine/input/input_event.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"

#include <gtest/gtest.h>

namespace {

std::string told;

// Records what happens to it.
class Witness : public Node {
public:
    explicit Witness(const char* id) { name = id; }
    ~Witness() override { tell("gone"); }
    std::function<void()> on_tick, on_enter, on_exit;
    int ticks = 0;
    double seconds = 0;

protected:
    void _ready() override { tell("ready"); }
    void _enter() override {
        tell("in");
        if (on_enter)
            on_enter();
    }
    void _exit() override {
        tell("out");
        if (on_exit)
            on_exit();
    }

private:
    void _tick(double delta) override {
        ticks++;
        if (on_tick)
            on_tick();
    }
    void _frame(double delta) override { seconds += delta; }
    void tell(const char* what) { told += name.text() + " " + what + ", "; }
};

class TreeTest : public testing::Test {
protected:
    void SetUp() override { start(); }
    void TearDown() override { tree().reset(); }
    static void start() {
        tree().reset();
        told.clear();
    }
    static std::string heard() { return std::exchange(told, ""); }
    static void pass(double seconds) {
        for (int i = int(std::round(seconds / Tree::TICK)); i > 0; i--)
            tree().advance(Tree::TICK);
    }
    Node* root() { return tree().root(); }
};

}  // namespace

TEST_F(TreeTest, RemovedLevelContinuesUnchangedWhenAddedAgain) {
    auto* level = new Witness("level");
    auto* wolf = level->add_child(new Witness("wolf"));
    wolf->add_to_group("enemies");
    int bites = 0;
    wolf->after(1, [&] { bites++; });
    EXPECT_EQ(heard(), "") << "nothing happens outside the tree";

    root()->add_child(level);
    EXPECT_EQ(heard(), "level in, wolf in, wolf ready, level ready, ");
    pass(0.5);
    root()->remove_child(level);
    EXPECT_EQ(heard(), "wolf out, level out, ");
    int ticks = wolf->ticks;
    pass(2);
    EXPECT_EQ(wolf->ticks, ticks);
    EXPECT_EQ(bites, 0);
    EXPECT_TRUE(tree().group("enemies").empty());

    root()->add_child(level);
    EXPECT_EQ(heard(), "level in, wolf in, ");
    EXPECT_EQ(tree().group("enemies").size(), 1u);
    pass(0.4);
    EXPECT_EQ(bites, 0);
    pass(0.2);
    EXPECT_EQ(bites, 1);

    // A node that is removed in one timer receives the next one when it is back.
    wolf->after(0.1, [&] { root()->remove_child(level); });
    wolf->after(0.1, [&] { bites++; });
    pass(0.5);
    EXPECT_EQ(bites, 1);
    root()->add_child(level);
    pass(0.02);
    EXPECT_EQ(bites, 2);

    // A node that is created while the level is removed is parked with it.
    heard();
    wolf->on_exit = [level] { level->add_child(new Witness("bones")); };
    root()->remove_child(level);
    EXPECT_FALSE(level->find("bones")->in_tree());
    level->find("bones")->queue_free();
    level->free_now();
    pass(0.02);
    EXPECT_TRUE(told.ends_with("level gone, wolf gone, bones gone, ")) << told;
}

// At a low frame rate several ticks run per frame. If a tick were longer instead, an arrow could fly through its
// target.
TEST_F(TreeTest, LowFrameRatesSkipNoTicks) {
    auto* arrow = root()->add_child(new Witness("arrow"));
    arrow->on_tick = [arrow] { EXPECT_NEAR(arrow->seconds, (arrow->ticks - 1) * Tree::TICK, 1e-6); };
    for (double between_pictures : {1.0 / 15, 1.0 / 30, 1.0})
        tree().advance(between_pictures);
    EXPECT_EQ(arrow->ticks, 4 + 2 + 4) << "after a long pause it doesn't catch up";
}

TEST_F(TreeTest, RefsBecomeNullWhenTheirNodeIsFreed) {
    auto* pack = root()->add_child(new Node);
    std::vector<Ref<Witness>> wolves;
    for (const char* id : {"a", "b", "c"}) {
        wolves.push_back(pack->add_child(new Witness(id)));
        wolves.back()->add_to_group("enemies");
    }
    // During its step the first wolf frees the second at once and the third at the end of the frame.
    wolves[0]->on_tick = [&] {
        if (Witness* second = wolves[1]) {
            second->free_now();
            EXPECT_FALSE(Ref<Witness>(second)) << "a `Ref` created after free_now() is empty";
        }
        wolves[2]->queue_free();
        EXPECT_FALSE(wolves[1]);
        EXPECT_TRUE(wolves[1].was_set());
        EXPECT_TRUE(wolves[2]->is_freeing() && wolves[2]->in_tree());
        EXPECT_EQ(tree().group<Witness>("enemies").size(), 1u);
    };
    tree().tick();
    EXPECT_EQ(wolves[2]->ticks, 0) << "a node that is about to be freed doesn't step";
    tree().frame(Tree::TICK);
    EXPECT_FALSE(wolves[2]);
    EXPECT_EQ(pack->child_count(), 1);

    // Freed with its parent, whose freeing was requested twice.
    Ref<Node> parent = pack;
    wolves[0]->on_tick = nullptr;
    wolves[0]->queue_free();
    pack->queue_free();
    pack->queue_free();
    pass(0.02);
    EXPECT_FALSE(parent || wolves[0]);
    EXPECT_EQ(tree().node_count(), 1);
}

TEST_F(TreeTest, NodesCanBeFreedWhileTheyHandleASignal) {
    struct Bell : Node {
        Signal<int> rang;
    };
    auto* bell = root()->add_child(new Bell);
    auto* monk = root()->add_child(new Node);
    auto* thief = root()->add_child(new Node);
    std::string order;
    bell->rang.once(monk, [&](int) { order += "once "; });
    bell->rang.connect(monk, [&](int times) {
        order += "monk ";
        if (Ref<Node>(thief))
            thief->free_now();                                        // before it receives the signal
        bell->rang.connect(nullptr, [&](int) { order += "late "; });  // only receives the next signal
        if (times > 0)
            bell->rang.emit(times - 1);
        else
            bell->free_now();
    });
    bell->rang.connect(thief, [&](int) { order += "thief "; });
    bell->rang.emit(1);
    EXPECT_EQ(order, "once monk monk late ");
    pass(0.02);
}

TEST_F(TreeTest, TimersAndTweensFollowPausesAndTimeScales) {
    auto* node = root()->add_child(new Witness("hero"));
    auto* menu = root()->add_child(new Witness("menu"));
    menu->set_mode(Node::ALWAYS);
    std::string order;
    double faded = 0, blinked = 0;
    node->after(0.2, [&] { order += "game "; });
    node->after_real(0.1, [&] { order += "real "; });
    menu->after(0.15, [&] { order += "menu "; });
    node->tween("fade").to(0.2, [&](double t) { faded = t; });
    node->tween("blink").to(0.2, [&](double t) { blinked = t; }).run_in_pause();

    tree().paused = true;
    pass(0.5);
    EXPECT_EQ(order, "real menu ");
    EXPECT_EQ(node->ticks, 0);
    EXPECT_GT(menu->ticks, 0);
    EXPECT_EQ(faded, 0);
    EXPECT_EQ(blinked, 1);

    // Two owners slow the time down: the slowest scale applies, and ticks continue.
    tree().paused = false;
    tree().set_time_scale("hit_stop", 0);
    tree().set_time_scale("boss", 0.5);
    pass(0.5);
    EXPECT_EQ(node->ticks, 30);
    EXPECT_EQ(node->seconds, 0);
    tree().set_time_scale("hit_stop", 1);
    pass(0.2);
    EXPECT_NEAR(faded, 0.5, 0.01);
    tree().set_time_scale("boss", 1);
    node->tween("fade").to(1, [&](double t) { faded = -t; });  // replaces the tween of the same name
    pass(0.5);
    EXPECT_NEAR(faded, -0.5, 0.02);
    EXPECT_EQ(order, "real menu game ");
}

// Nodes with a lower `priority` run first. For example, lights run after the bodies that they follow, and a save
// includes all changes of its frame.
TEST_F(TreeTest, TicksRunInOrderOfPriority) {
    std::string order;
    for (auto [id, priority] : {std::pair("last", 100), {"third", 1}, {"second", 0}, {"first", -1}}) {
        auto* node = new Witness(id);
        node->priority = priority;
        node->on_tick = [&order, id] { order += std::string(id) + " "; };
        root()->add_child(node);
    }
    tree().tick();
    EXPECT_EQ(order, "first second third last ");
}

TEST_F(TreeTest, TweensRunInSequenceInParallelAndRepeatedly) {
    std::string order;
    double x = 0, y = 0;
    root()
        ->tween()
        .to(0.1, [&](double t) { x = t; })
        .parallel()
        .to(0.2, [&](double t) { y = t; })
        .call([&] { order += "there "; })
        .wait(0.1)
        .call([&] { order += "again "; })
        .repeat(2);
    pass(0.1);
    EXPECT_NEAR(x, 1, 1e-6);
    EXPECT_NEAR(y, 0.5, 1e-6);
    pass(0.6);
    EXPECT_EQ(order, "there again there again ");
    EXPECT_LT(eased(Ease::IN_BACK, 0.3), 0) << "overshoots";
    for (int ease = 0; ease <= int(Ease::IN_OUT_BACK); ease++) {
        EXPECT_NEAR(eased(Ease(ease), 0), 0, 1e-9);
        EXPECT_NEAR(eased(Ease(ease), 1), 1, 1e-9);
    }
}

TEST_F(TreeTest, TicksFollowTreeOrderAndDeferredCallsTheOrderOfRequests) {
    std::string order;
    auto add = [&](const char* id, int priority) {
        auto* node = new Witness(id);
        node->priority = priority;
        node->on_tick = [&order, id] { order += id; };
        return root()->add_child(node);
    };
    Node* light = add("L", 5);
    Node* a = add("a", 0);
    Node* b = add("b", 0);
    Node* c = add("c", 0);
    tree().tick();
    EXPECT_EQ(order, "abcL");
    root()->add_after(a, b);      // move a node that came before it
    root()->add_after(c, light);  // move a node that came after it
    root()->move_child(b, 0);
    a->set_mode(Node::DISABLED);
    order.clear();
    tree().tick();
    EXPECT_EQ(order, "bcL");
    EXPECT_EQ(a->index(), 3);

    order.clear();
    a->defer([&] {
        order += "first ";
        b->defer([&] { order += "third "; });
        c->free_now();
    });
    c->defer([&] { order += "never "; });
    b->defer([&] { order += "second "; });
    tree().frame(0);
    EXPECT_EQ(order, "first second third ");
}

// Between the ticks, nodes at any depth are added, removed, moved and disabled. The remaining ones still run in tree
// order.
TEST_F(TreeTest, TicksFollowTreeOrderAfterAnyChange) {
    struct Walker : Node {
        std::vector<Node*>* walked;
        void _tick(double) override { walked->push_back(this); }
    };
    std::vector<Node*> walked, expected;
    std::vector<Node*> all{root()};
    auto list = [&](auto& self, Node* node) -> void {
        if (node->mode() == Node::DISABLED)
            return;
        if (dynamic_cast<Walker*>(node))
            expected.push_back(node);
        for (Node* child : node->children())
            self(self, child);
    };
    Random random(7);
    for (int i = 0; i < 3000; i++) {
        Node* node = random.pick(all);
        Node* other = random.pick(all);
        int what = random.whole(0, 9);
        if (what < 4) {
            Node* made = new Node;
            if (what < 2) {
                auto* walker = new Walker;
                walker->walked = &walked;
                delete std::exchange(made, walker);
            }
            all.push_back(node->add_child(made, random.whole(-1, 3)));
        } else if (node == root()) {
            continue;
        } else if (what == 4) {
            node->parent()->move_child(node, random.whole(-1, 3));
        } else if (what == 5 && !node->contains(other)) {
            node->move_to(other);
        } else if (what == 6) {
            node->set_mode(random.chance(0.3) ? Node::DISABLED : random.chance(0.5) ? Node::ALWAYS : Node::INHERIT);
        } else if (what == 7 && node->child_count() < 4) {
            std::erase_if(all, [&](Node* one) { return node->contains(one); });
            random.chance(0.5) ? node->queue_free() : node->free_now();
            tree().frame(0);
        }
        walked.clear();
        expected.clear();
        list(list, root());
        tree().tick();
        ASSERT_EQ(walked, expected) << i;
    }
}

// The last node receives a touch first, and a paused node receives none.
TEST_F(TreeTest, TouchesReachTheLastNodesFirst) {
    struct Ear : Node {
        std::string* heard;
        bool takes = false;
        void _input(InputEvent& event) override {
            *heard += name.text();
            if (takes)
                event.take();
        }
    };
    std::string order;
    Ear* ears[4];
    for (int i = 0; i < 4; i++) {
        ears[i] = root()->add_child(new Ear);
        ears[i]->name = std::to_string(i);
        ears[i]->heard = &order;
    }
    ears[1]->takes = true;
    ears[2]->set_mode(Node::DISABLED);
    InputEvent touch;
    tree().input(touch);
    EXPECT_EQ(order, "31");
    tree().paused = true;
    ears[0]->set_mode(Node::ALWAYS);
    touch.taken = false;
    tree().input(touch);
    EXPECT_EQ(order, "310");
}

// A node without an input handler is dropped from the list of receivers. It may be freed without notice.
TEST_F(TreeTest, NodesWithoutInputHandlersCanBeFreedBetweenTouches) {
    InputEvent touch;
    Node* deaf = root()->add_child(new Node);
    tree().input(touch);
    deaf->queue_free();
    tree().frame(0.01);
    tree().input(touch);
}
