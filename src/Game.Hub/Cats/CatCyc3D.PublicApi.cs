public sealed partial class CatCyc3D
{
    /// <summary>
    /// Replaces the player's own cat by the guide's cat with the same number, so that orders to it reach the guide's cat.
    /// </summary>
    [PublicAPI]
    public void Cat_DataGuide(YardCat3D cat)
    {
        if (cat_list.Find(known => known.id == cat.catID) is not { } entry)
            return;

        entry.Cat?.Dismiss();
        entry.obj = cat;
        entry.isWork = true;
        cat.isWork = true;
    }

    /// <param name="spot">Which bowl, toy or other spot, counted from 0.</param>
    [PublicAPI]
    public void MoveAndAction(int catID, CatAct action, int spot)
    {
        if (cat_list.Find(entry => entry.id == catID)?.Cat is { } cat)
            Planner.MoveAndPlay(cat, action, spot);
    }

    /// <summary>Always 0, as hearts are shown and collected at the cat itself and not in a dialog.</summary>
    [PublicAPI]
    public long GetCatHeartOfCatID(int catID) => 0;
}
