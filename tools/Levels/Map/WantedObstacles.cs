using MatchBoard;

namespace Levels;

/// <summary>Tells which obstacles a game still asks for.</summary>
internal static class WantedObstacles
{
    /// <summary>Whether obstacles of a kind are still to clear, for themselves or for the ice that they bring.</summary>
    public static bool AskFor(this Goals goals, PieceKind kind)
    {
        foreach (var (goal, code) in goals.need2type.Index())
        {
            if (goals.need2count[goal] < 1)
                continue;

            bool isAsked = code switch
            {
                Codes.Ice => kind is PieceKind.Lolly or PieceKind.Snowball,
                Codes.FoodBoxes => kind == PieceKind.FoodBox,
                Codes.IceShaver => kind == PieceKind.IceShaver,
                _ => kind == Codes.KindOf(code),
            };
            if (isAsked)
                return true;
        }

        return false;
    }
}
