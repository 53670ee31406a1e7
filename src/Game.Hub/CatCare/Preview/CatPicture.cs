using Engine;

namespace Davo3VScene;

/// <summary>Shows the preview stage in a dialog. While several dialogs show it, only the newest one has a live picture.</summary>
public sealed class CatPicture : Component
{
    private static readonly PerWorld<List<CatPicture>> open = new(() => []);

    private string catId = "";

    internal static void Connect(Camera camera, string catId)
    {
        if (open.Value is not [.., var top])
            return;

        open.Value.ForEach(picture => picture.Get<CameraPicture>()!.Camera = picture == top ? camera : null);
        top.catId = catId;
    }

    protected override void Created() => open.Value.Add(this);

    protected override void Destroyed()
    {
        open.Value.Remove(this);
        if (open.Value is not [.., var below])
            CatPreview.Current?.Object.DestroyNow();
        else
            below.After(0, below.TakeBack);
    }

    private void TakeBack()
    {
        if (open.Value[^1] == this && catId != "")
            CatPreview.Show(catId);
    }
}
