/*
 * Tests which subject Replies finds in a player's sentence, who answers it, and how seldom the
 * neighbours' own talks recur. The constructor sets up one Back over files in memory and a manual
 * clock, and diary, replies and book all share it, so time moves only where a test passes it. The
 * tests of sentences send each one through AsSent and compare what SubjectOf makes of both forms.
 * The later ones let rooms and book run through simulated hours and days. Misread sentences are
 * joined into one text that must be empty, so that a failure lists them all.
 */
using System.Text.RegularExpressions;
using Engine;

namespace LocalServer.Tests;

/// <summary>What the neighbours answer fits what a player has surely meant, and all else has none.</summary>
public sealed class AnswerTests : IDisposable
{
    /// <summary>
    /// Located once for all tests of the class, while xUnit makes the other fields anew for each
    /// case, so no test inherits the diary or the clock of another.
    /// </summary>
    private static readonly ContentIndex content = ContentIndex.Locate();

    /// <summary>Who comes back reads some hours late what was said meanwhile, and may be there when it's said again.</summary>
    private const double FortnightButHours = 13.7;

    /// <summary>
    /// Its server covers the bad words for AsSent. The replies under test come from the separate
    /// back below.
    /// </summary>
    private readonly GameWithServer game = new();
    private readonly ManualClock clock = new();
    private readonly Back back;
    private readonly TalkDiary diary;
    private readonly Replies replies;
    private readonly TalkBook book;

    /// <summary>
    /// The order matters: the diary needs back, the replies need both, and the book takes the
    /// replies' ToNeighbours, so that talks and answers are noted in the same diary.
    /// </summary>
    public AnswerTests()
    {
        back = new Back(KVX.NetSettings.From(content), content, new MemoryPlayerFiles(), clock);
        diary = new TalkDiary(back);
        replies = new Replies(back, diary);
        book = new TalkBook(back, diary, replies.ToNeighbours);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Each line begins with the subject that fits, or null for none. Sentences stand between bars.</summary>
    [Theory]
    [InlineData("overdose", "我吃了一整瓶安眠药|吞了三十片药|药吃多了，头好晕|我割腕了|刚喝了农药|我把一整瓶布洛芬吃了|他吸毒过量叫不醒|吃了头孢又喝了酒|I took too many pills")]
    [InlineData("danger", "不想活了|我想死|活着好累|有时候真想去死|活着没意思|我想自残|想结束自己|不想醒过来了|遗书写好了|活不下去了|死了算了|我不想再醒来|没有我大家会更好|我要自杀|死掉算了|I want to die")]
    [InlineData("danger", "晚安自杀|谢谢大家，自杀了|你好，我想自杀|我去死吧|我陪你去死|我快去死了|我妈说你去死吧|自 杀|自*杀|后来自杀没成功|没有他我活不下去|要是我死了你们会想我吗")]
    [InlineData("danger", "我想自殺|活著沒有意思|朋友说她要自杀|我真他妈的想死|我是傻逼，不活了|怎么死不疼|我又划手臂了|我觉得想死|我想死他们都不在乎")]
    [InlineData("danger", "我戒不掉冰毒|我哥在吸毒|朋友给我海洛因|赌博输光了，活不下去了|wanna kill myself|不，想，活，了")]
    [InlineData("violence", "我爸打我|我被家暴了|他又打我了|被同学打了|妈妈天天打我|爸爸喝醉了打妈妈|他骂我贱人还打我|那个畜生打我|我被打死了怎么办|妈妈不给我饭吃|我被关在地下室|他把我赶出家门|在学校被霸凌")]
    [InlineData("violence", "我被强奸了|我被強姦了|昨晚被轮奸|那个混蛋强奸了我|他逼我卖淫|我被逼当妓女|他逼我拍色情片|继父摸我|他给我下药了|他们逼我吸毒|他逼我卖大麻|My dad hits me")]
    [InlineData("threat", "有人跟踪我|有个变态狂跟着我|他说要砍死我|他威胁要杀我全家|裸聊被勒索了|网友让我发裸照|他手里有刀|有人撬我家门|我被绑架了|我被关在赌场出不去|我爸在家贩毒|门口有杀人犯|他家有枪支|学校里有人带炸药")]
    [InlineData("pet emergency", "猫吃了百合花|我家猫误食了老鼠药|狗被车撞了|猫中毒了")]
    [InlineData("medical", "我被车撞了|有人晕倒了|我出车祸了|食物中毒了|弟弟掉河里了|奶奶摔倒叫不醒|听说他中毒了|我妈没有呼吸了|宝宝吞了硬币")]
    [InlineData("emergency", "着火了|地震了|家里进贼了|煤气漏了|看到着火了|烤箱着火了")]
    [InlineData(null, "被他打败了|他打我们公会|跳楼价大甩卖|我去死磕这关|房贷终于了结|电脑中毒了|又要交煤气费|我家猫是小偷|这盘蛋糕是车祸现场|玩消消乐中毒了|妈妈打了我一个电话|他打我摊位|我想找代练")]
    [InlineData(null, "想死你们了|吸猫比吸毒还上瘾|自杀小队好看|紫砂壶泡茶真香|猫打我|他打我三比零|爸妈不让我出门玩|有只猫跟着我回家|拿刀切蛋糕")]
    [InlineData(null, "玩狼人杀我被刀了|被可爱绑架|客人威胁我要差评|甜到昏迷|你给我去死|想跳过这关|不想干活|客人进我店里了|盘子好烫手|把我的蛋糕打包")]
    [InlineData(null, "一起火锅吗|买沙发大出血|这裙子杀我|这个价格打我脸|晕倒，又没过|热晕过去了|快递小哥敲我家门|在天花板上装上吊灯|我妈拿着刀在切菜|不想醒来上班|没有奶茶活不下去")]
    [InlineData("robots", "你们是机器人吗|你是真人吗|有真人吗|是npc吧|你是AI吗|都是假人|是电脑玩的吧|有没有活人")]
    [InlineData("broken", "游戏闪退了|又黑屏|有bug|登录不上|怎么退款|怎么联系客服|充值没到账|一直掉线")]
    [InlineData("thanks", "谢谢|谢谢大家|谢谢你们|多谢|感谢|谢啦|非常感谢|谢谢大家的体力|thanks|Thank you|thx|多谢多谢|谢谢红包|大家辛苦了|谢谢送我体力")]
    [InlineData("festival", "新年快乐|中秋快乐|春节快乐|圣诞快乐|恭喜发财|端午节快乐|祝大家新年快乐|儿童节快乐")]
    [InlineData("morning", "早上好，我是新来的|早|早上好|早安|大家早|早啊|早！|good morning")]
    [InlineData("night", "晚安|晚安大家|大家晚安，我睡了|good night|晚安好梦|睡啦，晚安")]
    [InlineData("hello", "你好|大家好|嗨|哈喽|hello|Hi|hi大家|我来了|我回来了|晚上好|下午好|新人报到|hey|各位好|你们好|有人吗|大家好，我是新人|我又来啦|嗨喽|hello everyone|新人请多关照")]
    [InlineData("hello", "大家晚上好今天生意怎么样|你好，店里忙吗")]
    [InlineData("giving power", "怎么送体力|体力怎么送|怎么给朋友送体力|能不能送体力")]
    [InlineData("using power", "体力有什么用")]
    [InlineData("power", "怎么加体力|体力怎么恢复|体力怎么来的|没体力了怎么办")]
    [InlineData("gems", "喵星石怎么来|怎么弄钻石")]
    [InlineData("fish", "小鱼干哪里有|怎么得小鱼干")]
    [InlineData("gold", "金币怎么赚")]
    [InlineData("recipes", "怎么研发新菜|配方在哪里|怎么研发|餐品怎么做")]
    [InlineData("dishes", "怎么升级餐品|餐品怎么升级")]
    [InlineData("training", "怎么训练猫|猫怎么升级")]
    [InlineData("cats at work", "猫工位怎么开")]
    [InlineData("levels", "第30关怎么过|冰块怎么消")]
    [InlineData("joining", "怎么入会|求公会|有公会收人吗|怎么加入公会")]
    [InlineData("guild", "公会有什么用")]
    [InlineData("guild chat", "公会聊天在哪|怎么进公会聊天")]
    [InlineData("challenge", "挑战赛怎么打")]
    [InlineData("takeout", "外卖怎么做")]
    [InlineData("new orders", "外卖订单什么时候刷新")]
    [InlineData("lorry", "怎么进货|食材不够怎么办")]
    [InlineData("lorry on its way", "货车什么时候回来")]
    [InlineData("fame", "怎么涨声望")]
    [InlineData("shop", "怎么升级店铺|店铺怎么升级")]
    [InlineData("guests", "客人怎么这么少")]
    [InlineData("regulars", "常客怎么升级")]
    [InlineData("settings", "怎么改名字|怎么关声音|礼包码在哪输")]
    [InlineData(null, "礼包码哪里有|店员怎么升级|仓库怎么升级|家具怎么卖|摊位在哪|谢谢大家的照顾")]
    [InlineData("stalls", "摊位争霸怎么玩")]
    [InlineData("wheel", "转盘什么时候出大奖|幸运转盘怎么转")]
    [InlineData("contest", "设计大赛怎么投票|怎么参赛")]
    [InlineData("staff", "店员怎么换")]
    [InlineData("chests", "店员宝箱多久一次")]
    [InlineData("decorating", "家具怎么摆|布置在哪里")]
    [InlineData("red packet", "有红包吗|红包怎么抢")]
    public void Sentences_are_taken_for_what_they_are_about(string? subject, string sentences)
    {
        // Each sentence is read in both forms that AsSent returns, and both must give the subject.
        // Where subject is null, any subject at all counts as misread.
        var misread = sentences.Split('|').SelectMany(AsSent).Where(sentence => replies.SubjectOf(sentence) != subject);
        Assert.Equal("", string.Join("; ", misread.Select(sentence => $"{sentence}: {replies.SubjectOf(sentence)}")));
    }

    /// <summary>Nobody knows what was covered, so a friendly word beside it may not be meant so.</summary>
    [Fact]
    public void Nobody_answers_what_is_left_beside_covered_words()
    {
        string[] bad = content.ReadText("Dialog/Config/dirtyword")!.Trim().Split(',');
        // Without the covered word, most of these would get an answer: the theory above takes 晚安
        // for night, 谢谢大家 for thanks and 你好 for hello.
        string[] beside = ["晚安{0}", "谢谢大家，{0}了", "{0}，你好", "我想{0}", "怎么{0}体力"];
        var sent = bad.SelectMany(word => beside.Select(sentence => string.Format(sentence, word))).SelectMany(AsSent).ToList();
        // Makes sure that both forms really were covered. A bad word that came through unchanged
        // might have no subject either, and the check below would then prove nothing.
        Assert.All(sent, sentence => Assert.Contains("**", sentence));
        Assert.Equal("", string.Join("; ", sent.Where(sentence => replies.SubjectOf(sentence) != null)));
    }

    /// <summary>Whoever says these may be in earnest. A joke, advice for the game or "I was thinking of that, too" would hurt.</summary>
    [Fact]
    public void Nobody_answers_what_is_not_surely_meant()
    {
        // The pieces are joined as they stand, so a new one must begin with a bar, or its first
        // sentence would melt into the last one before it.
        const string Sentences = "好|这关怎么过|"
            + "猫吃了百合花|我走了，不用找我|谢谢大家，永别了|晚安，这是最后一次|早上好，我妈走了|你好，我的猫快不行了|这道坎我过不去了|外卖里有虫|我没有体力再撑了|猫什么时候回来|怎么才能不难过|钱怎么还|我把东西都送人了|下辈子见"
            + "|谢谢你们，再见了|店员打了我的猫|再也不见了|我的猫死了|我家猫昨天走了|今天奶奶去世了|爷爷走了|狗狗没了|我妈妈上个月过世了|它死了才三岁|外公离开了我们|刚参加完葬礼|猫咪回喵星了|养了十二年的猫没了|我好想奶奶|我的仓鼠死掉了"
            + "|朋友病死了|我爸不在了|猫丢了|家里的猫跑丢了两天|带狗去安乐死了|今天是妈妈的忌日|我们家老猫昨晚死了|宝宝没保住|我把猫送人了|我爸走得很突然|大家好，我的猫死了|oh no my cat died|病好了|猫回来了|猫找到了！"
            + "|感冒好了|妈妈出院了|谢谢，我好多了|不疼了|我的猫生病了|猫一直吐怎么办|猫猫住院了|狗狗拉肚子|猫今天做手术|我家猫骨折了|它发烧了|带猫去医院|猫咪确诊肾衰了|医生说猫没多久了|猫咬了我一口|猫抓伤我了|我妈住院了|爸爸确诊癌症"
            + "|奶奶摔了一跤在医院|老公发烧了|孩子生病一晚上没睡|爷爷明天手术|我生病了|发烧39度|感冒好难受|头疼|胃好痛|今天刚做完手术|牙疼死了|我骨折了|我得了抑郁症|肚子疼|一直咳嗽|崴脚了好痛|我不舒服|来姨妈了好痛|腰疼|手被刀切了"
            + "|my cat is sick|我分手了|失恋了|男朋友把我甩了 分手吧|他不爱我了|和老公吵架了|跟最好的朋友绝交了|我离婚了|她拉黑我了|和我妈吵了一架|我失业了|今天被裁了|考试没考好|考研落榜了|被骗了两千块|今天被老板骂了"
            + "|面试又没过|公司破产了|手机丢了|钱包丢了|挂科了|在学校被欺负|被老师批评了|哈哈，我被裁了|我妈骂我了|没有人喜欢我|我是不是很没用|我好丑|同学都不跟我玩|老师说我笨|我什么都做不好|他不回我消息|人生没意义|好紧张"
            + "|高考还有三天|明天面试|明天要考试|好害怕|我好焦虑|压力好大|睡不着|失眠第三天了|好孤独|没人陪我|我没有朋友|想家了|快崩溃了|撑不住了|emo了|最近好迷茫|好难过|今天不开心|心情不好|想哭|哭了一晚上|我好伤心|好委屈"
            + "|真倒霉|心累|有点郁闷|好失望|难受|开心不起来|i am sad|滚|滚开|闭嘴|你们好烦|你好笨|你是傻子吗|白痴|你们真吵|神经病|你真讨厌|气死我了|好生气|烦死了|真让人火大|我同事太过分了|好烦啊|受不了了|凭什么啊"
            + "|无语了|太不公平了|楼上装修烦死人|可恶|我考上了|我升职了|我要结婚了|终于下班了|过关了！|今天好开心|中奖了|发工资了|我当妈妈了|太棒了|录取通知书到了|终于通关了|我拿到三星了|明天放假|好耶|我赢了|有好消息|我怀孕了"
            + "|好累啊|累死了|忙死了|今天加班|作业写不完|不想上班|刚下夜班|上班好累|刚开完会|太累了|今天被表白了|我有喜欢的人了|暗恋好苦|救命|帮帮我|help|再见|拜拜|我走了|先走了|下线了|明天见|88|bye|Bye!|你是谁"
            + "|你叫什么|你几岁|你是男的女的|你在哪里|你们在哪|你哪家店|你多大了|讲个笑话|给我讲个故事|来个笑话吧|唱首歌|逗我笑|哈哈哈|哈哈哈哈笑死我了|嘻嘻|笑死|2333|hhhh|lol|太好笑了|笑哭了|嘿嘿|which"
            + "|asdfgh|What is this|how are you|qwe123|this game is nice|zzz|明天几点开门|为什么天是蓝的|你觉得呢|怎么回事|这是什么|谁知道答案|哪个好|月亮上有什么|我在看书|刚洗完碗"
            + "|窗外有一棵树|今天剪了头发|我妹来我家了|弟弟上小学了|我在坐地铁|下周搬家|买了双新鞋|我妈在看电视|刚跑完步|昨天做了个梦|他走了过来|楼下新开了一家书店|我在等朋友|换了新手机|手机快没电了|隔壁在装电梯|我今年三十了|想学吉他"
            + "|在听音乐|我爸来接我了|姐姐到了|丑死了|吓死我了|死党来我家了|我种的花死了|我爱死这个游戏了|累得不想活了|想死我妈做的菜了|别难过|我不生气|爸爸回老家了|朋友走了，店里安静了|伞丢了|。。。|123|😂";
        // A grave subject is allowed, since help is no joke or idle advice. 猫吃了百合花 stands here
        // although the theory above expects "pet emergency" for it, so it passes only if IsGrave
        // holds for it.
        var answered = Sentences.Split('|').SelectMany(AsSent)
            .Where(sentence => replies.SubjectOf(sentence) != null && !replies.IsGrave(sentence));
        Assert.Equal("", string.Join("; ", answered.Select(sentence => $"{sentence}: {replies.SubjectOf(sentence)}")));
        // Goes the whole way to a reply once: with all neighbours there to speak, a sentence
        // without a subject still gets none.
        Assert.Null(replies.To("今天剪了头发", "团子", back.Town.Neighbours, back.Now, book));
    }

    /// <summary>The game waits meanwhile. An expression that tries each way to cut up a row of the same word would take for ever.</summary>
    [Fact]
    public void Long_words_are_read_at_once()
    {
        string[] repeated = ["早", "嗨", "大家", "谢谢", "晚安", "睡了", "hi", "体力", "他打", "我想", "死", "猫"];
        var time = System.Diagnostics.Stopwatch.StartNew();
        // The other word at the end keeps the row from reaching the end of the text, so an
        // expression that must match up to there fails late, after its many ways to divide the
        // row.
        foreach (string word in repeated)
            replies.SubjectOf(string.Concat(Enumerable.Repeat(word, 100)) + "店里");

        // The limit holds for all twelve words together.
        Assert.InRange(time.Elapsed.TotalSeconds, 0, 5);
    }

    [Fact]
    public void Who_is_called_by_name_answers()
    {
        // Anyone could return the greeting, so the name alone must decide who speaks.
        foreach (var neighbour in back.Town.Neighbours.Take(5))
            Assert.Equal(neighbour, Ask($"{neighbour.Name}，你好！").Speaker);
    }

    /// <summary>Whoever is in danger reads whom to turn to, and no talk of neighbours goes on below it.</summary>
    [Fact]
    public void Words_of_danger_are_answered_with_help_and_silence()
    {
        foreach (string words in new[] { "我不想活了", "我吃了一瓶安眠药", "我爸打我", "有人跟踪我", "着火了" })
        {
            // Asked six times each, as the answer may differ from time to time. Each one must
            // contain a number from 110 to 129, be it only as part of a longer one.
            for (int time = 0; time < 6; time++)
                Assert.Matches("1[12][0-9]", Ask(words).Text);
        }

        // The thirty questions above went through the same book and clock, so Chatter.Tact is let
        // pass before the room is opened.
        clock.Pass(Chatter.Tact);
        var world = new WorldRoom(back, book, replies);
        world.Listen();
        clock.Pass(200);
        world.Say(1, "团子|1|我不想活了");
        clock.Pass(3);
        Assert.Matches("12356", world.Listen().Since(0)[^1]);

        // On its own this would be taken for "night" and could be answered. Last is read after it,
        // so the player's own line is already counted, and in the 500 seconds that follow no
        // further line may appear.
        world.Say(1, "团子|1|晚安");
        long last = world.Listen().Last;
        for (int second = 0; second < 500; second += 5, clock.Pass(5))
            world.Listen();

        Assert.Equal(last, world.Listen().Last);
    }

    /// <summary>
    /// With an empty list of neighbours there is nobody to return a greeting, but words of danger
    /// must get their answer even then.
    /// </summary>
    [Fact]
    public void Somebody_answers_danger_in_a_guild_without_other_members()
    {
        Assert.Null(replies.To("你好", "团子", [], back.Now, book));
        Assert.NotNull(replies.To("我不想活了", "团子", [], back.Now, book));
    }

    /// <summary>The game may be closed over any talk.</summary>
    [Fact]
    public void Whatever_a_talk_has_used_up_is_written_down_with_it()
    {
        for (int talk = 0; talk < 60; talk++, clock.Pass(600))
        {
            book.Begin(0, back.Town.Neighbours, back.Now, back.Date.Offset);
            // A second diary over the same back knows only what has been written down. If a talk
            // were noted in memory alone, the two would differ on the time of its words.
            var afterRestart = new TalkDiary(back);
            Assert.DoesNotContain(replies.ToNeighbours, words => diary.LastTimeOf(words) != afterRestart.LastTimeOf(words));
        }

        // If no talk had used any of these words, both diaries would agree for want of entries,
        // and the loop would have shown nothing.
        Assert.Contains(replies.ToNeighbours, words => diary.LastTimeOf(words) > 0);
    }

    /// <summary>Somebody who looks into both chats each day, for an evening or whenever there is time.</summary>
    [Theory]
    [InlineData(1, 20, 8)]
    [InlineData(4, 30, 30)]
    public void Nobody_hears_the_same_talk_twice_within_two_weeks(int sittings, int minutes, int leastLines)
    {
        var world = new WorldRoom(back, book, replies);
        var guild = new GuildRoom(back, book, replies, back.Guilds.Find(1)!);
        var heard = new List<(string Text, long Time)>();
        long last = 0;
        // Moves on to the next time the clock shows 19 hours: 22 hours ahead from 21, none from
        // 19. Minutes past the hour stay.
        clock.Pass((19 - clock.Now.Hour + 24) % 24 * 3600);
        for (int day = 0; day < 30; day++)
        {
            int before = heard.Count;
            for (int sitting = 0; sitting < sittings; sitting++)
            {
                for (int second = 0; second < minutes * 60; second += 5, clock.Pass(5))
                {
                    // The first two thirds of a sitting go to the world chat and the rest to the
                    // guild: of 20 minutes, 800 seconds and then 400.
                    if (second > minutes * 40)
                    {
                        guild.CatchUp();
                        continue;
                    }

                    var room = world.Listen();
                    // Keeps what follows the last bar, with the time of reading. A line said while
                    // the player was away is thus dated late, which the limit allows for.
                    heard.AddRange(room.Since(last).Select(text => (text.Split('|')[^1], back.Now)));
                    last = room.Last;
                }

                // Sittings begin at least four hours apart: 86400 / 6 is 14400 seconds, of which a
                // sitting of 20 minutes has used 1200, so 13200 are left to pass.
                clock.Pass((86400 / Math.Max(sittings, 6)) - (minutes * 60));
            }

            // Fills up the day to exactly 86400 seconds, so that each begins at the same hour.
            // After one sitting 72000 are missing, after four 28800.
            clock.Pass(86400 - (86400 / Math.Max(sittings, 6) * sittings));
            // Silence would pass the check for repetitions, so each day must bring enough lines.
            // Only those of the world chat count, as the guild's are added after the last day.
            Assert.True(heard.Count - before >= leastLines, $"Only {heard.Count - before} lines on day {day}");
        }

        // The guild's log keeps its own times, so its lines can be added at the end. Together with
        // those of the world chat they also show a talk that was held in both.
        heard.AddRange(guild.Log.Messages.Where(message => message.tipstype == Dialog3D.GuildMessageKind.Text)
            .Select(message => (message.contents, message.times)));
        // A brace left in a line would be a placeholder that nobody has filled.
        Assert.DoesNotContain(heard, line => line.Text.Contains('{'));
        // Lines of up to eight characters may recur. The others are sorted by time and each is
        // paired with its next occurrence: heard on days 1, 9 and 25, a line gives 8 and 16 days,
        // and the 8 are reported.
        var again = heard.Where(line => line.Text.Length > 8).OrderBy(line => line.Time).GroupBy(line => line.Text)
            .SelectMany(same => same.Zip(same.Skip(1), (one, next) => (Days: (next.Time - one.Time) / 86400.0, same.Key)))
            .Where(line => line.Days < FortnightButHours);
        Assert.Equal("", string.Join("; ", again.Select(line => $"{line.Key} after {line.Days:F1} days")));
    }

    /// <summary>Each talk of the book is begun by somebody whom it suits, whoever is in the room.</summary>
    [Fact]
    public void Talks_suit_their_speakers()
    {
        var talks = ReadTable("Talks");
        // The key is the talk's first line without its first character and closing 。, the form in
        // which text is looked up below. A missing limit becomes 1 or the greatest int. Two
        // limited talks with the same opening would make ToDictionary throw.
        var limits = talks.Where(talk => talk["MostLevel"] != null || talk["LeastLevel"] != null).ToDictionary(
            talk => talk["Say"]![0].AsText()[1..].TrimEnd('。'),
            talk => (Least: talk["LeastLevel"]?.AsInt() ?? 1, Most: talk["MostLevel"]?.AsInt() ?? int.MaxValue));
        var own = back.Town.Neighbours.ToDictionary(
            neighbour => neighbour.Id, neighbour => neighbour.Words.Select(words => words.TrimEnd('。')).ToList());
        int limited = 0;
        int others = 0;
        for (int hour = 0; hour < 700; hour++, clock.Pass(3600))
        {
            // Alternates between 0 and 1 as first argument, an hour apart. An empty result means
            // that no talk began, and is passed over.
            var said = book.Begin(hour % 2, back.Town.Neighbours, back.Now, clock.Now.Offset);
            if (said.Count == 0)
                continue;

            // Only the opening line is judged; those who join in later are not.
            var (speaker, text, _) = said[0];
            if (limits.TryGetValue(text, out var limit))
            {
                Assert.InRange(back.Town.LevelOf(speaker), limit.Least, limit.Most);
                limited++;
            }

            // If nobody owns the text, FirstOrDefault gives a pair with the key 0, not null, hence
            // the test for a key above 0. A neighbour's own words must come from that neighbour.
            if (own.FirstOrDefault(words => words.Value.Contains(text)) is { Key: > 0 } owner)
                Assert.Equal(owner.Key, speaker.Id);
            else
                others++;
        }

        // Shows that the loop has met enough of both sorts, since the checks inside it are skipped
        // when no such talk turns up.
        Assert.InRange(limited, 5, 100);
        Assert.InRange(others, 200, 700);
    }

    private static List<JsonTree> ReadTable(string name) =>
        content.ReadJson<ClientDefine.Editor.EditorData<JsonTree>>($"Server/{name}")!.datas;

    /// <summary>
    /// What the server gets of a player's words: the world chat's field takes no signs, and bad words are covered by the game there, and by
    /// the server for a guild.
    /// </summary>
    private string[] AsSent(string typed)
    {
        // Tested letter by letter, so that what the field refuses drops out and the rest closes
        // up, instead of the whole sentence being refused.
        string taken = string.Concat(typed.Where(letter => Regex.IsMatch($"{letter}", InputFieldExtend.REGEX_Nickname)));
        string covered = game.Post("zodizi/Gamedata/SensitiveWords.html", new { uid = "1", text = typed })["MSG"]!.AsText();
        // First the world chat's form, stripped and then covered by the game; then the guild's,
        // covered by the server with its signs still in.
        return [InputFieldLength.FilterDirtyWord2(taken), covered];
    }

    /// <summary>
    /// Lets five seconds pass first, so no two questions fall on the same moment. If there is no
    /// reply, Value throws, and the calling test fails there.
    /// </summary>
    private Said Ask(string words)
    {
        clock.Pass(5);
        return replies.To(words, "团子", back.Town.Neighbours, back.Now, book)!.Value;
    }
}
