namespace Economy;

/// <summary>What a guest may wish for at a shop level: only properties that the dishes and cats given by then carry.</summary>
internal sealed class Wishes
{
    private const int DevelopDish = 11;

    /// <summary>Until a shop has so many cats, most traits belong to a single one.</summary>
    private const int CatsToChooseFrom = 5;

    private readonly Dictionary<string, List<(int Level, int[] Tags)>> goods =
        new() { ["Zodizi"] = [], ["Food"] = [], ["Cold"] = [], ["Cat"] = [] };

    private readonly List<(int Level, Dictionary<int, int> UnlockLevels)> cats = [];

    public Wishes(Content content)
    {
        // A recipe that no main task asks for may never be cooked.
        var tasked = content.Read(Content.Dialog + "task_main").Where(task => task.Number("type") == DevelopDish)
            .Select(task => task.Text("param2").Split(',')[^1]).ToHashSet();
        var levels = new Dictionary<(string Kind, string Id), int>();
        foreach (var row in content.Read(Content.Dialog + "shop_unlock"))
            foreach (string[] entry in row.Text("type").Split('#').Select(text => text.Split(',')))
                if (entry is ["3", var dish] && tasked.Contains(dish))
                    levels.TryAdd(("8", dish), (int)row.Number("shopLevel"));
                else if (entry is ["1", var kind, var id, _])
                    levels.TryAdd((kind, id), (int)row.Number("shopLevel"));

        foreach (var dish in content.Read(Content.Hub + "FoodSource"))
            if (levels.TryGetValue(("8", dish.Text("id")), out int level))
                goods[dish.Number("exhibitType") switch { 1 => "Zodizi", 2 or 3 => "Food", _ => "Cold" }].Add((level, dish.Numbers("tag")));

        foreach (var cat in content.Read(Content.Hub + "CatSource"))
            if (levels.TryGetValue(("6", cat.Text("id")), out int level))
            {
                var unlockLevels = cat.Numbers("tag").Zip(cat.Numbers("unlockLevel")).ToDictionary();
                goods["Cat"].Add((level, [.. unlockLevels.Keys.Where(tag => unlockLevels[tag] <= Math.Max(1, level / 2))]));
                cats.Add((level, unlockLevels));
            }
    }

    /// <summary>
    /// A property value that a well-kept dish or cat has at a shop level. Until level 7 nobody has improved one, and the first dishes
    /// have 13 in most of their properties; players catch up with the curve by level 17.
    /// </summary>
    public static int ValueAt(int shopLevel) => Math.Min(20 + (int)(5 * ((shopLevel * .8) - 1)), 13 + (7 * Math.Max(0, shopLevel - 7)));

    /// <summary>A wish for one trait, or another in its place if it is for a trait that too few cats have.</summary>
    public string OrCommon(string wish, int shopLevel, int turn) =>
        wish.Split('#') is ["Cat", var tag] && !IsCommon(int.Parse(tag), shopLevel) ? Pick("Cat", shopLevel, turn) : wish;

    public string Pick(string kind, int shopLevel, int turn) => $"{kind}#{PickTag(kind, shopLevel, turn)}";

    /// <summary>
    /// The same kind of wish, but for two traits that one dish or cat has, in ascending order. The wish itself where nothing has two.
    /// </summary>
    public string PickPair(string kind, int shopLevel, int turn)
    {
        // What the shop's last level has brought isn't cooked yet, and it may be the only one with both traits.
        var pairs = goods[kind].Where(item => item.Level < shopLevel)
            .SelectMany(item => item.Tags.SelectMany(first => item.Tags.Where(second => second > first).Select(second => (first, second))))
            .Distinct().Order().ToList();
        if (pairs.Count == 0)
            return Pick(kind, shopLevel, turn);

        var (first, second) = pairs[turn % pairs.Count];
        return $"{kind}#{first},{second}";
    }

    public int PickTag(string kind, int shopLevel, int turn)
    {
        var tags = goods[kind].Where(item => item.Level <= shopLevel).SelectMany(item => item.Tags).Distinct().Order().ToList();
        if (kind == "Cat")
            tags.RemoveAll(tag => !IsCommon(tag, shopLevel));

        return tags[turn % tags.Count];
    }

    /// <summary>
    /// Whether a third of the cats have a trait when they are trained to half the shop's level. Players train a few of their cats. One that
    /// alone has a trait may still be as it came, and then the guest's wish takes three times as many pieces, or the trait is still locked.
    /// </summary>
    private bool IsCommon(int tag, int shopLevel)
    {
        var owned = cats.FindAll(cat => cat.Level <= shopLevel);
        int with = owned.Count(cat => cat.UnlockLevels.TryGetValue(tag, out int unlockLevel) && unlockLevel <= shopLevel / 2);
        return owned.Count < CatsToChooseFrom || with * 3 >= owned.Count;
    }
}
