using Engine;

/// <summary>The four bubbles for one line of a story, of which it shows one.</summary>
public sealed class DialogueTableViewCell : Component
{
    public SceneObject leftObj { get; set; } = null!;

    public SceneObject rightObj { get; set; } = null!;

    public SceneObject otherDescriptionObj { get; set; } = null!;

    public SceneObject otherRightInnerVoiceObj { get; set; } = null!;

    public void HideAll() =>
        leftObj.ActiveSelf = rightObj.ActiveSelf = otherDescriptionObj.ActiveSelf = otherRightInnerVoiceObj.ActiveSelf = false;

    /// <param name="uitype">What the table asks for; most lines leave it to who speaks.</param>
    public SceneObject BubbleFor(int uitype, bool isPlayers) => uitype switch
    {
        1 => otherDescriptionObj,
        2 => otherRightInnerVoiceObj,
        3 or 4 => leftObj,
        _ => isPlayers ? rightObj : leftObj,
    };
}
