using Dialog3D;
using Engine;

public sealed partial class StoryDialogScrollTool
{
    /// <summary>Makes all pictures and texts below an object a little transparent.</summary>
    [PublicAPI]
    public void TransparentItem(SceneObject item, bool transparent)
    {
        const byte shine = 178;
        foreach (var child in item.Children)
        {
            Visual? visual = child.Get<Image>() is { IsOn: true } image ? image : child.Get<Text>();
            if (child.Active && visual != null)
                visual.Tint = visual.Tint.WithAlpha(shine);

            TransparentItem(child, transparent);
        }
    }

    /// <summary>Puts the mask of the chat above a bubble.</summary>
    [PublicAPI]
    public void SetDialogueMask(SceneObject bubble) =>
        maskRect.SetBottom(maskBottom + bubble.Parent!.Rect!.Height + ScrollViewContent.Get<VerticalLayout>()!.Padding.W);

    public sealed partial class ContinueButton
    {
        [PublicAPI]
        public void AnimLoopButtonView() => StartShake();
    }
}
