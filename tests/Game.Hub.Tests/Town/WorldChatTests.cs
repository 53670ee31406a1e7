/*
 * Tests the world chat, both the line in the hub and the dialog behind its speech bubble. Lines
 * come in from neighbours while the world advances, or are handed to ChatProxy as raw text of the
 * form uid|nick|number|message; the player's own go through the input field and have uid 7. What
 * was received is read from the proxy's list, what is shown from the scene. Switching
 * SysConfig.NetOn drops the link or brings it back, but only after the world has advanced for a
 * while.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Hub.Tests.Town;

public sealed class WorldChatTests
{
    /// <summary>
    /// This is the proxy's own list and not a copy: it grows while the world advances, and clearing
    /// it empties the chat.
    /// </summary>
    private static List<ChatMsg> Lines => Facade.GetInstance().InstanceProxy<ChatProxy>().Chat_Data!.listMsg;

    [Fact]
    public void Coins_behind_the_speech_bubble_are_taken_before_the_chat_opens()
    {
        using var hub = new HubStage(shopLevel: 20, online: true, before: () => Gallery.CafePlayer.Furnish(1));
        KVX.Rule.CalculateIncome.UpdateEarningsStampTime3([120_000, 0]);
        var bubble = hub.World.DrawOrder.CenterOnScreen(hub.Seen("btn_open"))!.Value;
        // Tries camera places from -86 to -47 until a pile lies behind the bubble. The query is
        // lazy, so First stops the search there and the camera stays at that place; gathering all
        // results first would move it on. Without a find, First throws.
        var covered = Enumerable.Range(-86, 40).Select(LookFrom).First(pile => pile != null)!;

        hub.World.Tap(bubble, 0.7);
        Assert.Equal(0, covered.CoinCountNum);
        Assert.Empty(hub.Dialogs);
        hub.World.Tap(bubble, 0.7);
        Assert.Equal([ProConst.UIForm.ChatDialogUIForm], hub.Dialogs);

        CoinPile? LookFrom(int x)
        {
            KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse, (float)x);
            hub.World.Advance(0.1);
            var met = new List<PointerHit>();
            hub.World.Pointer.HitsAt(bubble, met);
            // Hits without a canvas are things in the world. Only the first of them counts, and if
            // it isn't a pile the search goes on.
            return met.Find(hit => hit.Canvas == null).Object?.Get<CoinPile>();
        }
    }

    [Fact]
    public void The_town_talks_in_the_hub_and_answers_the_player()
    {
        using var hub = new HubStage(shopLevel: 20, online: true);
        hub.World.Advance(5);
        // Copied, because the list itself goes on growing.
        var heard = Lines.ToArray();
        Assert.NotEmpty(heard);
        Assert.All(heard, line => Assert.True(line.Nick.Length > 0 && line.Msg.Length > 0));

        hub.TapSeen("btn_open");
        Say(hub, "大家好");
        var own = Assert.Single(Lines, line => line.uid == "7");
        Assert.Equal("大家好", own.Msg);
        Assert.Equal("玩家_7", own.Nick);
        Assert.True(hub.Seen("card/input").Get<InputField>()!.HasFocus); // for the next line
        hub.World.Advance(20);
        Assert.Single(Lines, line => line.uid == "7"); // the room's echo is not a second line
        // Somebody else has spoken after the player, and that line must also be on the screen.
        Assert.NotEqual("7", Lines[^1].uid);
        Assert.Contains(Lines[^1].Msg, hub.Words);

        SysConfig.NetOn = false;
        hub.World.Advance(3);
        // Counted only after the link is down, so that a late line from a neighbour can't spoil
        // the comparison.
        int lines = Lines.Count;
        Say(hub, "还在吗");
        Assert.Contains(Dialog3D.ServerTexts.Unsent, hub.Words);
        // A line that wasn't sent stays in the field, so the player needn't type it again.
        Assert.Equal("还在吗", hub.Seen("card/input").Get<InputField>()!.Text);
        Assert.Equal(lines, Lines.Count);

        hub.PressBack();
        Assert.DoesNotContain(ProConst.UIForm.ChatDialogUIForm, hub.Dialogs);
    }

    [Fact]
    public void The_line_of_the_hub_has_room_for_all_that_neighbours_say()
    {
        // The first character of each line in Talks is dropped before counting. Replies are
        // counted whole, with a name of ten letters in place of {player}.
        var said = SaidIn("Talks").Select(line => line[1..]).Concat(SaidIn("TalkReplies").Select(AnswerToLongestName)).ToList();
        // With empty tables the next check would pass without having checked anything.
        Assert.NotEmpty(said);
        Assert.DoesNotContain(said, words => words.Length > ChatItem.MostLetters - ChatItem.LongestNick);

        static IEnumerable<string> SaidIn(string table) => ContentIndex.Locate()
            .ReadJson<ClientDefine.Editor.EditorData<JsonTree>>($"Server/{table}")!.datas.SelectMany(row => row["Say"]!.Items)
            .Select(line => line.AsText());

        static string AnswerToLongestName(string line) => line.Replace("{player}", "TenLetters");
    }

    [Theory]
    [InlineData("哈哈")]
    [InlineData("客人的孩子把“营业中”念成了“营养中”，他妈妈说没念错")]
    public void The_line_of_the_hub_begins_with_the_name(string said)
    {
        using var hub = new HubStage(shopLevel: 20, online: true);
        hub.World.Advance(5);
        Facade.GetInstance().InstanceProxy<ChatProxy>().ReceiveMessages($"5|布朗尼先生|1|{said}");
        hub.World.Advance(1);
        var list = hub.Find("ChatUIForm(Clone)").Need("line/list");
        // The row with the highest index is the latest line, which is the one handed in above.
        var row = list.Get<RowsView>()!.Shown.MaxBy(row => row.Index)!.Object;
        Assert.EndsWith(said, row.Need<Text>("message").Text);
        // The row's left edge, brought into the list's own coordinates, must lie on the list's
        // left edge within 1. A long line that was shifted to show its end would hide the name.
        Assert.Equal(list.Rect!.Min.X, list.ToLocal(row.ToWorld(new(row.Rect!.Min.X, 0, 0))).X, 1f);
    }

    [Fact]
    public void The_cafe_is_moved_also_by_a_drag_that_begins_on_the_chat_line()
    {
        using var hub = new HubStage(shopLevel: 20, online: true);
        hub.World.Advance(5);
        float before = hub.X;
        hub.Drag(hub.World.DrawOrder.CenterOnScreen(hub.Seen("ChatUIForm(Clone)/line"))!.Value, 300);
        Assert.NotEqual(before, hub.X);
    }

    [Fact]
    public void Who_comes_back_into_the_room_hears_nothing_twice()
    {
        using var hub = new HubStage(shopLevel: 20, online: true);
        hub.World.Advance(5);
        Assert.NotEmpty(Lines);
        SysConfig.NetOn = false;
        hub.World.Advance(3);
        Assert.False(ChatRoomLink.IsUp);
        SysConfig.NetOn = true;
        hub.World.Advance(10);
        Assert.True(ChatRoomLink.IsInWorldRoom);
        // Name and words are compared together, since two neighbours may say the same.
        Assert.Distinct(Lines.Select(line => line.Nick + line.Msg));

        // The lines of a hub that was left are gone, so the last ones come again.
        string last = Lines[^1].Msg;
        hub.World.Scenes.LoadNow("cooking_zodizi");
        hub.World.Advance(3);
        hub.World.Scenes.LoadNow("Davo3V");
        hub.World.Advance(3);
        Assert.Contains(Lines, line => line.Msg == last);
        Assert.Distinct(Lines.Select(line => line.Nick + line.Msg));
    }

    [Fact]
    public void What_others_say_is_shown_as_it_is_and_leaves_the_players_typing_alone()
    {
        using var hub = new HubStage(shopLevel: 20, online: true);
        hub.TapSeen("btn_open");
        var input = hub.Seen("card/input").Get<InputField>()!;
        input.Text = "我还没说完";
        var chat = Facade.GetInstance().InstanceProxy<ChatProxy>();
        Lines.Clear();
        // Each of these must be dropped: three parts instead of four, an error in place of the
        // uid, no bar at all, and the echo of the player's own line. The world doesn't advance
        // until the check, so no neighbour can add a line meanwhile.
        foreach (string text in new[] { "5|少一段|1", "[ERROR|1|1|1", "没有竖线", "7|自己|1|回声" })
            chat.ReceiveMessages(text);

        Assert.Empty(Lines);
        chat.ReceiveMessages("5|阿布|1|<size=300>大</size>\u202Ecba\n" + new string('长', 5000));
        hub.World.Advance(.1);
        var shown = hub.Seen("bubble/message");
        // The size tag stays as plain letters, while the direction mark and the line break are
        // taken out.
        Assert.StartsWith("<size=300>大</size>cba长", shown.Get<Text>()!.Text);
        // 5000 characters may not stretch the bubble without end.
        Assert.InRange(shown.Rect!.Height, 100, 1000);
        Assert.Equal("我还没说完", input.Text);

        Say(hub, "  ");
        Assert.Contains("发送内容不能为空！", hub.Words);
    }

    [Fact]
    public void The_chat_line_comes_at_its_level_and_stays_quiet_without_a_server()
    {
        // Level 14 is the last one without the chat line. This stage is ended before the next is
        // made, because UIManager is shared.
        using (new HubStage(shopLevel: 14))
            Assert.False(UIManager.GetInstance().HasUI(ProConst.UIForm.ChatUIForm));

        using var hub = new HubStage(shopLevel: 15);
        hub.World.Advance(60);
        hub.TapSeen("btn_open");
        Assert.Contains(Dialog3D.ServerTexts.Offline, hub.Words);
        hub.TapSeen("card/btn_close");
        Assert.DoesNotContain(ProConst.UIForm.ChatDialogUIForm, hub.Dialogs);
    }

    /// <summary>
    /// Needs the chat dialog open. The text is set directly instead of typed, but sending goes
    /// through the real button.
    /// </summary>
    private static void Say(HubStage hub, string text)
    {
        hub.Seen("card/input").Get<InputField>()!.Text = text;
        hub.TapSeen("card/btn_send");
    }
}
