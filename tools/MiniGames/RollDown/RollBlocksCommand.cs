/*
 * Traces each shape of the slab table once and writes the outline twice: as collider corners in
 * the templates file and as line paths in the pictures file. Outline walks round the cells and
 * yields corners in cell units; Inset scales them and draws them inwards, by the physical play for
 * Series and by pixels for Pictures. A shape's index in the table names both its series and its
 * pictures, so reordering the table renumbers both.
 */
using System.Numerics;
using Economy;
using RollDownScene;

namespace MiniGames.Tools.RollDown;

/// <summary>Writes the outlines of the blocks, for their colliders and their pictures, from the shape table.</summary>
internal sealed class RollBlocksCommand : ToolCommand
{
    private const string Written = "<!-- Written by `MiniGames roll-blocks`. -->";
    private const float Cell = BuidingBlockMgr.basecellSize, Pixels = Cell * 100;

    // Sideways a block has play to slide down a shaft; upwards only the room that the physics keeps between resting bodies.
    private static readonly Vector2 play = new(0.025f, 0.0075f);
    /// <summary>
    /// Paired with the block sets by position. Zip stops at the shorter list, so a set past the
    /// seventh would get no template.
    /// </summary>
    private static readonly string[] tints = ["ffa99b", "ffc98a", "ffe48c", "b4e39a", "9bdfd2", "a6ccf7", "d9b8f5"];

    public override string Name => "roll-blocks";

    public override string Summary => "draws the blocks of the roll-down game from its shape table";

    public override int Run(Content content, string[] args)
    {
        var outlines = SlabPacking.Klist.Select((_, shape) => Outline(SlabPacking.GetBlockLocalPosion(shape))).ToList();
        content.WriteText("RollDownScene/Prefabs.templates.xml",
            [Written, "<Templates>", .. outlines.Select(Series), .. BuidingBlockMgr.cubePath.Zip(tints, Block), "</Templates>"]);
        content.WriteText("Pictures/RollDown/blocks.pictures.xml", [Written, "<pictures>", .. outlines.Select(Pictures), "</pictures>"]);
        return 0;
    }

    private static string Series(Vector2[] outline, int shape)
    {
        // Y changes sign because outlines count it downwards and the scene upwards. The middle is
        // that of the bounding box: a shape two cells wide and one high gets (Cell, -Cell / 2).
        var corners = Inset(outline, Cell, play).Select(at => $"{at.X:0.####} {-at.Y:0.####}");
        var middle = (outline.Aggregate(Vector2.Min) + outline.Aggregate(Vector2.Max)) * Cell / 2;
        return $"""  <Series name="{shape}" middle="{middle.X:0.###} {-middle.Y:0.###}" corners="{string.Join(", ", corners)}"/>""";
    }

    /// <summary>
    /// Only the braces are filled in here; $name, $corners and $middle go into the file as they
    /// stand and match the attributes that Series writes.
    /// </summary>
    private static string Block(string set, string tint) => $"""
          <Node name="{set}cube*" script="RollDownScene.Kuai" tag="{Main.BlockTag}" layer="{Main.BodyLayer}">
            <use type="Body2D" kind="Static" mass="4" stopsAtWalls="false"/>
            <use type="PolygonCollider2D" corners="$corners" material="RollDownScene/PhysicsMaterials/kuai"/>
            <Sprite name="bg" script="RollDownScene.Visible" source="RollDown/Block/$name" pos="$middle" tint="{tint}">
              <Sprite name="frost" source="RollDown/Frost/$name" order="1" active="false"/>
            </Sprite>
          </Node>
        """;

    private static string Pictures(Vector2[] outline, int shape)
    {
        // Shifts the shape so that its bounding box starts at 0,0, as a cell left of the first one
        // would otherwise give negative pixel coordinates.
        var corner = outline.Aggregate(Vector2.Min);
        var size = (outline.Aggregate(Vector2.Max) - corner) * Pixels;

        string Line(float inset) =>
            $"M{string.Join(' ', Inset([.. outline.Select(at => at - corner)], Pixels, new(inset)).Select(at => $"{at.X:0} {at.Y:0}"))}Z";

        return $"""
              <family from="block" w="{size.X:0}" h="{size.Y:0}" line="{Line(17)}" seam="{Line(22)}">
                <picture name="Block/{shape}"/><picture name="Frost/{shape}" kind="frost"/>
              </family>
            """;
    }

    /// <summary>The corners of a shape in cells, clockwise with y downwards.</summary>
    private static Vector2[] Outline(IReadOnlyList<(int X, int Y)> cells)
    {
        // Maps the start of each border edge to its direction; sides shared by two cells are left
        // out. A point holds one edge only, so cells that touch just diagonally would overwrite
        // each other's.
        Dictionary<Vector2, Vector2> edges = [];
        foreach (var (x, y) in cells)
        {
            if (!cells.Contains((x, y - 1)))
                edges[new(x, y)] = Vector2.UnitX;
            if (!cells.Contains((x + 1, y)))
                edges[new(x + 1, y)] = Vector2.UnitY;
            if (!cells.Contains((x, y + 1)))
                edges[new(x + 1, y + 1)] = -Vector2.UnitX;
            if (!cells.Contains((x - 1, y)))
                edges[new(x, y + 1)] = -Vector2.UnitY;
        }

        List<Vector2> corners = [Vector2.Zero];
        // Follows the edges from the origin until it is back there, keeping only points where the
        // direction turns. The origin must itself be a corner with a top edge leading right. A
        // single cell gives (0,0), (1,0), (1,1), (0,1).
        for (Vector2 way = Vector2.UnitX, at = way; at != Vector2.Zero; at += way)
        {
            if (edges[at] != way)
                corners.Add(at);

            way = edges[at];
        }

        return [.. corners];
    }

    /// <summary>
    /// Adds the directions into and out of a corner and turns the sum a quarter towards the inside.
    /// At the top left of a cell, (0,-1) + (1,0) = (1,-1) becomes (1,1), so the corner moves right
    /// and down by the inset. A point on a straight side would move twice as far, hence outlines
    /// hold turns only.
    /// </summary>
    private static IEnumerable<Vector2> Inset(Vector2[] outline, float scale, Vector2 by) => outline.Select((at, index) =>
    {
        var before = outline[(index + outline.Length - 1) % outline.Length];
        var after = outline[(index + 1) % outline.Length];
        var ways = Vector2.Normalize(at - before) + Vector2.Normalize(after - at);
        return (at * scale) + (new Vector2(-ways.Y, ways.X) * by);
    });
}
