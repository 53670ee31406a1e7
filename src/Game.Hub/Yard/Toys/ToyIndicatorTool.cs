using System.Numerics;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>The arrows, bands and two buttons around the toy that is being placed.</summary>
public sealed class ToyIndicatorTool
{
    private const float Height = 0.12f;
    private const float BandLength = 20000;

    private static readonly Vector4 indicator_Light_Normal = new(1, 1, 1, 0.5f), indicator_Light_Collision = new(1, 0, 0, 0.5f);

    private readonly SceneObject indicator;
    private readonly SceneObject cancelButton;
    private readonly SceneObject okButton;
    private readonly ToyButtons buttons;
    private Action? onOk;
    private Action? onCancel;

    public ToyIndicatorTool(SceneObject indicator)
    {
        this.indicator = indicator;
        cancelButton = indicator.Need("cancelButton");
        okButton = indicator.Need("okButton");
        cancelButton.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () => Click(onCancel);
        okButton.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () => Click(onOk);
        buttons = indicator.Add<ToyButtons>();
        buttons.Cancel = cancelButton;
        buttons.Ok = okButton;
        indicator.ActiveSelf = false;
    }

    /// <summary>Empty while no toy is being placed.</summary>
    public string toyId { get; private set; } = "";

    public int toyIndex { get; private set; }

    public void AttachToy(string id, int index)
    {
        toyId = id;
        toyIndex = index;
    }

    public void OnOkClick(Action callback) => onOk = callback;

    public void OnCancelClick(Action callback) => onCancel = callback;

    public void DisableClick()
    {
        onOk = null;
        onCancel = null;
    }

    public void ShowIndicator(Vector3 position, Vector3 toySize, Vector3 colliderSize)
    {
        Show(true);
        SetIndicatorPosition(position, toySize);
        var side = new Vector3(0.8f + (toySize.X / 2), 0, 0);
        var depth = new Vector3(0, 0, 1.6f + (toySize.Z / 2));
        indicator.Need("left").LocalPosition = -side;
        indicator.Need("right").LocalPosition = side;
        indicator.Need("down").LocalPosition = -depth;
        indicator.Need("up").LocalPosition = depth;
        indicator.Need("v").LocalScale = new Vector3(colliderSize.X * 100, BandLength, 1);
        indicator.Need("h").LocalScale = new Vector3(BandLength, colliderSize.Z * 100, 1);
    }

    public void SetIndicatorPosition(Vector3 position, Vector3 toySize)
    {
        indicator.LocalPosition = position with { Y = Height };
        float scale = GetButtonScaleByPosition();
        cancelButton.LocalScale = okButton.LocalScale = new Vector3(scale, scale, 1);
        buttons.BesideToy = new Vector3((toySize.X / 2) + scale, toySize.Y * 1.32f, 0);
        buttons.Place();
    }

    /// <summary>The scale of the two buttons. It grows with their distance, so that they keep their size on the screen.</summary>
    public float GetButtonScaleByPosition() => 1.5f - ((YardGroundTool.terrainUp - indicator.LocalPosition.Z) * 0.0098f);

    public void SetIndicatorLightColor(bool isCollision)
    {
        var color = isCollision ? indicator_Light_Collision : indicator_Light_Normal;
        indicator.Need<ModelView>("v").Material("band")?.Tint = color;
        indicator.Need<ModelView>("h").Material("band")?.Tint = color;
    }

    public void ClearIndicator()
    {
        SetIndicatorLightColor(false);
        Show(false);
        YardToyTool.ReverseOtherToyCollider(indicator.Parent!, toyId, toyIndex, false);
        toyId = "";
    }

    private void Click(Action? action)
    {
        if (action == null)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        action();
        indicator.World.Pointer.TookThing();
    }

    private void Show(bool show)
    {
        YardMediator.Send(YardMediator.MsgKey.Enable_Setting_Click_Other, show ? toyId : "");
        indicator.ActiveSelf = show;
    }
}
