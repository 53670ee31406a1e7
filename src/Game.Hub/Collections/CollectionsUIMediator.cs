using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;
using Zodizi;

namespace Dialog3D;

/// <summary>The collection. Each page has nine places, and some are still empty.</summary>
public sealed class CollectionsUIMediator : BaseDialogMediator<CollectionsUI>
{
    private const int Booths = 9;
    private const int Marks = 3;

    private static readonly SKColor silhouette = new(0, 0, 0, 0x50);
    private static readonly string[] skillContent = ["", "店铺小费增加", "顾客点单经验增加", "猫咪升级爱心减少", "餐品升级经验减少"];
    private static readonly string[] limitColours = ["#53B48A", "#438AD5", "#F6642A"];

    private CollectionsUIData mCollectionsData = null!;

    public CollectionsToggleAdapter? mToggleAdapter { get; private set; }

    public int nowShowPage { get; private set; }

    public int nowPageGainCollectionsCount { get; private set; }

    public override Dictionary<string, Type> ListCommand() =>
        new() { [Define.Command.Collections_TogglePage] = typeof(ToggleCollectionsCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Collections_Init] = told => mCollectionsData = (CollectionsUIData)told.Body!,
        [Define.Notify.Collections_ChangePage] = told => ShowDefaultPageCollections((int)told.Body!),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.backButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendDisposableCommand<InitCollectionsCommand>();
        mToggleAdapter = new CollectionsToggleAdapter(view.Toggle);
        foreach (var (page, tab) in view.Toggle.Object.Children.Index())
            ShowCount(tab, ItemsOf(page).Count(item => item.gained));
    }

    /// <summary>Tells on a tab how many dolls its page has, so that a newly won one is found without leafing through all pages.</summary>
    private static void ShowCount(SceneObject tab, int gained)
    {
        tab.Need("count").ActiveSelf = gained > 0;
        tab.Need<Text>("count/Text").Text = $"{gained}";
    }

    private List<CollectionsData> ItemsOf(int page) => [.. mCollectionsData.collectionsData.Skip(page * Booths).Take(Booths)];

    private void ShowDefaultPageCollections(int page)
    {
        var items = ItemsOf(page);
        nowShowPage = page;
        nowPageGainCollectionsCount = items.Count(item => item.gained);

        foreach (var (i, item) in items.Index())
            ShowBooth(view.Collections.Need($"collections{i}"), item);

        foreach (var (i, skill) in mCollectionsData.skillProxy.GetAGroupSkillInfoByPage(page).Index())
            ShowSkill(view.Skills.Children[i], skill, limitColours[i]);
    }

    private static void ShowBooth(SceneObject booth, CollectionsData item)
    {
        var icon = booth.Need<Image>("icon");
        icon.Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Collections, item.id);
        icon.Tint = item.gained ? SKColors.White : silhouette;

        var egg = booth.Need<Image>("egg");
        egg.Object.ActiveSelf = !item.gained;
        egg.Source = $"CatchDollScene/Textures/egg{item.info.egg}";

        int level = item.gained ? item.info.level : 0;
        for (int i = 1; i <= Marks; i++)
        {
            var mark = booth.Need<Image>($"level/{i}");
            mark.Object.ActiveSelf = level > Marks - i;
            if (level > 0)
                mark.Picture = Rule.Load("CatchDollScene/Textures/", $"level{level}");
        }
    }

    private void ShowSkill(SceneObject line, CollectionsSkillSourceInfo skill, string colour)
    {
        string[] effect = skill.result.Split(',');
        line.Need("bg").ActiveSelf = line.Need("sign").ActiveSelf = nowPageGainCollectionsCount < skill.limit;
        line.Need<Text>("effect").Text = $"{skillContent.ElementAtOrDefault(Cell.Number(effect[0]))}{effect.ElementAtOrDefault(1)}%";
        line.Need<Text>("condition").Text = $"收藏<color={colour}>{skill.limit}</color>个小物件";
    }
}
