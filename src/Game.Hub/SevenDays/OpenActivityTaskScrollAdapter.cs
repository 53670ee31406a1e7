using Engine;

namespace Dialog3D;

/// <summary>Lists a day's tasks. Those of later days can be read, but their buttons are off.</summary>
public sealed class OpenActivityTaskScrollAdapter : TaskScrollAdapter
{
    protected override void SetViewData(SceneObject row, TaskOutput task)
    {
        base.SetViewData(row, task);
        row.Need<Button>("Body/get").Interactive = row.Need<Button>("Body/go").Interactive = !task.isLocked;
    }
}
