using Engine;

namespace Review;

/// <summary>A row with the head of a player, which is loaded while the row is in sight.</summary>
public abstract class ZodiziScrollItemController : ScrollViewScript.ScrollItemController
{
    public SceneObject? panelTrans { get; set; }

    public Image? head { get; set; }

    [NotASetting]
    public string headUrl { get; set; } = "";

    /// <summary>0 for a woman, 1 for a man.</summary>
    [NotASetting]
    public int gender { get; set; } = 1;

    public override void OnItemVisual(bool show) => head?.ShowHead(show ? headUrl : "", gender);
}
