using SkiaSharp;

namespace Engine;

/// <summary>Something to tap or drag. It can be switched off, also by a <see cref="Group"/> above it.</summary>
public abstract class Control : Component, INeedsRect, IPointerHandler
{
    private static readonly SKColor dull = new(0xff97826b);

    private bool interactive = true;
    private bool looksOff;
    private string usualSource = "";
    private SKColor usualOutline;

    /// <summary>Whether it answers; shown by the picture <see cref="DisabledSource"/>.</summary>
    public bool Interactive
    {
        get => interactive;
        set
        {
            if (interactive == value)
                return;

            interactive = value;
            if (IsRunning)
                ShowInteractive();
        }
    }

    /// <summary>Whether it looks switched off. It answers all the same, to say what is missing.</summary>
    public bool LooksOff
    {
        get => looksOff;
        set
        {
            if (looksOff == value)
                return;

            looksOff = value;
            if (IsRunning)
                ShowInteractive();
        }
    }

    /// <summary>The picture while it is switched off.</summary>
    public string DisabledSource { get; set; } = "";

    /// <summary>The sound of a tap.</summary>
    public string Sound { get; set; } = "";

    public abstract PointerKinds Wants { get; }

    /// <summary>Whether it and all groups above it let it answer.</summary>
    public bool Answers
    {
        get
        {
            if (!interactive)
                return false;

            for (var o = Object; o != null; o = o.Parent)
                if (o.Get<Group>() is { IsOn: true, Interactive: false })
                    return false;

            return true;
        }
    }

    public abstract void Handle(PointerEvent happening);

    protected override void Enabled()
    {
        // Without a picture of its own its rectangle still is the place to touch.
        if (Get<Visual>() == null)
            Object.Add<Image>().Tint = SKColors.Transparent;
        if (!interactive || looksOff)
            ShowInteractive();
    }

    protected void PlaySound()
    {
        if (Sound.Length > 0)
            World.Pointer.PlayTap(Sound);
    }

    private void ShowInteractive()
    {
        if (DisabledSource.Length == 0 || Get<Image>() is not { } image)
            return;

        var label = Object.Find("label")?.Get<Text>();
        if (interactive && !looksOff)
        {
            if (image.Source == DisabledSource)
                image.Source = usualSource;
            if (label?.Outline == dull)
                label.Outline = usualOutline;
        }
        else if (image.Source != DisabledSource)
        {
            usualSource = image.Source;
            image.Source = DisabledSource;
            if (label == null)
                return;

            usualOutline = label.Outline;
            label.Outline = dull;
        }
    }
}
