using System.Numerics;
using ClientDefine.Editor;
using Engine;

/// <summary>One line of a story, in the one of its four bubbles that suits it.</summary>
public sealed class DialogueTableViewCell : Component
{
    private const int CELL_BASE_HEIGHT = 176;
    private const int HeightOfOneLine = 40;
    private const int RoomForArrow = 100;
    private const float ScaleOfEarlier = 0.8f;

    private SceneObject bubble = null!;

    public SceneObject leftObj { get; set; } = null!;

    public SceneObject rightObj { get; set; } = null!;

    public SceneObject otherDescriptionObj { get; set; } = null!;

    public SceneObject otherRightInnerVoiceObj { get; set; } = null!;

    public Text Label => bubble.Need<Text>("Word/label_content");

    private Rect Word => bubble.Need("Word").Rect!;

    /// <summary>The bubble is as large as the whole sentence needs, however much of it is typed yet.</summary>
    public void Show(ChapterDialogue line, bool isPlayers)
    {
        bubble = line.uitype switch
        {
            1 => otherDescriptionObj,
            2 => otherRightInnerVoiceObj,
            3 or 4 => leftObj,
            _ => isPlayers ? rightObj : leftObj,
        };
        bubble.ActiveSelf = true;
        var label = Label;
        label.Text = line.sentence?.Trim() ?? "";
        float width = label.Object.Rect!.Width;
        bool fitsOneLine = label.PreferredWidth <= width && !label.Text.Contains('\n');
        if (fitsOneLine) Word.SetWidth(Word.Width - width + label.PreferredWidth + 1);
        int height = CELL_BASE_HEIGHT + (fitsOneLine ? 0 : (int)label.PreferredHeight - HeightOfOneLine);
        bubble.Rect!.SetHeight(height);
        Object.Rect!.SetHeight(height + RoomForArrow);
        bubble.ScaleTo(1, 0.2f).From(0.85f).Ease(Ease.OutBack);
    }

    public void SetName(string name) => bubble.Find("Word/name/Text")?.Get<Text>()!.Text = name;

    /// <summary>Turns the arrow to a speaker, so far from the bubble's own side of the screen, and lets the bubble reach there.</summary>
    public void PointAt(float distance)
    {
        const float beyondArrow = 100;
        if (bubble.Find("Word/arrow")?.Rect is not { } arrow) return;
        arrow.Offset = arrow.Offset with { X = arrow.AnchorMin.X == 0 ? distance : -distance };
        Word.SetWidth(MathF.Max(Word.Width, distance + beyondArrow));
    }

    public void ShowContinue(bool isShown) => bubble.Need("Word/continue").ActiveSelf = isShown;

    /// <summary>Makes way for the next line.</summary>
    public void StepBack()
    {
        bubble.Find("Word/arrow")?.ActiveSelf = false;
        bubble.StopTweens();
        bubble.LocalScale = new Vector3(ScaleOfEarlier);
        Object.Rect!.SetHeight(bubble.Rect!.Height * ScaleOfEarlier);
    }
}
