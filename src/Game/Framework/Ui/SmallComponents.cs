using Engine;

namespace QVFW;

/// <summary>A text whose rectangle takes the size of its content.</summary>
public sealed class TextAutoSize : Component
{
    public bool FixWidth { get; set; }

    public bool FixHeight { get; set; } = true;

    public void ResizeTextRect()
    {
        if (Get<Text>() is not { } text)
        {
            return;
        }
        if (FixHeight)
        {
            Object.Rect!.SetWidth(text.PreferredWidth);
        }
        else if (FixWidth)
        {
            Object.Rect!.SetHeight(text.PreferredHeight);
        }
    }

    protected override void Created()
    {
        var fit = Object.GetOrAdd<FitContent>();
        (fit.Width, fit.Height) = (true, true);
    }
}

/// <summary>A row of a grid, whose cells take their own taps.</summary>
public class GridListViewItem : BaseUIForm
{
    public List<SceneObject> mItemList { get; set; } = [];

    public virtual void Init()
    {
        foreach (var cell in mItemList)
        {
            cell.Get<GridListViewChildItem>()?.Init(true, SoundAudio3DEnum.System_ClickSound);
        }
    }
}

public class GridListViewChildItem : BaseUIForm
{
    /// <summary>The place of what the cell shows; -1 is nothing.</summary>
    [NotASetting]
    public int mItemDataIndex { get; set; } = -1;

    public virtual void Init(bool regClickEvent, string soundName)
    {
        if (regClickEvent)
        {
            RegisterGameObjectEvent(Object, PointerKinds.Click, _ => OnItemSelected(), soundName);
        }
    }

    public virtual void OnItemSelected() { }
}

/// <summary>A camera that always sees the whole width of the design.</summary>
public sealed class CameraMgr : Component
{
    protected override void Started()
    {
        if (Get<Camera>() is { } camera)
        {
            float width = Engine.World.Screen.X / Engine.World.PixelsPerUnit;
            camera.Size = MathF.Max(camera.Size, width / 2 / camera.Aspect);
        }
    }
}

/// <summary>Removes its object after some seconds.</summary>
public sealed class AutoDestroy : Component
{
    /// <summary>Destroys the object after some seconds; below 0 nothing happens.</summary>
    public void DestroyGameObject(float delayTime)
    {
        if (delayTime > 0)
        {
            After(delayTime, Object.DestroyNow);
        }
        else if (delayTime == 0)
        {
            Object.DestroyNow();
        }
    }
}

/// <summary>Put into a scene, it logs what has the interface arranged anew in each tick, so that needless work is found.</summary>
public sealed class CheckRebuild : Component
{
    protected override void LateTick()
    {
        foreach (var part in World.WaitingLayouts)
        {
            if (!part.IsDestroyed)
            {
                Log.Info($"{part.Object.Name}引起{part.Object.GetAbove<Canvas>()?.Object.Name}网格重建");
            }
        }
    }
}
