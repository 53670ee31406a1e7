using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using Review;

namespace ZodiziHouseScene;

// The corner where a cat minds the shop, and the coins that fly from there.
public sealed partial class MainView
{
    private const float FlightTime = 1.2f;
    private const int Piles = 3;

    private SceneObject mHangupSpriteFrame = null!;
    private SceneObject mHangupUIFrame = null!;
    private Routine? mHangupCoinFlyCoroutine;
    private int mHangupCoinIndex = -1;

    /// <summary>Lets coins fly to the counter at the top of the house.</summary>
    /// <param name="pAfterDestory">Whether <c>pEnd</c> runs when the coins have arrived.</param>
    public static void FlyCoin(
        SceneObject pParent, Vector3 pFromPosition, int pCoinNum, float StartScale, float EndScale, bool pAfterDestory, Action? pEnd)
    {
        var flight = new FlyMoneyInfo
        {
            money = new(MoneyType.Gold, pCoinNum), fromPosition = pFromPosition, posMode = 2, startScale = StartScale, endScale = EndScale,
        };
        AnimationUtil.FlyNum(pParent, flight, GetCoinButtonUI().Position);
        if (pAfterDestory)
            VantorFunction.WaitThread(FlightTime, pEnd);
    }

    public void ShowHangup(bool show)
    {
        ShowWidget(mHangupSpriteFrame, show);
        ShowWidget(mHangupUIFrame, show);
        var ring = mHangupUIFrame.Need("Progress2");
        if (!World.Tweens.IsRunning(ring))
            ring.TurnTo(new Vector3(0, 0, -2), 1.8f).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);

        mHangupCoinFlyCoroutine ??= Run(AnimFlyHangupCoin());
    }

    /// <summary>Shows or hides the cat that minds the shop, together with its progress, its coins and its button.</summary>
    public void ShowHangupCat(bool show)
    {
        ShowWidget(mHangupSpriteFrame.Need("Cat"), show);
        foreach (string part in (string[])["Progress2", "coin", "coin_shadow", "CatClick"])
            ShowWidget(mHangupUIFrame.Need(part), show);
    }

    /// <param name="pCatId">"" for none.</param>
    public void SwitchHangupCat(string pCatId)
    {
        var place = mHangupSpriteFrame.Need("Cat");
        VantorFunction.DestroyChildsImmediate(place);

        if (pCatId.Length > 0 && ResourceManager.GameStore.LoadCatHeadPrefab_Hangup(pCatId) is { } cat)
        {
            cat.SetParent(place, keepPlace: false);
            VantorFunction.ResetAllLayer(cat, place.Layer);
            cat.LocalPosition = Vector3.Zero;
            cat.LocalScale = new Vector3(0.25f, 0.25f, 1);
        }

        mHangupUIFrame.Write("Progress2/label", GameRule.Cat.GetCatName(pCatId) + "卖萌中");
    }

    /// <param name="val">The seconds left of the hour, or -1 when it is full.</param>
    public void ShowHangupProgress(int val)
    {
        // The full progress bar is an arc of 0.14 of a circle.
        const float whole = 0.14f, least = 0.01f, start = 27;
        int passed = val is >= 0 and <= CheckDataTool.Hour ? CheckDataTool.Hour - val : CheckDataTool.Hour;
        float share = (float)passed / CheckDataTool.Hour * whole + least;
        mHangupUIFrame.Need<Image>("Progress2/bar").FillAmount = share;
        mHangupUIFrame.Need("Progress2/end").LocalAngles = new(0, 0, start - (share * 360));

        int index = Math.Min(passed * Piles / CheckDataTool.Hour + 1, Piles);
        if (index == mHangupCoinIndex)
            return;

        mHangupCoinIndex = index;
        mHangupUIFrame.Draw("coin", ResourceManager.GameStore.LoadHangupDeskCoin(index));
        mHangupUIFrame.Draw("coin_shadow", ResourceManager.GameStore.LoadHangupDeskCoin(index));
    }

    public void FlyHangupCoin(int coinNum, Action? pEnd) =>
        FlyCoin(mHangupUIFrame.Need("coin"), Vector3.Zero, coinNum, 0.3f, 0.8f, pAfterDestory: true, pEnd);

    private static SceneObject GetCoinButtonUI() => World.Current.Find("Canvas/UI/Frame_Top/btn_goldcoin/Image")!;

    private IEnumerator AnimFlyHangupCoin()
    {
        yield return Wait.Seconds(1);
        var coin = mHangupUIFrame.Need<Timeline>("coin_fly");
        while (true)
        {
            if (mHangupUIFrame.Need("coin").ActiveSelf)
                coin.Replay();

            yield return Wait.Seconds(Function.GetRandomNum(4, 8));
        }
    }
}
