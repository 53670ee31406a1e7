using System.Collections;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

/// <summary>The coins that guests have left on a table, until the player takes them.</summary>
public sealed class CoinPile : Component
{
    private const int Parts = 4;
    private const float Reach = 1.5f;
    private const float GainTime = 2.1f;

    private readonly Queue<long> Aniline = [];
    private SceneObject jinbi = null!;

    [NotASetting]
    public long CoinCountNum { get; private set; }

    public int tableId { get; set; }

    /// <param name="animation">The amount pops up; several do so one after another.</param>
    public void AddCoins(long count, bool animation)
    {
        CoinCountNum += count;
        Show();
        if (!animation) return;
        Aniline.Enqueue(count);
        if (Aniline.Count == 1) Run(Animators());
    }

    /// <summary>Takes the coins: they fly to the counter and are the player's.</summary>
    public void Coin_Animation()
    {
        if (CoinCountNum <= 0) return;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Pickup_Money);
        long coins = CoinCountNum;
        CoinCountNum = 0;
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();
        income.data!.UpdateCoincome(tableId, -coins);
        income.Save();
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, coins, pNotifyText: false);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_GatherTipOnDesk, 1);
        Fly(coins);
        Show();
    }

    protected override void Created()
    {
        jinbi = Object.Need("jinbi");
        Object.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = Coin_Animation;
        Show();
    }

    protected override void Disabled()
    {
        Aniline.Clear();
        Object.Need("addmoney1").ActiveSelf = false;
    }

    private IEnumerator Animators()
    {
        var gain = Object.Need("addmoney1");
        for (; Aniline.TryPeek(out long count); Aniline.Dequeue())
        {
            gain.Need<WorldText>("text").Text = "+" + MoneyCostOutput.ToText(count);
            gain.ActiveSelf = true;
            gain.Get<Timeline>()!.Replay();
            yield return Wait.Seconds(GainTime);
        }
        gain.ActiveSelf = false;
    }

    private void Fly(long coins)
    {
        if (World.DrawOrder.CenterOnScreen(Object) is { } at)
        {
            var middle = new System.Numerics.Vector3((at - (World.Screen / 2)), 0);
            AnimationUtil.FlyMoney(middle, MoneyType.Gold, coins, startScale: 0.5f, endScale: 1, posMode: 2);
        }
    }

    /// <summary>The heap grows with what a minute of business brings.</summary>
    private void Show()
    {
        long unit = Math.Max(1, Calculate.GetHungupCoinIncome());
        int parts = CoinCountNum <= 0 ? 0 : CoinCountNum < unit ? 1 : CoinCountNum < 3 * unit ? 2 : CoinCountNum < 6 * unit ? 3 : Parts;
        // An empty table must not take the tap that is meant for who sits behind it.
        jinbi.ActiveSelf = parts > 0;
        Get<SphereCollider>()!.Radius = parts > 0 ? Reach : 0;
        for (int i = 0; i < Parts; i++)
        {
            jinbi.Need("jinbi" + (i + 1)).ActiveSelf = i < parts;
        }
    }
}
