namespace Dialog3D;

[Serializable]
public class RankResData
{
    public string? id;
    public string? names;
    public string? headid;
    public string? valuestr;
    public string? bfen4;

    public T ToItem<T>() where T : RankItem, new() =>
        new() { uid = id ?? "", names = names ?? "", headid = headid ?? "", score = valuestr ?? "", bfen4 = bfen4 ?? "" };
}
