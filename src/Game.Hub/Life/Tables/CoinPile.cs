using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

/// <summary>The coins that guests have left on a table, until the player takes them.</summary>
public sealed class CoinPile : Component
{
    private const float Reach = 1.5f;
    private const float GainTime = 2.1f;

    /// <summary>By the number of parts of the heap: how many coins fly.</summary>
    private static readonly int[] modes = [0, 3, 5, 7, 10];

    /// <summary>By the number of parts of the heap: how far the middle of what answers a tap lies above the table.</summary>
    private static readonly float[] middles = [0, 0, 0, 0.5f, 1.2f];

    private readonly Queue<long> Aniline = [];

    private float middle;

    [NotASetting]
    public long CoinCountNum { get; private set; }

    public int tableId { get; set; }

    /// <summary>Called when the player takes the coins.</summary>
    public Action? Taken { get; set; }

    /// <summary>The size of the heap, as the number of coins that fly when it is taken.</summary>
    public int jinbiMode { get; private set; } = 1;

    public bool IsCollectable => Get<SphereCollider>()!.Radius > 0;

    private SceneObject jinbi => Object.Need("jinbi");

    private addmoney animator1 => Object.Need<addmoney>("addmoney1");

    /// <summary>From a place on the screen to the same one on the forms' canvas, which counts from its middle.</summary>
    public Vector3 SetScreenPos(Vector2 pos) => new(pos - (World.Screen / 2), 0);

    /// <param name="animation">The amount pops up; several do so one after another.</param>
    public void AddCoins(long count, bool animation)
    {
        CoinCountNum += count;
        UpdateCoinDisplay();
        HideORShow(true);
        if (!animation || count == 0) return;
        Aniline.Enqueue(count);
        if (Aniline.Count == 1) Run(Animators());
    }

    /// <summary>
    /// A pile that can't be collected lets the tap through to whoever sits behind it. A high one answers up to its topmost coin, but
    /// never so far that it takes the taps of the next one.
    /// </summary>
    public void ReceiveCoin(bool canClick)
    {
        var touched = Get<SphereCollider>()!;
        touched.Centre = touched.Centre with { Y = middle };
        touched.Radius = canClick ? Reach : 0;
    }

    public void SetCoinOn()
    {
        if (CoinCountNum > 0) ReceiveCoin(true);
    }

    /// <summary>Shows or hides the pile. An empty one stays hidden.</summary>
    public void HideORShow(bool isAcative)
    {
        if (isAcative && CoinCountNum <= 0) return;
        jinbi.ActiveSelf = isAcative;
        ReceiveCoin(isAcative);
    }

    /// <summary>The heap grows with what a minute of business brings.</summary>
    public void UpdateCoinDisplay()
    {
        long unit = Math.Max(1, Calculate.GetHungupCoinIncome());
        int parts = CoinCountNum <= 0 ? 0 : CoinCountNum < unit ? 1 : CoinCountNum < 3 * unit ? 2 : CoinCountNum < 6 * unit ? 3 : 4;
        jinbiMode = modes[parts];
        middle = middles[parts];
        foreach (var (i, part) in jinbi.Children.Index()) part.ActiveSelf = i < parts;
    }

    /// <summary>Takes the coins: they fly to the counter and are the player's.</summary>
    public void Coin_Animation()
    {
        if (CoinCountNum <= 0) return;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Pickup_Money);
        long coins = UpdateBox(CoinCountNum);
        if (World.DrawOrder.CenterOnScreen(Object) is { } at)
        {
            AnimationUtil.FlyMoney(SetScreenPos(at), MoneyType.Gold, coins,
                startScale: 0.5f, endScale: 1, coinCount: jinbiMode, posMode: 2);
        }
        CoinCountNum = 0;
        Taken?.Invoke();
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_GatherTipOnDesk, 1);
        UpdateCoinDisplay();
        HideORShow(false);
    }

    protected override void Created()
    {
        Object.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = Coin_Animation;
        HideORShow(false);
    }

    protected override void Disabled()
    {
        Aniline.Clear();
        animator1.Object.ActiveSelf = false;
    }

    /// <summary>Moves coins from the table's record into the bag.</summary>
    private long UpdateBox(long count)
    {
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();
        income.data!.UpdateCoincome(tableId, -count);
        income.Save();
        return CalculateIncome.UpdateIncomeExtra("GoldExtra", count, notifyText: false);
    }

    private IEnumerator Animators()
    {
        for (; Aniline.TryPeek(out long count); Aniline.Dequeue())
        {
            animator1.Play(count);
            yield return Wait.Seconds(GainTime);
        }
        animator1.Object.ActiveSelf = false;
    }
}
