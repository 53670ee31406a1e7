/*
 * Opens the popups of a level through the dialog manager and checks what taps, the back key and
 * the end of the level do to them. The base class starts a normal level and supplies Do, which
 * rests 3.1 seconds, acts on the topmost open popup and ticks once, and Tell, which builds
 * callbacks that add a word to Told. A test typically opens a popup, acts through Do, then reads
 * Told and Open. Other tests compare what a popup shows with the game's config files.
 */
using System.Numerics;
using Engine;
using GameScene;
using KVX;
using QVFW;
using static DialogManager;
using static PopupManager;

namespace Game.Tests.Hall;

public sealed class LevelPopupTests : LevelPopupStage
{
    /// <summary>
    /// The columns are the popup, the deed, the words its callbacks must have told, and whether it
    /// closes itself. With closes false the popup must still be open and still on the HUD's stack,
    /// even when a callback ran: "btn_left" of the power question tells "yes" and leaves the
    /// closing to its opener.
    /// </summary>
    [Theory]
    [InlineData(COOKINGFORMULA_POPUP_NAME, "Content", "", true)]
    [InlineData(COOKINGFORMULA_POPUP_NAME, "beside", "beside", true)]
    [InlineData(COOKINGFORMULA_POPUP_NAME, "back", "", true)]
    [InlineData(COOKINGTIP_POPUP_NAME, "BG", "", true)]
    [InlineData(COOKINGTIP_POPUP_NAME, "beside", "", true)]
    [InlineData(COOKINGTIP_POPUP_NAME, "back", "", true)]
    [InlineData(UNLOCKZODIZIHELP_POPUP_NAME, "back", "", true)]
    [InlineData(UNLOCKZODIZIHELP_POPUP_NAME, "Button", "", true)]
    [InlineData(UNLOCKZODIZIHELP_POPUP_NAME, "beside", "", false)]
    [InlineData(REDUCEPOWERCONFIRM_POPUP_NAME, "btn_left", "yes", false)]
    [InlineData(REDUCEPOWERCONFIRM_POPUP_NAME, "back", "no", false)]
    [InlineData(LASTCOOKING_POPUP_NAME, "Reset", "yes", false)]
    [InlineData(LASTCOOKING_POPUP_NAME, "Continue", "no", false)]
    [InlineData(LASTCOOKING_POPUP_NAME, "back", "", false)]
    [InlineData(SETTING_POPUP_NAME, "ReplayButton", "yes", false)]
    [InlineData(SETTING_POPUP_NAME, "back", "no", false)]
    public void A_popup_either_closes_itself_and_leaves_the_stack_or_leaves_both_to_its_opener(string name,
        string deed, string answer, bool closes)
    {
        switch (name)
        {
            case COOKINGFORMULA_POPUP_NAME:
                Manager.ShowCookingFormulaDialog(new CookingFormulaInfo(), Tell("beside"));
                break;
            case COOKINGTIP_POPUP_NAME:
                Manager.ShowCookingTipDialog("一杯拿铁", "少糖");
                break;
            case UNLOCKZODIZIHELP_POPUP_NAME:
                Manager.ShowUnLockZodiziHelpDialog(Tell("no"));
                break;
            case REDUCEPOWERCONFIRM_POPUP_NAME:
                Manager.ShowReducePowerConfirmDialog(Tell("yes"), Tell("no"));
                break;
            case LASTCOOKING_POPUP_NAME:
                Manager.ShowLastCookingDialog(48, 0, Tell("yes"), Tell("no"));
                break;
            case SETTING_POPUP_NAME:
                // This method takes the callback for closing first and the one for replaying
                // second, the reverse of the two confirmations above. Swapping them would make
                // "back" tell "yes".
                Manager.ShowSettingDialog(Tell("no"), Tell("yes"));
                break;
        }

        // The test plays the opener here and puts the name on the HUD's stack itself. Without this
        // the count would be zero from the start, and the last assertion could not tell a popup
        // that removes its name from one that doesn't.
        Hud.AddDialog(name);
        Assert.Equal(name, Open.Single().Frame.Name);
        Do(deed);
        Assert.Equal(answer, string.Concat(Told));
        Assert.Equal(closes, Open.Count == 0);
        Assert.Equal(closes, Hud.dialogTool.GetCount() == 0);
    }

    [Fact]
    public void Popups_stand_on_the_canvas_that_the_scene_has_for_them_and_below_messages()
    {
        Manager.ShowReducePowerConfirmDialog(Tell("yes"), null);
        var message = Manager.PopupMessageDialog("你的体力不足！", PopupMessageType.Ok);
        // The message lies over the confirmation, so a tap at the place of its left button must
        // not reach it, and "yes" stays untold.
        Do("btn_left");
        Assert.Empty(Told);
        message.Dismiss();

        // A canvas with the right name is not enough: until its layer is Layer2 the manager still
        // offers its own object, and only then do popups get this canvas as their parent.
        var canvas = new SceneObject("DialogManager").Add<Canvas>().Object;
        Assert.Same(Manager.Object, Manager.GetPlayGameDialogCanvas());
        canvas.Layer = LayerNames.Number("Layer2");
        Assert.Same(canvas, Manager.ShowCookingTipDialog("", "").Frame.Object.Parent);
    }

    [Fact]
    public void One_introduction_can_follow_the_other_under_the_same_name()
    {
        // The callback closes the first introduction before it opens the second under the same
        // name. The single open popup afterwards shows that the closing of the first doesn't take
        // the second along.
        Manager.ShowIntroductionDialog("", "3", "4", () =>
        {
            Manager.CloseDialog(INTRODUCTION_POPUP_NAME);
            Manager.ShowIntroductionDialog("", "9", "4", null);
        });
        Assert.Equal("万能厨擦", TextAt("NameText"));
        Do("back");
        Assert.Single(Open);
        // Type "9" with id "4" yields no entry, so the name is empty and the icon is switched off
        // instead of keeping what the first introduction showed.
        Assert.Equal("", TextAt("NameText"));
        Assert.False(Part("IconImage").Get<Image>()!.IsOn);
        Do("CloseButton");
        Assert.Empty(Open);
    }

    [Theory]
    [InlineData("1", "Skill")]
    [InlineData("2", "Material")]
    [InlineData("3", "Property")]
    public void Every_introduction_has_its_pictures(string type, string table)
    {
        // The rows come from the same config table that the type stands for, so a row added there
        // is checked without a change here.
        var rows = ObjectJson.Read<IntroductionData>(World.Content.ReadText($"Config/Level/{table}_Introduction")!)!.datas;
        Assert.All(rows, row =>
        {
            Manager.ShowIntroductionDialog("", type, row.id, null);
            Assert.True(Part("IconImage").Get<Image>()!.IsOn && Part("BackgroundImage/Top/Label/Image").Get<Image>()!.IsOn);
        });
    }

    [Theory]
    [InlineData(7, "BG7")]
    [InlineData(8, "BG8")]
    public void A_recipe_numbers_its_steps_and_ends_without_an_arrow(int steps, string ground)
    {
        // The list starts with None and goes on with consecutive tool numbers from 3. For 7 steps
        // that is None and 3 to 8, seven entries in all.
        List<CookingToolEnum> tools = [CookingToolEnum.None, .. Enumerable.Range(3, steps - 1).Select(tool => (CookingToolEnum)tool)];
        Manager.ShowCookingFormulaDialog(new CookingFormulaInfo { toolList = tools }, null);
        var rows = Part("Content").Children;
        // One background must be active, and its name carries the number of steps. The comparison
        // cuts two characters off each active child's name, so a shorter name would throw.
        Assert.Equal([ground], Open[0].Object.Children.Where(child => child.Active && child.Name[..2] == "BG").Select(child => child.Name));
        Assert.Equal(["1", "2焦糖", "3冰激凌"], rows.Take(3).Select(row => row.Need<Text>("Number/Text").Text + row.Need<Text>("Name").Text));
        // The first row belongs to the tool None and is the one row without a material picture;
        // the last is the one without an arrow, as nothing follows it.
        Assert.Equal([rows[0]], rows.Where(row => !row.Need<Image>("Material").IsOn));
        Assert.Equal([rows[^1]], rows.Where(row => !row.Need("Arrow").Active));
    }

    [Fact]
    public void The_help_opens_where_it_was_left_until_the_level_ends()
    {
        Hud.AddDialog(UNLOCKZODIZIHELP_POPUP_NAME);
        Assert.Equal("提示 一 >", Reopen());
        Do("RightButton");
        Leave();
        Assert.Equal("< 提示 二 >", Reopen());
        Do("RightButton");
        Leave();
        Assert.Equal("< 提示 三", Reopen());
        Leave();
        // Destroying the HUD stands for the end of the level. The page noted by the help must go
        // with it, so the next opening starts at the first page again.
        Hud.Object.DestroyNow();
        Assert.Equal("提示 一 >", Reopen());

        string Reopen()
        {
            // The result puts "< " and " >" around the page's text according to which arrows are
            // active, so one string shows both the page and whether it is the first, a middle or
            // the last.
            Manager.ShowUnLockZodiziHelpDialog(null);
            World.Advance(0.5);
            return (Part("LeftButton").Active ? "< " : "") + Page().Need<Text>("Text").Text + (Part("RightButton").Active ? " >" : "");
        }

        // Only the page's own button notes the page.
        void Leave()
        {
            World.Advance(3.1);
            Stage.Tap(Page().Need("Button"));
            World.Advance(1);
        }

        // Several pages exist side by side, and the current one is that whose blackboard has its
        // centre on the screen. Single throws when none or two qualify, for instance while pages
        // are still sliding.
        SceneObject Page() => World.FindAll<HelpItem>().Select(item => item.Object.FindDeep("blackboard")!)
            .Single(one => World.DrawOrder.CenterOnScreen(one) != null);
    }

    [Fact]
    public void Every_level_that_unlocks_a_drink_has_help_which_begins_with_its_order()
    {
        Assert.All(World.Content.List("Config/ZodiziLevel/Visitor", ContentKind.Text), path =>
        {
            GameController.Instance.StartPlayGame(GameTypeEnum.UnlockZodiziLevel, int.Parse(path.Split('/')[^1]), -1);
            // The last part of the path is the level number, and the first entry of "datas" is the
            // order that the help must begin with.
            var order = ObjectJson.Read<Dictionary<string, List<LevelVisitorInfo>>>(World.Content.ReadText(path)!)!["datas"][0];
            var pages = HelpController.LoadData();
            Assert.All(pages, page => Assert.Equal(page.tipStrings.Count, page.tipStringContent!.Children.Count(tip => tip.ActiveSelf)));
            Assert.DoesNotContain(pages, page => page.tipStrings.Count == 0);
            var shown = pages[0].content.GetAllBelow<Image>()
                .Where(image => image.Name is "material" or "level").Select(image => image.Source);
            // The kind is read digit by digit, and each digit gives a material and a mark. Kind 12
            // at level 3 expects Hex/Board/1/3, Hex/Board/Mark/3, Hex/Board/2/3, Hex/Board/Mark/3,
            // in that order.
            Assert.Equal($"{order.zodiziKind}".SelectMany(kind => (string[])
                [$"Hex/Board/{kind}/{order.zodiziLevel}", $"Hex/Board/Mark/{order.zodiziLevel}"]), shown);
        });
    }

    [Fact]
    public void The_switches_of_the_pause_are_the_players_own()
    {
        Manager.ShowSettingDialog(null, null);
        Do("MusicButton");
        var settings = ProxyCollection.userProxy.data.playerSetting;
        Assert.False(settings.musicOn);
        Assert.True(settings.soundOn);
        Assert.Equal(0, ResourceManager.Instance.PlayerData!.music);
        Assert.Equal("Hex/Switch/NoMusic", Part("MusicButton").Get<Image>()!.Source);
        Assert.False(Part("ReplayButton").Active);
        // Sound goes off and music comes back on, so the two end up opposite to each other and a
        // mix-up of the switches would show.
        Do("SoundButton");
        Do("MusicButton");
        Assert.True(AudioMgr.GetInstance().MusicOn);
        Assert.False(AudioMgr.GetInstance().SoundOn);
    }

    [Theory]
    [InlineData("PrimaryButton(Clone)", "yes")]
    [InlineData("back", "no")]
    public void A_question_waits_for_its_answer(string deed, string answer)
    {
        Manager.ShowConfirmDialog("打烊", "确定吗？", Tell("no"), "不", Tell("yes"), "好");
        // A tap beside the question must neither answer nor close it; otherwise the next deed
        // would find no popup, or Told would hold more than one word.
        Do("beside");
        Do(deed);
        Assert.Equal([answer], Told);
        Assert.Empty(Open);
    }

    [Fact]
    public void A_simple_dialog_follows_its_title_up_to_the_edge_and_closes_at_a_tap_beside_it()
    {
        var dialog = Manager.ShowSimpleDialog("提示", "牛奶快用完了", true, Tell("seen"), "好", GeneralDialog.IconType.Warning);
        Do("PrimaryButton(Clone)");
        Assert.Equal(["seen"], Told);
        World.Drag(World.DrawOrder.CenterOnScreen(Part("Title"))!.Value, new Vector2(400, -200), 4);
        // The title is dragged by (400, -200), but the dialog, 768 wide on a canvas of 1080, may
        // move only (1080 - 768) / 2 = 156 to the side before it meets the edge. Downwards it
        // follows in full.
        Assert.True(Vector2.Distance(new Vector2((1080 - 768) / 2, -200), dialog.Object.Rect!.Offset) < 1, $"{dialog.Object.Rect.Offset}");
        Do("beside");
        Assert.Null(World.Find("SimpleDialogCanvas"));
    }
}
