using System.Collections;
using System.Globalization;
using Engine;

namespace Davo3VScene;

/// <summary>Shows takings over the cash register, one every three seconds. It pays nothing.</summary>
public sealed class CashRegister
{
    private const float Pause = 3;

    /// <summary>The cash register of the open shop; null where it has none.</summary>
    public SceneObject? shouyinji1 { get; private set; }

    /// <summary>Whether no amount is being shown.</summary>
    public bool shouyinji1IsReady { get; private set; } = true;

    /// <summary>The amounts that are still to be shown, each with its rate: "120_2".</summary>
    public Queue<string> shouyinjiCounts { get; } = [];

    /// <summary>The things that lie at the register. Each amount that is shown removes one.</summary>
    public Queue<SceneObject> BarObj2s { get; } = [];

    public void SetShouyinji(SceneObject? shop) => shouyinji1 = shop?.Find("shouyinji2");

    /// <summary>Shows the waiting amounts one after another. Does nothing while an earlier call is still at it.</summary>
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

    /// <summary>
    /// Makes the register ready again after all routines of the cafe were stopped, which may have interrupted
    /// <see cref="ShouyinjiWorking"/>.
    /// </summary>
    internal void Reset()
    {
        shouyinjiCounts.Clear();
        shouyinji1IsReady = true;
    }

    private void Show(string[] taking)
    {
        if (!long.TryParse(taking[0], out long amount) || amount <= 0 || !BarObj2s.TryDequeue(out var paid))
            return;

        paid.Alive()?.Destroy();
        if (shouyinji1?.Find("money") is not { } display)
            return;

        var gain = display.Children is [var made, ..] ? made : display.World.Templates.Make(addmoney.Template, display);
        float.TryParse(taking[^1], CultureInfo.InvariantCulture, out float rate);
        gain.Get<addmoney>()!.Play(amount, taking.Length > 1 ? rate : 1);
    }
}
