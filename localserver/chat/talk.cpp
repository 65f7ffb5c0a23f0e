#include "localserver/chat/talk.h"

#include "engine/base/Random.h"

#include <span>

namespace localserver {

namespace {

using Lines = std::span<const std::string_view>;

constexpr std::string_view world[] = {
    "早呀，今天的潮露特别亮 /15/",
    "有人一起去鼾山吗？缺一个会打鼓的",
    "熔炉又把我的帽子吃了 /8/ 那是我最后一顶帽子",
    "收梦塔第九层那个没写完的作业，追了我三条街",
    "刚抽到一只水獭，它正在用我的锅划船 /2/",
    "岑半两今天多找了我半文钱，我站在店门口怀疑人生",
    "问一下，萝卜精灵怕兔子吗？在线等，挺急的",
    "我家精灵终于三阶啦！！ /25/ /25/",
    "谁看见我的左边那只鞋了？岚门附近丢的",
    "今天运宝的船好多，船娘阿汛嗓子都喊哑了",
    "挂机一晚上，醒来背包里多了十七把伞",
    "新手求问：潮露能泡茶吗？",
    "苔婆婆说我这病叫「懒」，开了三副药都是早起 /9/",
    "竞技场谁啊，赢了我还给我盖被子",
    "知识竞赛第七题我又错了，晏三问你出来 /10/",
    "圣旨到：今天谁都不许熬夜 /11/",
    "我把精灵的名字背下来了，除了我自己那六只",
    "雾鹿今天从我旁边走过去，没理我。好高冷 /3/",
    "有没有人觉得季会长的瓜子越来越咸了",
    "系舟的夕阳太好看了，截不了图，你们自己来看",
    "打不过醉潮boss，就坐下来陪它醒酒，也算过关吧？",
    "刚学会换阵型，六只精灵站成了一排等我喊吃饭 /18/",
    "今天的目标：不迷路。现在的位置：不知道",
    "谁有多余的铜钥匙？我的宝箱在屋里唱歌",
    "火漆镇的烧饼，辣得我家火系精灵都冒烟了",
    "升到五十级才知道能在这里说话，憋坏我了 /13/",
    "莫打更又睡着了，我们给塔守了一晚上门",
    "跟大家汇报一下：我家毒系精灵会做汤，能喝 /21/",
    "囤囤的腮帮子里到底藏了多少张日程表",
    "下线吃饭，精灵们继续加油 /23/",
};

constexpr std::string_view cross[] = {
    "隔壁服的朋友晚上好 /15/",   "跨服打擂的那位，下手轻一点，我家精灵还要上学",
    "你们那边的潮露也涨了吗？",  "听说外域的烧饼不辣，真的假的",
    "花十个钻石就为了说一句：嗨", "替我们服的塔灯向大家问好 /24/",
    "昨天遇到的对手好有礼貌，输了也开心", "谁把我们家的雾吹到你们那边去了，麻烦还一下",
    "来来来，比一比谁家精灵睡得香 /11/", "今晚的巅峰塔，留个位置给我 /5/",
};

constexpr std::string_view guild[] = {
    "今天的公会活跃别忘啦 /21/",       "魔窟见！自带手电",
    "我做了一锅汤放在会馆桌上，趁热", "会长说瓜子管够，人要来齐",
    "新来的别怕，迷路了就喊一声",     "谁帮我看看阵型，我家精灵老站反 /9/",
};

struct Answer {
	/// Parted by blanks: any of them calls for one of these answers.
	std::string_view words;
	std::string_view answers[5];
};
constexpr Answer answers[] = {
    {"你好 大家好 嗨 哈喽 早上好 晚上好 早安 hello hi", {"你好呀 /15/", "来啦来啦，坐", "嗨！今天也要加油 /23/", "哟，新面孔？欢迎 /22/", "晚饭吃了没"}},
    {"再见 拜拜 下线 晚安 睡了", {"晚安，精灵会帮你看门的 /11/", "明天见 /15/", "路上小心，灯给你留着", "拜拜 /24/", "好梦，别去收梦塔"}},
    {"谢谢 多谢 感谢", {"客气啥 /14/", "不谢，请我喝茶就行", "都是一起走夜路的人 /13/", "小事小事", "下次你帮我"}},
    {"结婚 求婚 情缘 单身 对象", {"恭喜恭喜 /25/ 红包呢", "我先去准备瓜子", "单身的精灵也很可爱", "送花要趁对方在线哦 /24/", "祝福 /24/ /24/"}},
    {"公会 帮会", {"季会长那边常年收人，带上你自己就行", "公会里有汤喝，真的", "找个热闹的加，别害羞", "牵着星星，走一段夜路", "我们会每天去魔窟，来不来"}},
    {"好友 加我 朋友", {"加好友可以互送探险次数，划算 /21/", "来加我呀 /15/", "多个朋友多碗汤", "我先点同意为敬", "好呀好呀"}},
    {"怎么 哪里 哪儿 请问 求助 如何 什么 吗？ 吗? 吗 呢", {"打开右上角的问号看看，写得挺清楚", "我也想知道 /6/", "问囤囤，它腮帮子里有答案", "先升级，升着升着就懂了", "等我翻翻晏三问的小本子"}},
    {"精灵 宠物 进化 觉醒", {"同系的放一起练，省潮露", "先养好一只，再养一窝 /21/", "我家那只到现在还不会握手", "进化的时候别眨眼", "多陪它打打地图，会亲近你的"}},
    {"打不过 输了 太难 好难", {"换个阵型试试，前排挡后排", "去贺铿铿那里敲敲装备 /23/", "输给醉潮不丢人，它也头疼", "睡一觉，挂机回来就过了 /11/", "抱抱 /13/"}},
    {"哈哈 笑 嘻嘻", {"哈哈哈哈 /2/", "笑什么，带我一个", "/2/ /2/ /2/", "我家精灵也跟着乐了", "别笑，汤要洒了"}},
    {"红包 钻石", {"红包在哪！！ /17/", "手慢无 /8/", "我的手速，自己都害怕 /5/", "老板大气", "蹲一个"}},
};

std::string_view oneOf(Lines lines, engine::Random& chance) { return chance.pick(lines); }

bool calls(std::string_view line, std::string_view words) {
	while (!words.empty()) {
		const size_t end = std::min(words.find(' '), words.size());
		if (line.find(words.substr(0, end)) != line.npos) return true;
		words.remove_prefix(std::min(end + 1, words.size()));
	}
	return false;
}

} // namespace

std::string_view smallTalk(engine::Random& chance, bool toOtherServers) {
	return oneOf(toOtherServers ? Lines(cross) : Lines(world), chance);
}

std::string_view guildTalk(engine::Random& chance) { return oneOf(guild, chance); }

std::string_view answerTo(std::string_view line, engine::Random& chance) {
	for (const Answer& each : answers)
		if (calls(line, each.words)) return oneOf(each.answers, chance);
	constexpr std::string_view others[] = {"说得对 /21/", "哦？展开讲讲 /6/", "我站你这边", "/15/", "记下了，回头告诉囤囤"};
	constexpr int silent = 40;
	return chance.between(1, 100) <= silent ? "" : oneOf(others, chance);
}

} // namespace localserver
