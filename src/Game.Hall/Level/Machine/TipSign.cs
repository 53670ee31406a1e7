using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>
/// The sign over the machine: by how much better materials have raised the day's tips, what that is worth, and how much more can be
/// reached.
/// </summary>
public sealed class TipSign : Component
{
    // What flies up begins below the sign, which hangs at the upper edge of the screen.
    private static readonly Vector3 beginOfFlight = new(0, -1.6f, -5);

    private const float CoinWidth = 0.24f, JumpHeight = 0.12f, JumpTime = 0.14f, JumpPause = 0.06f;
    private const int Step = 10, Most = 100;

    // After these days the player knows the rule, so the sign only shows while there is something to gain.
    private const int DaysOfRule = 5;

    private readonly List<SceneObject> coins = [];
    private SceneObject? beckoning;

    /// <summary>What the sign tells now, or null while it is hidden.</summary>
    private (int Raise, bool Invites)? shown;

    /// <summary>Whether the sign is hidden because there is nothing to gain. What is earned then still shows.</summary>
    private bool isResting;

    private static AudioManager Audio => AudioManager.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;

    public SceneObject Plate { get; set; } = null!;

    /// <summary>Says what there is to gain, or what was gained.</summary>
    public WorldText Words { get; set; } = null!;

    /// <summary>Says by how much the tips rise.</summary>
    public WorldText Sum { get; set; } = null!;

    /// <summary>The row of coins, one for each tenth that the tips can rise.</summary>
    public SceneObject Coins { get; set; } = null!;

    /// <summary>The place of a coin. Its child "full" is the coin, and "next" one that can be earned now.</summary>
    public Template Coin { get; set; } = null!;

    /// <summary>Flies up when a drink that raises the tips is made; has a text "words".</summary>
    public Template Flying { get; set; } = null!;

    /// <param name="raise">By how many per cent the tips rise in all, with what lies ready for the visitor.</param>
    /// <param name="invites">Whether there is time to make a better material.</param>
    public void Show(int raise, bool invites)
    {
        if (raise == 0 && !invites && GameController.Instance.GetLevel() > DaysOfRule)
        {
            Hide();
            isResting = true;
            return;
        }

        isResting = false;
        var now = (raise, invites);
        if (shown == now)
            return;

        if (raise > shown?.Raise)
            Audio.PlaySoundAsync(SoundAudioEnum.Material_ComposeContinueSound);

        shown = now;
        OrderScreen.Switch(Plate, true);
        Words.Text = WordsOf(raise, invites);
        Sum.Text = raise > 0 ? $"+{raise}%" : "";
        foreach (var (i, coin) in coins.Index())
            OrderScreen.Switch(coin.Need("full"), raise >= (i + 1) * Step);

        Beckon(invites ? coins.ElementAtOrDefault(raise / Step) : null);
    }

    public void Hide()
    {
        isResting = false;
        OrderScreen.Switch(Plate, false);
        shown = null;
    }

    /// <summary>
    /// Lets the coins jump, and the raise that a served drink has brought fly up. A sign that is hidden stays so: the player hasn't heard
    /// of the tips yet.
    /// </summary>
    /// <param name="raise">By how many per cent the drink raises the tips.</param>
    /// <param name="sum">By how many per cent they are raised in all.</param>
    public void Celebrate(int raise, int sum)
    {
        if (shown == null && !isResting)
            return;

        Show(sum, invites: false);
        if (raise <= 0)
            return;

        foreach (var (i, coin) in coins.Take(sum / Step).Index())
        {
            coin.MoveYTo(JumpHeight, JumpTime).After(i * JumpPause).Ease(Ease.OutQuad);
            coin.MoveYTo(0, JumpTime * 2).After((i * JumpPause) + JumpTime).Ease(Ease.OutBounce);
        }

        var flying = Flying.Make();
        GameUtility.SetAllChildLayer(flying, "Layer2");
        flying.Position = Object.Position with { Z = 0 } + beginOfFlight;
        flying.Need<WorldText>("words").Text = sum >= Most ? "小费翻倍啦" : $"小费 +{raise}%";
        Audio.PlaySoundAsync(SoundAudioEnum.Visitor_GetIncomeSound);
    }

    protected override void Created()
    {
        for (int i = 0; i < Most / Step; i++)
        {
            var coin = Coin.Make(Coins);
            coin.LocalPosition = new Vector3(i * CoinWidth, 0, 0);
            coins.Add(coin);
        }
    }

    private static string WordsOf(int raise, bool invites) => raise switch
    {
        >= Most => $"小费翻倍，多赚 {Visitors.CoinsOf(raise)} 金币",
        _ when invites => $"再高一级，多赚 {Visitors.CoinsOf(raise + Step) - Visitors.CoinsOf(raise)} 金币",
        > 0 => $"小费能多赚 {Visitors.CoinsOf(raise)} 金币",
        _ => "比要的高一级，小费+10%",
    };

    /// <summary>Lets a coin shimmer at the next place, to invite the player to earn it.</summary>
    private void Beckon(SceneObject? place)
    {
        if (place == beckoning)
            return;

        beckoning?.Need("next").StopTweens();
        beckoning?.Need("next").ActiveSelf = false;
        beckoning = place;
        if (place?.Need("next") is not { } next)
            return;

        next.ActiveSelf = true;
        next.FadeTo(1, 0.7f).From(0).Ease(Ease.InOutSine).Loop(mode: LoopMode.PingPong);
        next.ScaleTo(1.3f, 0.7f).From(0.9f).Ease(Ease.InOutSine).Loop(mode: LoopMode.PingPong);
    }
}
