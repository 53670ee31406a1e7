using System.Collections;
using System.Numerics;
using Engine;
using KVX;
using Review;

namespace ZodiziHouseScene;

/// <summary>
/// The corner where a cat minds the shop. The cat sits in the room; before it stand the progress of its hour and a pile of coins that grows
/// with it.
/// </summary>
internal sealed class ShopCatCorner(MainView view, SceneObject room, SceneObject widgets)
{
    private const int Piles = 3;

    private Routine? strayCoins;
    private int shownPile = -1;

    public void Show(bool show)
    {
        room.ActiveSelf = show;
        widgets.ActiveSelf = show;
        var ring = widgets.Need("Progress2");
        if (!view.World.Tweens.IsRunning(ring))
            ring.TurnTo(new Vector3(0, 0, -2), 1.8f).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);

        strayCoins ??= view.Run(AnimFlyHangupCoin());
    }

    /// <summary>Lets a coin rise from the pile now and then.</summary>
    private IEnumerator AnimFlyHangupCoin()
    {
        yield return Wait.Seconds(1);
        var coin = widgets.Need<Timeline>("coin_fly");
        while (true)
        {
            coin.Replay();
            yield return Wait.Seconds(Function.GetRandomNum(4, 8));
        }
    }

    public void ShowCat(bool show) => room.Need("Cat").ActiveSelf = show;

    /// <param name="catId">"" for none.</param>
    public void Seat(string catId)
    {
        var place = room.Need("Cat");
        VantorFunction.DestroyChildsImmediate(place);

        if (catId.Length > 0 && ResourceManager.GameStore.LoadCatHeadPrefab_Hangup(catId) is { } cat)
        {
            cat.SetParent(place, keepPlace: false);
            VantorFunction.ResetAllLayer(cat, place.Layer);
            cat.LocalPosition = Vector3.Zero;
            cat.LocalScale = new Vector3(0.25f, 0.25f, 1);
        }

        widgets.Write("Progress2/label", GameRule.Cat.GetCatName(catId) + "卖萌中");
    }

    /// <param name="left">The seconds left of the hour, or -1 when it is full.</param>
    public void ShowHour(int left)
    {
        // The full progress bar is an arc of 0.14 of a circle.
        const float whole = 0.14f, least = 0.01f, start = 27;
        int passed = left is >= 0 and <= CheckDataTool.Hour ? CheckDataTool.Hour - left : CheckDataTool.Hour;
        float share = (float)passed / CheckDataTool.Hour * whole + least;
        widgets.Need<Image>("Progress2/bar").FillAmount = share;
        widgets.Need("Progress2/end").LocalAngles = new(0, 0, start - (share * 360));

        int pile = Math.Min(passed * Piles / CheckDataTool.Hour + 1, Piles);
        if (pile == shownPile)
            return;

        shownPile = pile;
        widgets.Draw("coin", ResourceManager.GameStore.LoadHangupDeskCoin(pile));
        widgets.Draw("coin_shadow", ResourceManager.GameStore.LoadHangupDeskCoin(pile));
    }
}
