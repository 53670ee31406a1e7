using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace ShopCompetitionScene;

/// <summary>What the player would field of a kind, and what to train for more points by the week's theme.</summary>
/// <param name="Best">The best piece as it is.</param>
/// <param name="Trained">The one that is most worth training, as it is then. It may be another.</param>
/// <param name="LaterGain">The points that the training brings in the next grade, which may look at something else.</param>
/// <param name="Cost">The experience that the training takes.</param>
internal sealed record Practice(OwnedInfo Best, OwnedInfo Trained, long LaterGain, long Cost)
{
    private const int TrainingPage = 2; // of the cat's dialog

    /// <summary>What is of use in the next grade, too, is preferred to something that brings up to so many times as much.</summary>
    private const double WorthOfLasting = 1.25;

    /// <summary>The rare ingredient that the training takes; null where the others do.</summary>
    private string? Rare { get; init; }

    /// <summary>What the piece would score if all that is rare went into it as well; 0 where nothing is.</summary>
    private long RareScore { get; init; }

    /// <summary>The points that the training brings; 0 when nothing that the player has would bring any.</summary>
    public long Gain => Trained.totalExperience - Best.totalExperience;

    /// <summary>How useful the training is, now and after the next rise.</summary>
    public long Use => Gain > 0 ? Gain + LaterGain : 0;

    private bool IsCat => Best.requireType == RequireType.Cat;

    private string Target => $"{(Rare == null ? "" : $"用「{Rare}」")}{(IsCat ? "训练" : "改良")}到{Trained.level}级";

    /// <summary>What to do, without its gain.</summary>
    public string Advice => $"把「{Trained.name}」{Target}";

    /// <summary>One for each kind of which the player has something: drinks, desserts and cats.</summary>
    public static List<Practice> All()
    {
        var now = LineUpOffer.ListsOf(LineUpOffer.Make(SeasonProxies.Season));
        var later = LineUpOffer.ListsOf(LineUpOffer.Make(SeasonProxies.Season, new Training(usesRare: false)));
        var practices = now.Zip(later).Where(lists => lists.First.Count > 0).Select(lists => Choose(lists.First, lists.Second)).ToList();
        if (Training.RareMaterial is not { } rare)
            return practices;

        // The player may want to keep it, so it is named, and counted only where nothing else helps.
        var most = LineUpOffer.ListsOf(LineUpOffer.Make(SeasonProxies.Season, new Training(usesRare: true)));
        return practices.ConvertAll(practice =>
        {
            int kind = Array.FindIndex(now, items => items.Contains(practice.Best));
            if (practice.Gain == 0 && Choose(now[kind], most[kind]) is { Gain: > 0 } other)
                return other with { Rare = rare };

            long score = most[kind].Find(item => item.id == practice.Trained.id)!.totalExperience;
            return practice with { RareScore = score > practice.Trained.totalExperience ? score : 0 };
        });
    }

    /// <summary>Whether drinks and desserts would need the same ingredients, so that only one of the two can be improved.</summary>
    public static bool IsEitherOr(List<Practice> practices) =>
        practices.FindAll(practice => practice is { IsCat: false, Gain: > 0 }) is { Count: > 1 } dishes
        && !new Training(usesRare: dishes.Exists(dish => dish.Rare != null)).Allows(dishes.Sum(dish => dish.Cost));

    /// <summary>Tells what the player has, and leads to what is worth training.</summary>
    public void Explain()
    {
        string next = SeasonTheme.TellNext(SeasonProxies.Season.ShopCompetition_Data!.duanwei, Gain > 0 ? Trained : Best);
        string best = $"「{Best.name}」最高，{Best.totalExperience}分。";
        if (Gain > 0)
        {
            string advice = Trained.id == Best.id ? Target : Advice;
            string more = RareScore > 0 ? $"\n再用「{Training.RareMaterial}」，能得{RareScore}分。" : "";
            Base.PopupMessage(
                $"{best}\n{advice}，能得{Trained.totalExperience}分。{more}{next}", "知道了", IsCat ? "去训练" : "去改良", null, Begin);
        }
        else
        {
            ShopCompetitionDataProxy.ShowMessage($"{best}\n{TellLack()}{next}");
        }
    }

    /// <summary>Why nothing can be trained now, and what would help.</summary>
    public string TellLack()
    {
        if (ShopUnlock.IsTop(Best.level))
            return "已经练到顶啦！";
        if (Best.level >= ShopUnlock.Level)
            return "店铺升级以后，还能再练。";

        return IsCat ? "零食不够再练一级，去后院的灶台做一些吧。" : "食材不够再练一级，派货车去进货吧。";
    }

    /// <summary>Opens the page on which the piece is trained.</summary>
    public void Begin()
    {
        if (IsCat)
            Open(Davo3VScene.Define.UI.CatDetailDialog, new CatDetailInputData { catId = Trained.id, status = TrainingPage });
        else
            Open(Davo3VScene.Define.UI.FoodUpgradeDialog, Trained.id);
    }

    private static Practice Choose(List<OwnedInfo> now, List<OwnedInfo> later)
    {
        int[] next = SeasonTheme.TagsIn(SeasonProxies.Season.ShopCompetition_Data!.duanwei + 1, now[0].requireType);
        long bestNext = now.Max(NextScore);
        return later.ConvertAll(Judge).MaxBy(practice =>
            (practice.Use * (NextScore(practice.Trained) > 0 ? WorthOfLasting : 1), practice.Gain))!;

        Practice Judge(OwnedInfo trained)
        {
            long cost = Training.CostOf(now.Find(item => item.id == trained.id)!, trained.level);
            return new Practice(now[0], trained, Math.Max(0, NextScore(trained) - bestNext), cost);
        }

        long NextScore(OwnedInfo item) => item.ownedRequireInfoList.Where(tag => next.Contains(tag.label)).Sum(tag => tag.experience);
    }

    private static void Open(string dialog, object data) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog, data);
}
