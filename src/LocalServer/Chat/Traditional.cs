namespace LocalServer;

/// <summary>Players write in both scripts, and the table of answers knows only the simplified one.</summary>
internal static class Traditional
{
    /// <summary>Traditional characters, each before its simplified one, as far as the table's expressions use them.</summary>
    private const string Pairs =
        "乾干佈布來来係系俱具倉仓個个們们傳传傷伤儘尽兌兑兒儿別别劃划動动區区厠厕參参員员問问喫吃單单嗎吗嘍喽嚇吓囉啰國国圍围園园報报場场塊块夠够夢梦奬奖姊姐姦奸媽妈學学寵宠寶宝尋寻師师帶带幣币幫帮幹干幾几庫库弔吊強强彈弹從从復复"
        + "態态慶庆戰战戲戏換换搖摇搶抢撲扑擊击擔担擺摆擾扰攤摊數数斷断時时暈晕暱昵書书會会東东槍枪樂乐樓楼樣样橋桥機机檯台殘残殺杀氣气沒没洩泄滅灭漲涨潔洁災灾為为熱热燒烧燙烫爐炉爭争爲为爺爷獎奖獲获癮瘾發发盡尽監监盤盘眞真睏困碼码"
        + "祕秘禍祸禮礼稱称穫获窩窝節节約约紅红級级紮扎結结給给綁绑經经綫线線线緬缅練练總总繫系纍累罵骂聖圣聯联聲声脅胁脈脉脫脱腦脑臉脸臥卧臺台舉举舖铺菓果著着藥药處处裏里補补裝装裡里製制複复褻亵襲袭見见視视親亲觸触訂订計计訓训設设"
        + "許许訴诉証证詐诈該该誕诞誘诱誤误說说説说誰谁調调請请謝谢證证護护變变讓让貓猫負负財财貨货販贩買买賊贼賣卖賬账賭赌賺赚賽赛贈赠趕赶蹤踪車车軌轨較较輕轻輪轮輸输轉转辦办農农這这進进遊游運运過过遠远遺遗還还針针釦扣銷销錢钱錯错"
        + "鎖锁鑽钻長长門门閃闪開开間间関关闆板闖闯關关陞升隨随離离難难電电霑沾頂顶領领頭头頻频顆颗願愿顧顾風风飛飞飯饭餘余騙骗騷骚體体髮发魚鱼鯊鲨麵面麼么麽么黃黄點点齩咬妳你牠它";

    private static readonly Dictionary<char, char> simplified = Pairs.Chunk(2).ToDictionary(pair => pair[0], pair => pair[1]);

    public static string Simplify(string text) => string.Concat(text.Select(letter => simplified.GetValueOrDefault(letter, letter)));
}
