/*
 * Turns enabled floors, blocks and links into a flat array of squares, numbered row by row, each
 * holding a mask of area bits. Build lays it all down and must run before the queries and again
 * after a change. Nearest snaps a point to an open square, and LookAlong walks the squares under a
 * straight line. Both read the same mask, so a square is open to a walker when the two share a
 * bit. Islands are flooded on first demand for each mask and kept until the next Build.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// The floors cut into squares of half a unit. Each square knows the areas that it belongs to, none where furniture stands.
/// A closed rim spares the searches every test for the border.
/// </summary>
internal sealed class NavigationGrid
{
    public const float CellSize = 0.5f;

    /// <summary>
    /// Island numbers per area mask. Build empties it because the numbers are tied to the old
    /// squares.
    /// </summary>
    private readonly Dictionary<uint, int[]> knownIslands = [];
    private readonly Stack<int> open = new();
    /// <summary>
    /// These three arrays may be longer than Count, since Resize only lets them grow; Count is the
    /// valid range.
    /// </summary>
    private uint[] areasAt = [];
    private float[] heightsAt = [];
    private bool[] isTight = [];
    /// <summary>
    /// Column 0 and row 0 counted in squares from the world's origin, so a world square is column +
    /// left, row + near.
    /// </summary>
    private int left;
    private int near;

    public int Width { get; private set; }

    public int Depth { get; private set; }

    public int Count => Width * Depth;

    /// <summary>Pairs of squares that links join, in both directions.</summary>
    public List<(int From, int To, uint Area)> Links { get; } = [];

    public bool IsOpen(int cell, uint areas) => (areasAt[cell] & areas) != 0;

    /// <summary>Beside furniture or a wall, where nobody walks without need.</summary>
    public bool IsTight(int cell) => isTight[cell];

    public void Build(List<NavigationFloor> floors, List<NavigationBlock> blocks, List<NavigationLink> links, Func<string, uint> areaBit)
    {
        knownIslands.Clear();
        // The order matters: Resize sets the origin that Fill and CellAt use, blocks come after
        // floors so that they close squares whatever lies there, and FindTight needs the finished
        // mask.
        Resize(floors);

        foreach (var floor in floors)
        {
            if (floor.Enabled)
                Fill(floor.Rectangle, areaBit(floor.Area));
        }

        foreach (var block in blocks)
        {
            if (block.Enabled)
                Fill(block.Rectangle, 0);
        }

        FindTight();
        Links.Clear();

        foreach (var link in links)
        {
            // A link with an end outside the rim is left out, so the numbers in Links can index
            // the arrays.
            if (link.Enabled && CellAt(link.Start) is var start and >= 0 && CellAt(link.End) is var end and >= 0)
            {
                Links.Add((start, end, areaBit(link.Area)));
                Links.Add((end, start, areaBit(link.Area)));
            }
        }
    }

    /// <summary>The square under a point, or -1 outside.</summary>
    public int CellAt(Vector3 point)
    {
        int x = (int)MathF.Floor(point.X / CellSize) - left;
        int z = (int)MathF.Floor(point.Z / CellSize) - near;
        // The rim counts as outside, so a square returned here has neighbours on all sides. With a
        // Width of 6, columns 1 to 4 qualify.
        return x > 0 && z > 0 && x < Width - 1 && z < Depth - 1 ? (z * Width) + x : -1;
    }

    public Vector3 Middle(int cell) => new(
        ((cell % Width) + left + 0.5f) * CellSize, heightsAt[cell], ((cell / Width) + near + 0.5f) * CellSize);

    /// <summary>The point itself where its square is open, else the nearest point of the nearest open square.</summary>
    /// <param name="island">0, or the island on which the square must lie.</param>
    public int Nearest(Vector3 point, float radius, uint areas, int island, out Vector3 nearest)
    {
        // Remains the answer when nothing is found and -1 is returned.
        nearest = point;
        if (Count == 0)
            return -1;

        int[]? islands = island == 0 ? null : IslandsOf(areas);
        var (x, z) = ((point.X / CellSize) - left, (point.Z / CellSize) - near);
        var (column, row) = (Math.Clamp((int)MathF.Floor(x), 0, Width - 1), Math.Clamp((int)MathF.Floor(z), 0, Depth - 1));
        int best = -1;
        // Squared and measured in squares. A radius of float.MaxValue overflows to infinity here,
        // which leaves only the grid's size as a limit.
        float bestDistance = radius / CellSize * (radius / CellSize);
        // A square in a ring lies at least ring - 1 away, so the search ends once that exceeds the
        // best. With a best of 0.09 from ring 1, ring 2 is skipped because 1 > 0.09.
        for (int ring = 0; ring < Math.Max(Width, Depth) && (ring < 2 || (ring - 1) * (ring - 1) <= bestDistance); ring++)
        {
            for (int r = Math.Max(row - ring, 0); r <= Math.Min(row + ring, Depth - 1); r++)
            {
                // The top and bottom rows of a ring are walked in full, the rows between only at
                // their two ends.
                int step = Math.Abs(r - row) == ring ? 1 : Math.Max(2 * ring, 1);
                for (int c = column - ring; c <= column + ring; c += step)
                {
                    int cell = (r * Width) + c;
                    // The cast turns a negative column into a huge one, so one test covers both
                    // sides. It must come first, or the number would mean a square in another row.
                    if ((uint)c >= (uint)Width || !IsOpen(cell, areas) || (islands != null && islands[cell] != island))
                    {
                        continue;
                    }

                    float distance = new Vector2(x - Math.Clamp(x, c, c + 1), z - Math.Clamp(z, r, r + 1)).LengthSquared();
                    // Equality counts only while nothing is found: a square exactly at the radius
                    // is accepted, and later ties don't replace the first.
                    if (distance < bestDistance || (distance == bestDistance && best < 0))
                    {
                        best = cell;
                        bestDistance = distance;
                    }
                }
            }
        }

        if (best >= 0)
        {
            nearest = best == CellAt(point) ? point with { Y = heightsAt[best] } : Into(best, point);
        }

        return best;
    }

    /// <summary>The number of the connected floor on which an open square lies, for somebody who walks on these areas.</summary>
    public int IslandAt(int cell, uint areas) => IslandsOf(areas)[cell];

    /// <summary>Looks whether one can walk straight from one point to another.</summary>
    /// <returns>The number of tight squares on the way, or -1 when something is in it.</returns>
    public int LookAlong(Vector3 from, Vector3 to, uint areas)
    {
        // The start must lie on the grid, as nothing here checks the border. The closed rim then
        // stops a way that would leave it.
        int tight = 0;
        var (x, z) = ((from.X / CellSize) - left, (from.Z / CellSize) - near);
        var (wayX, wayZ) = ((to.X - from.X) / CellSize, (to.Z - from.Z) / CellSize);
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(z));
        var (lastColumn, lastRow) = ((int)MathF.Floor(x + wayX), (int)MathF.Floor(z + wayZ));
        var (stepX, stepZ) = (Math.Sign(wayX), Math.Sign(wayZ));
        var (perX, perZ) = (MathF.Abs(1 / wayX), MathF.Abs(1 / wayZ));
        // The share of the way at which the next column begins. From x = 2.25 with wayX = 4 that
        // is 0.75 * 0.25 = 0.1875, then 0.25 more per column. Infinity keeps an unmoving axis from
        // being stepped.
        float nextX = stepX == 0 ? float.PositiveInfinity : (stepX > 0 ? column + 1 - x : x - column) * perX;
        float nextZ = stepZ == 0 ? float.PositiveInfinity : (stepZ > 0 ? row + 1 - z : z - row) * perZ;
        // One step per border crossed, plus a last round that tests the square of the target.
        for (int steps = Math.Abs(lastColumn - column) + Math.Abs(lastRow - row); steps >= 0; steps--)
        {
            if (!IsOpen((row * Width) + column, areas))
                return -1;

            tight += isTight[(row * Width) + column] ? 1 : 0;

            if (MathF.Abs(nextX - nextZ) < 1e-4f && steps > 1)
            {
                // Through a corner: both neighbours must be open, or one would brush the furniture.
                if (!IsOpen((row * Width) + column + stepX, areas) || !IsOpen(((row + stepZ) * Width) + column, areas))
                {
                    return -1;
                }

                column += stepX;
                row += stepZ;
                nextX += perX;
                nextZ += perZ;
                // A corner crosses two borders at once, so it uses up a second step.
                steps--;
            }
            else if (nextX < nextZ)
            {
                column += stepX;
                nextX += perX;
            }
            else
            {
                row += stepZ;
                nextZ += perZ;
            }
        }

        return tight;
    }

    private Vector3 Into(int cell, Vector3 point)
    {
        // The small margin keeps the point off the border, where rounding down could put it in the
        // next square.
        const float inside = (CellSize / 2) - 0.001f;
        var middle = Middle(cell);
        return new Vector3(
            Math.Clamp(point.X, middle.X - inside, middle.X + inside), middle.Y, Math.Clamp(point.Z, middle.Z - inside, middle.Z + inside));
    }

    private void Resize(List<NavigationFloor> floors)
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var floor in floors)
        {
            if (floor.Enabled)
            {
                var (low, high) = Bounds(floor.Rectangle);
                (min, max) = (Vector3.Min(min, low), Vector3.Max(max, high));
            }
        }

        // Without an enabled floor the bounds stay inverted; a Count of 0 then makes CellAt and
        // Nearest answer -1.
        if (min.X > max.X)
        {
            Width = 0;
            Depth = 0;
            return;
        }

        // One extra square on each side forms the rim. A floor from 0 to 2 gives left = -1 and
        // Width = 6.
        left = (int)MathF.Floor(min.X / CellSize) - 1;
        near = (int)MathF.Floor(min.Z / CellSize) - 1;
        Width = (int)MathF.Ceiling(max.X / CellSize) + 1 - left;
        Depth = (int)MathF.Ceiling(max.Z / CellSize) + 1 - near;

        if (areasAt.Length < Count)
        {
            areasAt = new uint[Count];
            heightsAt = new float[Count];
            isTight = new bool[Count];
        }

        // Fill only adds bits for floors, so areas from the last build would otherwise stay open.
        Array.Clear(areasAt);
    }

    private static (Vector3 Min, Vector3 Max) Bounds(in GroundRectangle rectangle)
    {
        var reach = Vector3.Max(Vector3.Abs(rectangle.At(1, 1) - rectangle.Middle), Vector3.Abs(rectangle.At(1, -1) - rectangle.Middle));
        return (rectangle.Middle - reach, rectangle.Middle + reach);
    }

    /// <summary>Adds an area to the squares whose middle lies in the rectangle; 0 closes them.</summary>
    private void Fill(in GroundRectangle rectangle, uint area)
    {
        var (min, max) = Bounds(rectangle);
        var right = rectangle.Right;
        // The slack lets a middle exactly on the edge count despite rounding.
        var half = (rectangle.Size / 2) + new Vector2(0.001f);
        // Kept off the first and last rows and columns, so the rim stays closed.
        int firstRow = Math.Max((int)MathF.Floor(min.Z / CellSize) - near, 1);
        int lastRow = Math.Min((int)MathF.Floor(max.Z / CellSize) - near, Depth - 2);
        int firstColumn = Math.Max((int)MathF.Floor(min.X / CellSize) - left, 1);
        int lastColumn = Math.Min((int)MathF.Floor(max.X / CellSize) - left, Width - 2);
        for (int row = firstRow; row <= lastRow; row++)
        {
            for (int column = firstColumn; column <= lastColumn; column++)
            {
                float x = ((column + left + 0.5f) * CellSize) - rectangle.Middle.X;
                float z = ((row + near + 0.5f) * CellSize) - rectangle.Middle.Z;
                // Measures the offset along the rectangle's own two axes, so turned rectangles
                // work too.
                if (MathF.Abs((x * right.X) + (z * right.Y)) <= half.X && MathF.Abs((z * right.X) - (x * right.Y)) <= half.Y)
                {
                    int cell = (row * Width) + column;
                    // Overlapping floors share a square: 1 and 4 give 5. The height comes from the
                    // floor filled last, and a block leaves it as it was.
                    areasAt[cell] = area == 0 ? 0 : areasAt[cell] | area;
                    heightsAt[cell] = area == 0 ? heightsAt[cell] : rectangle.Middle.Y;
                }
            }
        }
    }

    private void FindTight()
    {
        for (int cell = Width + 1; cell < Count - Width - 1; cell++)
        {
            isTight[cell] = IsRowClosed(cell - Width) || IsRowClosed(cell) || IsRowClosed(cell + Width);
        }

        // Asks for squares closed to everybody; a neighbour that is merely barred to one walker
        // doesn't make a square tight.
        bool IsRowClosed(int middle) => areasAt[middle - 1] == 0 || areasAt[middle] == 0 || areasAt[middle + 1] == 0;
    }

    private int[] IslandsOf(uint areas)
    {
        if (knownIslands.TryGetValue(areas, out int[]? islands))
            return islands;

        islands = new int[Count];
        // Numbers start at 1, since 0 marks a square not reached and means any island in Nearest.
        int number = 0;
        for (int cell = 0; cell < Count; cell++)
        {
            if (islands[cell] == 0 && IsOpen(cell, areas))
                Flood(islands, cell, ++number, areas);
        }

        knownIslands.Add(areas, islands);
        return islands;
    }

    private void Flood(int[] islands, int first, int number, uint areas)
    {
        Reach(islands, first, number, areas);
        while (open.TryPop(out int cell))
        {
            // Only open squares are pushed and the rim is never open, so these four neighbours
            // exist.
            Reach(islands, cell - 1, number, areas);
            Reach(islands, cell + 1, number, areas);
            Reach(islands, cell - Width, number, areas);
            Reach(islands, cell + Width, number, areas);

            // A usable link joins its two floors into one island. Links holds both directions, so
            // testing the start is enough.
            foreach (var (from, to, area) in Links)
            {
                if (from == cell && (area & areas) != 0)
                    Reach(islands, to, number, areas);
            }
        }
    }

    private void Reach(int[] islands, int cell, int number, uint areas)
    {
        if (islands[cell] == 0 && IsOpen(cell, areas))
        {
            // Marked before it is pushed, so no square enters the stack twice in a flood.
            islands[cell] = number;
            open.Push(cell);
        }
    }
}
