using Engine;

namespace Dialog3D;

/// <summary>
/// The shop's next task, and the tasks of the day with their boxes. Opens on the tab of the task style that is given to it.
/// </summary>
public sealed class TaskUI : BaseDialog<TaskUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly ToggleGroup toggleGroup = form.Need<ToggleGroup>("UI/Toggle");
        public readonly Button closeButton = form.Need<Button>("UI/cancelButton");
        public readonly SceneObject mainTaskPanel = form.Need("UI/MainTaskPanel");
        public readonly SceneObject mainTaskListView = form.Need("UI/MainTaskPanel/ScrollView");
        public readonly SceneObject mainTaskEmptyView = form.Need("UI/MainTaskPanel/Empty");
        public readonly Button emptyToButton = form.Need<Button>("UI/MainTaskPanel/Empty/toButton");
        public readonly SceneObject dailyTaskPanel = form.Need("UI/DailyTaskPanel");
        public readonly SceneObject dailyTaskListView = form.Need("UI/DailyTaskPanel/ScrollView");
        public readonly Text dailyTask_ProgressText = form.Need<Text>("UI/DailyTaskPanel/Point/Text");
        public readonly Image dailyTask_progressBar = form.Need<Image>("UI/DailyTaskPanel/Point/Progress/Bar/Fill");
        public readonly SceneObject dailyTask_progressBoxPanel = form.Need("UI/DailyTaskPanel/Point/Progress/Bar/boxs");
    }
}
