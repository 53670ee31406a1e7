using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>The perches of the cat trees (models 1 to 4) and of the cold shop's play corners (21 to 24).</summary>
public static class CatClimbers
{
    /// <summary>A cat that has to get higher than this looks for a perch in between.</summary>
    private const float HighestJump = 3.4f;

    private static readonly Dictionary<int, Vector3[]> perches = new()
    {
        [1] =
        [
            new(-36.97f, 3.74f, -10.3f), new(-34.71f, 4.32f, -9.75f), new(-37.18f, 4.84f, -8.75f), new(-31.36f, 1.85f, -10.57f),
            new(-31.95f, 1.85f, -5.83f), new(-38.14f, 1.85f, -3.38f), new(-42.55f, 1.85f, -6.1f),
        ],
        [2] =
        [
            new(-37, 0.85f, -10.4f), new(-35, 4.44f, -9.3f), new(-37, 4.44f, -9.3f), new(-31.35f, 2.2f, -14.76f),
            new(-31.26f, 2.2f, -5.11f), new(-42.12f, 2.2f, -6.52f),
        ],
        [3] =
        [
            new(-34.1f, 1.83f, -10.93f), new(-36.65f, 2.26f, -11.73f), new(-33.53f, 2.64f, -8.71f), new(-38.36f, 3.38f, -9.9f),
            new(-35.58f, 6.89f, -10.29f), new(-37.32f, 8.05f, -8.4f), new(-31.24f, 1.85f, -10.34f), new(-30.43f, 1.85f, -5.42f),
            new(-36.64f, 1.85f, -1.43f), new(-42.6f, 1.85f, -6.15f), new(-35.88f, 1.85f, -9.05f),
        ],
        [4] =
        [
            new(-38.11f, 1.16f, -8.96f), new(-33.76f, 4.61f, -8.76f), new(-37.4f, 5.86f, -9), new(-36.36f, 9.73f, -10.37f),
            new(-30.71f, 2.22f, -5.44f), new(-36.64f, 1.9f, -1.39f), new(-42.6f, 1.9f, -6.12f),
        ],
        [21] = [new(-32.55f, 3.48f, -3.64f), new(-37.43f, 0.55f, -4.12f), new(-33.73f, 0.55f, -13.5f), new(-37.43f, 0.55f, -12)],
        [22] =
        [
            new(-38, 5.81f, -4), new(-33.9f, 5.81f, -4), new(-32.26f, 7.39f, -4), new(-34.58f, 5.19f, -13.26f),
            new(-32.25f, 6.22f, -13.26f), new(-32.16f, 3.95f, -11.14f),
        ],
        [23] =
        [
            new(-34.11f, 2.7f, -12.7f), new(-35.92f, 2.73f, -4.5f), new(-38.04f, 5.59f, -4.37f), new(-35.96f, 4.9f, -4.37f),
            new(-33.94f, 5.59f, -4.37f),
        ],
        [24] = [new(-35.38f, 4.8f, -5.17f), new(-32.05f, 4.8f, -13.2f), new(-32.16f, 2.91f, -5.22f), new(-35.55f, 0.8f, -11.68f)],
    };

    /// <summary>What of a climber stands on the floor besides its perches.</summary>
    private static readonly Dictionary<int, GroundRectangle[]> bodies = new()
    {
        [2] = [At(-33.2f, -9.3f, 1.2f, 2.4f)],
        [4] = [At(-36.2f, -8.8f, 1.2f, 2.4f)],
        [21] = [At(-36, -8.2f, 8.4f, 3), At(-39.6f, -11, 1.6f, 1.6f)],
        [22] = [At(-37.4f, -3.2f, 5.6f, 2.4f), At(-39.5f, -9, 3.4f, 3.4f), At(-37, -11.2f, 2.4f, 2.8f)],
        [23] = [At(-39.3f, -8, 3, 5.6f), At(-36, -9, 6, 1.4f)],
        [24] = [At(-37.8f, -4.4f, 3.8f, 4.4f), At(-33.4f, -3.2f, 4.4f, 2), At(-39.8f, -9.8f, 2.4f, 2.4f), At(-30.9f, -12, 2, 2.4f)],
    };

    /// <summary>The number of the climber that a piece of furniture is; 0 for a piece that cats can't climb.</summary>
    public static int ModeOf(string prefabName) => prefabName switch
    {
        "maomishu1" or "maomishu2" or "maomishu3" or "maomishu4" => prefabName[^1] - '0',

        // The moon has its cushions where the clock tower has them, and the reef where the surfboards stand.
        "maomishu5" => 4,
        "maowanju5" => 22,
        "maowanju1" or "maowanju2" or "maowanju3" or "maowanju4" => 20 + (prefabName[^1] - '0'),
        _ => 0,
    };

    public static IReadOnlyList<Vector3> PerchesOf(int mode) => perches.GetValueOrDefault(mode, []);

    internal static IReadOnlyList<GroundRectangle> BodiesOf(int mode) => bodies.GetValueOrDefault(mode, []);

    public static Vector3 GetClimberPoint(int mode, int spot) => PerchesOf(mode).ElementAtOrDefault(spot);

    /// <summary>The free perches over which a cat jumps up to a certain perch, from the lowest to that perch itself.</summary>
    public static List<Vector3> WayUp(int mode, int spot, int[] inUse)
    {
        List<Vector3> way = [GetClimberPoint(mode, spot)];
        while (way[0] is var above && above.Y > Spot.Floor + HighestJump)
        {
            var below = PerchesOf(mode)
                .Where((perch, i) => inUse[i] == 0 && perch.Y > Spot.Floor + 1 && perch.Y < above.Y - 1)
                .Where(perch => Vector3.Distance(perch, above) < 7)
                .OrderBy(perch => Vector3.Distance(perch, above)).ToList();
            if (below.Count == 0)
                break;

            way.Insert(0, below[0]);
        }

        return way;
    }

    /// <summary>
    /// The direction in which a cat has to lie on a narrow perch; null for a wide one. The id is the model times 1000 plus the spot.
    /// </summary>
    public static float? YawOn(int climberId) => climberId switch { 2001 or 2002 or 3010 => 195, 4000 => 245, 4002 => 240, _ => null };

    private static GroundRectangle At(float x, float z, float width, float depth) => new(new Vector3(x, 0, z), new Vector2(width, depth));
}
