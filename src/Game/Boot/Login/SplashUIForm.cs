using System.Globalization;
using Engine;
using QVFW;
using SkiaSharp;

namespace LoginScene;

/// <summary>Shows the splash picture for some seconds.</summary>
public sealed class SplashUIForm : BaseUIForm
{
    private const float UsualSeconds = 3;

    private static readonly PerWorld<Splash?> wanted = new(() => null);

    internal static Splash? Next
    {
        get => wanted.Value;
        set => wanted.Value = value;
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;

        if (Next is { } splash && SKImage.FromEncodedData(World.Platform.Files.Read(splash.ImagePath)) is { } picture)
            Object.Need<Image>("splashimg").Picture = new Picture(splash.ImagePath, picture);
    }

    /// <summary>Not earlier: a form is hidden once after its set-up, which ends what it waits for.</summary>
    protected override void Started()
    {
        base.Started();
        bool isNumber = float.TryParse(Next?.Durations, CultureInfo.InvariantCulture, out float seconds);
        After(isNumber && seconds > 0 ? seconds : UsualSeconds, CloseSplash);
    }

    public void CloseSplash() => CloseUIForm(true);

    /// <param name="Durations">Seconds, as a text.</param>
    internal sealed record Splash(string Durations, string ImagePath);
}
