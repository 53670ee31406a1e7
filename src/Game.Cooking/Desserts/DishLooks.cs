namespace CookingScene;

/// <summary>How well a dish is decorated: its pieces have to lie as in the recipe's picture, and none may hide another.</summary>
public sealed class DishLooks(DessertKitchen kitchen)
{
    private const string Step = "装饰";

    /// <summary>The decoration on which the player has got advice.</summary>
    private string adviceFor = "";

    public IEnumerable<Face> Faces => kitchen.Decoration.Placed.Select(one => one.Face);

    private List<Face> Wanted => FaceLayout.Read(kitchen.Steps.GetFacestr(kitchen.CookingId));

    private FaceLayout Rules => kitchen.Setup.Judge.Faces;

    public bool AreGood => Score >= FaceLayout.GoodEnough;

    public int Score => Compare().Score - FaceLayout.Stray * FindOverlaps().Count;

    /// <summary>Compares only the places of the pieces, also where one hides another.</summary>
    public Likeness Compare() => Rules.Compare(Faces, Wanted);

    private List<FaceFlaw> FindOverlaps() =>
        Rules.FindOverlaps([.. kitchen.Decoration.Placed.Select(one => new Piece(one.Face, one.Shape, one.Scale))], Wanted);

    /// <summary>What is to be mended; null when it is good enough. A contest's entry may have any decoration.</summary>
    public FaceFlaw? FindFlaw()
    {
        if (!kitchen.IsGraded || AreGood)
            return null;

        return FindOverlaps().FirstOrDefault() ?? Rules.FindFlaw(Faces, Wanted);
    }

    /// <summary>Ticks the decoration while it would pass, and says what is wrong once all its pieces lie there.</summary>
    public void Watch()
    {
        // One of several decorations doesn't make the step: a dish that is served so would fail. A recipe without any lacks the step.
        if (kitchen.Decoration.Placed.Any() && AreGood)
        {
            kitchen.Recipe.Record(Step);
            return;
        }

        string faces = FaceLayout.Write(Faces);
        if (faces == adviceFor || kitchen.Decoration.Missing.Count > 0)
            return;

        adviceFor = faces;
        if (FindFlaw() is { } flaw)
            kitchen.Say(flaw.Advice);
    }
}
