using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>Turns the pointer on a cat into petting, a tap, or, after a second, into carrying it and letting it fall.</summary>
public sealed class CatDrag : Component, IPressable
{
    /// <summary>How far the pointer may move on each axis during a tap.</summary>
    public const float RANGE = 8;

    private const float TapTime = 0.5f, LiftTime = 1, Swipe = 24;

    /// <summary>A pointer that stays on the cat for so many seconds wants the cat, and doesn't drag the view any more.</summary>
    private const float Intent = 0.3f;

    private const float CarryHeight = 5, RiseSpeed = 20, DropSpeed = 10, Following = 14;

    private static readonly PerWorld<bool[]> enabling = new(() => [true]);

    private Vector2 mClickPos;

    /// <summary>Seconds since the press began.</summary>
    private float onMouseDownTime;

    private bool isMouseDown;
    private FreeLaps? laps;
    private Vector3 start_DropPos;

    /// <summary>Seconds that the fall takes. <see cref="dropingTime"/> counts those that have passed.</summary>
    private float dropTime;

    private float dropingTime;

    /// <summary>Whether cats react to the pointer at all. Holds for all cats.</summary>
    public static bool g_enableClick { get => enabling.Value[0]; set => enabling.Value[0] = value; }

    /// <summary>Whether the player can carry the cat. If so, it takes no taps, unless <see cref="KeepsTap"/> is set.</summary>
    public bool DragAbility { get; set; }

    public bool KeepsTap { get; set; }

    [NotASetting] public Action? OnSpritePressDown { get; set; }

    [NotASetting] public Action? OnSpriteClick { get; set; }

    /// <summary>Where the fall ends, and with <see cref="DropRot"/> how the cat is turned there.</summary>
    [NotASetting] public Vector3 DropPos { get; set; }

    [NotASetting] public Vector3 DropRot { get; set; }

    /// <summary>Whether the player carries the cat.</summary>
    public bool isDrag { get; private set; }

    /// <summary>Whether the cat falls.</summary>
    public bool isDrop { get; private set; }

    public bool TakesPresses => g_enableClick && !isDrop;

    /// <summary>The guest on whose lap the cat lands when the player lets go of it now.</summary>
    public BarCustomer3D? Diner => laps?.Chosen.Alive();

    private YardCat3D Cat => Get<YardCat3D>()!;

    /// <summary>Whether the pointer touches the cat itself, and not a form that has opened over it since the press.</summary>
    private bool isMouseOver => World.Pointer.Hits is [{ Canvas: null } top, ..] && top.Object == Object;

    /// <param name="status">1 when the cat is to say its word.</param>
    public static void ShowDetail(string catId, int status) => KVX.MessageCenter.SendMessage<YardMediator>(
        YardMediator.MsgKey.OnClick_Cat, new CatDetailInputData { catId = catId, status = status });

    /// <summary>Lets a tap open the word that the cat shows, else collect its hearts, else open its page.</summary>
    public void RegistryClickEvent(YardCat3D cat, string catId)
    {
        OnSpriteClick = () =>
        {
            var bubbles = cat.Bubbles;
            if (bubbles.Heartobj != null && !bubbles.IsTalk)
                bubbles.Heartobj.Heart_Animation(true);
            else
                ShowDetail(catId, cat.HasWord ? 1 : 0);
        };
        RefreshCatWord(cat, catId);
    }

    public void RefreshCatWord(YardCat3D cat, string catId) => YardCatTool._ShowSpeakPop(cat, catId);

    /// <summary>Lets the cat fall to <see cref="DropPos"/>.</summary>
    public void IsDrop()
    {
        start_DropPos = Object.Position;
        dropingTime = 0;
        isDrop = true;
        dropTime = Math.Max((start_DropPos.Y - DropPos.Y) / DropSpeed, 0.1f);
    }

    public void DragCat()
    {
        var now = Object.Position;
        float seconds = World.Time.Delta;
        var place = Vector3.Lerp(now, DragCatPos(), Math.Min(Following * seconds, 1));
        Object.Position = place with { Y = Math.Min(now.Y + (RiseSpeed * seconds), CarryHeight) };
    }

    /// <summary>Called when no guest has taken the cat. Returns what it says about that; null where somebody else says it.</summary>
    internal string? ExplainMiss() => Cat.cyc3D is { IsGuiding: false } ? laps?.ExplainMiss() : null;

    /// <summary>The point of the cat's own side that the pointer means: a guest, the toy under it, or else the floor.</summary>
    public Vector3 DragCatPos()
    {
        bool inYard = Cat.IsInYard;
        if (MainView.sceneViewHolder.camera3D?.RayAt(World.Input.Position) is not { Way.Y: < 0 } ray)
            return Object.Position;

        var floor = ray.At((CatGround.FloorAt(Object.Position) - ray.Start.Y) / ray.Way.Y);
        laps?.Follow(World.Input.Position, floor);
        if ((inYard ? YardGroundTool.Current?.Toy.ToyAt(ray)?.Object : Diner?.Object) is { } target)
            return target.Position;

        // The cat stays on its side of the wall, and between the fences or the walls of the room.
        floor.X = inYard ? Math.Max(floor.X, CatGround.WallX + 1.5f) : Math.Min(floor.X, CatGround.WallX - 4);
        floor.Z = Math.Clamp(floor.Z, -20, inYard ? 50 : 16);
        uint area = World.Navigation.AreasOf(inYard ? CatGround.YardArea : CatGround.CafeArea);
        return World.Navigation.TryFindNearest(floor, 1000, area, out var nearest) ? nearest : Object.Position;
    }

    protected override void Tick()
    {
        var input = World.Input;
        if (input.IsPressed && g_enableClick && !isDrag && !World.Pointer.IsOverUi && isMouseOver)
            Press();

        if (isDrag)
            Carry();
        else if (isMouseDown && DragAbility)
            Hold();

        if (isDrop)
            Fall();
        if (isMouseDown && !input.IsDown)
            Release();
    }

    protected override void Disabled()
    {
        if (!isDrag)
            return;

        DragCameraScript.DragCat = false;
        PutAwayLaps();
    }

    private void PutAwayLaps()
    {
        laps?.Clear();
        laps = null;
    }

    private void Press()
    {
        Engine.Log.Info("--OnMouseDown--");
        isMouseDown = true;
        onMouseDownTime = 0;
        mClickPos = World.Input.Position;
        if (OnSpriteClick != null)
            OnSpritePressDown?.Invoke();
    }

    private void Hold()
    {
        onMouseDownTime += World.Time.Delta;
        bool isMeant = onMouseDownTime > Intent || Cat.Handling.AsksForLap;
        if (isMeant)
            BaseDragCamera.Enable_GroundDrag = false;

        // A pointer that drags the view stays above the cat, as the cat moves with the view. So the distance ends the press, too.
        bool dragsView = !isMeant && Vector2.Distance(World.Input.Position, mClickPos) > Swipe;
        if (dragsView || World.Pointer.IsOverUi)
            isMouseDown = false;
        else if (!IsUnderPointer())
            StayDown(isMeant);
        else if (onMouseDownTime > LiftTime && Cat.canDrag)
            Lift();
        else if (onMouseDownTime > LiftTime)
            StayDown(isMeant);
    }

    /// <summary>Whether the pointer touches the cat, also where somebody has stepped in front of it since the press.</summary>
    private bool IsUnderPointer() => World.Pointer.Hits.Any(hit => hit.Object == Object);

    /// <summary>Ends a press without lifting the cat, which tells the player why if they have tried.</summary>
    private void StayDown(bool isMeant)
    {
        isMouseDown = false;
        if (isMeant)
            Cat.Handling.StayDown();
    }

    private void Lift()
    {
        Cat.Handling.Drag();
        isDrag = true;
        DragCameraScript.DragCat = true;
        if (!Cat.IsInYard && Cat.cyc3D?.customerCyc is { } cafe && MainView.sceneViewHolder.camera3D is { } camera)
            laps = new FreeLaps(cafe, camera);
    }

    private void Carry()
    {
        BaseDragCamera.Enable_GroundDrag = false;
        DragCat();
    }

    private void Release()
    {
        isMouseDown = false;
        var way = Vector2.Abs(World.Input.Position - mClickPos);
        if (isDrag)
        {
            isDrag = false;
            DragCameraScript.DragCat = false;
            Cat.Handling.DragEnd();
            PutAwayLaps();
        }
        else if (g_enableClick && !Cat.Handling.IsCalled && (KeepsTap || !DragAbility)
            && !World.Pointer.IsSecondHalf && onMouseDownTime <= TapTime && way is { X: < RANGE, Y: < RANGE })
        {
            OnSpriteClick?.Invoke();
        }
    }

    private void Fall()
    {
        dropingTime += Math.Min(World.Time.Delta, 0.1f);
        float share = Math.Min(dropingTime / dropTime, 1), turn = MathF.IEEERemainder(DropRot.Y - Walker.ToViewer, 360);
        Object.Position = Vector3.Lerp(start_DropPos, DropPos, share);
        Object.LocalAngles = new Vector3(0, Walker.ToViewer + (turn * share), 0);
        if (share < 1)
            return;

        isDrop = false;
        Cat.Poses.ani_toGround(0);
    }
}
