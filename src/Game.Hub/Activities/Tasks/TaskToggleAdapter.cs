using Engine;
using KVX;
using KVX.Rule;

namespace Dialog3D;

/// <summary>The two tabs of the task dialog. The tab of the day's tasks appears once there are any.</summary>
public sealed class TaskToggleAdapter : ToggleAdapter
{
    private const string Main = "main", Daily = "daily";

    public TaskToggleAdapter(ToggleGroup group) : base(group) => Tab(TaskStyle.Daily).Object.ActiveSelf = DailyTasks.AreOpen;

    public TaskStyle selectedType { get; private set; }

    public void Switch(TaskStyle style)
    {
        selectedType = style;
        Tab(style).SetQuietly(true);
        UpdateData();
    }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        if (isOn)
            Switch(toggle.Name == Daily ? TaskStyle.Daily : TaskStyle.Shop);
    }

    public override void UpdateData()
    {
        SendCommand(Define.Command.Task_ToggleLabel, selectedType);
        CheckRedDot();
    }

    public void CheckRedDot() => Tab(TaskStyle.Daily).Object.Need("reddot").ActiveSelf = DailyTasks.HaveReward();

    private Toggle Tab(TaskStyle style) => GetToggle(firstToggleGroup, style == TaskStyle.Daily ? Daily : Main)!;
}
