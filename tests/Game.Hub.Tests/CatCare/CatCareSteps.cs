using System.Numerics;
using System.Text.RegularExpressions;
using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Feeds the cat that is nearest to the level asked for, and cooks when the snacks run out.</summary>
public sealed class TrainCatStep : TaskStep
{
    private static CatDetailViewData Shown => ProxyCollection.GetFacade().InstanceProxy<CatDetailViewDataProxy>().data;

    /// <summary>From the catalogue of cats to the page of the first one. The coffee shop's were there before the other's.</summary>
    public static void OpenFirstCat(JourneyPlayer player)
    {
        player.TryTap("shopToggleGroup/Zodizi");
        player.Tap("gridView/Viewport/Content/0", 1);
    }

    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_TrainCat or TaskType.Owned_Cat_Level
        or TaskType.Count_Cat_Interact_FeedSnacks or TaskType.Count_Cat_Interact;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        var bag = ProxyCollection.bagProxy.data;
        if (!bag.ownedSnacks.datas.Exists(snack => snack.count > 0))
        {
            CookSnacksStep.Cook(player);
            return;
        }

        // The one about playing with cats leads to a cat that may have nothing to say. Those who are trained come also then.
        if (KindOf(task) == TaskType.Count_Cat_Interact)
            player.Tap("btn_Cat", 1);
        else if (!YardWork.Arrive(player))
            return;

        if (!player.Dialogs.Contains(Davo3VScene.Define.UI.CatDetailDialog))
            OpenFirstCat(player);

        // A popup can lie over the arrows, which then turn no page.
        int cats = bag.ownedCat.datas.Count;
        for (int turned = 0; turned < cats && player.TryTap("buttonPanel1/LeftButton"); turned++)
        { }

        int goal = KindOf(task) == TaskType.Owned_Cat_Level ? LevelAskedBy(task) : ShopUnlock.Level;
        for (int turned = 0; turned < cats && Shown.level >= goal && player.TryTap("buttonPanel1/RightButton"); turned++)
        { }

        // Cats that the player may not train yet have no such button.
        if (!player.TryTap("DevelopButton"))
            return;

        player.TryTap("closeButton");
        for (int meals = 0; meals < 20 && Shown.level < goal && Shown.snacksList.Count > 0; meals++)
        {
            player.Tap("btn_AutoAdd");
            if (Shown.selectSnacksList.Count == 0)
                return;

            player.Tap("btn_feed", 1);
            if (KindOf(task) != TaskType.Owned_Cat_Level)
                return;
        }
    }

    private static int LevelAskedBy(TaskOutput task) => int.Parse(Regex.Match(task.content, @"(\d+)\D*$").Groups[1].Value);
}

/// <summary>Dresses the cat that the task names, or else the first one. Buys a cloth if none is free in the wardrobe.</summary>
public sealed class DressCatStep : TaskStep
{
    private static CatChangeClothViewData Shown => ProxyCollection.GetFacade().InstanceProxy<CatChangeClothViewDataProxy>().data;

    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Owned_Cat_DressClothes;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (!YardWork.Arrive(player))
            return;

        // A task that names a cat leads to its page.
        if (!player.TryTap("ChangeClothButton", 1))
        {
            TrainCatStep.OpenFirstCat(player);
            if (GuideCommand.GetCurrentGuide() != GuideType.None)
                return;

            player.Tap("ChangeClothButton", 1);
        }

        var tasks = ProxyCollection.taskSourceProxy;
        var row = tasks.GetShopTask(task.id);
        string wanted = tasks.GetParamValue(row?.param1);
        if (wanted.Length > 0)
            TurnTo(player, wanted);

        string piece = tasks.GetParamValue(row?.param2);
        int free = Shown.clothList.FindIndex(cloth => cloth.unUsedCount > 0 && (piece.Length == 0 || cloth.id == piece));
        if (free >= 0)
        {
            PutOn(player, $"cloth{free}/touchArea");
            return;
        }

        player.Tap("GoShopButton", 1);
        YardWork.Buy(player, GoodsBigType.CatCloth);
    }

    /// <summary>A full wardrobe is longer than its shelf.</summary>
    private static void PutOn(JourneyPlayer player, string cloth)
    {
        var shelf = player.PlaceOf(player.Seen("bottomPanel/ScrollView_TopToBottom")!);
        for (int pages = 0; pages < 10 && !player.TryTap(cloth); pages++)
        {
            player.Drag(shelf, shelf + new Vector2(0, 200));
            player.Wait(0.5);
        }
    }

    private static void TurnTo(JourneyPlayer player, string cat)
    {
        while (Shown.id != cat && player.TryTap("buttonPanel/LeftButton"))
        { }
        while (Shown.id != cat && player.TryTap("buttonPanel/RightButton"))
        { }
    }
}
