/*
 * Hands out new cups from a stack and puts them down on mats. CreateTool makes the cup that fits
 * the stack and holds it with its collider off. CanPlaceTool then asks the cup whether it is over
 * a free mat, and PlaceTool sets it down and makes it touchable again. Selection is passed on to
 * the held cup, and the guide is hidden meanwhile.
 */
using Engine;
using GameScene;
using static GameScene.CookingToolEnum;

/// <summary>A stack of cups. Each long press takes a new cup, which the player puts on a free mat.</summary>
public sealed class CupTool : CookingToolDestroy
{
    public Template Cup1Prefab { get; set; } = null!;

    public Template Cup2Prefab { get; set; } = null!;

    public Template GlassCup1Prefab { get; set; } = null!;

    public Template GlassCup2Prefab { get; set; } = null!;

    public Template PaperCup1Prefab { get; set; } = null!;

    public Template PaperCup2Prefab { get; set; } = null!;

    public Template PaperCup3Prefab { get; set; } = null!;

    public Template PaperCup4Prefab { get; set; } = null!;

    /// <summary>
    /// Null when nothing is held or the held object is gone. Select and SelectNone then do nothing,
    /// and CanPlaceTool says no.
    /// </summary>
    private CookingCup? HeldCup => m_toolObj.Alive()?.Get<CookingCup>();

    /// <param name="type">The kind of cup, or its stack.</param>
    public SceneObject? CreateCup(int type) => ((CookingToolEnum)type switch
    {
        Cup1 or Cup1Factory => Cup1Prefab,
        Cup2 or Cup2Factory => Cup2Prefab,
        GlassCup1 or GlassCup1Factory => GlassCup1Prefab,
        GlassCup2 or GlassCup2Factory => GlassCup2Prefab,
        PaperCup1 or PaperCup1Factory => PaperCup1Prefab,
        PaperCup2 or PaperCup2Factory => PaperCup2Prefab,
        PaperCup3 or PaperCup3Factory => PaperCup3Prefab,
        PaperCup4 or PaperCup4Factory => PaperCup4Prefab,
        _ => null,
    })?.Make();

    public override SceneObject? CreateTool()
    {
        var place = Object.Position;
        if (CreateCup((int)m_toolType) is not { } cup)
            return null;

        // The old place isn't kept here, so the position has to be set after the parent.
        cup.SetParent(Object, keepPlace: false);
        cup.Position = new(place.X - 0.5f, place.Y + 0.1f, moveZ);

        // A cup that is held can't be picked up.
        GameUtility.EnableCollider(cup, false);
        return cup;
    }

    public override bool CanPlaceTool() => HeldCup is { } cup && cup.HasExistMat() && !cup.HasMatExistCup();

    /// <summary>
    /// Needs a held cup, which CanPlaceTool checks: HeldCup isn't tested for null again here.
    /// </summary>
    public override void PlaceTool()
    {
        HeldCup!.PlaceCupTool();
        GameUtility.EnableCollider(m_toolObj!, true);
        UpdateGuideStep();
    }

    public override void Select()
    {
        if (HeldCup is not { } cup)
            return;

        cup.Select();
        ShowGuide(false);
    }

    public override void SelectNone()
    {
        if (HeldCup is not { } cup)
            return;

        cup.SelectNone();
        ShowGuide(true);
    }

    public override void UnSelect() => Engine.Log.Debug("UnSelect");

    /// <summary>
    /// A stack named Cup1 is set up as Cup1Factory, a kind that CreateCup maps to the same template
    /// as Cup1.
    /// </summary>
    protected override void Created() => Init(Name + "Factory");
}
