#include "game/ui/screens/ad_notice.h"

#include "engine/values/text.h"
#include "game/ui/drag_scroll.h"

namespace {

constexpr Color RED = Color::hex(0xff5040);

const std::vector<RichText::Run> HOW_TO = {
    {"看一段视频广告，就能领取上面的奖励。\n\n最快的领法：广告开始后，", UiKit::TEXT},
    {"点一下广告里的「下载」或「了解详情」", RED},
    {"，会跳到网页或应用商店（不用下载任何东西）。然后", UiKit::TEXT},
    {"按手机的返回键切回来，再点「跳过」，就能领到奖励", RED},
    {"。\n\n也可以把广告看完，关掉广告，奖励会自动发放。\n\n", UiKit::TEXT},
    {"没点过广告就跳过或中途关掉，没有奖励。", RED},
};

}  // namespace

void AdNotice::_build() {
    const auto& [reward, bonus, left, free] = _question;
    add_child(UiKit::dim(0.6));
    auto* column = _middle()->add_child(UiKit::panel({360, 0}))->add_child(new Column(6));
    column->add_child(UiKit::label(free ? "今天免广告" : "看广告领奖励", 14, UiKit::GOLD));
    column->add_child(
        UiKit::paragraph("奖励：" + reward + (left >= 0 ? text::format("（今天还能领 %d 次）", {left}) : ""), 12));
    if (!bonus.empty())
        column->add_child(UiKit::paragraph(bonus, 10, UiKit::DIM));
    column->add_child(UiKit::rule());
    auto* scroll = column->add_child(new DragScroll);
    scroll->min_size.y = 110;
    auto* words = scroll->add_child(new RichText(11));
    words->expand_h = true;
    words->line_spacing = 2;
    words->set_runs(
        !free ? HOW_TO
              : std::vector<RichText::Run>{
                    {text::format(
                         "今天已经看满 %d 次广告，今天剩下的时间不用再看广告，点「领取奖励」直接领。\n\n明天重新数。",
                         {Gg::FREE_AFTER}),
                     UiKit::TEXT}});
    auto* row = column->add_child(new Row(16));
    row->fit_h = CENTER;
    row->add_child(UiKit::button("关闭", 12, 80))->pressed.connect(this, [] { Gg::answer(false); });
    row->add_child(free ? UiKit::button("领取奖励", 12, 110) : UiKit::ad_button("观看广告", 12, 110))
        ->pressed.connect(this, [] { Gg::answer(true); });
    Gg::question_closed.connect(this, [this] { queue_free(); });
}
