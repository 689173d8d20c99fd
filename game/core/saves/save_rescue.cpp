#include "game/core/saves/save_rescue.h"

#include "engine/app/device.h"
#include "engine/files/crypto.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/game_config.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_crypt.h"

#include <algorithm>

namespace {

constexpr size_t CIPHER_BLOCK = 16;

// Decrypts with a function of its own, because the ordinary decryption may be the reason why a file can't be read.
std::string cfb_decrypt(std::string_view secret, std::string_view start) {
    std::string plain(secret);
    std::string_view before = start;
    for (size_t at = 0; at + CIPHER_BLOCK <= secret.size(); at += CIPHER_BLOCK) {
        std::string stream = crypto::aes_encrypt_block(SaveCrypt::key(), before);
        for (size_t i = 0; i < CIPHER_BLOCK; i++)
            plain[at + i] = char(plain[at + i] ^ stream[i]);
        before = secret.substr(at, CIPHER_BLOCK);
    }
    return plain;
}

std::string hex(std::string_view bytes) {
    std::string out;
    for (char byte : bytes)
        out += text::format("%02x", {int(uint8_t(byte))});
    return out;
}

std::string keys_text(const std::vector<Id>& keys) {
    std::vector<std::string> names;
    for (Id key : keys)
        names.push_back(key.text());
    return text::join(names, ", ");
}

std::string good_or_bad(bool good, const char* yes = "好", const char* no = "失败") { return good ? yes : no; }

std::string verdict(const std::string& path, const SaveRescue::Diagnosis& d) {
    bool readable = (d.step == "ok" || d.step == "plain") && !SaveManager::_read_json(path).empty();
    return readable ? "读得出" : d.why;
}

}  // namespace

SaveRescue::Diagnosis SaveRescue::diagnose(const std::string& path, const std::vector<Id>& fields) {
    Diagnosis d;
    auto end = [&](const char* step, const std::string& why) {
        d.step = step;
        d.why += why;
        return d;
    };
    d.exists = files::exists(path);
    if (!d.exists)
        return end("missing", "没有这个文件");
    std::string bytes;
    bool opened = files::read(path, bytes);
    d.size = opened ? int64_t(bytes.size()) : files::size(path);
    if (!opened)
        return end("unread", d.size > files::MAX_BYTES ? "文件太大，不是存档" : "文件打不开");
    if (bytes.empty())
        return end("empty", "文件是空的（0 字节）");
    if (!bytes.starts_with(SaveCrypt::MAGIC)) {
        json::Parsed plain = json::parse(bytes);
        if (!plain.value.is_dict())
            return end("head", text::format("文件头不对（开头是 %s）", {hex(bytes.substr(0, 8))}));
        d.data = plain.value.dict();
        return end("plain", "明文存档，读得出");
    }
    if (bytes.size() < SaveCrypt::HEAD)
        return end("short", text::format("太短（%d 字节，头就要 %d）", {bytes.size(), SaveCrypt::HEAD}));

    std::string_view all = bytes, body = all.substr(SaveCrypt::HEAD);
    uint64_t length = 0;
    for (size_t i = 0; i < 8; i++)
        length |= uint64_t(uint8_t(bytes[20 + i])) << (8 * i);
    uint64_t blocks = length / CIPHER_BLOCK +
                      (length % CIPHER_BLOCK != 0);  // blocks that the text needs; calculated without overflow
    bool cut = blocks > body.size() / CIPHER_BLOCK;
    if (cut)
        d.why = text::format(
            "被截断：内容应该 %s 字节，只有 %d；",
            {std::to_string(blocks > UINT64_MAX / CIPHER_BLOCK ? length : blocks * CIPHER_BLOCK), body.size()});
    std::string plain =
        cfb_decrypt(body.substr(0, body.size() / CIPHER_BLOCK * CIPHER_BLOCK), all.substr(28, CIPHER_BLOCK));
    if (length < plain.size())
        plain.resize(size_t(length));
    auto digest = crypto::md5(plain);
    d.md5_ok =
        std::equal(digest.begin(), digest.end(), all.begin() + 4, [](uint8_t a, char b) { return a == uint8_t(b); });

    // Before the encryption, zeros were added to the text. If its stored length is damaged, they are still there.
    json::Parsed parsed = json::parse(std::string_view(plain).substr(0, plain.find_last_not_of('\0') + 1));
    bool whole = parsed.value.is_dict();
    if (whole) {
        d.data = parsed.value.dict();
        std::vector<Id> missing, present;
        for (Id key : fields)
            if (!d.data.has(key))
                missing.push_back(key);
        if (!missing.empty()) {
            for (const Dict::Entry& entry : d.data)
                present.push_back(entry.key);
            d.data = Dict();
            d.why.clear();
            return end("fields",
                       text::format("解得开，但缺字段 %s（里面有 %s）", {keys_text(missing), keys_text(present)}));
        }
    }
    std::string fault = parsed.ok() ? "不是一份存档" : parsed.error;
    if (cut)
        return end("cut", whole ? "剩下的部分居然读得出" : "读不出");
    if (!d.md5_ok)
        return end("md5", "校验对不上（内容被改过或者写坏了）；" +
                              (whole ? "但内容是完整的，能救" : "内容也读不出：" + fault));
    if (!whole)
        return end("json", text::format("解得开、校验也对，但不是完整的存档：%s（第 %d 行）", {fault, parsed.line}));
    return end("ok", "自己解得开、校验也对（引擎没读出来，可能是打不开文件）");
}

std::string SaveRescue::self_test() {
    const std::string file = "save_selftest.json";
    std::string pad;
    for (int i = 0; i < 200; i++)
        pad += "测试";
    std::string sample =
        json::write(Dict{{"id", "selftest"}, {"class", "x"}, {"level", 1}, {"save_version", 1}, {"pad", pad}});
    std::vector<std::string> parts;

    parts.push_back("加密写" + good_or_bad(SaveCrypt::write_text(file, sample)));
    std::string back = SaveCrypt::read_text(file);
    parts.push_back("引擎读回" + good_or_bad(back == sample, "一样", back.empty() ? "读不出" : "不一样"));
    Diagnosis own = diagnose(file);
    parts.push_back(text::format("自己解 %s（%d 字节）", {own.step, double(own.size)}));
    std::vector<std::string> listed = SaveManager::_ls("");
    bool seen = std::find(listed.begin(), listed.end(), file) != listed.end();
    parts.push_back("列目录" + good_or_bad(seen, "看得到", "看不到刚写的文件"));

    bool told = SaveManager::move_file(file, file + ".2");
    bool moved = files::exists(file + ".2") && !files::exists(file);
    parts.push_back("换名" + good_or_bad(told && moved, "好", told ? "报好但没换" : "失败"));
    std::string from = moved ? file + ".2" : file;
    bool copied = SaveManager::copy_file(from, file + ".3");
    parts.push_back("复制" + good_or_bad(copied));
    if (copied)
        parts.push_back("复制的读回" + good_or_bad(SaveCrypt::read_text(file + ".3") == sample, "一样", "不一样"));

    auto full = [&](const char* ending) { return files::absolute(file + ending); };
    bool far_copy = files::copy(files::absolute(from), full(".4")) && files::exists(file + ".4");
    bool far_move = far_copy && files::rename(full(".4"), full(".5")) && files::exists(file + ".5");
    parts.push_back("（引擎绝对路径：复制" + good_or_bad(far_copy) + "、换名" +
                    (far_copy ? good_or_bad(far_move) : "没试") + "）");
    for (const char* ending : {"", ".2", ".3", ".4", ".5"})
        if (files::exists(file + ending))
            files::remove(file + ending);

    std::string line = "读写自检：" + text::join(parts, " · ");
    CrashTrail::note(line);
    return line;
}

std::string SaveRescue::report(const std::vector<std::string>& ids) {
    SaveManager& saves = SaveManager::get();
    auto is_save = [](const std::string& file) { return file.starts_with("char_") || file.starts_with("profile"); };
    std::vector<std::string> lines;
    auto say = [&](const char* pattern, std::initializer_list<Value> arguments) {
        lines.push_back(text::format(pattern, arguments));
    };

    say("%s · %s · %s · 包 %s", {Device::model(), Device::system(), GameConfig::VERSION, CrashTrail::BUILD});
    say("存档目录：%s", {files::user_folder()});
    lines.push_back(self_test());
    say("启动：这个存档目录第 %d 次启动%s",
        {saves.launch_n, saves.launch_prev.empty() ? "（之前没有记录 = 第一次，或者上次的文件被清掉了）"
                                                   : text::format("（上次 %s）", {saves.launch_prev})});
    std::vector<std::string> listed = SaveManager::_ls("");
    say("列目录：%d 个存档文件 · 档案里记着 %d 个角色 · 上次玩的 %s",
        {std::count_if(listed.begin(), listed.end(), is_save), saves.profile.list("char_ids"_id).size(),
         saves.profile.text("last_char"_id)});
    std::vector<std::string> sizes;
    for (const std::string& file : saves.save_files())
        if (is_save(file))
            sizes.push_back(text::format("%s(%d)", {file, double(files::size(file))}));
    say("存档文件：%s", {text::join(sizes, ", ")});
    int readable = saves.list_characters().size();
    std::string bad = saves.corrupted.empty() ? "" : "（" + text::join(saves.corrupted, ", ") + "）";
    say("选人页：读得出 %d 个角色，读不出 %d 个%s · 云存档看到 %d 个 · 正在玩%s",
        {readable, saves.corrupted.size(), bad, int(CloudSave::local_chars().size()),
         saves.playing() ? "「" + saves.current.text("name"_id) + "」" : "：没有（在菜单里）"});

    for (const char* ending : {"", ".tmp", ".bak"}) {
        Diagnosis d = diagnose(std::string("profile.json") + ending, {});
        if (!d.exists)
            continue;
        std::string inside;
        if (!d.data.empty())
            inside = text::format(" · 记着 %d 个角色、上次玩的 %s",
                                  {d.data.list("char_ids"_id).size(), d.data.text("last_char"_id)});
        say("档案%s %d 字节：%s%s", {ending, double(d.size), verdict(std::string("profile.json") + ending, d), inside});
    }
    for (const std::string& id : ids) {
        say("角色 %s：", {id});
        for (const char* ending : {"", ".bak", ".tmp"}) {
            std::string path = "char_" + id + ".json" + ending;
            Diagnosis d = diagnose(path);
            if (!d.exists)
                continue;
            std::string upgrade;
            if (!d.data.empty())
                upgrade = " · 整理" + good_or_bad(SaveManager::_valid(saves._upgrade(d.data.deep_copy())), "好",
                                                  "出错（看下面的报错）");
            say("  %s %d 字节：%s%s", {*ending ? ending : "正式档", double(d.size), verdict(path, d), upgrade});
        }
    }

    // Of the crash trail, the report contains the latest lines about saves and errors.
    std::vector<std::string> notes = CrashTrail::lines();
    std::erase_if(notes, [](const std::string& line) {
        return line.find("存档") == line.npos && line.find("报错") == line.npos;
    });
    if (!notes.empty())
        lines.push_back("记录：");
    for (size_t i = notes.size() - std::min<size_t>(notes.size(), 12); i < notes.size(); i++)
        lines.push_back("  " + notes[i]);
    return files::without_home(text::join(lines, "\n"));
}
