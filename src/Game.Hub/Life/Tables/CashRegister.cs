using System.Collections;
using System.Globalization;
using Engine;

namespace Davo3VScene;

/// <summary>Shows takings over the cash register, one every three seconds. It pays nothing.</summary>
public sealed class CashRegister
{
    private const float Pause = 3;

    public SceneObject? shouyinji1 { get; private set; }

    public bool shouyinji1IsReady { get; private set; } = true;

    /// <summary>Each is an amount and a rate: "120_2".</summary>
    public Queue<string> shouyinjiCounts { get; } = [];

    /// <summary>What lies at the register; each amount takes one away.</summary>
    public Queue<SceneObject> BarObj2s { get; } = [];

    public void SetShouyinji(SceneObject? shop) => shouyinji1 = shop?.Find("shouyinji2");

    /// <summary>Works the queue off. A second run ends at once.</summary>
    public IEnumerator ShouyinjiWorking()
    {
        while (shouyinji1IsReady && shouyinjiCounts.TryDequeue(out string? taking))
        {
            shouyinji1IsReady = false;
            Show(taking.Split('_'));
            yield return Wait.Seconds(Pause);
            shouyinji1IsReady = true;
        }
    }

    /// <summary>Its routine has been stopped with the cafe's, perhaps in a pause.</summary>
    internal void Reset()
    {
        shouyinjiCounts.Clear();
        shouyinji1IsReady = true;
    }

    private void Show(string[] taking)
    {
        if (!long.TryParse(taking[0], out long amount) || amount <= 0 || !BarObj2s.TryDequeue(out var paid)) return;
        paid.Alive()?.Destroy();
        if (shouyinji1?.Find("money") is not { } display) return;
        var gain = display.Children is [var made, ..] ? made : display.World.Templates.Make(addmoney.Template, display);
        float.TryParse(taking[^1], CultureInfo.InvariantCulture, out float rate);
        gain.Get<addmoney>()!.Play(amount, taking.Length > 1 ? rate : 1);
    }
}
