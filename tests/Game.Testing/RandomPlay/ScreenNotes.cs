using System.Text.RegularExpressions;
using Engine;
using QVFW;
using SkiaSharp;

namespace Game.Testing;

/// <summary>What a player sees of the form in front: its words, its pictures, and which controls rest. Countdowns are left out.</summary>
public sealed partial class ScreenNotes
{
    private const float Faint = 0.05f * byte.MaxValue;

    /// <summary>It pulses around what a hand points at, so it is seen at one look and not at the next.</summary>
    private const string TapRing = "Ui/tapring", WideRing = "Ui/widering";

    private readonly List<(string Place, string Shown)> notes = [];

    public ScreenNotes(JourneyPlayer player)
    {
        var forms = FormsInFront(player);
        using var layers = new Layers(player.World);
        foreach (var layer in layers.All)
        {
            var thing = layer.Visual.Object;
            var area = SKRect.Intersect(layer.ToScreen.MapRect(layer.Visual.Bounds), layer.Clip);
            if (layer.Alpha * layer.Visual.Tint.Alpha < Faint || Layers.AreaOf(area) < 1 || !forms.Exists(thing.IsBelow))
                continue;

            if (Read(layer.Visual) is { Length: > 0 } shown)
                notes.Add((thing.FullPath, shown));
            if (thing.Get<Control>() is { Answers: false })
                notes.Add((thing.FullPath, "rests"));
        }
    }

    /// <summary>The places in which something is shown, whatever it is.</summary>
    public IEnumerable<string> Places => notes.Select(note => note.Place).Distinct();

    /// <summary>What only this one has, or has more often.</summary>
    public IEnumerable<(string Place, string Shown)> Without(ScreenNotes other)
    {
        var left = new List<(string Place, string Shown)>(notes);
        other.notes.ForEach(note => left.Remove(note));
        return left;
    }

    /// <summary>The places that show something else in another one.</summary>
    public IEnumerable<string> ChangesTo(ScreenNotes other) => Without(other).Concat(other.Without(this)).Select(note => note.Place);

    private static List<SceneObject> FormsInFront(JourneyPlayer player)
    {
        if (player.World.FindAll<Zodizi.BaseDialog>() is { Count: > 0 } popups)
            return popups.ConvertAll(popup => popup.Object);

        var forms = UIManager.GetInstance();
        return forms.FrontPopup is { } front
            ? [front.Object]
            : [.. player.Dialogs.Select(forms.GetForm).OfType<BaseUIForm>().Select(form => form.Object)];
    }

    private static string? Read(Visual visual) => visual switch
    {
        Text text when text.Object.GetAbove<InputField>() == null && !Countdown().IsMatch(text.Text) => text.Text,
        PictureVisual { Source: not (TapRing or WideRing) } picture => picture.Source,
        _ => null,
    };

    [GeneratedRegex(@"\d:\d\d|\d ?(天|小时|时|分钟|分|秒)")]
    private static partial Regex Countdown();
}
