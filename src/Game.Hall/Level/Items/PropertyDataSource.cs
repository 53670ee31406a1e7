using Engine;

/// <summary>An item of the bar, and how many of it the player has.</summary>
public sealed class PropertyItemData
{
    public int mId;

    /// <summary>The name of its picture.</summary>
    public string mIcon = "";

    public int count;

    /// <summary>Whether the item can't be picked. Never set.</summary>
    public bool isSelected;

    /// <summary>How many of them the player has only for some hours. These are used first.</summary>
    public int limiteCount;

    public bool IsInStock => count > 0 || limiteCount > 0;
}

/// <summary>Holds what the bar of items shows.</summary>
public sealed class PropertyDataSource : ListDataSource<PropertyItemData>
{
    private static readonly PerWorld<PropertyDataSource?> instance = new(() => null);

    private readonly Dictionary<string, Picture?> spriteObjDict = [];

    public static PropertyDataSource? Get => Find(instance);

    /// <summary>The items' pictures. The last part of each path is the item's id.</summary>
    public string[] spriteObjArray { get; set; } = [];

    public PropertyItemData? GetItemDataById(int itemId) => mItemDataList.Find(item => item.mId == itemId);

    public Picture? GetSpriteByName(string spriteName) => spriteObjDict.GetValueOrDefault(spriteName);

    protected override void Created()
    {
        foreach (string path in spriteObjArray)
            spriteObjDict[path[(path.LastIndexOf('/') + 1)..]] = World.Pictures.Find(path);
    }
}

/// <summary>An item with its place in the bar. Not used by the game.</summary>
[PublicAPI]
public sealed class MessageBody
{
    public int index;
    public PropertyItemData? data;
}

/// <summary>The component of items that have no behaviour of their own.</summary>
[PublicAPI]
public sealed class PropertyMothod : Component;
