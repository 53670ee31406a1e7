using Engine;

namespace QVFW;

/// <summary>A row of a grid, whose cells take their own taps.</summary>
public class GridListViewItem : BaseUIForm
{
    public List<SceneObject> mItemList { get; set; } = [];

    public virtual void Init()
    {
        foreach (var cell in mItemList)
        {
            cell.Get<GridListViewChildItem>()?.Init(regClickEvent: true, SoundAudio3DEnum.System_ClickSound);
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
