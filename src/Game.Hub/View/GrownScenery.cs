using Engine;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>Scenery that a shop has from one of its levels on, so that the room shows how far the player has come.</summary>
public sealed class GrownScenery : Component
{
    private const float GrowTime = 0.6f;

    /// <summary>The shop's level from which it stands there.</summary>
    public int level { get; set; }

    /// <summary>Shows what belongs to the shop's level, and lets grow what has just come.</summary>
    public static void Show(SceneObject? shop, bool isNew)
    {
        foreach (var scenery in shop?.GetAllBelow<GrownScenery>() ?? [])
            scenery.Show(isNew);
    }

    private void Show(bool isNew)
    {
        bool wasThere = Object.ActiveSelf;
        Object.ActiveSelf = ShopUnlock.Level >= level;
        if (!isNew || wasThere || !Object.ActiveSelf)
            return;

        var size = Object.LocalScale;
        Object.LocalScale = size * 0.01f;
        Object.ScaleTo(size, GrowTime).Ease(Ease.OutBack);
    }
}
