using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Gallery;

namespace Game.Tests.Content;

public sealed partial class RowReuseTests
{
    /// <summary>
    /// A list moves a few rows along with its view. Each list is made so low that all of its rows serve one record after another, and must
    /// look as they did when they were new.
    /// </summary>
    [Fact]
    public void A_row_shows_nothing_of_the_record_before()
    {
        using var log = Engine.Log.Capture();
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        var faults = new List<string>();
        foreach (var (form, sample) in FormTour.List(stage.World))
        {
            FormTour.Open(stage.World, form, sample);
            stage.World.Advance(2);
            var lists = stage.World.FindAll<RowsView>().Where(list => list is { Count: > 1, Endless: false } && list.Object.Active);
            faults.AddRange(lists.SelectMany(ReuseRows).Select(fault => $"{form} {sample}: {fault}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static IEnumerable<string> ReuseRows(RowsView list)
    {
        var low = list.Viewport.Rect!.Size / 3;

        // So long that each record gets a row of its own.
        Stretch(list, list.Object.Rect!.Size + new Vector2(list.Length));
        list.Refresh();
        var whenNew = list.Shown.ToDictionary(row => row.Index, row => Look(row.Object));
        Stretch(list, low);

        // Backwards too, as a row that shows less than the one before is what goes wrong most.
        int[] way = [.. Enumerable.Range(0, list.Count), .. Enumerable.Range(0, list.Count).Reverse()];
        foreach (int index in way.Where(whenNew.ContainsKey))
        {
            list.GoTo(index);
            var changed = Look(list.RowAt(index)!.Object);
            changed.SymmetricExceptWith(whenNew[index]);
            if (changed.Count > 0)
                yield return $"{list.Name}, row {index}: {string.Join(", ", changed)}";
        }
    }

    private static void Stretch(RowsView list, Vector2 to)
    {
        var size = list.Object.Rect!.Size;
        list.Object.Rect.SetSize(list.Horizontal ? size with { X = to.X } : size with { Y = to.Y });
    }

    /// <summary>All that can be seen of a row: its texts, pictures and colours.</summary>
    private static HashSet<string> Look(SceneObject row) =>
    [
        .. row.GetAllBelow<Visual>().Where(visual => visual.Object.Active).Select(visual => visual switch
        {
            // The hub's chat draws the colours of its names by lot.
            Text text => $"{text.Name} \"{Tag().Replace(text.Text, "")}\" {text.Tint}",
            PictureVisual picture => $"{picture.Name} {picture.Source} {picture.Tint}",
            _ => visual.Name,
        }),
    ];

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();
}
