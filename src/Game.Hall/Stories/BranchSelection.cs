using ClientDefine.Editor;
using Engine;

/// <summary>The answers among which the player chooses. They slide in below the chat, which gives way.</summary>
public sealed class BranchSelection : Component
{
    private const float SlideSeconds = 0.02f;

    private float shown;

    public SceneObject chat { get; set; } = null!;

    public event Action? Moved;

    public void Offer(List<StoryBranch> branches, Action<StoryBranch> choose)
    {
        var field = Object.Need("field_selection");
        foreach (var (index, option) in field.Children.Index())
        {
            option.ActiveSelf = index < branches.Count;
            if (!option.ActiveSelf) continue;
            option.GetBelow<Text>()!.Text = branches[index].content;
            SelfFunction.AddClickListener(option.Get<Button>(), () => Slide(0).Then(() => choose(branches[index])), SoundAudioEnum.System_ClickSound);
        }
        Layout.Now(field);
        Slide(field.Rect!.Height);
    }

    private Tween Slide(float to) => World.Tweens.Value(shown, to, SlideSeconds, Place, Object);

    private void Place(float height)
    {
        chat.Rect!.SetHeight(chat.Rect.Height - height + shown);
        Object.Rect!.Offset = Object.Rect.Offset with { Y = shown = height };
        Moved?.Invoke();
    }
}
