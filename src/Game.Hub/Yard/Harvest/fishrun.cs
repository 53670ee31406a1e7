using System.Collections;
using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>Lets a fish wander about the pond.</summary>
public sealed class fishrun : Component
{
    /// <summary>The angle at which a fish looks from one point to another. Its picture looks to the left at 0 degrees.</summary>
    public static float angle_360(Vector3 from, Vector3 to) => MathF.Atan2(from.Y - to.Y, from.X - to.X) * 180 / MathF.PI;

    protected override void Started()
    {
        Object.GetBelow<ModelView>()?.Material("skin")?.Tint = new Vector4(0.78f, 1, 1, World.Random.Next(30, 80) / 100f);
        Run(Run());
    }

    // The fish is moved here and not by tweens, which would make garbage all the time.
    private IEnumerator Run()
    {
        while (true)
        {
            var from = Object.LocalPosition;
            var to = fishpond.AnyPlace(World.Random, 0);
            float seconds = (Vector3.Distance(from, to) * 0.4f * World.Random.Next(100, 300) / 100) + 0.2f;
            Object.LocalAngles = new Vector3(0, 0, angle_360(from, to));
            for (float share = 0; share < 1; share += World.Time.Delta / seconds)
            {
                Object.LocalPosition = Vector3.Lerp(from, to, share < 0.5f ? 2 * share * share : 1 - (2 * (1 - share) * (1 - share)));
                yield return null;
            }
        }
    }
}
