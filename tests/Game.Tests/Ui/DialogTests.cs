/*
 * Checks the dialogs and messages of the game with its own content: which of them lies in front,
 * which waits or is replaced, what closes it and who hears of that. The constructor makes a sample
 * player and starts the form manager. Tests open forms by sending commands to the facade, let time
 * pass for the animations, then tap or press the back key. They judge by the manager's list of
 * open forms, by texts found on the canvas and by the callbacks noted in one list.
 */
using Dialog3D;
using Engine;
using Gallery;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Game.Tests.Ui;

public sealed class DialogTests : IDisposable
{
    private readonly LogCapture log = Engine.Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);
    private readonly List<string> told = [];

    public DialogTests()
    {
        Samples.MakePlayer();
        Forms.InitUIManager("Davo3V");
    }

    private static UIManager Forms => UIManager.GetInstance();

    private static Facade Game => Facade.GetInstance();

    public void Dispose()
    {
        // The log capture outlives the stage, so that messages from its end are caught as well.
        stage.Dispose();
        log.Dispose();
    }

    [Fact]
    public void A_popup_that_a_dialog_calls_for_can_be_answered()
    {
        KVX.Rule.Base.PopupMessage("正在上传存档", () => told.Add("dialog"), "", true);
        stage.World.Advance(1);
        var popup = DialogManager.Instance.PopupMessageDialog("无法连接服务器", DialogManager.PopupMessageType.Ok);
        stage.World.Advance(1);
        // The popup lies over a message that darkens the screen too. Its own shade must be
        // visible, yet not much more than half as strong as the full colour.
        Assert.InRange(popup.uDlg.OverlayColor.Alpha, 1, PopupManager.COLOR_DIALOG_BG.Alpha / 2 + 20);
        stage.Tap(popup.Object.FindDeep("btn_confirm")!);
        Assert.True(popup.IsDestroyed);
        // Answering the popup must not run the action of the message that is still behind it.
        Assert.Empty(told);
    }

    [Fact]
    public void The_cat_worries_over_what_failed_and_smiles_over_good_news()
    {
        PopuInitDataCommand.Show("没有位置");
        stage.World.Advance(1);
        Assert.Equal("Scene/worriedEars", CatOnMessage());
        // Each message is answered before the next is sent, so that the cat looked at belongs to
        // the new one.
        stage.Tap(stage.World.Find("QVFWCanvas")!.FindDeep("btn_center")!);
        stage.World.Advance(1);

        PopuInitDataCommand.Celebrate("公会创建成功");
        stage.World.Advance(1);
        Assert.Equal("Scene/ears", CatOnMessage());
        stage.Tap(stage.World.Find("QVFWCanvas")!.FindDeep("btn_center")!);
        stage.World.Advance(1);

        KVX.Rule.Base.PopupMessage("无法连接服务器", "返回", "重试", null, null, isBadNews: true);
        stage.World.Advance(1);
        Assert.Equal("Scene/worriedEars", CatOnMessage());

        string? CatOnMessage() => stage.World.Find("QVFWCanvas")!.FindDeep("peek")!.Need<Image>("cat").Source;
    }

    [Fact]
    public void The_answer_to_a_message_is_one_to_those_that_it_has_replaced()
    {
        // Three messages are sent before any time passes, and only the last can be answered. It
        // has no action of its own, yet the tap runs those of the two it replaced, in the order in
        // which they were sent.
        KVX.Rule.Base.PopupMessage("邮件没有加载", () => told.Add("mail"), "", true);
        KVX.Rule.Base.PopupMessage("排行没有加载", () => told.Add("ranking"), "", true);
        KVX.Rule.Base.PopupMessage("请稍后再试", null, "", true);
        stage.World.Advance(1);
        stage.Tap(stage.World.Find("QVFWCanvas")!.FindDeep("btn_center")!);
        Assert.Equal(["mail", "ranking"], told);
    }

    [Fact]
    public void A_question_waits_for_its_answer_and_the_next_message_for_the_question()
    {
        // Questions with two buttons are not replaced like plain messages: the second is held back
        // until the first is answered, so each action runs by its own answer.
        Ask("第一个", () => told.Add("first"));
        Ask("第二个", () => told.Add("second"));
        stage.World.Advance(1);
        Assert.Equal("第一个", TextOf("txt_description"));
        // The back key does not dismiss the question. It stays the top window and so keeps taking
        // the key instead of passing it to a form below.
        stage.PressBack();
        Assert.True(VantorFunction.Windows.IsTop(Game.RetrieveMediator<PopuMessageUIFormMediator>()!),
            "The next back key would reach what lies below.");
        Answer();
        Assert.Equal("第二个", TextOf("txt_description"));
        Answer();
        Assert.Equal(["first", "second"], told);
        Assert.Equal(0, Forms.ShowALLUIFormCount);

        void Ask(string text, Action answer) => Game.SendInstanceCommand<PopuInitDataCommand>("", new PopuMessageViewData
        {
            msg = text, showMode = PopupMsgMode.LeftRightButton, leftTxt = "不",
            rightTxt = "好", enableRightClose = true, rightNotify = answer,
        });

        void Answer()
        {
            stage.Tap(Find("btn_right"));
            // The pause lets the answered question go and the next one come before its text is
            // read.
            stage.World.Advance(0.6);
        }
    }

    [Fact]
    public void A_message_that_its_sender_closes_makes_way_for_the_one_that_waits()
    {
        Game.SendInstanceCommand<PopuInitDataCommand>("", new PopuMessageViewData { msg = "第一个" });
        Game.SendInstanceCommand<PopuInitDataCommand>("", new PopuMessageViewData { msg = "第二个" });
        stage.World.Tick();
        // The waiting message takes its place within the command itself: its text is read with no
        // tick in between. A second close leaves nothing open.
        Game.SendInstanceCommand<PopuCloseCommand>();
        Assert.Equal("第二个", TextOf("txt_description"));
        Game.SendInstanceCommand<PopuCloseCommand>();
        Assert.Equal(0, Forms.ShowALLUIFormCount);
    }

    [Theory]
    [InlineData("HelpUIForm")]
    [InlineData("GetRewardSmallUIForm")]
    public void The_back_key_leaves_the_dialog_below_open(string upper)
    {
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewWaiter, "3");
        stage.World.Advance(0.5);
        Samples.Open(stage.World, "Dialog/Prefabs/" + upper);
        stage.World.Advance(0.5);
        // One press takes away the upper form only; the waiter below needs a press of its own.
        stage.PressBack();
        Assert.Equal([Define.UIName.NewWaiter], Forms.GetAllForms());
        stage.PressBack();
        Assert.Empty(Forms.GetAllForms());
    }

    [Fact]
    public void A_tap_beside_a_help_text_closes_it_and_one_on_the_text_does_not()
    {
        Game.SendDisposableCommand<ShowHelpCommand>(HelpType.A);
        stage.World.Advance(1);
        var card = Forms.GetForm(nameof(HelpUIForm))!.Object.Need("bg");
        // The text belongs to the card, so a tap on it counts as inside and the form stays.
        stage.Tap(card.FindDeep("ContentText")!);
        Assert.Equal([nameof(HelpUIForm)], Forms.GetAllForms());

        stage.World.Advance(1);
        // This point is in a corner of the screen, outside the card.
        stage.World.Tap(new System.Numerics.Vector2(10, 10), 1);
        Assert.Empty(Forms.GetAllForms());
    }

    [Theory]
    [InlineData("GetRewardUIForm")]
    [InlineData("GetRewardSmallUIForm")]
    [InlineData("ShowRewardUIForm")]
    public void Three_rows_of_rewards_are_seen_at_once_and_their_sender_hears_the_end_once(string name)
    {
        // Twelve rewards fill the three rows, so the one at index 11 is the last. The count of
        // 999,999 gives a long number to test the width of its label.
        var rewards = Enumerable.Range(1, 12).Select(id => new RewardViewInfo { type = GoodsBigType.Money, id = $"{id}", count = 999_999 });
        Game.SendInstanceCommand<ShowDialogCommand>(name,
            new RewardViewData { list = [.. rewards], CloseCallBack = () => told.Add("closed") });
        stage.World.Advance(1.2);
        var grid = ((IRewardBox)Forms.GetForm(name)!).grid;
        var last = grid.RowAt(11)!.Object;
        // The name's position is brought into the grid's own space and must lie within its bounds,
        // so the last row is readable without scrolling.
        Assert.True(grid.Object.Rect!.Contains(Flat(grid.Object.ToLocal(last.Need("name").Position))));
        Assert.True(last.Need<Text>("redNum/Text").PreferredWidth < last.Need("redNum/Text").Rect!.Width);
        stage.PressBack();
        stage.World.Advance(1);
        Assert.Empty(Forms.GetAllForms());
        // Exactly one entry, even a second after closing, shows that the callback is not run again
        // when the form has gone.
        Assert.Equal(["closed"], told);

        static System.Numerics.Vector2 Flat(System.Numerics.Vector3 point) => new(point.X, point.Y);
    }

    [Fact]
    public void Who_opens_the_reward_box_while_it_is_open_hears_its_end_too()
    {
        // Two senders ask for the same box at once, and a third comes after it has been open for
        // 1.2 seconds. None is told at that point. The single back key then ends the one box for
        // all three, in the order in which they came.
        foreach (string sender in (string[])["first", "second"])
        {
            Game.SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm),
                new RewardViewData { CloseCallBack = () => told.Add(sender) });
        }

        stage.World.Advance(1.2);
        Game.SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm),
            new RewardViewData { CloseCallBack = () => told.Add("third") });
        Assert.Empty(told);
        stage.PressBack();
        stage.World.Advance(1);
        Assert.Equal(["first", "second", "third"], told);
    }

    [Fact]
    public void Goods_of_a_shop_that_their_own_explanation_led_to_are_explained_in_front_of_it()
    {
        Explain(MoneyType.Diamond);
        // The waiter's dialog stands in for the shop that opens over the first explanation.
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewWaiter, "3");
        stage.World.Advance(1);
        Explain(MoneyType.Gold);
        stage.World.Advance(1);
        // The title read is that of the gold, whose id is 9, so the explanation has been filled
        // anew.
        Assert.Equal(ProxyCollection.moneySourceProxy.GetData("9")!.name, TextOf("card/title"));
        stage.PressBack();
        // Nothing but the shop is left. The explanation of the diamonds has not stayed behind it,
        // so the same dialog was brought to the front and used again.
        Assert.Equal([Define.UIName.NewWaiter], Forms.GetAllForms());

        static void Explain(MoneyType money) =>
            KVX.Rule.Base.ShowDetailDialog(new BuyGoodsInput { goodsType = GoodsBigType.Money, id = $"{money:D}" });
    }

    [Fact]
    public void The_back_key_closes_a_dialog_that_came_to_the_front_again()
    {
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewWaiter, "3");
        stage.World.Tick();
        KVX.Rule.Base.PopupHelpMessage("说明", "三花在收银台");
        stage.World.Tick();
        // Asking for a dialog that is already open raises it over the help message, and the back
        // key must follow that new order: the waiter goes and the message stays.
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewWaiter, "3");
        stage.PressBack();
        Assert.Equal(["HelpMessageDialog"], Forms.GetAllForms());
    }

    [Fact]
    public void A_dialog_that_closes_while_it_is_filled_leaves_nobody_behind_who_takes_the_back_key()
    {
        // The dialog destroys itself while its mediator is being registered. The mediator must be
        // gone from the facade as well, or it would go on taking the back key for a window that no
        // longer exists.
        var empty = new SceneObject("Empty", Forms.PopUpTrans).Add<EmptyDialog>();
        stage.World.Tick();
        Assert.True(empty.IsDestroyed);
        Assert.Null(Game.RetrieveMediator<EmptyDialogMediator>());
    }

    [Fact]
    public void A_long_title_leaves_the_close_button_free()
    {
        Samples.Open(stage.World, "Dialog/Prefabs/MessageAdaptDialog", "endless");
        stage.World.Advance(1);
        var title = Find("title_bg");
        var close = Find("btn_rightTopClose");
        // The title's right edge must end before the button's left edge. Both are reckoned from
        // local positions, so the comparison holds only while the two objects share a parent
        // space.
        Assert.True(title.LocalPosition.X + title.Rect!.Max.X < close.LocalPosition.X + close.Rect!.Min.X);
    }

    [Fact]
    public void A_new_cat_is_shown_as_it_will_live_in_the_cafe_and_leaves_with_its_card()
    {
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewCat, "6");
        stage.World.Advance(1);
        // The figure is kept in a variable, so that its end can be checked after the card has
        // closed.
        var figure = Davo3VScene.CatPreview.Current!.Cat!.Poses.catAni.Object;
        Assert.NotNull(Find("Head/Cat").Get<CameraPicture>()!.Camera);
        // The preview must use the same model as the template of the cat that lives in the cafe.
        Assert.Equal(stage.World.Templates.Get("3d/Prefab/Rig/cat6")!.Need<ModelView>("model").Model, figure.Get<ModelView>()!.Model);
        stage.PressBack();
        stage.World.Tick();
        Assert.Null(figure.Alive());
    }

    [Fact]
    public void The_back_key_closes_one_card_after_another()
    {
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewCat, "6");
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewWaiter, "3");
        stage.World.Advance(1);
        // The listener comes after both cards have opened, so what it hears stems from closing
        // them.
        Broadcast.Register(message => told.Add($"{message.what} {message.obj}"));
        stage.PressBack();
        Assert.True(Forms.HasUI(Define.UIName.NewCat));
        stage.PressBack();
        Assert.Equal(0, Forms.ShowALLUIFormCount);
        // The card opened last closes first, and message 10 carries the name of the closed form.
        // The space after the number keeps out codes that merely begin with 10.
        Assert.Equal(["10 NewWaiterDialog", "10 NewCatDialog"], told.Where(heard => heard.StartsWith("10 ", StringComparison.Ordinal)));
    }

    [Fact]
    public void Rewards_go_to_the_bag_and_are_shown_until_the_player_takes_them()
    {
        var bag = ProxyCollection.bagProxy;
        long gold = bag.GetMoney(MoneyType.Gold);
        var rewards = new List<BigRewardOutput>
        {
            New(GoodsBigType.Money, "9", 3_000_000_000), New(GoodsBigType.Money, "", 1), New(GoodsBigType.Cat, "6", 1)
        };
        Game.SendDisposableCommand<BigRewardCommand>(rewards);
        Assert.Equal(gold + 3_000_000_000, bag.GetMoney(MoneyType.Gold));

        Game.SendDisposableCommand<GetRewardDialogCommand>(new List<BigRewardOutput> { rewards[0], rewards[0] });
        stage.World.Advance(0.9);
        // The button is still hidden after 0.9 seconds and can be tapped after 1.4.
        Assert.False(Find("closeButton").Active);
        // The same reward is listed twice, and the first row found shows 3G: its own amount, not
        // the sum of 6G.
        Assert.Equal("3G", TextOf("redNum/Text"));
        stage.World.Advance(0.5);
        stage.Tap(Find("closeButton"));
        Assert.Equal(0, Forms.ShowALLUIFormCount);

        // A new cat is met before the box shows what came with it.
        Game.SendDisposableCommand<GetRewardDialogCommand>(new List<BigRewardOutput> { rewards[0], rewards[2] });
        Assert.Equal([Define.UIName.NewCat], Forms.GetAllForms());

        static BigRewardOutput New(GoodsBigType type, string id, long count) => new() { type = type, id = id, num = count };
    }

    [Theory]
    [InlineData("1-10-4-1|2-9-3-1|5-5-9-100", "NewCustomerDialog, NewWaiterDialog, GetRewardSmallUIForm")]
    [InlineData("1-10-4-1|5-5-9", "")]
    public void A_guide_gives_its_rewards_one_dialog_after_another(string text, string dialogs)
    {
        int guests = ProxyCollection.bagProxy.data.ownedCustomer.datas.Count;
        Game.SendInstanceCommand<ShowRewardCommand>("", text);
        stage.World.Advance(0.8);

        // The pattern matches a list of exactly one form. The loop therefore ends when nothing is
        // open, and also if two dialogs were ever open together, which would make the comparison
        // below fail.
        while (Forms.GetAllForms() is [var shown])
        {
            told.Add(shown);
            stage.PressBack();
            stage.World.Advance(0.8);
        }

        Assert.Equal(dialogs, string.Join(", ", told));
        Assert.Equal(guests + (dialogs.Length > 0 ? 1 : 0), ProxyCollection.bagProxy.data.ownedCustomer.datas.Count);
    }

    [Fact]
    public void Who_is_short_of_money_is_led_to_where_there_is_more()
    {
        Broadcast.Register(message => told.Add($"{message.what} {(message.obj as RedirectInfo)?.type}"));
        KVX.MessageCenter.AddMessageListener("Davo3VScene.HouseMediator", message => told.Add($"house {message.what} {message.obj}"));
        long owned = ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish);
        MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.SmallDriedFish, owned + 1234, Davo3VScene.MoneyNotEnoughFrom.PutFurniture);
        stage.World.Advance(1);
        Assert.Equal("鱼干不足", TextOf("head/Text"));
        // The shortfall of 1234 is rounded up to 1.24K, so that the shown amount is never less
        // than what is missing.
        Assert.Equal("还差 1.24K", TextOf("missing"));
        stage.Tap(Find("touchArea"));
        Assert.Equal(0, Forms.ShowALLUIFormCount);
        // The last three messages come in this order: the house is told to stop, the form closes,
        // and the shop is called for. Message 10 does not carry a RedirectInfo, so nothing follows
        // its number.
        Assert.Equal(["house 4 False", "10 ", "7 RmbShop_2"], told[^3..]);

        // Who only closes the list stops furnishing, too.
        MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.SmallDriedFish, int.MaxValue, Davo3VScene.MoneyNotEnoughFrom.PutFurniture);
        stage.World.Advance(1);
        stage.PressBack();
        stage.World.Advance(1);
        // One of the two comes from the tap above and one from the back key here.
        Assert.Equal(2, told.Count(line => line == "house 4 False"));
    }

    [Fact]
    public void The_next_game_costs_its_ticket_once()
    {
        Game.SendInstanceCommand<GlobalLittleGameOpenCommand>("",
            new GlobalLittleGameViewData { restart = true, confirmAction = () => told.Add("again") });
        stage.World.Advance(0.6);
        stage.Tap(Find("ConfirmButton"));
        stage.World.Advance(0.6);
        // The form still shows its button 0.6 seconds after the first tap, so this second tap
        // reaches it. The action runs only later, and once for both taps.
        stage.Tap(Find("ConfirmButton"));
        Assert.Empty(told);
        stage.World.Advance(1);
        Assert.Equal(["again"], told);
        Assert.Equal(0, Forms.ShowALLUIFormCount);
    }

    [Fact]
    public void Requests_share_a_circle_and_tips_go_by_themselves()
    {
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.UnlockTip,
            new UnlockTipOutput { description = "新菜单Lv2", callback_end = () => told.Add("end") });
        // Waiting is asked for twice but closed once below, and it is gone after that: the two
        // requests share one form and are not counted.
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.Waiting);
        Game.SendInstanceCommand<ShowDialogCommand>(Define.UIName.Waiting);
        stage.World.Advance(3.9);
        // The level at the end of the description is not part of the name that is shown.
        Assert.Equal("新菜单", TextOf("namePanel/name"));
        Game.SendInstanceCommand<CloseDialogCommand>(Define.UIName.Waiting);
        Assert.Equal([Define.UIName.UnlockTip], Forms.GetAllForms());
        // The tip is still open at 3.9 seconds and has told its end by 4.2, without a tap or a
        // key.
        stage.World.Advance(0.3);
        Assert.Equal(["end"], told);
    }

    /// <summary>
    /// Takes the first object with a visual whose path ends in the name, so a name may be a path
    /// such as "head/Text". The slash in front keeps out longer names with the same ending. Hidden
    /// objects are found too, as the close button of the rewards shows, and First throws when
    /// nothing matches.
    /// </summary>
    private static SceneObject Find(string name) => Forms.UICanvas.Object.GetAllBelow<Visual>()
        .Select(visual => visual.Object).First(target => target.FullPath.EndsWith("/" + name, StringComparison.Ordinal));

    private static string TextOf(string name) => Find(name).Get<Text>()!.Text;

    private sealed class EmptyDialog : BaseDialog<EmptyDialogMediator>;

    /// <summary>Finds that there is nothing to show.</summary>
    private sealed class EmptyDialogMediator : BaseDialogMediator<EmptyDialog>
    {
        public override void OnRegister()
        {
            base.OnRegister();
            // Registration by the base class is complete before the view is destroyed, so there is
            // a registered mediator that has to be taken away again.
            view.Object.DestroyNow();
        }
    }
}
