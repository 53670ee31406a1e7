using System.Numerics;

namespace Engine;

/// <summary>The floors, furniture and links of a scene, and the answers for those who walk there.</summary>
public sealed class NavigationMap
{
    public const uint AllAreas = uint.MaxValue;

    /// <summary>How far beside the floor somebody may stand and still step onto it.</summary>
    public const float StepOnto = 3;

    private const int FewTight = 2;

    private readonly List<NavigationFloor> floors = [];
    private readonly List<NavigationBlock> blocks = [];
    private readonly List<NavigationLink> links = [];
    private readonly List<string> areaNames = [];
    private readonly NavigationGrid grid = new();
    private readonly PathSearch search;
    private int builtVersion;

    public NavigationMap() => search = new PathSearch(grid);

    /// <summary>Grows with every change; a path found earlier may lead through a new table.</summary>
    public int Version { get; private set; }

    /// <summary>What scene objects laid on the map; asked before every answer whether it moved.</summary>
    internal List<NavigationMark> Marks { get; } = [];

    /// <summary>All actors, standing ones too.</summary>
    internal List<NavigationAgent> Agents { get; } = [];

    public NavigationFloor AddFloor(string area, in GroundRectangle rectangle)
    {
        var floor = new NavigationFloor(this, area) { Rectangle = rectangle };
        floors.Add(floor);
        return floor;
    }

    public NavigationBlock AddBlock(in GroundRectangle rectangle)
    {
        var block = new NavigationBlock(this) { Rectangle = rectangle };
        blocks.Add(block);
        return block;
    }

    public NavigationLink AddLink(string area, Vector3 start, Vector3 end)
    {
        var link = new NavigationLink(this, area) { Start = start, End = end };
        links.Add(link);
        return link;
    }

    /// <summary>The bits of areas named in a text with commas; all for an empty one.</summary>
    public uint AreasOf(string names)
    {
        if (names.Length == 0)
            return AllAreas;

        uint areas = 0u;
        foreach (var range in names.AsSpan().Split(','))
        {
            areas |= AreaBit(names.AsSpan(range).Trim());
        }

        return areas;
    }

    /// <summary>The nearest point of the floor, at the floor's height.</summary>
    public bool TryFindNearest(Vector3 point, float radius, uint areas, out Vector3 nearest)
    {
        Refresh();
        return grid.Nearest(point, radius, areas, 0, out nearest) >= 0;
    }

    public bool IsOnFloor(Vector3 point, uint areas = AllAreas)
    {
        Refresh();
        return grid.CellAt(point) is var cell and >= 0 && grid.IsOpen(cell, areas);
    }

    /// <summary>
    /// Fills the caller's list with the corners of the way. The first is the start; the last is the target, or the point
    /// nearest to it that can be reached.
    /// </summary>
    /// <returns>False when the start lies too far off the floor; the list is empty then.</returns>
    public bool FindPath(Vector3 from, Vector3 to, uint areas, List<Vector3> corners)
    {
        Refresh();
        corners.Clear();
        int start = grid.Nearest(from, StepOnto, areas, 0, out var entry);
        if (start < 0)
            return false;

        int goal = grid.Nearest(to, float.MaxValue, areas, grid.IslandAt(start, areas), out var end);
        corners.Add(from);
        if (entry.X != from.X || entry.Z != from.Z)
            corners.Add(entry);

        if (grid.LookAlong(entry, end, areas) is >= 0 and <= FewTight)
        {
            corners.Add(end);
            return true;
        }

        int first = corners.Count;
        Straighten(search.Find(start, goal, areas), entry, end, areas, corners);
        PullTaut(corners, first, areas);
        return true;
    }

    /// <summary>A free point somewhere on the floors of an area, larger floors more often.</summary>
    public bool TryFindRandom(string area, Random random, out Vector3 point)
    {
        Refresh();
        var chosen = default(NavigationFloor);
        float total = 0f;
        foreach (var floor in floors)
        {
            if (floor.Enabled && floor.Area == area)
            {
                float size = floor.Rectangle.Size.X * floor.Rectangle.Size.Y;
                total += size;
                chosen = random.NextSingle() * total < size ? floor : chosen;
            }
        }

        point = default;
        return chosen != null && TryFindNearest(
            chosen.Rectangle.At((random.NextSingle() * 2) - 1, (random.NextSingle() * 2) - 1), float.MaxValue, AreasOf(area), out point);
    }

    /// <summary>The link that leads from one corner of a path to the next, if one does.</summary>
    public NavigationLink? LinkBetween(Vector3 from, Vector3 to)
    {
        foreach (var link in links)
        {
            if (link.Enabled && ((link.Start == from && link.End == to) || (link.End == from && link.Start == to)))
            {
                return link;
            }
        }

        return null;
    }

    /// <summary>The floor's height under a point, or the point's own beside the floor.</summary>
    internal float HeightAt(Vector3 point) => grid.CellAt(point) is var cell and >= 0 ? grid.Middle(cell).Y : point.Y;

    internal bool IsClear(Vector3 from, Vector3 to, uint areas) => grid.LookAlong(from, to, areas) >= 0;

    internal void Change() => Version++;

    internal int Refresh()
    {
        foreach (var mark in Marks)
        {
            mark.Follow();
        }

        if (builtVersion != Version)
        {
            builtVersion = Version;
            grid.Build(floors, blocks, links, name => AreaBit(name));
        }

        return Version;
    }

    internal void Forget(NavigationPlace place)
    {
        _ = place switch
        {
            NavigationFloor floor => floors.Remove(floor),
            NavigationBlock block => blocks.Remove(block),
            NavigationLink link => links.Remove(link),
            _ => false,
        };
    }

    private uint AreaBit(ReadOnlySpan<char> name)
    {
        for (int i = 0; i < areaNames.Count; i++)
        {
            if (name.SequenceEqual(areaNames[i]))
                return 1u << i;
        }

        if (areaNames.Count == 32)
            throw new InvalidOperationException("A map has at most 32 area names");

        areaNames.Add(name.ToString());
        return 1u << (areaNames.Count - 1);
    }

    /// <summary>Drops every corner that can be walked past in a straight line, as long as that leads no closer along furniture.</summary>
    private void Straighten(List<int> cells, Vector3 entry, Vector3 end, uint areas, List<Vector3> corners)
    {
        var here = entry;
        var last = entry;
        int tight = FewTight;
        for (int i = 1; i < cells.Count; i++)
        {
            if (FindLink(cells[i - 1], cells[i], areas) is { } link)
            {
                corners.Add(link.From);
                corners.Add(link.To);
                here = link.To;
                last = link.To;
                tight = FewTight;
                continue;
            }

            tight += grid.IsTight(cells[i]) ? 1 : 0;
            var next = i == cells.Count - 1 ? end : grid.Middle(cells[i]);
            int seen = grid.LookAlong(here, next, areas);
            if (seen < 0 || seen > tight)
            {
                corners.Add(last);
                here = last;
                tight = FewTight + (grid.IsTight(cells[i]) ? 1 : 0);
            }

            last = next;
        }

        corners.Add(end);
    }

    /// <summary>Moves each corner back along the way as far as the next one stays in sight.</summary>
    private void PullTaut(List<Vector3> corners, int first, uint areas)
    {
        for (int i = first; i < corners.Count - 1; i++)
        {
            var before = corners[i - 1];
            var corner = corners[i];
            var next = corners[i + 1];
            if (LinkBetween(before, corner) != null || LinkBetween(corner, next) != null)
                continue;

            int most = grid.LookAlong(before, corner, areas) + grid.LookAlong(corner, next, areas);

            if (IsGood(before, before))
            {
                corners.RemoveAt(i--);
                continue;
            }

            float bad = 0f;
            float good = 1f;
            for (int tries = 0; tries < 5; tries++)
            {
                float middle = (bad + good) / 2;
                (bad, good) = IsGood(before, Vector3.Lerp(before, corner, middle)) ? (bad, middle) : (middle, good);
            }

            corners[i] = Vector3.Lerp(before, corner, good);

            bool IsGood(Vector3 from, Vector3 by) =>
                grid.LookAlong(by, next, areas) is var seen and >= 0 && seen + grid.LookAlong(from, by, areas) <= most;
        }
    }

    private (Vector3 From, Vector3 To)? FindLink(int from, int to, uint areas)
    {
        foreach (var link in links)
        {
            if (link.Enabled && (AreaBit(link.Area) & areas) != 0)
            {
                int start = grid.CellAt(link.Start);
                int end = grid.CellAt(link.End);
                if (start == from && end == to)
                    return (link.Start, link.End);
                if (start == to && end == from)
                    return (link.End, link.Start);
            }
        }

        return null;
    }
}
