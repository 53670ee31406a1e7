namespace Review;

public sealed partial class CatInteractDialog
{
    /// <summary>Does nothing: answers get their text when they are shown.</summary>
    [PublicAPI]
    public void SetAnswerButtonText() { }
}
