using Engine;

namespace MatchBoard;

/// <summary>The objects that show the pieces, by slot. Those of plain pieces are used again, so that refills cost no memory.</summary>
internal sealed class PieceViews(SceneObject board)
{
    private const string KPfb = "Piece";

    private static readonly string[] names = [.. Enumerable.Range(0, BoardGrid.Slots).Select(slot => $"{slot}")];

    private readonly PieceView?[] views = new PieceView?[BoardGrid.Slots];
    private readonly PieceView?[] leaving = new PieceView?[BoardGrid.Slots];
    private readonly Stack<PieceView> spare = new(BoardGrid.Slots);

    public PieceView? this[KAni piece] => views[piece.id];

    /// <summary>The view of a piece that is being removed.</summary>
    public PieceView? Leaving(KAni piece) => leaving[piece.id].Alive() is { } view && view.Piece == piece ? view : null;

    public void Add(KAni piece)
    {
        leaving[piece.id] = null;
        if (piece.type == Codes.Blank || Codes.IsPart(piece.type))
            return;

        string template = TemplateOf(piece);
        if (template != KPfb || !spare.TryPop(out var view))
        {
            view = board.MakePart(template, default).Get<PieceView>()!;
            if (template == KPfb)
                view.Spare = spare;
        }

        view.Object.Name = names[piece.id];
        (views[piece.id] = view).Show(piece);
    }

    /// <summary>Parts a view from its slot; it lives on until its last animation is over.</summary>
    public PieceView? Detach(KAni piece)
    {
        var view = views[piece.id];
        views[piece.id] = null;
        leaving[piece.id] = view;
        view?.Object.Name = "leaving";
        return view;
    }

    public void Tick()
    {
        foreach (var view in views)
            view?.Follow();
    }

    private static string TemplateOf(KAni piece) => piece.Kind switch
    {
        _ when piece.isAnimation => "Flyer",
        PieceKind.Hat => "Hat",
        PieceKind.StorageBox => "StorageBox",
        PieceKind.Cabinet => "Cabinet",
        PieceKind.IceShaver => "IceShaver",
        PieceKind.CandyBox or PieceKind.Lolly => "Block",
        _ => KPfb,
    };
}
