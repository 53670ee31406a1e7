/*
 * Checks the dialog layer that comes with the editors' scene: how it covers what lies beneath,
 * where it puts a dialog, and what happens while it is detached. Dialog.Instance is shared, so a
 * test needs a living EditorStage before it uses Layer. Size, place and tint are read only after a
 * tick, once the dialog has started.
 */
using System.Numerics;
using Editors;
using Engine;
using SkiaSharp;

namespace Game.Tools.Tests;

public sealed class DialogLayerTests
{
    private static Dialog Layer => Dialog.Instance;

    [Fact]
    public void Dialogs_keep_touches_from_all_beneath_until_the_last_one_goes()
    {
        using var stage = new EditorStage();
        // The canvas is inactive while no dialog is open, so the search has to include hidden
        // objects.
        var canvas = stage.World.FindAll<DialogCanvas>(hidden: true).Single();
        Assert.False(canvas.Object.Active);
        List<string> answers = [];
        Dialog.ShowConfirmBox("要开始吗?", positiveListener: () => answers.Add("yes"), negativeListener: () => answers.Add("no"));
        // The listener opens another box while its own is being answered, so the canvas must not
        // be put away in between.
        Dialog.ShowMessageBox("先看这个", () =>
        {
            answers.Add("seen");
            Dialog.ShowMessageBox("再看这个");
        });
        stage.World.Tick();
        Assert.True(canvas.CoverShield.IsRunning);
        stage.Tap("btn_role");
        Assert.Empty(stage.World.FindAll<RoleEditorDialog>());

        stage.World.FindAll<ConfirmDialog>().Single().OnCancel();
        stage.World.Tick();
        Assert.Equal(["先看这个"], stage.Messages);
        Assert.True(canvas.Object.Active);
        stage.Tap("btn_ok");
        Assert.Equal(["再看这个"], stage.Messages);
        stage.Tap("btn_ok");
        Assert.Equal(["no", "seen"], answers);
        Assert.False(canvas.Object.Active);
        Assert.False(canvas.CoverShield.IsRunning);
    }

    [Fact]
    public void A_dialog_takes_its_place_size_and_ground_when_it_starts()
    {
        using var stage = new EditorStage();
        var placed = Layer.CreateDialog<AddNewItemDialog>("Prefabs/Dialog_Add_Item_No", 270, 480, 400, 300)!;
        placed.SetBackgroundColor(0, 0, 0, 255);
        // A depth below zero ends up as 0, the lowest place among the siblings.
        placed.SetDepth(-3);
        stage.World.Tick();
        Assert.Equal(new Vector2(400, 300), placed.Object.Rect!.Size);
        Assert.Equal(SKColors.Black, placed.Get<Image>()!.Tint);
        Assert.Equal(0, placed.Depth);
        Assert.Equal(0, placed.Object.Index);
        var middle = stage.World.DrawOrder.CenterOnScreen(placed.Object)!.Value;
        Assert.Equal(270, MathF.Round(middle.X));
        Assert.Equal(480, MathF.Round(middle.Y));
    }

    [Theory]
    [InlineData(1070, 960, -426, 0)]
    [InlineData(10, 10, 426, 276)]
    [InlineData(540, 960, 0, 0)]
    public void A_dialog_at_the_pointer_stays_on_the_screen(float x, float y, float right, float up)
    {
        using var stage = new EditorStage();
        stage.World.Input.Move(x, y);
        stage.World.Tick();
        var dialog = Layer.CreateDialog<AddNewItemDialog>("Prefabs/Dialog_Add_Item_No", Dialog.Position.Follow)!;
        stage.World.Tick();
        // The pointer's distance from the middle is turned into canvas units, 1280 to 1080 pixels,
        // and then shifted. For x = 1070 on a screen 1080 wide, 530 / 0.84375 is about 628, and
        // the shift of -426 leaves about 202.
        var expected = (new Vector2(x, y) - World.Screen / 2) / (1080f / 1280) + new Vector2(right, up);
        Assert.Equal(expected.X, dialog.Object.LocalPosition.X, 0.2);
        Assert.Equal(expected.Y, dialog.Object.LocalPosition.Y, 0.2);
    }

    [Fact]
    public void Without_the_layer_nothing_opens()
    {
        using var stage = new EditorStage();
        using var log = Log.Capture();
        Layer.Detach();
        Dialog.ShowMessageBox("没有人看见");
        Assert.Equal(["请先初始化对话框"], log.Errors);
        Assert.Empty(stage.Messages);

        stage.World.Tick();
        Layer.Attach(" UICamera");
        // A missing prefab gives null, and the canvas must stay hidden: its shield would otherwise
        // block the screen with no dialog to close.
        Assert.Null(Layer.CreateDialog<BaseDialog>("Prefabs/No_Such_Dialog"));
        Assert.False(stage.World.FindAll<DialogCanvas>(hidden: true).Single().Object.Active);
        Dialog.ShowMessageBox("现在看见了");
        Assert.Equal(["现在看见了"], stage.Messages);
    }
}
