using System.Numerics;
using Engine;
using GameScene;

/// <summary>The state of a tool at the counter, between being picked up and put down.</summary>
public enum ToolStateEnum
{
    /// <summary>Nobody holds it.</summary>
    None = 0,

    /// <summary>The player has just picked it up.</summary>
    Select = 1,

    /// <summary>It is over a target. Let go now, it is put down there.</summary>
    SelectEnterArea = 2,

    /// <summary>Isn't used: a tool that stays over its target keeps the state before.</summary>
    SelectStayArea = 3,

    /// <summary>It has left the target again.</summary>
    SelectOutArea = 4,

    /// <summary>The player has let go of it.</summary>
    UnSelect = 5,
}

/// <summary>
/// A thing at the counter that the player drags to a target. A press picks it up: <see cref="CreateTool"/> gives the object that follows
/// the finger from then on. Let go over a target, it stays there (<see cref="PlaceTool"/>). Anywhere else it flies back.
/// </summary>
/// <remarks>
/// Each kind of tool derives from <see cref="CookingToolDestroy"/> or <see cref="CookingToolNoDestroy"/>. It notices by itself when it
/// reaches a target or leaves it, and sets <see cref="ToolStateEnum.SelectEnterArea"/> or <see cref="ToolStateEnum.SelectOutArea"/>.
/// </remarks>
public partial class CookingBaseTool : Component
{
    /// <summary>How quickly a held object follows the pointer: the share of the way that it covers in each frame.</summary>
    public const float speed = 1;

    /// <summary>The speed of the flight back, in units a second.</summary>
    public const float back2StartPositionSpeed = 50;

    /// <summary>The depth at which held objects are drawn.</summary>
    public const float moveZ = -7;

    /// <summary>The depth at which a cup on its mat is drawn.</summary>
    public const float baseZ = -2.2f;

    protected const string StationPath = "CookingArea/OperatorStation";

    /// <summary>On the counter's front, below the cups on their mats.</summary>
    private static readonly Vector3 hintPlace = new(0, -270, 0);

    protected CookingToolEnum m_toolType;

    /// <summary>What the tool was told last of its drag. It matters whether it is over a target, where it can be put down.</summary>
    protected ToolStateEnum m_state;

    /// <summary>Who moves the held object: the player, its flight back, or nobody.</summary>
    private Hold hold;

    /// <summary>What the player holds, or what flies back.</summary>
    protected SceneObject? m_toolObj;

    /// <summary>Where the held object flies back to.</summary>
    protected Vector3 m_startPositon;

    /// <summary>Whether the pointer of a lesson appears again when the tool is back.</summary>
    protected bool showGuide;

    private enum Hold
    {
        Free,
        Held,
        FlyingBack,
    }

    private static GuideController Guides => GuideController.Instance;

    protected bool IsHolding => hold == Hold.Held && m_toolObj.Alive() != null;

    protected bool IsStepOfGuide => (int)m_toolType == Guides.GetCookingGuideStep(GuideEnum.Cooking);

    protected SceneObject? OperatorStation => World.Find(StationPath);

    public CookingToolEnum GetToolType() => m_toolType;

    public virtual bool IsDraging() => hold == Hold.Held;

    public virtual bool IsBacking() => hold == Hold.FlyingBack;

    protected override void Created() => Init(Name);

    public void Init(string name)
    {
        BecomeFree();
        m_startPositon = Vector3.Zero;
        m_toolType = GetCookingToolType(name);
    }

    private void BecomeFree()
    {
        hold = Hold.Free;
        m_toolObj = null;
        m_state = ToolStateEnum.None;
    }

    protected override void Enabled()
    {
        GestrueController.OnAnyTapEventHandler += OnTapEvent;
        GestrueController.OnLongPressEventHandler += PickUp;
        GestrueController.OnDragStartEventHandler += PickUp; // at once, without a long press
        GestrueController.OnDragUpdateEventHandler += DragUpdate;
        GestrueController.OnDragEndEventHandler += OnDragEndEvent;
    }

    private void OnTapEvent(Vector2 screenPosition)
    {
        if (CanPickUp(screenPosition))
            Tapped();

        DragEnd();
    }

    /// <summary>Things at the counter are held and dragged. Whoever only taps one learns how it is taken.</summary>
    protected virtual void Tapped()
    {
        if (!ToastAnimTool2.IsTipShown)
            ToastAnimTool2.ShowTip(GameCanvasController.Instance.Object, "按住它不放，再拖过去", hintPlace, useDarkBg: true);
    }

    private bool CanPickUp(Vector2 screenPosition)
    {
        if (VisitorsController.Instance.GetVisitorState() != (int)VisitorStateEnum.MakingZodizi)
            return false;

        if (Guides.IsBeingCookingGuide() && !(IsStepOfGuide && Guides.IsCanOperating()))
            return false;

        // A new cup flies back together with its stack.
        bool isFree = m_state == ToolStateEnum.None && hold == Hold.Free && !IsBacking();
        return isFree && GameUtility.IsClicked(new Vector3(screenPosition, 0), Object);
    }

    private void PickUp(Vector2 screenPosition)
    {
        if (!CanPickUp(screenPosition))
            return;

        hold = Hold.Held;
        m_startPositon = Object.Position;
        m_toolObj = CreateTool();
        m_toolObj?.Position = GameUtility.ScreenPoint2WorldPoint(new Vector3(screenPosition, 0)) with { Z = moveZ };
        FadeWords(0.2f);
        SetState(ToolStateEnum.Select);
    }

    /// <summary>
    /// Gives the object that the player holds from now on: the tool itself, or a new one that is taken from it. That flies back to the
    /// tool, unless <see cref="m_startPositon"/> is set here.
    /// </summary>
    public virtual SceneObject? CreateTool() => new();

    // The visitor's speech bubble covers the cups, so it fades while the player holds something.
    private void FadeWords(float alpha) => World.FindByTag("Bubble")?.FadeTo(alpha, 0.2f);

    /// <summary>Moves the held object under the pointer, but not below the tool's lowest height.</summary>
    public virtual void DragUpdate(Vector2 screenPosition)
    {
        if (!IsHolding)
            return;

        var finger = GameUtility.ScreenPoint2WorldPoint(new Vector3(screenPosition, 0));
        var held = m_toolObj!.Position;
        m_toolObj.Position = held + (new Vector3(finger.X, MathF.Max(finger.Y, GetSmallDragY()), held.Z) - held) * speed;
    }

    public virtual float GetSmallDragY() => -100;

    /// <summary>Enters a state, and calls the method of its name. Tools override those that they answer.</summary>
    public void SetState(ToolStateEnum state)
    {
        m_state = state;
        switch (state)
        {
            case ToolStateEnum.None:
                SelectNone();
                break;
            case ToolStateEnum.Select:
                Select();
                break;
            case ToolStateEnum.SelectEnterArea:
                SelectEnterArea();
                break;
            case ToolStateEnum.SelectStayArea:
                SelectStayArea();
                break;
            case ToolStateEnum.SelectOutArea:
                SelectOutArea();
                break;
            case ToolStateEnum.UnSelect:
                UnSelect();
                break;
        }
    }

    public virtual void Select() { }

    public virtual void SelectEnterArea() { }

    public virtual void SelectStayArea() { }

    public virtual void SelectOutArea() { }

    public virtual void UnSelect() { }

    public virtual void SelectNone() { }

    private void OnDragEndEvent(Vector2 screenPosition) => DragEnd();

    // Letting go without having moved raises neither a tap nor a drag, so it is noticed here.
    protected override void Tick()
    {
        if (hold == Hold.Held && World.Input is { IsDown: false, IsReleased: false })
            DragEnd();
    }

    /// <summary>Lets go of the held object. Both kinds of tools do so by <see cref="Release"/>.</summary>
    public virtual void DragEnd()
    {
        if (IsHolding)
            hold = Hold.Free;
    }

    /// <summary>Lets go of the held object. It stays at its target if it has found one, or flies back.</summary>
    /// <param name="destroy">Whether the object disappears when it is back.</param>
    protected void Release(Func<bool> canPlace, bool destroy)
    {
        if (!IsHolding)
            return;

        if (m_state == ToolStateEnum.SelectEnterArea && canPlace())
        {
            PlaceTool();
            SetState(ToolStateEnum.UnSelect);
            SetState(ToolStateEnum.None);
            BecomeFree();
            FadeWords(1);
        }
        else
        {
            SetState(ToolStateEnum.UnSelect);
            FlyBack(destroy);
        }
    }

    /// <summary>Puts the held object down at its target.</summary>
    public virtual void PlaceTool() { }

    /// <summary>Lets the held object fly back to where it was picked up.</summary>
    private void FlyBack(bool destroy)
    {
        hold = Hold.FlyingBack;
        if (m_toolObj.Alive() is { } held)
            DoBackAnimate([held.Position, m_startPositon with { Z = held.Position.Z }], destroy);
    }

    public void DoBackAnimate(Vector3[] paths, bool destroy)
    {
        float seconds = Vector3.Distance(paths[0], paths[^1]) / back2StartPositionSpeed;
        m_toolObj!.MoveTo(paths[^1], seconds).From(paths[0]).Ease(Ease.OutQuad).Then(() => AnimationEnd(destroy));
    }

    public void AnimationEnd(bool destroy)
    {
        Engine.Log.Debug("AnimationEnd");
        m_toolObj!.Position = m_startPositon;
        if (destroy)
        {
            Engine.Log.Debug("Destroy m_toolObj");
            m_toolObj.Destroy();
        }

        SetState(ToolStateEnum.None);
        BecomeFree();
        FadeWords(1);
        if (showGuide)
            Run(Guides.ShowCookingGuideAsync(true, 0));
    }

    protected override void Disabled()
    {
        GestrueController.OnAnyTapEventHandler -= OnTapEvent;
        GestrueController.OnLongPressEventHandler -= PickUp;
        GestrueController.OnDragStartEventHandler -= PickUp;
        GestrueController.OnDragUpdateEventHandler -= DragUpdate;
        GestrueController.OnDragEndEventHandler -= OnDragEndEvent;
        PutBackNow();
    }

    // When the counter is hidden during a drag, the held thing goes back at once. Otherwise it would hang in the air when the counter is
    // shown again.
    private void PutBackNow()
    {
        if (m_toolObj.Alive() is { } held)
        {
            held.StopTweens();
            if (held == Object)
                held.Position = m_startPositon;
            else
                held.Destroy();
        }

        BecomeFree();
    }

    /// <summary>Shows or hides the pointer of a running lesson, which disappears while a tool is held.</summary>
    public void ShowGuide(bool show)
    {
        if (!Guides.IsBeingCookingGuide())
            return;

        showGuide = show;
        if (!show)
            Run(Guides.ShowCookingGuideAsync(false, 0));
    }

    /// <summary>Leads a lesson on, if it has waited for this tool.</summary>
    public void UpdateGuideStep()
    {
        if (Guides.IsBeingCookingGuide() && IsStepOfGuide)
            Guides.UpdateCookingGuideStep();
    }

    /// <summary>Removes the parts that let a cup react to touches, so that nothing can be put into it any more.</summary>
    public void RemoveUserInterface()
    {
        Object.Find("CupMaterialCollider")?.Destroy();
        Object.Find("CupCollider")?.Destroy();
    }

    /// <summary>The kind of tool that an object is, by its name. Copies of a tool count too.</summary>
    public static CookingToolEnum GetCookingToolType(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return CookingToolEnum.None;

        return Enum.GetValues<CookingToolEnum>().FirstOrDefault(type => name == type.ToString() || name == type + "(Clone)");
    }

    public static string GetCookingToolTypeName(int type) => Enum.GetName((CookingToolEnum)type) ?? "";
}

/// <summary>A tool from which the player takes new objects. They disappear unless they are put on a target.</summary>
public class CookingToolDestroy : CookingBaseTool
{
    /// <summary>Whether the held object can be put down at the target that it is over.</summary>
    public virtual bool CanPlaceTool() => false;

    public override void DragEnd() => Release(CanPlaceTool, destroy: true);
}

/// <summary>A tool that the player moves itself. It flies back to its place afterwards.</summary>
public class CookingToolNoDestroy : CookingBaseTool
{
    /// <inheritdoc cref="CookingToolDestroy.CanPlaceTool"/>
    public virtual bool CanPlaceTool() => false;

    public override void DragEnd() => Release(CanPlaceTool, destroy: false);
}
