using GameScene;
using KVX;
using static GameTypeEnum;

namespace Review;

/// <summary>
/// The two cats that the player takes into a level, one for its skill and one for its talent. It knows which cats can be chosen, and where
/// the choice is saved.
/// </summary>
internal sealed class CatChoice
{
    public const int SkillSlot = 0, TalentSlot = 1;

    private readonly GameTypeEnum kind;
    private readonly string[] recommended;

    public CatChoice(GameTypeEnum kind, int day)
    {
        this.kind = kind;
        recommended = LoadRecommendCat(day);
        string[] stored = (Stored ?? "").Split(',');
        Cats = [stored[0], stored.ElementAtOrDefault(1) ?? ""];
        if (IsPrescribed && Offers(SkillSlot).Exists(offer => offer.Id == recommended[0] && offer.IsOwned))
            Cats[SkillSlot] = recommended[0];
    }

    /// <summary>The ids of the chosen cats by slot, with "" for an empty one.</summary>
    public List<string> Cats { get; }

    public bool IsComplete => Cats[SkillSlot].Length > 0 && (Cats[TalentSlot].Length > 0 || !NeedsTwo);

    /// <summary>Whether both seats have to be taken. Each player begins with a cat for either.</summary>
    public bool NeedsTwo => kind == GameMatchLevel;

    private static ResourceManager Hall => ResourceManager.Instance;

    // Whether the level prescribes its cats. It can't when the player has none of them, or the level could never begin.
    private bool IsPrescribed =>
        kind is UnlockZodiziLevel or ChallengeLevel or GameAdvancedLevel && recommended.Any(id => GameRule.Cat.GetOwnedCat(id) != null);

    private string? Stored => kind is None or NormalLevel ? Hall.PlayerCatData4!.zodiziBarCats : Hall.GameCache!.VisitOf(kind)?.barCats;

    public static int CountNewTalentCat() =>
        GameRule.Cat.GetCatByType(PetTypeEnum.Talent, ownedOnly: true).Count(cat => GameRule.Cat.GetOwnedCat(cat.id)!.isNewCat);

    public static void MarkAllAsSeen() => MarkAsSeen(_ => true);

    private static void MarkAsSeen(Func<string, bool> isSeen)
    {
        var bag = Hall.PlayerData!.bag;
        var seen = bag.ownedCats.FindAll(cat => cat.isNewCat && isSeen(cat.id));
        if (seen.Count == 0)
            return;

        seen.ForEach(cat => cat.isNewCat = false);
        ClientDefineFunction.Save(bag);
    }

    /// <summary>The cats to show for a slot: first the player's own, then the recommended ones that the player doesn't have.</summary>
    public List<Offer> Offers(int slot) =>
    [
        .. from cat in GameRule.Cat.GetCatByType(slot == SkillSlot ? PetTypeEnum.Skill : PetTypeEnum.Talent, ownedOnly: false)
           let isRecommended = slot == SkillSlot && recommended.Contains(cat.id)
           let isOwned = GameRule.Cat.GetOwnedCat(cat.id) != null
           where isOwned || isRecommended
           orderby isOwned descending
           select new Offer(cat.id, isOwned, IsPraised: isRecommended && !IsPrescribed, IsBarred: !isRecommended && IsPrescribed),
    ];

    public void Save()
    {
        // Nobody is told every morning that a cat is new which goes to work each day.
        MarkAsSeen(Cats.Contains);
        switch (kind)
        {
            case None or NormalLevel:
                ClientDefineFunction.SaveBarCats2(Hall.PlayerCatData4!, Cats);
                GameRule.Business.ResetVisitCats();
                break;
            case UnlockZodiziLevel:
                GameRule.Business.SetZodiziVisitBarCats(Cats);
                break;
            case ChallengeLevel:
                GameRule.Business.SetMasterVisitBarCats(Cats);
                break;
            case HelpLevel:
                GameRule.Business.SetHelpVisitBarCats(Cats);
                break;
            case GameAdvancedLevel:
                GameRule.Business.SetAdvancedVisitBarCats(Cats);
                break;
            case GameMatchLevel:
                GameRule.Business.SetMatchVisitBarCats(Cats);
                break;
        }
    }

    private string[] LoadRecommendCat(int day) => ThisFunction.SplitComma(kind switch
    {
        GameMatchLevel => "",
        GameAdvancedLevel => Hall.ZodiziAdvanceEditData!.datas.Find(lesson => lesson.mapLevel == day)?.unlockCat,
        _ => Util.GetListDataById($"{day}", Hall.LevelData!.datas)?.recommendSkillCat,
    });

    /// <param name="IsPraised">Whether the level recommends the cat, but leaves the choice to the player.</param>
    /// <param name="IsBarred">Whether the cat can't be chosen, as the level prescribes another one.</param>
    public sealed record Offer(string Id, bool IsOwned, bool IsPraised, bool IsBarred);
}
