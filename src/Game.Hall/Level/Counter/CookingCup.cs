using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;
using QVFW;

/// <summary>
/// A cup. A new one belongs to its stack's tool until it is put on a mat. There it is filled, and is a tool itself: the player picks it up,
/// and hands it to the visitor or throws it away.
/// </summary>
public sealed partial class CookingCup : CookingToolNoDestroy
{
    private const float SecondsInTrash = 0.2f, TrashGrowth = 1.2f, TrashSeconds = 0.6f;

    /// <summary>The mat that the cup stands on or, when it is new, hangs over.</summary>
    private SceneObject? m_cupMatObj;

    /// <summary>The visitor that the held cup is over.</summary>
    private SceneObject? m_visitorObj;

    /// <summary>The bin that the held cup is over.</summary>
    private SceneObject? m_trashObj;
    private CookingCupInfo? m_cupInfo;
    private bool isHandedOver;

    /// <summary>Where a cup is after it was let go, as the log has it.</summary>
    private enum Place
    {
        NoMat = 1,
        Mat = 2,
        Visitor = 3,
        Bin = 4,
    }

    private static AudioManager Audio => AudioManager.Instance;

    [NotASetting]
    public CupLook Look => Get<CupLook>()!;

    private bool IsPaper => m_toolType >= CookingToolEnum.PaperCup1;

    private VisitorController? Visitor => m_visitorObj.Alive()?.Get<VisitorController>();

    /// <summary>Called when a new cup, which the stack's tool still holds, is over a mat.</summary>
    public void OnMatEnter(SceneObject mat)
    {
        if (mat == m_cupMatObj || HasExistCup(mat) || !ToolHelper.IsDraging(Object.Parent))
            return;

        Note("OnTriggerEnter2D", mat);
        m_cupMatObj = mat;
        mat.PunchScale(new Vector3(0.12f, 0.12f, 0), 0.4f, vibrato: 4);
        ToolHelper.UpdateState(Object.Parent, ToolStateEnum.SelectEnterArea);
    }

    public void OnMatExit(SceneObject mat)
    {
        if (mat != m_cupMatObj || HasExistCup(mat) || !ToolHelper.IsDraging(Object.Parent))
            return;

        Note("OnTriggerExit2D", mat);
        m_cupMatObj = null;
        ToolHelper.UpdateState(Object.Parent, ToolStateEnum.SelectOutArea);
    }

    private static void Note(string contact, SceneObject other)
    {
        Engine.Log.Debug(contact);
        var at = other.Position;
        Engine.Log.Debug(FormattableString.Invariant($"({at.X:F1}, {at.Y:F1}, {at.Z:F1})"));
    }

    /// <summary>Called when a new cup was set on its mat.</summary>
    public void PlaceCupTool()
    {
        CreateCup();
        InitCup(int.Parse(m_cupMatObj!.Name[^1..], CultureInfo.InvariantCulture), (int)m_toolType);
        Object.Need("Body").PunchScale(new Vector3(0.1f, -0.12f, 0), 0.4f, vibrato: 4);
        Audio.PlaySoundAsync(IsPaper ? SoundAudioEnum.Cooking_PutDownPaperCupSound : SoundAudioEnum.Cooking_PutDownCupSound);
        CookingController.Save();
    }

    /// <summary>Puts the cup onto its mat.</summary>
    public void CreateCup()
    {
        if (m_cupMatObj == null)
            return;

        Object.SetParent(m_cupMatObj, keepPlace: false);
        Object.Position = m_cupMatObj.Position with { Z = baseZ };
    }

    public void InitCup(int cupIndex, int cupType) => m_cupInfo = new CookingCupInfo { index = cupIndex, cupType = cupType };

    /// <summary>Restores a saved cup on its mat. The cup goes on using the given record, not a copy.</summary>
    public void InitCupByArchiving(CookingCupInfo info)
    {
        m_cupInfo = info;
        m_cupMatObj = World.Find($"{StationPath}/CupMat{info.index}");
        CreateCup();
        ShowContents();
    }

    /// <summary>Shows what is in the cup, in the colours of the present visitor's drink.</summary>
    public void ShowContents() => Look.Show(m_cupInfo?.cupInfo, isNew: false);

    /// <summary>Adds something to the cup's contents.</summary>
    public void Fill(CookingToolEnum tool, float amount)
    {
        if (m_cupInfo == null)
            return;

        m_cupInfo.cupInfo = CupContents.Add(m_cupInfo.cupInfo, tool, amount);
        Look.Show(m_cupInfo.cupInfo, isNew: true);
    }

    public float AmountOf(CookingToolEnum tool) => CupContents.AmountOf(m_cupInfo?.cupInfo, tool);

    /// <summary>How much of it the present visitor has ordered for this cup.</summary>
    public float WantedOf(CookingToolEnum tool) => VisitorsController.Instance.cookVisitor.Alive()?.Ordered.WantedOf(tool, m_toolType) ?? 0;

    /// <inheritdoc cref="VisitorOrder.UsualBeforeWish"/>
    public int? UsualBeforeWish(CookingToolEnum tool) =>
        VisitorsController.Instance.cookVisitor.Alive()?.Ordered.UsualBeforeWish(tool, m_toolType);

    public override SceneObject? CreateTool()
    {
        Object.Position = Object.Position with { Z = moveZ };
        return Object;
    }

    /// <summary>A tap asks what is in the cup. Only an empty one has nothing to say.</summary>
    protected override void Tapped()
    {
        string? contents = m_cupInfo?.cupInfo;
        if (string.IsNullOrEmpty(contents))
            base.Tapped();
        else
            Look.CountAll(contents);
    }

    public override void Select()
    {
        Engine.Log.Debug("Select");
        Audio.PlaySoundAsync(IsPaper ? SoundAudioEnum.Cooking_PickUpPaperCupSound : SoundAudioEnum.Cooking_PickUpCupSound);
        ShowGuide(false);
    }

    public override bool IsBacking() => base.IsBacking() || Object.Parent?.Get<CupTool>()?.IsBacking() == true;

    /// <summary>Called when the held cup is over the bin.</summary>
    public void OnCupEnter(SceneObject trash)
    {
        if (trash == m_trashObj || !IsDraging())
            return;

        Note("OnTriggerEnter2D", trash);
        m_trashObj = trash;
        SetState(ToolStateEnum.SelectEnterArea);
        InTrash();
    }

    public void OnCupExit(SceneObject trash)
    {
        if (trash != m_trashObj || !IsDraging())
            return;

        Note("OnTriggerExit2D", trash);
        SetState(ToolStateEnum.SelectOutArea);
        OutTrash();
        m_trashObj = null;
    }

    /// <summary>Opens the bin when the cup is over it.</summary>
    public void InTrash() => ScaleTrash(TrashGrowth);

    public void OutTrash() => ScaleTrash(1);

    private void ScaleTrash(float to) =>
        m_trashObj.Alive()?.ScaleTo(new Vector3(to, to, 1), TrashSeconds).Ease(Ease.OutElastic);

    public void OnVisitorEnter(SceneObject visitor)
    {
        if (visitor == m_visitorObj || !IsDraging())
            return;

        m_visitorObj = visitor;
        SetState(ToolStateEnum.SelectEnterArea);
    }

    public void OnVisitorExit(SceneObject visitor)
    {
        if (visitor != m_visitorObj || !IsDraging())
            return;

        m_visitorObj = null;
        SetState(ToolStateEnum.SelectOutArea);
    }

    public override bool CanPlaceTool() => m_trashObj != null || Visitor?.IsCanReceiveCup() == true;

    public override void PlaceTool()
    {
        m_cupMatObj = null;
        if (Visitor is { } visitor && visitor.IsCanReceiveCup())
            GiveTo(visitor);
        else
            ThrowAway();
    }

    private void GiveTo(VisitorController visitor)
    {
        if (m_trashObj != null)
            OutTrash();

        Look.HideCounts();
        isHandedOver = visitor.ReceiveCup(Object, m_cupInfo!);
        Destroy();

        if (visitor.IsCanReceiveCup())
            CookingController.Save();
        else
            visitor.Drinking(false);

        UpdateGuideStep();
    }

    private void ThrowAway()
    {
        // The cup leaves the mat at once. Otherwise it would be saved with the things that stand there.
        Object.SetParent(m_trashObj!.Parent, keepPlace: true);
        Object.ScaleTo(0.3f, SecondsInTrash).Ease(Ease.InQuad);
        Object.Add<AutoDestroy>().DestroyGameObject(SecondsInTrash);
        OutTrash();
        Audio.PlaySoundAsync(SoundAudioEnum.Cooking_CupPutIntoTrashSound);
        CookingController.Save();
    }

    public override void UnSelect() => Engine.Log.Debug("UnSelect");

    public override void SelectNone()
    {
        Engine.Log.Debug("Restore");
        var place = PlaceNow;
        if (isHandedOver)
            RemoveUserInterface();

        // A visitor who has refused the cup isn't its target any more.
        m_visitorObj = null;
        m_trashObj = null;
        Engine.Log.Debug($"{(int)place}");
        ShowGuide(true);
    }

    private Place PlaceNow
    {
        get
        {
            if (isHandedOver)
                return Place.Visitor;
            if (m_trashObj != null)
                return Place.Bin;

            return HasExistMat() ? Place.Mat : Place.NoMat;
        }
    }

    public CookingCupInfo? GetCupInfo() => m_cupInfo;

    public static bool HasExistCup(SceneObject? mat) => mat?.GetBelow<CookingCup>() != null;

    public bool HasMatExistCup() => HasExistCup(m_cupMatObj);

    public bool HasExistMat() => m_cupMatObj.Alive() != null;
}
