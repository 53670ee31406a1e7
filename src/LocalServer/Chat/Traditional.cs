namespace LocalServer;

/// <summary>Players write in both scripts, and the table of answers knows only the simplified one.</summary>
internal static class Traditional
{
    /// <summary>Traditional characters, each before its simplified one: those that the table's expressions need.</summary>
    private const string Pairs =
        "乾干佈布來来係系俱具倉仓個个們们傳传傷伤價价儘尽兌兑兒儿兩两別别劃划劇剧動动區区厠厕參参員员問问喫吃單单嗆呛嗎吗嘍喽嚇吓囉啰國国圍围園园報报場场塊块夠够夢梦奬奖妳你姊姐姦奸媽妈學学寵宠寶宝尋寻師师帶带幣币幫帮幹干幾几弔吊強强從从復复態态慶庆"
        + "戰战戲戏換换搖摇搶抢撲扑擺摆擾扰攤摊數数斷断時时暈晕暱昵書书會会東东槍枪樂乐樓楼樣样橋桥機机檯台殘残殺杀氣气沒没洩泄準准漲涨潔洁災灾為为無无熱热燒烧燙烫爐炉爭争爲为爺爷牠它獎奖獲获當当癮瘾發发盡尽盤盘眞真睏困碼码禍祸禮礼種种稱称穫获窩窝節节"
        + "約约紅红級级紮扎結结給给綁绑綫线網网線线緬缅練练總总繫系繼继續续纍累聖圣聯联聲声脅胁脈脉脫脱腦脑臉脸臟脏臥卧臺台舖铺菓果著着藥药號号衝冲裏里補补裝装裡里製制複复褻亵見见視视親亲觸触訂订計计訓训設设許许訴诉証证詐诈該该誕诞誘诱誤误說说説说誰谁"
        + "調调請请謝谢證证護护變变讓让貓猫財财貨货販贩買买賊贼賣卖賬账賭赌賺赚賽赛贈赠趕赶蹤踪車车軌轨較较輕轻輛辆輪轮輸输轉转辦办農农這这進进遊游運运過过遠远遺遗還还邊边釦扣銷销錄录錢钱錯错鎖锁鑽钻長长門门閃闪開开間间関关闆板闖闯關关陞升隊队隨随離离"
        + "難难電电霑沾頂顶領领頭头頻频顆颗額额風风飯饭餓饿餘余騙骗騷骚髒脏體体髮发魚鱼鯊鲨麵面麼么麽么點点齩咬";

    private static readonly Dictionary<char, char> simplified = Pairs.Chunk(2).ToDictionary(pair => pair[0], pair => pair[1]);

    public static string Simplify(string text) => string.Concat(text.Select(letter => simplified.GetValueOrDefault(letter, letter)));
}
