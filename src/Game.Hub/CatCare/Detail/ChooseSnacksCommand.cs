using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Changes which snacks are chosen. Their experience may bring the cat to the shop's level, but not past it.</summary>
public abstract class ChooseSnacksCommand : CatDetailCommand
{
    public const int MostSnacks = 4;

    protected const string TooManySnacks = "哎呀，零食太多了，经验已经超出最大值了，没法再添加啦！";

    private const string AtTop = "这只猫咪已经满级啦！";
    private const string ShopTooLow = "哎呀呀，您的店铺等级太低了\n无法继续升级猫咪，快去升级店铺吧！";

    /// <summary>Why a cat of this level learns nothing from snacks; null when it does.</summary>
    protected string? LevelRefusal =>
        Levels.GetLevelDataById(Shown.level).isMax ? AtTop
        : Shown.level >= ShopUnlock.Level ? ShopTooLow
        : null;

    /// <summary>The experience within its level that the cat would have after eating.</summary>
    protected int Gathered => Shown.likable + Shown.addLikable;

    /// <summary>The experience that brings the cat to the shop's level. A cat that has gathered more gets no further snacks.</summary>
    protected int ToReachShopLevel => ExpThrough(ShopUnlock.Level - 1);

    protected static int WorthOf(SnacksViewData card) => card.exp * card.multiple;

    /// <summary>Whether the cat stays at the shop's level or below when it eats this snack, too.</summary>
    protected bool Fits(SnacksViewData card) => Gathered + WorthOf(card) < ExpThrough(ShopUnlock.Level);

    protected void Choose(SnacksViewData card, bool isChosen)
    {
        card.isChecked = isChosen;
        if (isChosen)
            Shown.selectSnacksList.Add(card);
        else
            Shown.selectSnacksList.Remove(card);

        Shown.addLikable = Shown.selectSnacksList.Sum(WorthOf);
    }

    protected void Refuse(string reason) => PopuInitDataCommand.Show(reason);

    private CatLevelSourceDataProxy Levels => Facade.InstanceProxy<CatLevelSourceDataProxy>();

    /// <summary>The experience that takes the cat from the beginning of its level to the end of another.</summary>
    private int ExpThrough(int level) => Levels.GetExpByLevel(Shown.level, level);
}

/// <summary>Chooses a snack for the training of a cat, or takes it back.</summary>
public sealed class ClickSnacksCommand : ChooseSnacksCommand
{
    private const string TooLarge = "哎呀，材料太多了，经验已经超出最大值了，没法再添加啦！";

    public override void Execute(INotification notification)
    {
        string id = ((SnacksViewData)notification.Body!).id;
        QVFW.Log.ShowDebugLog("ClickSnacksCommand itemData" + id, DebugLevel.Info, GetType());
        if (Shown.snacksList.Find(card => card.id == id) is not { } card)
            return;

        if (!card.isChecked && WhyNot(card) is { } reason)
        {
            Refuse(reason);
            return;
        }

        if (card.isChecked || Shown.selectSnacksList.Count < MostSnacks)
            Choose(card, !card.isChecked);

        Show(Shown, Define.Notify.CatDetail_ClickSnacks);
    }

    /// <summary>Says why a snack can't be chosen; null when it can.</summary>
    private string? WhyNot(SnacksViewData card)
    {
        if (LevelRefusal is { } reason)
            return reason;
        if (Gathered > ToReachShopLevel)
            return TooManySnacks;

        return Fits(card) ? null : TooLarge;
    }
}

public sealed class RemoveClickedSnacksCommand : ChooseSnacksCommand
{
    public override void Execute(INotification notification)
    {
        Shown.snacksList.ForEach(card => Choose(card, false));
        Show(Shown, Define.Notify.CatDetail_RemoveClickedSnacks);
    }
}
