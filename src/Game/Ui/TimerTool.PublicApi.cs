public partial class TimerTool
{
    [PublicAPI]
    public void Resume() => isPaused = false;
}
