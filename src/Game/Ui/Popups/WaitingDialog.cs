using System.Numerics;
using Engine;
using Zodizi;

namespace Review;

/// <summary>Stands there while the server is asked. Whoever opened it dismisses it.</summary>
public sealed class WaitingDialog : BaseDialog
{
    private const float Turn = -160;

    private SceneObject? spinner;

    public void InitData(string message) => Object.FindDeep("Text")?.Get<Text>()?.Text = message;

    protected override void OnDialogAwake()
    {
        DisableEsc();
        spinner = Object.FindDeep("Image");
    }

    protected override void Tick() => spinner?.LocalAngles += new Vector3(0, 0, Turn * World.Time.Delta);
}
