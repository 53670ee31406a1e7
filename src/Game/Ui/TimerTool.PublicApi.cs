public partial class TimerTool
{
    [PublicAPI]
    public void Resume() => isPaused = false;

    /// <summary>
    /// Freezes tickCount, while isStarted and the event handlers stay as they are.
    /// </summary>
    [PublicAPI]
    public void Pause() => isPaused = true;
}
