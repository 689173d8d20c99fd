#include "game/ui/screens/cloud_screen.h"

#include "engine/values/text.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/defs/region_defs.h"
#include "game/ui/screens/rescue_panel.h"

using text::format;

namespace {

const std::string TIP = "进游戏用的是手机上的存档，上传、下载都由你选；用旧的盖新的会提醒两次。"
                        "自动上传开着时，玩的时候最多 2 分钟传一次，云上被别的手机改过就自动停下。";
const std::string LOSS_QUESTION =
    "真的要用玩得少的盖掉玩得多的吗？\n盖掉以后，被盖的那份只能从「找回以前的存档」里拿。";
// Added to the question whether to replace or delete the saves in the cloud, if these saves can't be read.
const std::string RETRY_NOTE = "\n动手前会再读一次。还读不出来，\n就原样留一份在手机里。";

// Returns the colour for a play time that is `more` seconds longer than the one it is compared with.
Color color_for(double more) {
    if (std::abs(more) <= CloudCompare::PLAY_TOLERANCE)
        return UiKit::TEXT;
    return more > 0 ? UiKit::UP : UiKit::DOWN;
}

Color color_of(const CharInfo& hero, const CharInfos& other) {
    const CharInfo* twin = CloudCompare::find(other, hero.id);
    return twin ? color_for(hero.play - twin->play) : UiKit::GOLD;
}

// Returns the text that is shown instead of the heroes in the cloud if there are none.
std::string why_empty(const CloudSave::Fetched& fetched) {
    if (!fetched.problem.empty())
        return fetched.problem;
    if (fetched.archive.empty())
        return "云上还没有存档";
    return fetched.bundle.empty() ? "云上的存档读不出来（坏了），可以用手机上的传上去盖掉它" : "云上没有角色";
}

}  // namespace

CloudScreen::CloudScreen() {
    title = "云存档";
    show_gold = false;
}

void CloudScreen::_build() {
    actions_box->add_child(UiKit::button("存档诊断", 11))->pressed.connect(this, &CloudScreen::_diagnose);
    _auto = actions_box->add_child(UiKit::button("", 11));
    _auto->pressed.connect(this, &CloudScreen::_toggle_auto);
    ScrollList list = scroll_list(8);
    _page = list.column;
    body->add_child(list.scroll);
    _load();
}

// Fetches the cloud saves. The answer may arrive after this screen has been closed, so the callback holds a `Ref`.
void CloudScreen::_load() {
    _is_busy = true;
    _refresh();
    CloudSave::inst->fetch([self = Ref<CloudScreen>(this)](const CloudSave::Fetched& fetched) {
        if (!self || self->is_freeing())
            return;
        self->_fetched = fetched;
        self->_is_busy = false;
        self->_refresh();
    });
}

void CloudScreen::_run_request(const std::string& what, const std::function<void(CloudSave::MessageCallback)>& call) {
    _is_busy = true;
    flash(what);
    call([self = Ref<CloudScreen>(this)](const std::string& said) {
        if (!self || self->is_freeing())
            return;
        self->flash(said);
        self->_load();
    });
}

// --- comparing this device with the cloud

void CloudScreen::_refresh() {
    _auto->set_text(CloudSave::inst->auto_on() ? "自动上传：开" : "自动上传：关");
    clear(_page);
    if (_is_busy) {
        Label* wait = _page->add_child(UiKit::label("正在读取云存档……", 12, UiKit::DIM));
        wait->align = Align::CENTER;
        return;
    }
    CharInfos here = CloudSave::local_chars(), there = _fetched.bundle.chars();
    auto* sides = _page->add_child(new Row(12));
    auto side = [sides] {
        constexpr double HIGH = 150;  // px; enough for the usual number of heroes
        Panel* ground = sides->add_child(UiKit::inset({0, HIGH}));
        ground->expand_h = true;
        return ground->add_child(new Column(3));
    };
    _show_side(side(), "手机上（进游戏用的）", CloudSave::local_time(), here, there,
               here.empty() ? CloudSave::local_problem() : "");
    _show_side(side(), "云上", _fetched.bundle.time, there, here, why_empty(_fetched));
    if (!_fetched.bundle.empty()) {
        double more = CloudCompare::total_play(here) - CloudCompare::total_play(there);
        std::string text = "两边玩的时间一样";
        if (std::abs(more) > CloudCompare::PLAY_TOLERANCE)
            text = (more > 0 ? "手机上的比云上多玩了 " : "云上的比手机上多玩了 ") +
                   CloudCompare::play_text(std::abs(more));
        _page->add_child(UiKit::label(text, 12, color_for(more)))->align = Align::CENTER;
    }
    auto* buttons = _page->add_child(new WrapRow({6, 4}));
    buttons->align = CENTER;
    auto button = [&](const std::string& text, void (CloudScreen::*what)()) {
        buttons->add_child(UiKit::button(text, 12))->pressed.connect(this, [this, what] {
            if (!_is_busy)
                (this->*what)();
        });
    };
    button("上传到云", &CloudScreen::_upload);
    button("下载到手机", &CloudScreen::_download);
    button("找回以前的存档", &CloudScreen::_restore);
    button("重新读取", &CloudScreen::_load);
    button("删除云存档", &CloudScreen::_delete);
    _page->add_child(UiKit::paragraph(TIP, 11, UiKit::DIM));
}

void CloudScreen::_show_side(Column* column, const std::string& heading, double time, const CharInfos& own,
                             const CharInfos& other, const std::string& nobody) {
    column->add_child(UiKit::label(heading, 13, UiKit::GOLD));
    if (own.empty())
        return void(column->add_child(UiKit::paragraph(nobody, 11)));
    column->add_child(
        UiKit::paragraph(format("保存于 %s · 共玩了 %s", {CloudCompare::time_text(time),
                                                          CloudCompare::play_text(CloudCompare::total_play(own))}),
                         10, UiKit::DIM));
    for (const CharInfo& hero : own)
        column->add_child(UiKit::paragraph(
            format("%s  %s %d 级 · %s · %s", {hero.name, ClassDefs::display_name(hero.cls), hero.level,
                                              RegionDefs::act_name(hero.act - 1), CloudCompare::play_text(hero.play)}),
            12, color_of(hero, other)));
}

// --- changing the saves

void CloudScreen::_confirm_change(const std::string& text, bool loss, Answer change, const std::string& sure) {
    if (!loss)
        return void(UiKit::confirm(this, text, std::move(change)));
    UiKit::confirm(
        this, "注意：会丢进度！\n" + text,
        [this, change = std::move(change), sure] { UiKit::confirm(this, sure, change, "我确定"); }, "继续");
}

void CloudScreen::_upload() {
    if (std::string why = CloudSave::why_not(); !why.empty())
        return flash(why);
    if (!CloudSave::has_local_chars())
        return void(UiKit::confirm(
            this, CloudSave::local_problem(), [this] { _diagnose(); }, "存档诊断", "关闭"));
    if (!_fetched.problem.empty())
        return flash(_fetched.later ? _fetched.problem : "还没读到云上的存档，先点「重新读取」");
    CloudCompare::Diff diff;
    std::string text = "把手机上的存档传到云上？", sure = LOSS_QUESTION;
    if (!_fetched.bundle.empty()) {
        diff = CloudCompare::diff(CloudSave::local_chars(), _fetched.bundle.chars());
        text = "用手机上的存档盖掉云上的？云上会变成：\n" + text::join(diff.lines, "\n") + "\n" +
               CloudCompare::chest_text(SaveManager::get().profile.dict("stash"_id), _fetched.bundle.chest()) +
               "\n云上原来的会先备份。";
    } else if (!_fetched.archive.empty()) {
        diff.loss = true;
        text = "云上的存档读不出来，用手机上的盖掉它？" + RETRY_NOTE;
        sure = "真的要盖掉它吗？\n里面有谁、玩到了哪，谁也看不到；\n盖掉以后，云上就没有了。";
    }
    if (SaveManager::get().chest_unreadable && !_fetched.archive.empty()) {
        diff.loss = true;
        text += "\n手机上的共享仓库读不出来，传上去的是空的。";
    }
    _confirm_change(
        text, diff.loss,
        [this] {
            _run_request("正在上传……", [seen = _fetched](CloudSave::MessageCallback then) {
                CloudSave::inst->upload_now(seen, std::move(then));
            });
        },
        sure);
}

void CloudScreen::_download() {
    if (_fetched.later)
        return flash(_fetched.problem);
    if (_fetched.bundle.empty())
        return flash_error("云上没有可以下载的存档");
    CloudCompare::Diff diff = CloudCompare::diff(_fetched.bundle.chars(), CloudSave::local_chars());
    _confirm_change(
        "用云上的存档换掉手机上的？手机上会变成：\n" + text::join(diff.lines, "\n") +
            "\n共享仓库也换成云上的。手机上原来的会先备份。",
        diff.loss,
        [this] {
            flash(CloudSave::inst->apply_cloud(_fetched));
            saves_changed.emit();
            _refresh();
        },
        LOSS_QUESTION);
}

void CloudScreen::_restore() {
    std::vector<SaveBackups::Backup> backups = SaveBackups::list();
    Column* box = popup(format("找回以前的存档（最近 %d 份）", {SaveBackups::KEEP}), 420);
    if (backups.empty())
        box->add_child(UiKit::paragraph("还没有备份（下载云存档、找回之前会自动备份手机上的）", 11));
    for (const SaveBackups::Backup& one : backups) {
        std::string who = one.chars.empty() ? "只有共享仓库"
                                            : format("%d 个角色 · %s %d 级",
                                                     {one.chars.size(), one.chars[0].name, one.chars[0].level});
        std::string text = format("%s · %s · %s", {CloudCompare::time_text(one.time), one.note, who});
        box->add_child(UiKit::button(text, 11))->pressed.connect(this, [this, box, one] {
            close_popup(box);
            _restore_one(one.folder, one.chars);
        });
    }
}

void CloudScreen::_restore_one(const std::string& folder, const CharInfos& chars) {
    CloudCompare::Diff diff = CloudCompare::diff(chars, CloudSave::local_chars());
    _confirm_change(
        "找回这一份？手机上会变成：\n" + text::join(diff.lines, "\n") + "\n手机上现在的也会先备份。", diff.loss,
        [this, folder] {
            int heroes = CloudSave::restore_backup(folder);
            if (std::string halfway = CloudSave::why_locked(); !halfway.empty())
                flash_error(halfway);
            else if (heroes == CloudSave::UNREADABLE)
                flash("这一份读不出来");
            else if (heroes == CloudSave::REFUSED)
                flash_error("这一份没换上来，手机上的没有动");
            else
                flash(format("找回了（%d 个角色）", {heroes}));
            saves_changed.emit();
            _refresh();
        },
        LOSS_QUESTION);
}

void CloudScreen::_delete() {
    if (!_fetched.problem.empty())  // the saves in the cloud couldn't be fetched, but they may be intact
        return flash(_fetched.later ? _fetched.problem : "还没读到云上的存档，先点「重新读取」");
    if (_fetched.archive.empty())
        return flash_error("云上本来就没有存档");
    std::string copy = _fetched.bundle.empty() ? "云上那份读不出来（坏了），删了就清空了。" + RETRY_NOTE
                                               : "云上那份会先备份到「找回以前的存档」。";
    UiKit::confirm(
        this, "删除云上的存档？\n手机上的存档不动，进游戏照样能玩。\n" + copy,
        [this] {
            UiKit::confirm(
                this, "真的删除云存档吗？\n删完想再存到云上，点「上传到云」会新建一份。",
                [this] {
                    _run_request("正在删除……", [seen = _fetched](CloudSave::MessageCallback then) {
                        CloudSave::inst->delete_cloud(seen, std::move(then));
                    });
                },
                "删除");
        },
        "继续");
}

void CloudScreen::_toggle_auto() {
    CloudSave& cloud = *CloudSave::inst;
    cloud.set_auto(!cloud.auto_on());
    _auto->set_text(cloud.auto_on() ? "自动上传：开" : "自动上传：关");
    if (!cloud.auto_on())
        flash("自动上传关了：要传就点「上传到云」");
    else if (!_fetched.archive.empty() && !cloud.is_ours(_fetched.archive.text("extra"_id)))
        flash("自动上传开了。云上那份不是这台手机传的，不会自动盖掉它；要用手机上的，先点「上传到云」");
    else
        flash("自动上传开了：玩的时候最多 2 分钟传一次");
}

void CloudScreen::_diagnose() {
    RescuePanel::show(this, "云存档说没有角色、存档读不出来时，点「复制」把下面这些发给作者：\n\n",
                      SaveManager::get().known_ids());
}
