using System.Numerics;
using Engine;

namespace Davo3VScene;

public enum ScrollDir
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>Lets a list with one row or column come to rest with an item in its middle, which is shown larger than the others.</summary>
public sealed class CenterOnChild : Component, IPointerHandler
{
    public delegate void CallBackRefresh(int number);

    private const float Near = 0.01f;

    private readonly List<float> places = [];
    private ScrollView? scrollView;
    private SceneObject? content;
    private CallBackRefresh? refreshed;
    private bool isCentering;
    private int current = -1;
    private float target;
    private float grabbedAt;
    private WheelNotches notches;

    public ScrollDir Dir { get; set; }

    public float MoveToCenterSpeed { get; set; } = 10;

    public float CenterScale { get; set; } = 1;

    public float UnCenterScale { get; set; } = 0.9f;

    public PointerKinds Wants => PointerKinds.DragBegin | PointerKinds.Drag | PointerKinds.DragEnd | PointerKinds.Scroll;

    public SceneObject? CurCenterChildItem => content?.Children.ElementAtOrDefault(current);

    private int Axis => (int)Dir;

    /// <summary>The position of the list's content along its direction.</summary>
    private float At
    {
        get => content!.Rect!.Offset[Axis];
        set
        {
            var offset = content!.Rect!.Offset;
            offset[Axis] = value;
            content.Rect.Offset = offset;
        }
    }

    /// <summary>Called with the number of the item in the middle, from 1 on.</summary>
    public void SetCallBackRefresh(CallBackRefresh callback) => refreshed = callback;

    public void SetCurrentIndex(int index, bool atOnce = true)
    {
        if (index < 0 || index >= places.Count)
            return;

        Choose(index);
        if (atOnce)
            At = target;
    }

    public void SetCellScale()
    {
        foreach (var (i, item) in content!.Children.Index())
            item.LocalScale = new Vector3(i == current ? CenterScale : UnCenterScale);

        refreshed?.Invoke(current + 1);
    }

    public void Handle(PointerEvent happening)
    {
        if (places.Count == 0)
            return;

        switch (happening.Kind)
        {
            case PointerKinds.DragBegin:
                isCentering = false;
                current = -1;
                grabbedAt = At - happening.Hit.Camera.PointOn(Object, happening.PressedAt)[Axis];
                break;
            case PointerKinds.Drag:
                At = grabbedAt + happening.On(Object)[Axis];
                break;
            case PointerKinds.DragEnd:
                Choose(FindClosestChildPos(At));
                break;
            case PointerKinds.Scroll when current >= 0:
                Turn(happening.Moved);
                break;
        }
    }

    protected override void Created()
    {
        scrollView = Get<ScrollView>();
        if (scrollView == null)
        {
            Log.Error($"{Object} has no scroll view to center");
            return;
        }

        // Only this component moves the content, because a scroll view wouldn't let the first and last item come to the middle.
        scrollView.IsOn = scrollView.Draggable = false;
        content = scrollView.Content;
        content.Rect!.SetAnchors(new Vector2(0, 1), new Vector2(0, 1));
        content.Rect.Pivot = new Vector2(0, 1);
        Layout.Now(content);
        FindPlaces();
    }

    protected override void Tick()
    {
        if (!isCentering)
            return;

        At = float.Lerp(At, target, MoveToCenterSpeed * World.Time.Delta);
        if (MathF.Abs(At - target) < Near)
            isCentering = false;
    }

    /// <summary>Goes on by an item at each notch of the wheel.</summary>
    private void Turn(Vector2 wheel)
    {
        int turned = notches.Count(wheel.X != 0 ? wheel.X : -wheel.Y);
        if (turned != 0)
            SetCurrentIndex(Math.Clamp(current + turned, 0, places.Count - 1), atOnce: false);
    }

    /// <summary>Works out for each item at which position of the content it is in the middle.</summary>
    private void FindPlaces()
    {
        var (spacing, cell) = content!.Components.FirstOrDefault(part => part is LinearLayout or GridLayout) switch
        {
            HorizontalLayout row when Dir == ScrollDir.Horizontal => (row.Spacing, 0),
            VerticalLayout column when Dir == ScrollDir.Vertical => (column.Spacing, 0),
            GridLayout grid => (grid.Spacing[Axis], grid.Cell[Axis]),
            _ => (-1f, 0f),
        };
        if (spacing < 0)
        {
            Log.Error($"{content} has no layout that goes {Dir}");
            return;
        }

        int way = Dir == ScrollDir.Horizontal ? 1 : -1;
        float middle = Object.Rect!.Size[Axis] / 2;
        foreach (var item in content.Children)
        {
            float size = cell > 0 ? cell : item.Rect!.Size[Axis];
            places.Add(way * (middle - (size / 2)));
            middle -= size + spacing;
        }
    }

    private int FindClosestChildPos(float at)
    {
        int nearest = 0;
        while (nearest + 1 < places.Count && MathF.Abs(places[nearest + 1] - at) < MathF.Abs(places[nearest] - at))
            nearest++;

        return nearest;
    }

    private void Choose(int index)
    {
        current = index;
        target = places[index];
        isCentering = true;
        SetCellScale();
    }
}
