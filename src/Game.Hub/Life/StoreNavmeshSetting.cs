using Engine;

/// <summary>Switches the floor on which people and cats find their ways to that of the open shop.</summary>
public sealed class StoreNavmeshSetting : Component
{
    private readonly Dictionary<int, SceneObject> floors = [];

    /// <summary>The open shop, whose floor is in use.</summary>
    [NotASetting]
    public int StoreID { get; private set; } = 1;

    /// <summary>The floor that <see cref="NavCustomerMesh"/> was last asked for.</summary>
    public int StoreID2 { get; private set; } = 1;

    private SceneObject? navMesh_store => floors.GetValueOrDefault(StoreID);

    /// <summary>Finds the floors of the shops that have one.</summary>
    public void SetNavMesh()
    {
        foreach (var shop in Enum.GetValues<Gloabal.ShopType>())
        {
            if (Object.Find($"navMesh_Store{shop:D}") is { } floor)
                floors[(int)shop] = floor;
        }
    }

    public void SwtichStore(int storeId)
    {
        SetNavMesh();
        NavMesh_Close();
        StoreID = storeId;
        NavMesh_Open();
    }

    public void NavMesh_Open() => navMesh_store?.ActiveSelf = true;

    public void NavMesh_Close() => navMesh_store?.ActiveSelf = false;

    /// <summary>The cold shop's floor without its platform (1) or with it (2).</summary>
    public void NavCustomerMesh(int meshId)
    {
        StoreID2 = meshId;
        if (meshId is not (1 or 2))
            return;

        navMesh_store?.Find("store2CustomerMesh_1")?.ActiveSelf = meshId == 1;
        navMesh_store?.Find("store2CustomerMesh_2")?.ActiveSelf = meshId == 2;
    }

    /// <summary>Lets people walk around a piece of furniture.</summary>
    public void Block(string piece) => navMesh_store?.Find("position/" + piece)?.ActiveSelf = true;

    protected override void Created() => SetNavMesh();
}
