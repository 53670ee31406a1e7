using Engine;
using Gallery;
using Gloabal;
using QVFW;

namespace Game.Tests.Content;

/// <summary>Goes through all forms in all their samples, as a player with as much money as a test says.</summary>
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

    /// <summary>Gives the player the same amount of each kind of money.</summary>
    public static void Own(long amount)
    {
        foreach (var money in Enum.GetValues<MoneyType>().Where(money => money != MoneyType.None))
        {
            PlayerProgress.SetMoney(money, amount);
        }
    }
}
