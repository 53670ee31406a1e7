/*
 * Gives the player a large amount of money, opens the dialogs, the cafe and the yard, and collects
 * texts that are cut off or show a long number. FaultsIn does the search for both tests, and
 * AssertNone fails with the whole list. IsShownInFull lets through the texts that may show all
 * their digits.
 */
using System.Text.RegularExpressions;
using Dialog3D;
using Engine;
using Gallery;
using Gloabal;
using QVFW;

namespace Game.Tests.Content;

/// <summary>After months players have hundreds of millions of a money. Wherever that is shown, it is written in short, and fits.</summary>
public sealed partial class LargeAmountTests
{
    /// <summary>
    /// Hoard has nine digits and is caught if written out. Thousands has six, too few for
    /// LongNumber, so it tests the room for a number that may stand in full.
    /// </summary>
    private const long Hoard = 123_456_789, Thousands = 188_888;

    [Theory]
    [InlineData(Hoard)]
    [InlineData(Thousands)]
    public void Every_dialog_has_room_for_much_money(long amount)
    {
        using var log = Engine.Log.Capture();
        using var stage = new FormStage(GameContent.Index);
        var faults = new List<string>();
        foreach (var (form, sample) in FormTour.Begin(stage.World))
        {
            FormTour.Open(stage.World, form, sample);
            PlayerProgress.SetAllMoney(amount);
            stage.World.Advance(1.5);
            // AddRange runs the lazy search at once, while this form is still open. Stored unread,
            // it would look at a later form.
            faults.AddRange(FaultsIn(stage.World).Select(fault => $"{sample}: {fault}"));
        }

        AssertNone(faults);
    }

    [Theory]
    [InlineData(Hoard)]
    [InlineData(Thousands)]
    public void Cafe_and_yard_have_room_for_much_money(long amount)
    {
        using var hub = new HubStage(shopLevel: 50, before: () => PlayerProgress.SetAllMoney(amount));
        hub.World.Advance(2);
        AssertNone(FaultsIn(hub.World));
        HubCatSamples.ToYard();
        hub.World.Advance(2);
        AssertNone(FaultsIn(hub.World));
    }

    private static void AssertNone(IEnumerable<string> faults)
    {
        string all = string.Join('\n', faults);
        Assert.True(all.Length == 0, all);
    }

    private static IEnumerable<string> FaultsIn(World world) =>
        CutTexts.In(world).Select(path => $"{path} is cut").Concat(world.FindAll<Text>()
            .Where(text => text.Object.Active && LongNumber.IsMatch(text.Text) && !IsShownInFull(text))
            .Select(text => $"{text.Object.FullPath} \"{text.Text}\" is long"));

    /// <summary>Scores, the player's number, the prices of the lorries' routes and what a level brings are shown in full.</summary>
    private static bool IsShownInFull(Text shown) => shown.Object.Name == "StarLockText"
        || shown.Object.Parent?.Get<LevelScene.RewardChildItem>() != null
        || shown.Text.Contains("得分", StringComparison.Ordinal) || shown.Text == ProxyCollection.userProxy.data.userId;

    /// <summary>
    /// Seven or more digits in a row count as long: 1234567 does, 188888 doesn't, nor does
    /// 123,456,789 with its commas.
    /// </summary>
    [GeneratedRegex(@"(?<!\d)\d{7,}(?!\d)")]
    private static partial Regex LongNumber { get; }
}
