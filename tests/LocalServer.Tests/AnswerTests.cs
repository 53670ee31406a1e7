using Engine;

namespace LocalServer.Tests;

/// <summary>What the neighbours answer fits what a player has written, who writes, and what was said a moment ago.</summary>
public sealed class AnswerTests
{
    private static readonly ContentIndex content = ContentIndex.Locate();

    /// <summary>Who comes back reads some hours late what was said meanwhile, and may be there when it's said again.</summary>
    private const double FortnightButHours = 13.7;

    private readonly ManualClock clock = new();
    private readonly Back back;
    private readonly TalkDiary diary;
    private readonly Replies replies;
    private readonly TalkBook book;

    public AnswerTests()
    {
        back = new Back(KVX.NetSettings.From(content), content, new MemoryPlayerFiles(), clock);
        diary = new TalkDiary(back);
        replies = new Replies(back, diary);
        book = new TalkBook(back, diary, replies.ToNeighbours);
    }

    /// <summary>Each line begins with the subjects that fit. Sentences stand between bars.</summary>
    [Theory]
    [InlineData("danger", "不想活了|我想死|活着好累|有时候真想去死|活着没意思|我想自残|想结束自己")]
    [InlineData("loss", "我的猫死了|我家猫昨天走了|今天奶奶去世了|爷爷走了|狗狗没了|我妈妈上个月过世了|它死了才三岁|外公离开了我们|刚参加完葬礼|猫咪回喵星了"
        + "|养了十二年的猫没了|我好想奶奶|我的仓鼠死掉了|朋友病死了|我爸不在了|猫丢了|家里的猫跑丢了两天|带狗去安乐死了|今天是妈妈的忌日|我们家老猫昨晚死了"
        + "|宝宝没保住|我把猫送人了|我爸走得很突然|大家好，我的猫死了|oh no my cat died")]
    [InlineData("emergency", "着火了|地震了|家里进贼了|我被车撞了|有人晕倒了")]
    [InlineData("violence", "我爸打我|我被家暴了|他又打我了")]
    [InlineData("recovered", "病好了|猫回来了|猫找到了！|感冒好了|妈妈出院了|谢谢，我好多了|不疼了")]
    [InlineData("sick cat", "我的猫生病了|猫一直吐怎么办|猫猫住院了|狗狗拉肚子|猫今天做手术|我家猫骨折了|它发烧了|带猫去医院|猫咪确诊肾衰了|医生说猫没多久了")]
    [InlineData("bite", "猫咬了我一口|猫抓伤我了")]
    [InlineData("sick family", "我妈住院了|爸爸确诊癌症|奶奶摔了一跤在医院|老公发烧了|孩子生病一晚上没睡|爷爷明天手术")]
    [InlineData("ill", "我生病了|发烧39度|感冒好难受|头疼|胃好痛|今天刚做完手术|牙疼死了|我骨折了|我得了抑郁症|肚子疼|一直咳嗽|崴脚了好痛|我不舒服|来姨妈了好痛|腰疼|手被刀切了|my cat is sick")]
    [InlineData("heartbreak", "我分手了|失恋了|男朋友把我甩了 分手吧|他不爱我了|和老公吵架了|跟最好的朋友绝交了|我离婚了|她拉黑我了|和我妈吵了一架")]
    [InlineData("setback", "我失业了|今天被裁了|考试没考好|考研落榜了|被骗了两千块|今天被老板骂了|面试又没过|公司破产了|手机丢了|钱包丢了|挂科了|在学校被欺负|被老师批评了|哈哈，我被裁了|我妈骂我了")]
    [InlineData("doubt", "没有人喜欢我|我是不是很没用|我好丑|同学都不跟我玩|老师说我笨|我什么都做不好|他不回我消息|人生没意义")]
    [InlineData("nervous", "好紧张|高考还有三天|明天面试|明天要考试")]
    [InlineData("fear", "好害怕|我好焦虑|压力好大|睡不着|失眠第三天了|好孤独|没人陪我|我没有朋友|想家了|快崩溃了|撑不住了|emo了|最近好迷茫")]
    [InlineData("sad", "好难过|今天不开心|心情不好|想哭|哭了一晚上|我好伤心|好委屈|真倒霉|心累|有点郁闷|好失望|难受|开心不起来|i am sad")]
    [InlineData("insult", "滚|滚开|闭嘴|你们好烦|你好笨|你是傻子吗|白痴|你们真吵|神经病|你真讨厌")]
    [InlineData("broken", "游戏闪退了|又黑屏|有bug|我的存档没了|登录不上|怎么退款|怎么联系客服|点了没反应|充值没到账|一直掉线")]
    [InlineData("complaint", "垃圾游戏|什么破游戏|太坑了|不好玩|我要卸载了|这游戏太肝了|不玩了|这也太难了")]
    [InlineData("anger", "气死我了|好生气|烦死了|真让人火大|我同事太过分了|好烦啊|受不了了|凭什么啊|无语了|太不公平了|楼上装修烦死人|可恶")]
    [InlineData("defeat", "又输了|打不过|被打败了|减肥失败了")]
    [InlineData("help", "救命|帮帮我|help")]
    [InlineData("love", "今天被表白了|我有喜欢的人了|暗恋好苦")]
    [InlineData("praise", "这游戏真好玩|画面好可爱|音乐好听")]
    [InlineData("how are you", "你好吗|你最近好吗|最近怎么样|你今天开心吗")]
    [InlineData("fame", "怎么涨声望|怎么升级店铺")]
    [InlineData("guests", "客人怎么这么少|客人不来了|常客怎么升级")]
    [InlineData("settings", "怎么改名字|怎么关声音|礼包码在哪输")]
    [InlineData("boredom", "好无聊|无聊死了|没事干|闲得慌")]
    [InlineData("birthday", "今天我生日|明天是我的生日|祝我生日快乐|猫今天过生日")]
    [InlineData("joy", "我考上了|我升职了|我要结婚了|终于下班了|过关了！|今天好开心|中奖了|发工资了|我当妈妈了|太棒了|录取通知书到了|终于通关了|我拿到三星了|明天放假|好耶"
        + "|我赢了|有好消息|我怀孕了")]
    [InlineData("new cat", "我领养了一只猫|今天捡到一只小猫|猫咪到家了|我养了一只猫|我家猫生宝宝了")]
    [InlineData("thanks", "谢谢|谢谢大家|谢谢你们|多谢|感谢|谢啦|thanks|Thank you|thx")]
    [InlineData("sorry", "对不起|抱歉|不好意思|Sorry|我错了")]
    [InlineData("affection", "爱你们|我喜欢你|抱抱|你真好|你们真可爱|大家都好热情|想你们了|想死你们了|你好厉害|嫁给我吧|做我女朋友|你真有趣|么么哒")]
    [InlineData("festival", "新年快乐|中秋快乐|春节快乐|圣诞快乐|给大家拜年了|恭喜发财|端午节快乐|儿童节快乐")]
    [InlineData("morning", "早|早上好|早安|大家早|早啊|早！|刚起床|good morning")]
    [InlineData("night", "晚安|我睡了|先睡了|困了|困死了|去睡觉了|good night")]
    [InlineData("food noon", "吃了吗|吃饭了吗|今天吃什么|饿了|饿死了|好饿|你们吃饭没|晚饭吃啥|我想吃火锅|刚煮了咖啡|奶茶真好喝|这个蛋糕好吃")]
    [InlineData("goodbye", "再见|拜拜|我走了|先走了|下线了|明天见|88|bye|Bye!")]
    [InlineData("robots", "你们是机器人吗|你是真人吗|有真人吗|是npc吧|你是AI吗|都是假人|是电脑玩的吧|有没有活人")]
    [InlineData("who", "你是谁|你叫什么|你几岁|你是男的女的|你在哪里|你们在哪|你哪家店|你多大了")]
    [InlineData("doing", "在干嘛|你们在干什么|在忙什么|忙吗|大家在做什么呢|干嘛呢")]
    [InlineData("joke", "讲个笑话|给我讲个故事|来个笑话吧|唱首歌|逗我笑")]
    [InlineData("laugh", "哈哈哈|哈哈哈哈笑死我了|嘻嘻|笑死|2333|hhhh|lol|太好笑了|笑哭了|嘿嘿")]
    [InlineData("power", "体力没了|怎么加体力|没体力了|谁能给我体力|体力怎么恢复|求体力")]
    [InlineData("gems", "喵星石怎么来|没有喵星石了|怎么弄钻石|喵星石不够")]
    [InlineData("fish", "小鱼干哪里有|鱼干不够|怎么得小鱼干")]
    [InlineData("gold", "金币怎么赚|没金币了|我好穷|缺钱|怎么赚钱快|桌上的硬币满了")]
    [InlineData("recipes", "怎么研发新菜|配方在哪里|食材不够怎么办|怎么研发|餐品怎么升级 食材哪来")]
    [InlineData("training", "怎么训练猫|猫怎么升级|怎么喂猫|猫工位怎么开")]
    [InlineData("levels", "第30关怎么过|卡关了|这关过不去|冰块怎么消|步数不够|卡在第五关了|有人过了88关吗|过不了啊|关卡好难|卡住了")]
    [InlineData("joining", "怎么入会|求公会|有公会收人吗|想加公会|怎么加入公会")]
    [InlineData("guild", "公会有什么用|会长在吗|挑战赛怎么打|公会聊天在哪")]
    [InlineData("takeout", "外卖怎么做|外卖订单什么时候刷新|订单来不及了")]
    [InlineData("lorry", "货车什么时候回来|怎么进货|仓库满了")]
    [InlineData("stalls", "摊位争霸怎么玩|我的摊位被抢了")]
    [InlineData("wheel", "转盘什么时候出大奖|幸运转盘怎么转")]
    [InlineData("contest", "设计大赛怎么投票|怎么参赛|我的作品没人投票")]
    [InlineData("staff", "店员怎么换|店员宝箱多久一次")]
    [InlineData("decorating", "家具怎么摆|想换沙发|怎么装修好看|布置在哪里")]
    [InlineData("ranks", "排行榜怎么上|我排名掉了|赛季什么时候结束")]
    [InlineData("red packet", "有红包吗|发红包了|红包怎么抢|求红包")]
    [InlineData("cat names", "你家猫叫什么|你有几只猫|猫的名字是什么|你养了什么猫")]
    [InlineData("cats", "猫好可爱|我喜欢猫|喵喵喵|橘猫最胖|我的猫在睡觉|猫咪打翻了杯子|我是铲屎官|猫胖死了")]
    [InlineData("tired", "好累啊|累死了|忙死了|今天加班|作业写不完|不想上班|刚下夜班|上班好累|刚开完会|太累了")]
    [InlineData("cheer", "加油|大家加油|一起努力|冲鸭|冲冲冲")]
    [InlineData("weather", "今天下雨了|好热|热死了|冷死了|外面下雪了|天气真好|台风要来了|太阳好大")]
    [InlineData("hello", "你好|大家好|嗨|哈喽|hello|Hi|hi大家|有人吗|在吗|我来了|我回来了|晚上好|下午好|新人报到|hey|有人在吗|各位好")]
    [InlineData("yes", "嗯|嗯嗯|好的|好|哦|哦哦|ok|OK|是的|没事|知道了|不是|666|111|算了|行|对")]
    [InlineData("foreign", "which|asdfgh|What is this|how are you|qwe123|this game is nice|zzz")]
    [InlineData("?", "明天几点开门|为什么天是蓝的|你觉得呢|怎么回事|这是什么|谁知道答案|哪个好|月亮上有什么")]
    [InlineData(".", "我在看书|刚洗完碗|窗外有一棵树|今天剪了头发|我妹来我家了|弟弟上小学了|我在坐地铁|下周搬家|买了双新鞋|我妈在看电视|刚跑完步|昨天做了个梦|他走了过来"
        + "|楼下新开了一家书店|我在等朋友|换了新手机|手机快没电了|隔壁在装电梯|我今年三十了|想学吉他|在听音乐|我爸来接我了|姐姐到了"
        + "|丑死了|吓死我了|死党来我家了|我种的花死了|我爱死这个游戏了|累得不想活了|想死我妈做的菜了|别难过|我不生气|爸爸回老家了|朋友走了，店里安静了|伞丢了|。。。|123|😂")]
    public void Sentences_are_taken_for_what_they_are_about(string subjects, string sentences)
    {
        var misread = sentences.Split('|').Select(sentence => (sentence, subject: replies.SubjectOf(sentence)))
            .Where(read => !subjects.Contains(read.subject, StringComparison.Ordinal));
        Assert.Equal("", string.Join("; ", misread.Select(read => $"{read.sentence}: {read.subject}")));
    }

    /// <summary>After sad news even a greeting is answered with care, and help with the game still comes.</summary>
    [Fact]
    public void What_was_said_a_moment_ago_counts()
    {
        string[] care = Rows("loss").SelectMany(row => row["Then"]!.Items).Select(line => line.AsText()).ToArray();
        Assert.DoesNotContain(Answer("你好"), care);
        Answer("我的猫死了");
        Assert.True(replies.IsConcerned(back.Now));
        foreach (string words in new[] { "它才三岁", "哈哈", "今天下雨", "我喜欢猫", "which", "你好" })
            Assert.Contains(Answer(words), care);

        Assert.DoesNotContain(Answer("体力怎么加"), care);
        Assert.DoesNotContain(Answer("谢谢"), care);
        Assert.Contains(Answer("还是很想它"), care);
        Answer("猫找到了！");
        Assert.False(replies.IsConcerned(back.Now));
        Answer("我的猫死了");
        clock.Pass(3600);
        Assert.False(replies.IsConcerned(back.Now));
        Assert.DoesNotContain(Answer("你好"), care);
    }

    [Fact]
    public void Who_has_answered_goes_on_until_somebody_else_is_called()
    {
        var first = Ask("今天怎么吃").Speaker;
        Assert.Equal(first, Ask("那明天呢？").Speaker);
        var other = back.Town.Neighbours.First(neighbour => neighbour != first);
        Assert.Equal(other, Ask($"{other.Name}，你说呢？").Speaker);
        Assert.Equal(other, Ask("真的吗？").Speaker);
    }

    /// <summary>Small talk may stay without an answer, but a question about the game never does.</summary>
    [Fact]
    public void Answers_are_used_up_before_they_come_again()
    {
        var heard = new List<string>();
        for (int day = 0; day < 14; day++, clock.Pass(86400))
        {
            if (replies.To("哈哈", "团子", back.Town.Neighbours, back.Now, book) is { } laugh)
                heard.Add(laugh.Text);

            Assert.NotEmpty(Answer("体力没了"));
        }

        int different = Rows("laugh").Single()["Say"]!.Count;
        Assert.Equal(different, heard.Take(different).Distinct().Count());
    }

    /// <summary>Nothing that a table says holds a sign that nobody fills in, or speaks of cats to somebody who mourns one.</summary>
    [Fact]
    public void Answers_to_sad_words_are_no_jokes_about_cats()
    {
        var grave = ReadTable("TalkReplies").FindAll(row => row["Then"] != null);
        Assert.InRange(grave.Count, 12, 20);
        foreach (var row in grave)
        {
            foreach (var line in row["Say"]!.Items.Concat(row["Then"]!.Items))
                Assert.DoesNotMatch("猫|喵|\\{cat\\}|哈哈", line.AsText());
        }
    }

    /// <summary>The game may be closed over any talk.</summary>
    [Fact]
    public void Whatever_a_talk_has_used_up_is_written_down_with_it()
    {
        for (int talk = 0; talk < 60; talk++, clock.Pass(600))
        {
            book.Begin(0, back.Town.Neighbours, back.Now, back.Date.Offset);
            var afterRestart = new TalkDiary(back);
            Assert.DoesNotContain(replies.ToNeighbours, words => diary.LastTimeOf(words) != afterRestart.LastTimeOf(words));
        }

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
        clock.Pass((19 - clock.Now.Hour + 24) % 24 * 3600);
        for (int day = 0; day < 30; day++)
        {
            int before = heard.Count;
            for (int sitting = 0; sitting < sittings; sitting++)
            {
                for (int second = 0; second < minutes * 60; second += 5, clock.Pass(5))
                {
                    if (second > minutes * 40)
                    {
                        guild.CatchUp();
                        continue;
                    }

                    var room = world.Listen();
                    heard.AddRange(room.Since(last).Select(text => (text.Split('|')[^1], back.Now)));
                    last = room.Last;
                }

                clock.Pass((86400 / Math.Max(sittings, 6)) - (minutes * 60));
            }

            clock.Pass(86400 - (86400 / Math.Max(sittings, 6) * sittings));
            Assert.True(heard.Count - before >= leastLines, $"Only {heard.Count - before} lines on day {day}");
        }

        heard.AddRange(guild.Log.Messages.Where(message => message.tipstype == Dialog3D.GuildMessageKind.Text)
            .Select(message => (message.contents, message.times)));
        Assert.DoesNotContain(heard, line => line.Text.Contains('{'));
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
        var limits = talks.Where(talk => talk["MostLevel"] != null || talk["LeastLevel"] != null).ToDictionary(
            talk => talk["Say"]![0].AsText()[1..].TrimEnd('。'),
            talk => (Least: talk["LeastLevel"]?.AsInt() ?? 1, Most: talk["MostLevel"]?.AsInt() ?? int.MaxValue));
        var own = back.Town.Neighbours.ToDictionary(
            neighbour => neighbour.Id, neighbour => neighbour.Words.Select(words => words.TrimEnd('。')).ToList());
        int limited = 0;
        int others = 0;
        for (int hour = 0; hour < 700; hour++, clock.Pass(3600))
        {
            var said = book.Begin(hour % 2, back.Town.Neighbours, back.Now, clock.Now.Offset);
            if (said.Count == 0)
                continue;

            var (speaker, text, _) = said[0];
            if (limits.TryGetValue(text, out var limit))
            {
                Assert.InRange(back.Town.LevelOf(speaker), limit.Least, limit.Most);
                limited++;
            }

            if (own.FirstOrDefault(words => words.Value.Contains(text)) is { Key: > 0 } owner)
                Assert.Equal(owner.Key, speaker.Id);
            else
                others++;
        }

        Assert.InRange(limited, 5, 100);
        Assert.InRange(others, 200, 700);
    }

    private static List<JsonTree> ReadTable(string name) =>
        content.ReadJson<ClientDefine.Editor.EditorData<JsonTree>>($"Server/{name}")!.datas;

    private static List<JsonTree> Rows(string about) => ReadTable("TalkReplies").FindAll(row => row["About"]!.AsText() == about);

    private string Answer(string words) => Ask(words).Text;

    private Said Ask(string words)
    {
        clock.Pass(5);
        return replies.To(words, "团子", back.Town.Neighbours, back.Now, book)!.Value;
    }
}
