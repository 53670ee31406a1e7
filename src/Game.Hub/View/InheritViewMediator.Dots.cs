using Engine;
using KVX.Rule;
using SkiaSharp;
using static KVX.Rule.RedDot;

namespace Davo3VScene;

/// <summary>Red dots, and which entrances are open.</summary>
public abstract partial class InheritViewMediator
{
    /// <summary>How many dots are plainly seen at once, the leading one included.</summary>
    private const int DotsAwake = 3;

    /// <summary>The others are still there for whoever looks at their button.</summary>
    internal const byte RestingDot = 90;

    private static readonly DesktopPlace[] dotsWithoutEntrance =
    [
        DesktopPlace.CoinFund, DesktopPlace.Box, DesktopPlace.Purchase, DesktopPlace.LittleGame, DesktopPlace.Pan, DesktopPlace.Fishing,
        DesktopPlace.PlantBox, DesktopPlace.TV,
    ];

    /// <summary>
    /// The dots between which the eye would have to choose, from what earns again as soon as it is emptied to what may stay lit for weeks.
    /// The cat that greets the player speaks of the first ones. That of the shop comes before them, see <see cref="LeadTheEye"/>.
    /// </summary>
    private SceneObject[] DotsInOrder => field ??=
    [
        Ui.dotToYard, DotOn(Ui.btnDelivery), Ui.dotToHouse, DotOn(Ui.btnActivity), Ui.middleBox.Need("reddot"),
        DotOn(Ui.btnLuckWheel), .. Ui.drawers.Select(drawer => drawer.Object.Need("btn_drawer/reddot")),
        DotOn(Ui.btnLevelEntrance), DotOn(Ui.btnFood), DotOn(Ui.btnToy),
    ];

    private SceneObject[] DotsInBox => field ??= [DotOn(Ui.btnMail), DotOn(Ui.btnWaiter), DotOn(Ui.btnSetting)];

    public void UpdateReddot()
    {
        RedDot.ShowReddot(MainView.FindReddot(Ui.btnTask), false);
        foreach (var entrance in Entrances)
        {
            if (entrance.Dots is [var place, ..])
                RefreshReddot(place);
        }

        RefreshReddots(dotsWithoutEntrance);
        ArrangeEntrances();
        ShowWhatWaitsBeyondTheWall();
        LeadTheEye();
    }

    public void RefreshReddot(DesktopPlace pPlace)
    {
        bool waits = CheckReddot(pPlace);
        ShowReddot(pPlace, waits);

        if (pPlace == DesktopPlace.Purchase)
            YardGroundTool.Current?.Purchase.ShowAnimation(waits);
    }

    /// <param name="show">
    /// Whether the place's red dot is shown. Buttons that lead to several places ignore it, and ask all of these.
    /// </param>
    public void ShowReddot(DesktopPlace pPlace, bool show)
    {
        if (Activity.NameDic.ContainsKey(pPlace))
        {
            RedDot.ShowReddot(MainView.FindReddot(Ui.btnActivity), IsMainUIReddotShow());
            return;
        }

        switch (pPlace)
        {
            case DesktopPlace.RMBShop or DesktopPlace.Diamond:
                show = GetRMBShopReddot();
                break;
            case DesktopPlace.VIPCard or DesktopPlace.Card_Vip or DesktopPlace.Card_Special:
                show = GetCardReddot();
                break;
            case DesktopPlace.Activity:
                show = IsMainUIReddotShow();
                break;
            case DesktopPlace.Box:
                show = GetBoxReddot();
                break;
            case DesktopPlace.Email or DesktopPlace.EmployeeDesign or DesktopPlace.Setting:
                RedDot.ShowReddot(MainView.FindReddot(Ui.middleBox), GetBoxReddot());
                break;
            case DesktopPlace.TV:
                RedDot.ShowReddot(MainView.sceneViewHolder.ground?.Find("TV/redpoint"), show);
                break;
        }

        SceneObject? dot = DotOf(pPlace), second = null;
        mCenterRowTool?.OnShowReddot(pPlace, ref dot, ref second);
        RedDot.ShowReddot(dot, show);
        RedDot.ShowReddot(second, show);
    }

    public virtual void CheckOpenFunction()
    {
        foreach (var entrance in Entrances)
        {
            if (entrance.Lock is { } feature)
                CheckFunctionState(entrance.Button, feature);
        }

        CheckActivityGroupFunctionState(Ui.btnActivity);
        Array.ForEach(Ui.drawers, drawer => drawer.NoticeNewcomers());
        ArrangeEntrances();

        // A level that is played over the hub hides all of it, the line too, and brings it back as it was.
        if (view!.Object.Active)
            ChatLine.Show(Ui.bottom.Active);
    }

    /// <summary>Which entrances stand at the sides and which wait in the drawers follows from their dots and locks.</summary>
    private void ArrangeEntrances()
    {
        foreach (var drawer in Ui.drawers)
            drawer.Arrange();
    }

    /// <summary>The arrow to the yard tells of a harvest, the one to the cafe of goods, prizes and eggs.</summary>
    private void ShowWhatWaitsBeyondTheWall()
    {
        var yard = YardGroundTool.Current;
        RedDot.ShowReddot(Ui.dotToYard, yard != null && (yard.Plant.IsRipe || yard.Fishing.IsRipe));
        bool hasEgg = MiniGames.ClawMachine.Current?.Need("redpoint").ActiveSelf == true;
        RedDot.ShowReddot(Ui.dotToHouse, hasEgg || CheckReddot(DesktopPlace.Purchase) || CheckReddot(DesktopPlace.LittleGame));
        ShowWhatCalls(Ui.dotToYard, DragCameraScript.PlaceType.Yard);
        ShowWhatCalls(Ui.dotToHouse, DragCameraScript.PlaceType.Zodizi);
    }

    /// <summary>Gives an arrow's dot the picture of the thing to which the arrow leads.</summary>
    private void ShowWhatCalls(SceneObject dotOfArrow, DragCameraScript.PlaceType place)
    {
        var calling = YardGroundTool.Current?.DotsBehindArrowTo(place).FirstOrDefault(thing => thing.Dot is { Active: true });
        var bubble = dotOfArrow.Need("thing");
        bubble.ActiveSelf = calling?.Picture != null;
        if (calling?.Picture is { } picture)
            bubble.Need<Image>("icon").Picture = view!.World.Pictures.Find(picture);
    }

    /// <summary>
    /// One of the lit dots stands out, so that the player knows where to begin. The next ones are calm, and the rest fade until it is their
    /// turn. A finished task goes before all of them, and an open box before what lies beside it.
    /// </summary>
    private void LeadTheEye()
    {
        bool isLed = mTaskInfoTool is { AsksForTap: true };
        int awake = isLed ? 1 : 0;
        Ui.onward.Point(null, "");
        foreach (var dot in DotsInBox)
            Lead(dot, IsBoxOut && dot.Active);

        // At the top the shop's dot stays lit, and comes after all that the player can do.
        var shop = DotOn(Ui.btnShopInfo);
        bool isAtTop = ShopUnlock.IsAtTop;
        if (!isAtTop)
            Lead(shop, shop.Active);

        foreach (var dot in DotsInOrder)
        {
            Lead(dot, dot.Active);
            if (dot == Ui.dotToYard)
                LeadBehind(DragCameraScript.PlaceType.Yard, Ui.dotToHouse);
            else if (dot == Ui.dotToHouse)
                LeadBehind(DragCameraScript.PlaceType.Zodizi, Ui.dotToYard);
        }

        if (isAtTop)
            Lead(shop, shop.Active);

        // Whoever has followed an arrow finds the mark on what it told of. The arrow back shows that the player is there.
        void LeadBehind(DragCameraScript.PlaceType place, SceneObject dotBack)
        {
            bool isThere = dotBack.Parent!.Active;
            foreach (var (dot, picture) in YardGroundTool.Current?.DotsBehindArrowTo(place) ?? [])
            {
                if (dot == null)
                    continue;

                bool isFirst = !isLed;
                Lead(dot, isThere && dot.Active);
                if (isFirst && isLed)
                    Ui.onward.Point(dot, picture);
            }
        }

        void Lead(SceneObject dot, bool isSeen)
        {
            dot.Need("first").ActiveSelf = isSeen && !isLed;
            isLed |= isSeen;
            if (isSeen)
                dot.Get<Visual>()?.Tint = SKColors.White.WithAlpha(awake++ < DotsAwake ? byte.MaxValue : RestingDot);
        }
    }

    private static SceneObject DotOn(Button button) => button.Object.Need("reddot");

    private void RefreshReddots(params ReadOnlySpan<DesktopPlace> places)
    {
        foreach (var place in places)
            RefreshReddot(place);
    }

    private SceneObject? DotOf(DesktopPlace place) => place switch
    {
        DesktopPlace.Purchase => YardGroundTool.Current?.Purchase.reddotTrans,
        DesktopPlace.TV => YardTVTool.Reddot_house,
        DesktopPlace.Pan => YardGroundTool.Current?.Pan.reddotTrans,
        DesktopPlace.Fishing => YardGroundTool.Current?.Fishing.reddotTrans,
        DesktopPlace.PlantBox => YardGroundTool.Current?.Plant.reddotTrans,
        DesktopPlace.LittleGame => YardGroundTool.Current?.GameBox.reddotTrans,
        DesktopPlace.Box => MainView.FindReddot(Ui.middleBox),
        _ => MainView.FindReddot(ButtonOf(place)),
    };
}
