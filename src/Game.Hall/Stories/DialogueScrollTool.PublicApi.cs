public abstract partial class DialogueScrollTool
{
    [PublicAPI]
    public void OnEachEnd(CallEachEnd? callback) => rowsRanOut = callback;

    [PublicAPI]
    public void OnAddViewData(CallAddViewData? callback) => added = callback;

    /// <summary>Starts several stories, which are played one after another.</summary>
    [PublicAPI]
    public void SetDatas(List<MessageInfo>? infos)
    {
        // Null keeps the present chat and only starts the next waiting story.
        if (infos != null)
        {
            Clear();
            waiting.AddRange(infos);
        }

        LoadCacheData(0);
    }

    [PublicAPI]
    public void ShowNextStory() => LoadCacheData(0);

    [PublicAPI]
    public void CallClickNextStory() => continueButton?.Click();

    [PublicAPI]
    public void MoveReset() => selection.MoveReset();

    [PublicAPI]
    public MessageInfo? GetLastMessageOrginalData() => told.LastOrDefault();

    /// <summary>
    /// Needs a started story, or the index throws. rowCount stays as it is, so the new dialogue
    /// must have as many lines as the old one.
    /// </summary>
    [PublicAPI]
    public void SaveLastMessageOrginalData(MessageInfo info) => told[^1] = info;

    /// <summary>
    /// Clear leaves told alone, so this stays the visitor of the first story ever added, even after
    /// SetDatas.
    /// </summary>
    [PublicAPI]
    public string GetUserId() => told is [var first, ..] ? first.userId : "";

    /// <summary>Does nothing: a story isn't paused while its dialog is hidden.</summary>
    [PublicAPI]
    public void Resume() { }
}
