using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Turns while the game waits for its server. All requests share one.</summary>
public sealed class WaitingUI : BaseDialog<WaitingUIMediator>
{
    private const float DegreesPerSecond = 160;
    private const float LongestGlance = .4f;

    private SceneObject circleImage = null!;

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Middle;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        circleImage = Object.Need("Image");

        // Most answers come at once, and a box that only flashes up looks like a fault. Touches are held back from the start.
        foreach (string name in (string[])["ground", "Image", "paw"])
        {
            var part = Object.Need(name);
            part.GetOrAdd<Group>().Alpha = 0;
            part.FadeTo(1, .2f).After(LongestGlance);
        }
    }

    protected override void Tick() => circleImage.LocalAngles -= new System.Numerics.Vector3(0, 0, DegreesPerSecond * World.Time.Delta);
}

public sealed class WaitingUIMediator : BaseDialogMediator<WaitingUI>
{
    // Whoever closes it by the back key meets screens whose answers are still to come.
    public WaitingUIMediator()
    {
        enableOpenPageRequest = false;
        useDialogEsc = false;
    }
}
