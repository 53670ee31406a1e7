/// <summary>A countdown with a text for what is left.</summary>
[PublicAPI]
public class SimpleTimerTool : TimerTool
{
    /// <summary>Nothing to prepare: the countdown begins with <see cref="TimerTool.StartTimer"/>.</summary>
    public virtual void Start() { }

    public string GetTimerText(int remainTime) => "剩余时间：" + TimeHelper.GetSecondString(Math.Max(0, remainTime));
}
