using Engine;
using Gallery;
using QVFW;

namespace Game.Tests.Content;

/// <summary>Goes through all forms in all their samples.</summary>
internal static class FormTour
{
    /// <summary>Each form with each of its samples.</summary>
    public static List<(string Form, string Sample)> List(World world) =>
        [.. from form in Samples.FormsOf(world) from sample in Samples.NamesOf(world, form) select (form, sample)];

    /// <summary>Makes a player without guides, and lists the forms of the cafe.</summary>
    public static List<(string Form, string Sample)> Begin(World world)
    {
        Samples.MakePlayer();
        Samples.SwitchGuides(false);
        return List(world).FindAll(one => !IsOfHall(one.Form));
    }

    public static bool IsOfHall(string form) => form.StartsWith("Prefabs/", StringComparison.Ordinal);

    /// <summary>Closes all others first.</summary>
    public static bool Open(World world, string form, string sample)
    {
        world.FindAll<Zodizi.BaseDialog>().ForEach(popup => popup.Dismiss());
        world.FindAll<PoppingTip>().ForEach(toast => toast.Object.DestroyNow());
        world.FindAll<GameSceneBaseDialog>().ForEach(popup => popup.Frame.Close());
        UIManager.GetInstance().InitUIManager("Davo3V");
        return Samples.Open(world, form, sample);
    }
}
