public sealed partial class StepBrandController
{
    /// <summary>
    /// Steps keeps its value, but with the sign hidden, the next InitStep floats no old number
    /// away.
    /// </summary>
    [PublicAPI]
    public void UnInitStep() => ShowPanel(false);

    [PublicAPI]
    public void click_Pause() { }
}
