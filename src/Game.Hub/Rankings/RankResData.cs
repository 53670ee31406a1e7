namespace Dialog3D;

/// <summary>A row of a ranking as the server sends it.</summary>
[Serializable]
public class RankResData
{
    public string? id;

    /// <summary>The player's name, in coded form.</summary>
    public string? names;

    public string? headid;

    /// <summary>What the players are ranked by.</summary>
    public string? valuestr;

    /// <summary>"1" for a VIP.</summary>
    public string? bfen4;

    public T ToItem<T>() where T : RankItem, new() =>
        new() { uid = id ?? "", names = names ?? "", headid = headid ?? "", score = valuestr ?? "", bfen4 = bfen4 ?? "" };
}
