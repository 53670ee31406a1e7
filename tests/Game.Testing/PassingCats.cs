using Engine;

namespace Game.Testing;

internal static class PassingCats
{
    /// <summary>A cat in front of a thing would take the tap, so the player lets it pass.</summary>
    public static void LetCatsPass(this World world, SceneObject target)
    {
        const int LongestWait = 60;
        if (target.GetAbove<YardCat3D>() != null)
            return;

        var hits = new List<PointerHit>();
        for (int seconds = 0; seconds < LongestWait && world.DrawOrder.CenterOnScreen(target) is { } at; seconds++)
        {
            hits.Clear();
            world.Pointer.HitsAt(at, hits);
            if (hits is not [var first, ..] || first.Object.GetAbove<YardCat3D>() == null)
                return;

            world.Advance(1);
        }
    }
}
