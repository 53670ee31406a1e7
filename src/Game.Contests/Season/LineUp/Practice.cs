using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace ShopCompetitionScene;

/// <summary>What the player would field of a kind, and what to train for more points by the week's theme.</summary>
/// <param name="Best">The best piece as it is.</param>
/// <param name="Trained">The best one after its training, which may be another.</param>
internal sealed record Practice(OwnedInfo Best, OwnedInfo Trained)
{
    private const int TrainingPage = 2; // of the cat's dialog

    /// <summary>The points that the training brings; 0 when nothing can be trained before the shop rises.</summary>
    public long Gain => Trained.totalExperience - Best.totalExperience;

    private bool IsCat => Best.requireType == RequireType.Cat;

    private string Target => $"{(IsCat ? "训练" : "改良")}到{Trained.level}级";

    /// <summary>What to do, without its gain.</summary>
    public string Advice => $"把「{Trained.name}」{Target}";

    /// <summary>One for each kind of which the player has something: drinks, desserts and cats.</summary>
    public static List<Practice> All()
    {
        var now = LineUpOffer.ListsOf(LineUpOffer.Make(SeasonProxies.Season));
        var later = LineUpOffer.ListsOf(LineUpOffer.Make(SeasonProxies.Season, new Training()));
        return [.. now.Zip(later).Where(lists => lists.First.Count > 0).Select(lists => new Practice(lists.First[0], lists.Second[0]))];
    }

    /// <summary>Tells what the player has, and leads to what is worth training.</summary>
    public void Explain()
    {
        string best = $"「{Best.name}」最高，{Best.totalExperience}分。";
        if (Gain > 0)
        {
            string advice = Trained.id == Best.id ? Target : Advice;
            Base.PopupMessage(
                $"{best}\n{advice}，能得{Trained.totalExperience}分。", "知道了", IsCat ? "去训练" : "去改良", null, Begin);
        }
        else
        {
            ShopCompetitionDataProxy.ShowMessage($"{best}\n{(ShopUnlock.IsTop(Best.level) ? "已经练到顶啦！" : "店铺升级以后，还能再练。")}");
        }
    }

    /// <summary>Opens the page on which the piece is trained.</summary>
    public void Begin()
    {
        if (IsCat)
            Open(Davo3VScene.Define.UI.CatDetailDialog, new CatDetailInputData { catId = Trained.id, status = TrainingPage });
        else
            Open(Davo3VScene.Define.UI.FoodUpgradeDialog, Trained.id);
    }

    private static void Open(string dialog, object data) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog, data);
}
