using Engine;
using KVX;
using Zodizi;

namespace Game.Tests.Hall;

/// <summary>A player with the hall's save before an empty screen, on which popups open.</summary>
public abstract class PopupStage : IDisposable
{
    private readonly LogCapture log = Log.Capture();
    private readonly FormStage stage;

    protected PopupStage(HttpMessageHandler? network = null)
    {
        stage = network == null ? new(GameContent.Index) : new(GameContent.Index, network);
        Gallery.Samples.MakePlayer();
        QVFW.SysConfig.GuideOn = false;
        Records.LoadPlayerData();
    }

    protected static DialogManager Popups => DialogManager.Instance;

    protected static ResourceManager Records => ResourceManager.Instance;

    protected static ClientDefine.Store.Player Player => Records.PlayerData!;

    /// <summary>The player as the next start of the game would find them.</summary>
    protected static ClientDefine.Store.Player Saved => ResourceManager.ReadPersistentFile<ClientDefine.Store.Player>("data/player.json");

    protected World World => stage.World;

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static string Words(SceneObject of) => string.Join(' ', of.GetAllBelow<Text>(hidden: false).Select(text => text.Text));

    protected static int Owned(IEnumerable<ClientDefine.Editor.BaseOwnedProperty> things, string id) =>
        things.FirstOrDefault(thing => thing.id == id)?.count ?? 0;

    /// <summary>Waits until a popup that was just opened stands.</summary>
    protected T Open<T>(T popup) where T : BaseDialog
    {
        World.Advance(0.6);
        return popup;
    }

    protected T Shown<T>() where T : BaseDialog => Assert.Single(World.FindAll<T>());

    protected bool IsShown<T>() where T : BaseDialog => World.FindAll<T>().Count > 0;

    /// <summary>Taps one of many that have the same name, as a row of a list, and waits for what it opens.</summary>
    protected void TapOn(SceneObject target, double wait = 0.5)
    {
        World.Advance(0.5);
        if (World.FindAll<ZodiziHouseScene.SideDrawer>().FirstOrDefault(drawer => drawer.Keeps(target)) is { IsOpen: false } closed)
        {
            stage.Tap(closed.Object.Need("btn_drawer/Button"));
            World.Advance(0.5);
        }

        stage.Tap(target);
        World.Advance(wait);
    }

    protected void TapNow(SceneObject target) => stage.Tap(target);

    protected void PressBack() => stage.PressBack();

    protected void Tap(BaseDialog popup, string button)
    {
        World.Advance(0.5);
        stage.Tap(popup.Object.FindDeep(button)!);
    }

    /// <summary>Goes into a level with the cats that it offers. What is explained before a day counts as read.</summary>
    protected void ChooseCats(double wait)
    {
        if (CatsController.LoadIntroductionLevel(GameController.Instance.GetLevel()) is { } explanation)
            CatsController.SaveFinished(CatsController.LevelIntroduction, explanation.id);

        TapOn(Shown<Review.CatSelectionDialog3>().Object.FindDeep("btn_ok")!, wait);
    }

    protected void Await(Func<bool> condition)
    {
        for (int tick = 0; tick < 600 && !condition(); tick++)
            World.Tick();

        Assert.True(condition());
    }

    protected void AssertShows(string picture, SceneObject image) => Assert.Same(World.Pictures.Load(picture), image.Get<Image>()!.Picture);
}
