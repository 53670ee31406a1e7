using System.Globalization;
using Dialog3D;
using Engine;

/// <summary>Counts a text from one number to another and lets it swell meanwhile.</summary>
public sealed class TextAni : Component
{
    private Tween? counting;

    /// <summary>Seconds.</summary>
    public float time { get; set; } = 0.5f;

    public float startScale { get; set; } = 1.2f;

    public float endScale { get; set; } = 1;

    /// <summary>Writes large numbers in short.</summary>
    public bool format { get; set; } = true;

    public float delay { get; set; }

    /// <summary>Stands before the number, as a plus sign does.</summary>
    public string prefix { get; set; } = "";

    /// <param name="wait">Seconds before it begins; below 0 its own delay.</param>
    public void PlayAni(long from, long to, float wait = -1) => PlayAni3(from, to, format, wait);

    /// <summary>Like <see cref="PlayAni"/>, but the caller says whether large numbers are written in short.</summary>
    public void PlayAni3(long from, long to, bool inShort, float wait)
    {
        var text = Get<Text>()!;
        counting?.Stop();
        Write(from);
        float start = wait < 0 ? delay : wait;
        counting = World.Tweens.Value(0, 1, time, share => Write(from + (long)((to - from) * (double)share)), Object)
            .After(start).Then(() => Write(to));
        Object.ScaleTo(endScale, time).From(new System.Numerics.Vector3(startScale)).After(start);

        void Write(long number) => text.Text =
            prefix + (inShort ? MoneyCostOutput.ToText(number) : number.ToString(CultureInfo.InvariantCulture));
    }
}
