/*
 * Holds fixed coordinates for two shops and works out from where a guest steps onto a seat. All
 * maps a shop number and a kind, such as "bar" or "seat", to an array of waypoints. BesideSeats
 * joins that table with besideSeats, whose rows name seats by their position in the "seat" arrays,
 * counted from 1, and adds the row's offset to the seat's position. The two tables therefore
 * depend on each other: a seat that is added, removed or moved within its array has to be followed
 * in both.
 */
using System.Numerics;

namespace Hub;

/// <summary>A place where somebody stands, sits or works, and where they look; a yaw of 1000 leaves that open.</summary>
internal readonly record struct Waypoint(float X, float Y, float Z, float Yaw)
{
    /// <summary>
    /// Leaves out the yaw, so a caller that needs the direction must read Yaw as well and treat
    /// 1000 as no direction rather than as an angle.
    /// </summary>
    public Vector3 At => new(X, Y, Z);
}

/// <summary>The places in the two cafes that the hub's scenery is built around, by shop and kind.</summary>
internal static class Waypoints
{
    /// <summary>
    /// The order within a "seat" array matters, because besideSeats refers to its entries by
    /// number; a new seat put in the middle would shift the offsets of those after it. A pair that
    /// isn't listed, such as (3, "bar"), throws a KeyNotFoundException when indexed. One place can
    /// stand twice with different yaws, as x -58, z 7 does under "event", once with a direction and
    /// once with 1000. Heights differ too: the last three seats of shop 2 are at 0.85, the others
    /// at 0.55. Readonly guards the reference, not the shared arrays.
    /// </summary>
    public static readonly Dictionary<(int Shop, string Kind), Waypoint[]> All = new()
    {
        [(1, "bar")] =
        [
            new(-48.3f, 0.55f, 14.3f, 73), new(-47.3f, 0.55f, 12.2f, 58.6f), new(-45.6f, 0.55f, 10.3f, 45), new(-43.9f, 0.55f, 8.9f, 33),
            new(-41.7f, 0.55f, 8, 12), new(-39.6f, 0.55f, 7.7f, 0), new(-37.5f, 0.55f, 7.7f, 0), new(-35.5f, 0.55f, 7.7f, 0),
        ],
        [(1, "seat")] =
        [
            new(-89.76f, 0.55f, -1.86f, 90), new(-83.36f, 0.55f, -1.86f, -90), new(-89.76f, 0.55f, -5.94f, 90),
            new(-83.36f, 0.55f, -5.94f, -90), new(-89.76f, 0.55f, -11.72f, 90), new(-83.36f, 0.55f, -11.72f, -90),
            new(-89.76f, 0.55f, -15.8f, 90), new(-83.36f, 0.55f, -15.8f, -90), new(-71.6f, 0.55f, -1.85f, 90),
            new(-65.2f, 0.55f, -1.85f, -90), new(-71.6f, 0.55f, -7.87f, 90), new(-65.2f, 0.55f, -7.87f, -90),
            new(-71.4f, 0.55f, -14.68f, 90), new(-65, 0.55f, -14.68f, -90), new(-58.6f, 0.55f, -1.85f, 90),
            new(-52.2f, 0.55f, -1.85f, -90), new(-58.6f, 0.55f, -7.87f, 90), new(-52.2f, 0.55f, -7.87f, -90),
            new(-58.8f, 0.55f, -14.68f, 90), new(-52.4f, 0.55f, -14.68f, -90), new(-70.64f, 0.55f, 17.77f, 55),
            new(-67.12f, 0.55f, 17.77f, -55), new(-63.26f, 0.55f, 17.77f, 55), new(-59.74f, 0.55f, 17.77f, -55),
        ],
        [(1, "event")] =
        [
            new(-86.3f, 0.55f, 17.2f, -45), new(-89.5f, 0.55f, 10.5f, 0), new(-87, 0.55f, 11.5f, -25), new(-84, 0.55f, 13, -50),
            new(-81.3f, 0.55f, 15.7f, 0), new(-80, 0.55f, 12, 0), new(-78.5f, 0.55f, 16, 0), new(-68, 0.55f, 16, 0),
            new(-37.3f, 0.55f, 6, 0), new(-33, 0.55f, 6, 0), new(-33, 0.55f, 1, 150), new(-42, 0.55f, -1, 120), new(-44, 0.55f, -13, 90),
            new(-63, 0.55f, 15.7f, 1000), new(-77, 0.55f, 8, 1000), new(-45, 0.55f, 4, 1000), new(-58, 0.55f, 7, 90),
            new(-58, 0.55f, 7, 1000), new(-68, 0.55f, 7, 1000), new(-78, 0.55f, -10, 1000),
        ],
        [(1, "cook")] =
        [
            new(-39.7f, 0.55f, 14.7f, 180), new(-41.3f, 0.55f, 16.6f, 0), new(-43.1f, 0.55f, 16.2f, 240), new(-34.7f, 0.55f, 14.7f, 180),
            new(-32.3f, 0.55f, 16.6f, 0), new(-42, 0.55f, 14, 240),
        ],
        [(1, "clerk")] =
        [
            new(-50.44f, 0.55f, 17.55f, 250), new(-78.5f, 0.55f, 16, 180), new(-33, 0.55f, 6, 250), new(-54, 0.55f, 34, 270),
        ],
        [(2, "bar")] =
        [
            new(-69, 0.55f, 8, 0), new(-71.5f, 0.55f, 8, 0), new(-74, 0.55f, 8, 0), new(-76.5f, 0.55f, 8, 0), new(-79, 0.55f, 8, 0),
            new(-81.5f, 0.55f, 8, 0), new(-84, 0.55f, 8, 0), new(-86.5f, 0.55f, 8, 0),
        ],
        [(2, "seat")] =
        [
            new(-89.9f, 0.55f, -2.15f, 90), new(-83.5f, 0.55f, -2.15f, -90), new(-89.9f, 0.55f, -8.88f, 90),
            new(-83.5f, 0.55f, -8.88f, -90), new(-89.9f, 0.55f, -15.64f, 90), new(-83.5f, 0.55f, -15.64f, -90),
            new(-71.42f, 0.55f, -2.45f, 90), new(-65.02f, 0.55f, -2.45f, -90), new(-71.42f, 0.55f, -8.88f, 90),
            new(-65.02f, 0.55f, -8.88f, -90), new(-71.42f, 0.55f, -14.96f, 90), new(-65.02f, 0.55f, -14.96f, -90),
            new(-56.84f, 0.55f, -2.45f, 90), new(-50.44f, 0.55f, -2.45f, -90), new(-56.84f, 0.55f, -8.88f, 90),
            new(-50.44f, 0.55f, -8.88f, -90), new(-56.84f, 0.55f, -14.96f, 90), new(-50.44f, 0.55f, -14.96f, -90),
            new(-51.91f, 0.85f, 16.71f, 0), new(-47.61f, 0.85f, 16.71f, 0), new(-43.37f, 0.85f, 16.71f, 0),
        ],
        [(2, "event")] =
        [
            new(-36.4f, 0.55f, 15.5f, 0), new(-33.7f, 0.55f, 15.5f, 0), new(-35.2f, 0.55f, 12.3f, 0), new(-84.8f, 0.55f, 7.5f, 0),
            new(-79.6f, 0.55f, 7.5f, 0), new(-43, 0.55f, 0, 135), new(-43, 0.55f, -8, 90), new(-43, 0.55f, -14, 90),
            new(-63, 0.55f, 15.7f, 0), new(-77, 0.55f, 8, 0), new(-45, 0.55f, 4, 0), new(-58, 0.55f, 7, 270), new(-58, 0.55f, 7, 1000),
            new(-68, 0.55f, 7, 1000), new(-78, 0.55f, -10, 1000),
        ],
        [(2, "cook")] =
        [
            new(-75.5f, 0.55f, 15, 180), new(-73.8f, 0.55f, 16.2f, 0), new(-78.8f, 0.55f, 16.2f, 0), new(-70.5f, 0.55f, 14, 120),
            new(-85, 0.55f, 15, 180), new(-90.5f, 0.55f, 16, 0), new(-83, 0.55f, 16.2f, 0), new(-86.5f, 0.55f, 14, 180),
        ],
        [(2, "clerk")] =
        [
            new(-63, 0.55f, 17.4f, 90), new(-60, 0.55f, 34, 90),
        ],
    };

    /// <summary>From where guests get onto a seat: an offset in x and z for a shop's seats, which count from 1.</summary>
    private static readonly (int Shop, float X, float Z, int[] Seats)[] besideSeats =
    [
        (1, 0.49f, 1.5f, [1, 5, 9, 11, 13, 15, 17, 19]),
        (1, -0.49f, 1.5f, [2, 6, 10, 12, 14, 16, 18, 20]),
        (1, 0.49f, -1.5f, [3, 7]),
        (1, -0.49f, -1.5f, [4, 8]),
        (1, 1.27f, -0.94f, [21, 23]),
        (1, -1.27f, -0.94f, [22, 24]),
        (2, 0.49f, 1.5f, [1, 3, 7, 9, 13, 15]),
        (2, -0.49f, 1.5f, [2, 4, 8, 10, 14, 16]),
        (2, 0.49f, -1.5f, [5, 11, 17]),
        (2, -0.49f, -1.5f, [6, 12, 18]),
        (2, -1.65f, 0.5f, [19, 20, 21]),
    ];

    /// <summary>
    /// Seat numbers count from 1 and arrays from 0, hence the minus one. Seat 1 of shop 1 gives
    /// (-89.76 + 0.49, 0.55, -1.86 + 1.5), which is (-89.27, 0.55, -0.36). The offset has no
    /// height, so a seat at 0.85 yields a point at 0.85. Results follow the rows of besideSeats,
    /// not the seat numbers: for shop 1 the second point belongs to seat 5. A shop without rows
    /// gives an empty sequence, since the filter runs before All is read. The query is lazy and
    /// runs again whenever it is enumerated.
    /// </summary>
    public static IEnumerable<Vector3> BesideSeats(int shop) =>
        from beside in besideSeats
        where beside.Shop == shop
        from seat in beside.Seats
        select All[(shop, "seat")][seat - 1].At + new Vector3(beside.X, 0, beside.Z);
}
