namespace LocalServer;

/// <summary>An account of somebody who plays on this machine.</summary>
internal sealed class Player
{
    public int Id { get; set; }

    /// <summary>The machine on which the account was made, and its identity at the channel; "" for a guest.</summary>
    public string Device { get; set; } = "";
    public string OpenId { get; set; } = "";

    /// <summary>When the account was made. As all times here, in Unix seconds.</summary>
    public long Since { get; set; }

    public string Name { get; set; } = "";

    /// <summary>How others see somebody who hasn't chosen a name yet.</summary>
    public string ShownName => Name.Length > 0 ? Name : $"玩家_{Id}";

    /// <summary>1 for a man; 0 for a woman, and as long as nothing was chosen.</summary>
    public int Sex { get; set; }

    /// <summary>The portrait, such as "1,5": its kind and its number. Kind 1 is a cat, 2 a waiter, 3 a customer.</summary>
    public string Head { get; set; } = "1,5";

    public int ShopLevel { get; set; } = 1;

    /// <summary>The level of the hall that they are at; 0 for one who has never been there.</summary>
    public int HallDay { get; set; }

    /// <summary>Fame, earnings, cats and staff, as the rankings list them.</summary>
    public long[] Scores { get; set; } = new long[4];

    /// <summary>As the game worked it out from the results of the design contest.</summary>
    public double DesignerScore { get; set; }

    /// <summary>The cats and dishes that the player owns, each with its level: "1001,12|1004,7|".</summary>
    public string Cats { get; set; } = "";
    public string Foods { get; set; } = "";

    /// <summary>The number that the game gave to the save. One with a lower number is older.</summary>
    public int SaveNumber { get; set; }

    /// <summary>0 as long as there is no save.</summary>
    public long SaveTime { get; set; }

    public bool IsMinor { get; set; }

    /// <summary>The day of the year when the player last got the notice.</summary>
    public int NoticeDay { get; set; }

    /// <summary>When the player last looked for letters; 0 for never. Exact to a few minutes.</summary>
    public long SeenAt { get; set; }

    /// <summary>When the player last came back after missing a day; 0 for never.</summary>
    public long ReturnedAt { get; set; }

    /// <summary>Until when the letters wait that come once in a lifetime, by their ids. The time begins when the player is there.</summary>
    public Dictionary<int, long> LettersUntil { get; set; } = [];

    /// <summary>The letters that came while the player was away for long, each time as one.</summary>
    public List<GatheredLetters> Gathered { get; set; } = [];

    /// <summary>Each time that the cafe was larger than ever before. The first step is the level from which on this is kept.</summary>
    public List<GrowthStep> Growth { get; set; } = [];

    /// <summary>Takes over the cafe's level, which falls when an older save is played again.</summary>
    public void SetShopLevel(int level, long now)
    {
        if (Growth.Count == 0)
            Growth.Add(new GrowthStep { Level = ShopLevel });
        if (level > Growth[^1].Level)
            Growth.Add(new GrowthStep { Level = level, Time = now });

        ShopLevel = level;
    }

    /// <summary>When the cafe first had at least this level; 0 when that isn't known, or hasn't come yet.</summary>
    public long GrownAt(int level) => Growth.Find(step => step.Level >= level)?.Time ?? 0;
}

internal sealed class GrowthStep
{
    /// <summary>The level that the cafe reached, and when; 0 where that isn't known.</summary>
    public int Level { get; set; }
    public long Time { get; set; }
}

/// <summary>Letters that are handed over as one.</summary>
internal sealed class GatheredLetters
{
    /// <summary>The letters that this one stands for.</summary>
    public List<int> Ids { get; set; } = [];

    public long Sent { get; set; }
    public long End { get; set; }
    public string Text { get; set; } = "";

    /// <summary>Kind, id and count of each, such as "5,1,20|3,1,3".</summary>
    public string Rewards { get; set; } = "";
}
