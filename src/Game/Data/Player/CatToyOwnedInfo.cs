using System.Numerics;

namespace Gloabal;

/// <summary>A kind of cat toy. Its pieces count, not its count.</summary>
[Serializable]
public class CatToyOwnedInfo : OwnedProperty
{
    public List<CatToyEachInfo> eachList = [];

    /// <summary>Another name for the same list.</summary>
    public List<CatToyEachInfo> blocks => eachList;

    public void Add(long n)
    {
        for (; n > 0; n--)
            eachList.Add(new CatToyEachInfo());
    }

    public bool IsUsed(int i) => eachList[i].isUsed;

    public void SetUsed(int i, bool isUsed) => eachList[i].isUsed = isUsed;

    public Vector3 GetPosition(int i) =>
        eachList[i] is { isUsed: true, position: var at } ? new Vector3(Fit(at.X), Fit(at.Y), Fit(at.Z)) : default;

    public void SetPosition(int i, Vector3 position) => eachList[i].position = position;

    public int CountUsed() => eachList.Count(piece => piece.isUsed);

    public int CountUnused() => eachList.Count - CountUsed();

    public int GetUnusedIndex() => eachList.FindIndex(piece => !piece.isUsed);

    /// <summary>Rounds a coordinate, as moving a toy leaves tiny fractions behind.</summary>
    private static float Fit(float coordinate)
    {
        float rounded = (float)Math.Round((double)coordinate, 6);
        return Math.Abs(rounded) < 0.01f ? 0 : rounded;
    }
}

[Serializable]
public class CatToyEachInfo
{
    public bool isUsed;
    public Vector3 position;
}
