using Gloabal;

/// <summary>The words that no name may hold.</summary>
internal static class DirtyWords
{
    public static IReadOnlyList<string> All
    {
        get
        {
            var table = Facade.GetInstance().InstanceProxy<DirtySourceProxy>();

            // The start of the game has read it, but tools open single forms without that.
            if (table.data == null)
                table.Load();

            return table.data!.dirtyList;
        }
    }
}
