using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

public enum FishingState
{
    Busy = 0, RodReady = 1, Waiting = 2, Bite = 3, Reeling = 4, NetReady = 11, NetFlying = 12, Netting = 13, Pulling = 40
}

/// <summary>
/// The parts that both versions of the fishing game have in common. The player chooses a bait or the net, and does all else with one
/// button, whose effect depends only on the state.
/// </summary>
public abstract partial class FishingGame : Zodizi.BaseDialog
{
    /// <summary>Some of the baits by their numbers, and the net, which stands in the same list.</summary>
    internal const int RedWorms = 2, SecretBait = 4, Net = 5;

    /// <summary>What the player has run out of.</summary>
    protected const int NoBait = 1, NoNet = 2;

    private const string RootTemplate = "Prefabs/Yard/Fishing/FishingRoot";

    // Drawn above the pond, and below a fish that flies into the bag.
    private const int CanvasOrder = 50;

    /// <summary>Whether the main button shows the picture of a turn again when the player lets go of it.</summary>
    private bool buttonUp;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>The state in which the player can cast the chosen rod or net.</summary>
    private FishingState Ready => BaitNow == Net ? FishingState.NetReady : FishingState.RodReady;

    /// <summary>The texts that show how many baits of each kind, and how many nets, the player has.</summary>
    public Text[] BaitDisplay { get; set; } = [];

    public Button[] SwtichBaitOrNet { get; set; } = [];

    /// <summary>The backgrounds of the chosen button and of the others.</summary>
    public string[] swtichOrUnswtich { get; set; } = [];

    public Button Button_0 { get; set; } = null!;

    /// <summary>The pictures of the main button, at rest and during a turn.</summary>
    public string[] buttons { get; set; } = [];

    /// <summary>The labels of the main button: before and during a turn with the rod, before and during one with the net.</summary>
    public string[] buttonsWenzi { get; set; } = [];

    /// <summary>The pictures of the fish.</summary>
    public string[] fishs { get; set; } = [];

    /// <summary>The templates of landed fish that keep still, by the fish's number.</summary>
    public Template[] fishsInYuTang { get; set; } = [];

    /// <summary>The templates of landed fish that move, by the fish's number.</summary>
    public Template[] fishsOutYuTang { get; set; } = [];

    /// <summary>The words that grade a pull, from the best to a miss.</summary>
    public string[] wenzi { get; set; } = [];

    /// <summary>The outline colours of these words.</summary>
    public SkiaSharp.SKColor[] WordColors { get; set; } = [];

    public Text FishingDegree { get; set; } = null!;

    [NotASetting]
    public FishingState fishing_state { get; protected set; }

    /// <summary>The chosen bait from 1 to 4, or the net.</summary>
    [NotASetting]
    public int BaitNow { get; private set; } = 1;

    /// <summary>The bait or net for which the player has come; 0 for any.</summary>
    internal int WantedBait { get; set; }

    /// <summary>How many baits of each kind the player has, and in the last place how many nets.</summary>
    public int[] BaitNum { get; } = new int[Net];

    protected FishingScene Scene { get; private set; } = null!;

    protected abstract SceneObject FishBag { get; }

    /// <summary>The panel that tells the player that there is no bait or net.</summary>
    protected SceneObject Notice => Object.Need("muYou");

    /// <summary>The camera below which the pond is built.</summary>
    protected abstract SceneObject SceneCamera { get; }

    protected static Store.PlayerBag Bag => Instance.PlayerData!.bag;

    protected override void OnDialogAwake()
    {
        AddClick_Back("fishingClose");

        // The game is about timing, so a press counts at once, and however soon it follows the last one.
        var touch = PointerListener.Of(Button_0.Object);
        touch.Pressed += _ => Click_Fishing();
        touch.Released += _ => ClickUp_Fishing();

        foreach (var (place, choice) in SwtichBaitOrNet.Index())
        {
            ThingCell.SetItemPicture(choice.Object, Ware.Bait, $"{place + 1}");
            choice.Clicked.Add(() => Click_SwtichBait1(place));
        }
    }

    protected override void OnDialogStart()
    {
        InitView();
        fishing_state = FishingState.RodReady;
        ShowChoice();
        PointAtBait();
        ShowButton(isBusy: false);
        FishingScene.Switch(Scene.SprayOnce, false);
        FishingScene.Switch(Scene.SprayLoop, false);
    }

    protected virtual void InitView()
    {
        Scene = new FishingScene(LoadSpriteRootUI());
        Play(SoundAudioEnum.Fish_EnterSound);
        Scene.FishGod.Object.LocalAngles = default;
        GetNumberOfBaitsInWarehouse();
    }

    protected SceneObject LoadSpriteRootUI()
    {
        var root = VantorFunction.InstantiatePrefab(RootTemplate)!;
        root.SetParent(SceneCamera, keepPlace: false);
        root.LocalPosition = new(0, 0, 10);
        root.LocalScale = System.Numerics.Vector3.One;
        VantorFunction.ResetAllChildLayer(root, SceneCamera.Layer);
        DialogCanvas.Order = CanvasOrder;
        return root;
    }

    public void GetNumberOfBaitsInWarehouse()
    {
        for (int place = 0; place < Net; place++)
        {
            BaitNum[place] = Util.GetListDataById($"{place + 1}", Bag.ownedFishFoods)?.count ?? 0;
            ThingCell.SetItemNum(SwtichBaitOrNet[place].Object, BaitNum[place]);
        }

        BaitsNumDisplay();
    }

    public void BaitsNumDisplay()
    {
        foreach (var (place, label) in BaitDisplay.Index())
            label.Text = $"{BaitNum[place]}";
    }

    /// <summary>
    /// Lets the bait hop for which the player has come, or else the first one that is there. Each visit begins with the first bait, which
    /// needs no hint.
    /// </summary>
    private void PointAtBait()
    {
        int place = WantedBait > 0 ? WantedBait - 1 : Array.FindIndex(BaitNum, count => count > 0);
        if (place > 0)
            SwtichBaitOrNet[place].Object.PunchScale(new(0.3f), 1).After(0.6f);
    }

    /// <param name="s">The place of the button: 0 to 3 are baits, 4 is the net.</param>
    public void Click_SwtichBait1(int s)
    {
        if (fishing_state is not (FishingState.RodReady or FishingState.NetReady))
            return;

        BaitNow = s + 1;
        Play(SoundAudioEnum.Fish_SelectBaitSound);
        ShowChoice();
        fishing_state = Ready;
        ShowButton(isBusy: false);
        Chosen();
    }

    /// <summary>Called when the player has chosen another bait, or the net.</summary>
    protected virtual void Chosen() { }

    private void ShowChoice()
    {
        foreach (var (place, choice) in SwtichBaitOrNet.Index())
            choice.Object.Need<Image>("bg").Source = swtichOrUnswtich[place + 1 == BaitNow ? 0 : 1];
    }

    /// <summary>Shows the main button, during a turn or ready for the next one.</summary>
    protected void ShowButton(bool isBusy)
    {
        buttonUp = false;
        Button_0.Object.Get<Image>()!.Source = buttons[isBusy ? 1 : 0];
        Button_0.Object.Children[0].Get<Text>()!.Text = buttonsWenzi[(BaitNow == Net ? 2 : 0) + (isBusy ? 1 : 0)];
    }

    public void Click_Fishing()
    {
        bool isShort = BaitNum[BaitNow - 1] < 1;
        switch (fishing_state)
        {
            case FishingState.RodReady or FishingState.NetReady when isShort:
                Run(MuYouBaits(BaitNow == Net ? NoNet : NoBait));
                break;
            case FishingState.RodReady:
                CastRod();
                break;
            case FishingState.Waiting:
                PullEarly();
                break;
            case FishingState.Bite when IsBiting:
                StartReeling();
                break;
            case FishingState.Reeling:
                JudgeToInTarget();
                break;
            case FishingState.NetReady:
                CastNet();
                break;
            case FishingState.Netting:
                HoldButton();
                Run(JudgeToInNet());
                break;
        }
    }

    /// <param name="mu"><see cref="NoBait"/> or <see cref="NoNet"/>.</param>
    protected abstract IEnumerator MuYouBaits(int mu);

    /// <summary>Begins a turn. Its bait or net is gone with the cast, also for a player who leaves in the middle.</summary>
    private void Spend(AchievementType statistic)
    {
        GameStore.BuyFishFood($"{BaitNow}", -1, pAutoSave: true);
        Count(statistic);
        Count(AchievementType.Count_Yard_fishing);
        Notice.ActiveSelf = false;
        BaitNum[BaitNow - 1]--;
        BaitsNumDisplay();
        ShowButton(isBusy: true);
    }

    protected virtual void Count(AchievementType statistic) { }

    /// <summary>Lets the button look pressed until the player lets go of it.</summary>
    protected void HoldButton()
    {
        buttonUp = true;
        Button_0.Object.Get<Image>()!.Source = buttons[0];
    }

    public void ClickUp_Fishing()
    {
        if (buttonUp)
            Button_0.Object.Get<Image>()!.Source = buttons[1];
    }

    public IEnumerator FishInBag()
    {
        FishBag.ActiveSelf = true;
        yield return Wait.Seconds(0.2f);
        FishBag.ActiveSelf = false;
    }

    protected static void Play(string sound) => Audio.PlaySoundAsync(sound);

    /// <summary>Stops the sound of the reel, which would go on otherwise.</summary>
    protected override void OnDialogDestroy() => StopReel();
}
