namespace MatchBoard;

/// <summary>What one hit does to each kind of piece.</summary>
internal sealed class Damage(Board board)
{
    /// <summary>The colours that open the food boxes 121 to 126.</summary>
    private static readonly int[] boxColours = [1, 13, 25, 2, 14, 26];

    /// <summary>Whether a hit of a colour damages an obstacle. Hits of special pieces have no colour and always do.</summary>
    public static bool Yields(KAni piece, int colour) => colour == Codes.Empty || piece.Kind switch
    {
        PieceKind.FoodBox => piece.type - Codes.FirstFoodBox == Array.IndexOf(boxColours, colour),
        PieceKind.Cabinet => piece.color.Contains(colour),
        _ => true,
    };

    /// <summary>False when the piece stands the hit and is none of the clearing's further business.</summary>
    public bool Hit(KAni piece, int effectID, int colour, float delay)
    {
        int code = piece.type;
        if (Codes.IsSpecial(code) && !piece.EffectOver)
            board.Specials.AniTouchEffect(piece, code, .1f);
        if (code < Codes.Chocolate || code == Codes.Drop)
            return true;

        piece.isDel = piece.Kind switch
        {
            PieceKind.Blocker or PieceKind.Blank => false,
            PieceKind.BeanJar => ShakeJar(piece),
            PieceKind.Hat => board.Hats.Knock(piece, effectID, delay),
            PieceKind.Cabinet => OpenCabinet(piece, effectID, colour, delay),
            PieceKind.FoodBox => Yields(piece, colour),
            PieceKind.Marshmallow or PieceKind.Strawberry => true,
            PieceKind.IceShaver => Peel(piece, (code % 10) - 1),
            PieceKind.StorageBox => Peel(piece, code - Codes.StorageBox + 1),
            _ => Peel(piece, code % 10),
        };
        if (piece.isDel)
            piece.layerDel = 0;
        else if (Codes.IsShaver(code))
            board.Removal.Shorten(piece, delay);

        board.Listener.Hit(piece, code, delay);
        return piece.isDel;
    }

    /// <summary>Takes a layer off; true when it was the last.</summary>
    private static bool Peel(KAni piece, int layers)
    {
        if (layers <= 1)
            return true;

        piece.type--;
        piece.layerDel = layers - 1;
        piece.layer = Math.Min(piece.layer, layers - 1);
        piece.isLock = false;
        return false;
    }

    private bool ShakeJar(KAni jar)
    {
        jar.layer--;
        board.Goals.delHinder(Codes.BeanJar);
        return false;
    }

    /// <summary>A match takes its own colour out, a special piece any. True when the cabinet is empty.</summary>
    private bool OpenCabinet(KAni cabinet, int effectID, int colour, float delay)
    {
        var places = cabinet.color;
        int first = colour == Codes.Empty ? board.Random.Next(places.Length) : 0;
        for (int turn = 0; turn < places.Length; turn++)
        {
            int place = (first + turn) % places.Length;
            if (colour == Codes.Empty ? places[place] < 0 : places[place] != colour)
                continue;

            board.Listener.CabinetOpened(cabinet, place, places[place], delay);
            places[place] = -1;
            if (effectID != Codes.FlyerHit)
                cabinet.layer--;

            break;
        }

        cabinet.layerDel = places.Count(held => held >= 0);
        return cabinet.layerDel == 0;
    }
}
