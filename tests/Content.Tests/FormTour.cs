using Engine;
using Gallery;
using QVFW;

namespace Game.Tests.Content;

/// <summary>Goes through all forms in all their samples.</summary>
internal static class FormTour
{
    /// <summary>Makes the player, and lists each form with one of its samples.</summary>
    public static IReadOnlyList<(string Form, string Sample)> Begin(World world)
    {
        Samples.MakePlayer();
        Samples.SwitchGuides(false);
        return
        [
            .. Samples.FormsOf(world).Where(form => !form.StartsWith("Prefabs/", StringComparison.Ordinal))
                .SelectMany(form => Samples.NamesOf(world, form), (form, sample) => (form, sample)),
        ];
    }

    /// <summary>Closes all others first.</summary>
    public static void Open(World world, string form, string sample)
    {
        UIManager.GetInstance().InitUIManager("Davo3V");
        Samples.Open(world, form, sample);
    }
}
