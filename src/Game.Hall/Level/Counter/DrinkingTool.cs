/*
 * Hands out straws and spoons from a stand and puts them into cups. CreateTool makes the piece as
 * a child of the stand. While it is held, DrinkingToolCollider reports contacts with the area
 * above a cup, and the stand keeps the latest one in m_CupMaterialCollider. PlaceTool fills the
 * cup that owns this area and then clears the field, so that nothing carries over to the next
 * piece.
 */
using Engine;
using GameScene;

/// <summary>A stand of straws or spoons. When the player lets go of one over a cup, it is put into the cup.</summary>
public sealed class DrinkingTool : CookingToolDestroy
{
    private const float LowestAboveStation = 0.5f;

    private SceneObject? m_CupMaterialCollider;
    private float m_stayY;

    private static AudioManager Audio => AudioManager.Instance;

    public Template StrawPrefab { get; set; } = null!;

    public Template PlasticSpoonPrefab { get; set; } = null!;

    public Template SteelSpoonPrefab { get; set; } = null!;

    public override float GetSmallDragY() => m_stayY;

    public override SceneObject? CreateTool()
    {
        // Without a station, the height of an earlier call stays in use, or 0 if there was none.
        if (OperatorStation is { } station)
            m_stayY = station.Position.Y + LowestAboveStation;

        // The stand needs a child with its own name and a 1 behind it, such as Straw1 for Straw.
        m_startPositon = Object.Need($"{Name}1").Position;
        if (CreateDrinkTool(m_toolType) is not { } taken)
            return null;

        taken.Position = Object.Position with { Z = moveZ };
        Audio.PlaySoundAsync(m_toolType switch
        {
            CookingToolEnum.Straw => SoundAudioEnum.Cooking_PickUpStrawSound,
            CookingToolEnum.PlasticSpoon => SoundAudioEnum.Cooking_PickUpSpoonSound,
            _ => SoundAudioEnum.Cooking_PickUpStirbarSound,
        }, isPlayOneAtSametime: true);
        return taken;
    }

    public SceneObject? CreateDrinkTool(CookingToolEnum type) => type switch
    {
        CookingToolEnum.Straw => StrawPrefab.Make(Object),
        CookingToolEnum.PlasticSpoon => PlasticSpoonPrefab.Make(Object),
        CookingToolEnum.SteelSpoon => SteelSpoonPrefab.Make(Object),
        _ => null,
    };

    /// <summary>
    /// Letting go is allowed anywhere, as PlaceTool looks for the cup itself and leaves the piece
    /// alone if there is none.
    /// </summary>
    public override bool CanPlaceTool() => true;

    /// <summary>Puts the held straw or spoon into the cup, which shows it from now on.</summary>
    public override void PlaceTool()
    {
        // The area is remembered between contacts, so its cup may have been destroyed by now.
        // Alive turns that into null.
        if (m_CupMaterialCollider.Alive()?.Parent?.Get<CookingCup>() is { } cup)
        {
            cup.Fill(m_toolType, 1);
            m_toolObj!.Destroy();
            Audio.PlaySoundAsync(SoundAudioEnum.Cooking_CupAddStrawSound);
            // Comes after Fill, so that the cup already holds the new piece when the game is
            // saved.
            CookingController.Save();
            UpdateGuideStep();
        }

        m_CupMaterialCollider = null;
    }

    public void OnMaterialEnter(SceneObject cupMaterialCollider)
    {
        if (cupMaterialCollider == m_CupMaterialCollider || !IsHolding)
            return;

        m_CupMaterialCollider = cupMaterialCollider;
        ToolHelper.UpdateState(m_toolObj!.Parent, ToolStateEnum.SelectEnterArea);
    }

    /// <summary>
    /// Areas can overlap: after entering A and then B, leaving A is ignored, because B is the
    /// target by then. Without the comparison, the piece would lose B.
    /// </summary>
    public void OnMaterialExit(SceneObject cupMaterialCollider)
    {
        if (cupMaterialCollider != m_CupMaterialCollider || !IsHolding)
            return;

        m_CupMaterialCollider = null;
        ToolHelper.UpdateState(m_toolObj!.Parent, ToolStateEnum.SelectOutArea);
    }

    public void OnMaterialStay(SceneObject cupMaterialCollider) { }

    public override void Select()
    {
        Engine.Log.Debug("Select");
        if (m_toolObj != null)
            ShowGuide(false);
    }

    public override void SelectNone()
    {
        Engine.Log.Debug("Restore");
        if (m_toolObj != null)
            ShowGuide(true);
    }

    public override void UnSelect() => Engine.Log.Debug("UnSelect");
}

/// <summary>Tells the stand over which cup a held straw or spoon is.</summary>
public sealed class DrinkingToolCollider : Component, ITriggerHandler, IStayHandler
{
    /// <summary>
    /// Looks two levels up: the parent is the straw or spoon, which CreateDrinkTool made directly
    /// under the stand.
    /// </summary>
    private DrinkingTool? Tool => Object.Parent?.Parent?.Get<DrinkingTool>();

    void ITriggerHandler.TriggerEntered(in Contact contact)
    {
        if (MaterialCollider.CupAreaOf(contact) is { } area)
            Tool?.OnMaterialEnter(area);
    }

    void ITriggerHandler.TriggerLeft(in Contact contact)
    {
        if (MaterialCollider.CupAreaOf(contact) is { } area)
            Tool?.OnMaterialExit(area);
    }

    void IStayHandler.Staying(in Contact contact)
    {
        if (MaterialCollider.CupAreaOf(contact) is { } area)
            Tool?.OnMaterialStay(area);
    }
}
