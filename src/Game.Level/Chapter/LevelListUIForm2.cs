using System.Collections;
using Engine;
using QVFW;

namespace LevelScene;

/// <summary>A chapter as a road with a spot for each level, above its three star boxes. Levels are played while it is open.</summary>
public sealed class LevelListUIForm2 : PowerForm
{
    private SceneObject? road;
    private List<LevelItem2> spots = [];
    private Routine? walk;

    public Action<int>? SelectLevelAction { get; set; }

    public Action<RewardStarType>? OpenBoxAction { get; set; }

    public Action? NavigationReturnButtonAction { get; set; }

    public Action? NextChapterAction { get; set; }

    public Action? BuyPowerAction { get; set; }

    public void ShowView(LevelListData2 data)
    {
        walk?.Stop();
        if (road == null)
        {
            road = World.Templates.Make(data.mapTemplate, Part("Map"));
            var slots = road.Part("LevelList").Children.Take(data.itemDatas.Count);
            spots = [.. slots.Select(slot => World.Templates.Make(@"LevelScene\UIPrefabs\SmallLevel", slot).Get<LevelItem2>()!)];
        }

        foreach (var (spot, level) in spots.Zip(data.itemDatas))
            spot.ShowView(level);

        // In a finished chapter the marker rests on the last level.
        int playable = data.itemDatas.FindIndex(level => level.state == ChallengeState.Playing) + 1;
        Marker.SetLevel(playable > 0 ? playable : spots.Count, playable > 0 ? playable : spots.Count);
        Object.Paint("Place", data.placeImage);
        Object.Write("TitleText", $"{data.bigLevel} · {LevelProxies.Need<LevelMainDataProxy>().GetBigLevelTitle(data.bigLevel)}");
        ChapterProgress.SetStarCount(Object, data.owenStar);
        ShowBoxes(data);
    }

    /// <summary>Leads on to the next place, or tells what the shop still needs for it.</summary>
    /// <param name="next">None while levels of this place are left to win, and after the last place.</param>
    public void ShowWayOn(BigLevelInfo? next)
    {
        bool isClosed = next?.state == BigLevelState.Lock;
        Object.Show("NextButton", next != null && !isClosed);
        Object.Show("NextSign", isClosed);
        if (isClosed)
            Object.Write("NextSign/Text", $"下一站：{next!.name}\n店铺升到{next.shopLevel}级就开门");
    }

    public void ShowBoxes(LevelListData2 data) =>
        Array.ForEach(StarBoxes.All, type => Part(ChapterProgress.ButtonOf(type)).Get<BoxRewardButton>()!.SetItemData(data.BoxOf(type)!));

    /// <summary>Opens the next level, and the cat walks there. Both wait for the card of a new customer, which would hide them.</summary>
    public void ShowUpdateLevelAnimate(int from, int to)
    {
        walk?.Stop();
        Marker.SetLevel(from, from);
        walk = Run(WalkOn(from, to));
    }

    /// <summary>Shows what a box holds.</summary>
    public void ShowTip(BoxRewardData box) =>
        ShowRewardTool.ShowTip(Object, RewardInfo.ViewOf(box.rewardList), Part(ChapterProgress.ButtonOf(box.starType)));

    private IEnumerator WalkOn(int from, int to)
    {
        yield return Wait.While(() => UIManager.GetInstance().FrontPopup != this);
        spots[to - 1].ShowUnLockAnimate();
        Marker.SetLevel(from, to);
    }

    private levelPlayer Marker => road!.Part("Player").Get<levelPlayer>()!;

    protected override void InitForm()
    {
        StandAsPage(UIFormLucenyType.Lucency);
        PlayPhase.Register();
        AtEnd(PlayPhase.Remove);
        Own(new LevelListUIFormMediator2(this));
        Listen<int>(ProConst.MessageName.MESSAGE_SmallLevel, index => SelectLevelAction?.Invoke(index));
        OnClick("BackButton", CloseSound, () => NavigationReturnButtonAction?.Invoke());
        OnClick("NextButton", OpenSound, () => NextChapterAction?.Invoke());
        OnClick("PowerButton", OpenSound, () => BuyPowerAction?.Invoke());

        foreach (var type in StarBoxes.All)
            OnClick(ChapterProgress.ButtonOf(type), OpenSound, () => OpenBoxAction?.Invoke(type));
    }
}
