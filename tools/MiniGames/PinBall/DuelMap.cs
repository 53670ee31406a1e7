using System.Numerics;
using PinBallScene;

namespace MiniGames.Tools.PinBall;

/// <summary>The draft of a map. It is the same from both ends; higher numbers hold more balls and pieces.</summary>
internal sealed class DuelMap(int number)
{
    private const float NormalBall = 0.56f, SmallBall = 0.44f;

    private static readonly Vector2 halfTable = new(4.4f, 6.6f);

    // Where a ball of the rival lies, by its place in the row from -1 to 1, and by whether it is an odd one.
    private static readonly Func<float, int, float>[] formations =
    [
        (_, _) => 3.8f,
        (along, _) => 2.8f + (2 * MathF.Abs(along)),
        (_, odd) => 3.2f + (1.6f * odd),
        (along, _) => 4.9f - (2 * along * along),
        (along, _) => 3.7f + (1.3f * along),
        (_, odd) => 5 - (2.2f * odd),
        (along, _) => 3.8f + (1.2f * MathF.Sin(along * MathF.PI)),
    ];

    // The first maps bring in one piece after another.
    private static readonly string[] lessons = ["", "", "hole", "cup", "rail", "hole hole", "bumper", "cup hole", "rail hole", "spring"];
    private static readonly string[] pieceKinds = ["hole", "hole", "cup", "rail", "bumper", "spring"];

    private readonly Random dice = new(number);
    private readonly List<(Vector2 Place, float Reach)> taken = [];
    private readonly List<string> lines = [];
    private readonly bool isSmall = number >= 14 && number % (number < 30 ? 3 : 2) == 0;

    public string[] Draw()
    {
        PlaceBalls(number == 0 ? 3 : Math.Min(6, 4 + (number % 2) + (number / 30)) + (isSmall ? 2 : 0));
        string[] pieces = number < lessons.Length
            ? lessons[number].Split(' ', StringSplitOptions.RemoveEmptyEntries)
            : dice.GetItems(pieceKinds, Math.Min(5, 2 + (number / 15)));
        for (int i = 0; i < pieces.Length; i++)
            PlacePiece(pieces[i], inMiddle: i == 0 && number % 3 != 1);

        return ["<Level>", .. lines.Order(StringComparer.Ordinal), "</Level>"];
    }

    private void PlaceBalls(int count)
    {
        float size = isSmall ? SmallBall : NormalBall, halfRow = Math.Min(3.5f, 0.68f * count);
        for (int i = 0; i < count; i++)
        {
            float along = (2f * i / (count - 1)) - 1;
            var place = new Vector2(along * halfRow, formations[number % formations.Length](along, i % 2));
            Add(MapMgr.RivalNode, "ball1", place, size, size);
            Add(MapMgr.PlayerNode, "ball0", -place, size, size);
        }
    }

    private void PlacePiece(string kind, bool inMiddle)
    {
        bool isBar = kind is "rail" or "spring";
        float reach = isBar ? 1.2f : 0.75f;
        string template = kind == "hole" && isSmall ? "hole1" : kind;
        for (int tries = 0; tries < 200; tries++)
        {
            var place = inMiddle && tries == 0 ? Vector2.Zero : new Vector2(dice.Next(-7, 8), dice.Next(12)) / 2;

            // A bar at the side guards the edge; elsewhere it lies at any slant.
            int turn = !isBar ? 0 : MathF.Abs(place.X) >= 3.5f ? 90 : 45 * dice.Next(4);
            if (!IsFree(place, reach))
                continue;

            Add(MapMgr.TableNode, template, place, 1, reach, turn);
            if (place != Vector2.Zero)
                Add(MapMgr.TableNode, template, -place, 1, reach, turn);

            return;
        }
    }

    private bool IsFree(Vector2 place, float reach) => place.Y + reach < halfTable.Y - 0.2f
        && (place == Vector2.Zero || place.Length() > reach + 0.7f)
        && taken.TrueForAll(other => Vector2.Distance(other.Place, place) > other.Reach + reach + 0.45f);

    private void Add(string node, string template, Vector2 place, float scale, float reach, int turn = 0)
    {
        taken.Add((place, reach));

        // Adding zero takes the sign off a negative zero.
        string at = $"{place.X + 0:0.##},{place.Y + 0:0.##},0";
        lines.Add($"""  <{node} child="{template}_{taken.Count:00}" p="{at}" s="{scale},{scale},1" r="0,0,{turn}"/>""");
    }
}
