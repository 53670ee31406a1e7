using Engine;
using Game.Tests.Framework;
using KVX;
using Zodizi;
using Layer = KVX.DialogVantor.Layer;

namespace Game.Tests.Hall;

/// <summary>Where and how the hall's popups are shown, tried with a bare card in the place of each.</summary>
public sealed class EntryPointTests : IDisposable
{
    private static readonly string[] Templates =
    [
        "ZodiziHouse/Task/TaskDialog", "ZodiziHouse/Takeout/TakeoutUI",
        "Review/WinResultDialog/ChallengWinResultDialog",
    ];

    private readonly FormStage stage = new([
        ("Prefabs/Dialog/DialogCanvas.xml", "<Canvas/>"),
        .. Templates.Select(path => ($"Prefabs/{path}.xml", """<Image script="Game.Tests.Hall.BareCard" size="600 400"/>""")),
    ]);

    private readonly DialogManager manager = DialogManager.Instance;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Pages_lie_below_at_once()
    {
        var page = manager.ShowTakeoutDialog();
        stage.World.Tick();
        Assert.Equal(Layer.L_1_Low, page.DialogLayer);
        Assert.Equal((1080, 1920, 1), (page.Object.Rect!.Width, page.Object.Rect.Height, page.Object.LocalScale.X));
    }

    [Fact]
    public void Only_the_challenges_result_goes_at_a_tap_beside_it_and_its_opener_hears_of_that()
    {
        var tasks = manager.ShowTaskDialog();
        stage.World.Advance(0.5);
        stage.Tap(100, 100);
        Assert.False(tasks.IsDestroyed);
        tasks.Dismiss();
        stage.World.Tick();

        int heard = 0;
        manager.ShowChallengWinResultDialog().OnDismiss(() => heard++);
        stage.World.Advance(0.5);
        stage.Tap(100, 100);
        Assert.Equal((1, 0, 0), (heard, BaseDialog.DialogCount, DialogVantor.Instance.CanvasCount));
    }
}

public sealed class BareCard : BaseDialog;
