using Engine;

/// <summary>Has four kinds of bubbles for a line of a story, and shows one of them.</summary>
public sealed class DialogueTableViewCell : Component
{
    public SceneObject leftObj { get; set; } = null!;

    public SceneObject rightObj { get; set; } = null!;

    /// <summary>For what the story tells without a speaker.</summary>
    public SceneObject otherDescriptionObj { get; set; } = null!;

    /// <summary>For what somebody only thinks.</summary>
    public SceneObject otherRightInnerVoiceObj { get; set; } = null!;

    public void HideAll() =>
        leftObj.ActiveSelf = rightObj.ActiveSelf = otherDescriptionObj.ActiveSelf = otherRightInnerVoiceObj.ActiveSelf = false;

    /// <param name="uitype">The bubble that the table asks for. For most lines it is 0, and the bubble depends on the speaker.</param>
    public SceneObject BubbleFor(int uitype, bool isPlayers) => uitype switch
    {
        1 => otherDescriptionObj,
        2 => otherRightInnerVoiceObj,
        3 or 4 => leftObj,
        _ => isPlayers ? rightObj : leftObj,
    };
}
