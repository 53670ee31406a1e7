using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

public sealed partial class CatSelectionDialog3
{
    /// <summary>Lets a cat appear that is drawn in one piece, without the bar in front of it.</summary>
    [PublicAPI]
    public static void LoadDuCat(SceneObject point, string catId, int slotIndex)
    {
        float delay = point.Children.Count == 0 ? slotIndex * SecondCatsDelay : 0;
        VantorFunction.DestroyChildsImmediate(point);
        if (GameStore.LoadCatHeadAnimPrefab(catId) is { } head)
            AnimCat(Lay(head, point), slotIndex, delay);
    }
}
