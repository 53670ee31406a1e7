namespace CookingScene;

/// <summary>How well a dish is decorated: its pieces have to lie as in the recipe's picture.</summary>
public sealed class DishLooks(DessertKitchen kitchen)
{
    /// <summary>The decoration on which the player has got advice.</summary>
    private string adviceFor = "";

    public IEnumerable<Face> Faces => kitchen.Decoration.Placed.Select(one => one.Face);

    private List<Face> Wanted => FaceLayout.Read(kitchen.Steps.GetFacestr(kitchen.CookingId));

    private FaceLayout Rules => kitchen.Setup.Judge.Faces;

    public bool AreGood => Score >= FaceLayout.GoodEnough;

    public int Score => Compare().Score;

    public Likeness Compare() => Rules.Compare(Faces, Wanted);

    /// <summary>What is to be mended; null when it is good enough. A contest's entry may have any decoration.</summary>
    public FaceFlaw? FindFlaw() => kitchen.IsGraded && !AreGood ? Rules.FindFlaw(Faces, Wanted) : null;

    /// <summary>Says what is wrong once all pieces of the recipe lie on the dish.</summary>
    public void Watch()
    {
        string faces = FaceLayout.Write(Faces);
        if (faces == adviceFor || kitchen.Decoration.Missing.Count > 0)
            return;

        adviceFor = faces;
        if (FindFlaw() is { } flaw)
            kitchen.Say(flaw.Advice);
    }
}
