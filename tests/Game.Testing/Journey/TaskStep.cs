using Dialog3D;
using Gloabal;

namespace Game.Testing;

/// <summary>How the journey does one kind of main task. It lies beside its feature's tests, where the journey finds it.</summary>
public abstract class TaskStep
{
    /// <summary>Whether this step is the one for the task.</summary>
    public abstract bool Does(TaskOutput task);

    /// <summary>
    /// Brings the task forward, beginning in the hub with no dialog open. It is called again until the task is done, and may leave
    /// dialogs open. It reads records to decide, but never writes one.
    /// </summary>
    public abstract void Work(JourneyPlayer player, TaskOutput task);

    protected static TaskType KindOf(TaskOutput task) => (TaskType)task.taskType;
}
