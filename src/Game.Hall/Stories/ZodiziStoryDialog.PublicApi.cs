namespace Review;

public sealed partial class ZodiziStoryDialog
{
    /// <summary>Goes on to the next line.</summary>
    [PublicAPI]
    public void CallBackNext() => chat.CallBackNextData();

    /// <summary>Does what a tap on the chat does.</summary>
    [PublicAPI]
    public void CallClickNext() => chat.CallClickNextStory();
}
